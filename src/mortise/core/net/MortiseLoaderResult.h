#pragma once

#include "platform/display/Bitmap.h"

namespace mortise {

// How far one picture, or one queue of them, has come.
struct MortiseLoaderResult : public virtual Object {
    QString id; // the caller's; a queue's own number for a queue
    QString cacheUrl;
    bool isComplete = false;
    bool isError = false;
    bool isStarted = false;
    bool isProgress = false;
    double progress = 0; // 0 to 1
    Ref<Bitmap> content;
    QByteArray packed; // instead of the content, for those who take it so
    QString errorMessage;
    int httpStatus = 0;      // of a load that failed; 0 when no answer came
    double indexQueue = NaN; // the queue a picture belongs to
    int index = 0;           // a picture's number within the service
};

} // namespace mortise
