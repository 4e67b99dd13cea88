#pragma once

#include "mortise/core/net/MortiseLoaderResult.h"

namespace mortise {

// Who is told about a load. Each handler may take the result or leave it:
//
//     loader->load(address, make<MortiseResponder>(Handler{this, &Home::pictureLoaded}), "car");
class MortiseResponder : public IDisposable {
public:
    using Answer = Callback<Ref<MortiseLoaderResult>>;

    explicit MortiseResponder(const Answer &complete = {}, const Answer &progress = {},
                              const Answer &error = {})
        : complete(complete)
        , progress(progress)
        , error(error) {}

    Answer complete, progress, error;
    bool triesOnce = false;   // else a picture may still complete after its error
    bool takesPacked = false; // a picture comes as it was sent: who shows it decodes it
    QSizeF place; // of the pictures: they come with no more pixels than it needs, or else the stage

    void dispose() override {
        complete = progress = error = nullptr;
        IDisposable::dispose();
    }
};

} // namespace mortise
