#pragma once

#include "configurator/air/visualization/AirCacheManager.h"

namespace air {

// Asks the rendering server which pictures a set has. The list is kept on the disk, as the pictures are.
class VistrelBatch : public IDisposable {
public:
    static inline int patience = 10000; // milliseconds without a byte

    explicit VistrelBatch(const Ref<AirCacheManager> &cache);

    // The addresses, in the order of the set; none when the list can't be had. A new load replaces the
    // running one.
    using Answer = Callback<const QStringList &>;
    void load(const HttpRequest &request, const Answer &answer);
    void cancel() { m_loader->cancel(); }
    int httpStatus() const { return m_loader->httpStatus(); } // of the last answer
    void dispose() override;

private:
    void received(const QByteArray &list);
    void failed() {
        const Answer answer = m_answer; // it may load again
        answer({});
    }

    const Ref<AirCacheManager> m_cache;
    const Ref<HttpLoader> m_loader = make<HttpLoader>();
    QString m_key;
    Answer m_answer;
};

} // namespace air
