#pragma once

#include "mortise/core/net/MortiseResponder.h"
#include "platform/core/Retry.h"
#include "platform/net/HttpLoader.h"

namespace mortise {

// Loads pictures, alone or in numbered queues of which each loads six at a time. Every picture ends with one
// call of its responder, complete or error, and a queue with one of its own after the last picture's. A
// picture that has failed is tried again, ever less often, until its queue is disposed, and may complete
// after all. What has ended is forgotten: the pictures belong to those who were given them.
class MortiseImagesLoaderServiceAbstract : public virtual Object {
public:
    static constexpr int CONNECTIONS = 6;

    // The estimated bytes weigh a picture in its queue's progress until its real size is known. A picture
    // without a responder is not counted: its queue never completes.
    virtual void load(const HttpRequest &request, const Ref<MortiseResponder> &responder = {},
                      const QString &id = {}, double estimatedBytes = -1);

    virtual int createQueue(const Ref<MortiseResponder> &responder = {}); // the first is 1
    virtual void append(int queueId, const HttpRequest &request, const Ref<MortiseResponder> &responder = {},
                        const QString &id = {}, double estimatedBytes = -1);
    virtual void startQueue(int queueId);
    virtual void disposeQueue(int queueId); // ends it in silence; pictures given out stay

protected:
    // Registers a picture and gives its index. One without a download is the subclass's to complete, not
    // before its queue starts.
    int createImageLoader(const HttpRequest &request, const Ref<MortiseResponder> &responder,
                          const QString &id, double estimatedBytes, const QString &cacheUrl = {},
                          double queueId = NaN);
    int createImageResultVo(const QString &id, const Ref<MortiseResponder> &responder,
                            const QString &cacheUrl = {}, double queueId = NaN);
    void addCountToTotalQueue(int queueId);

    // The bytes of a picture are there. They are decoded and the picture completes.
    virtual void completeLoadHandler(const Ref<MortiseLoaderResult> &image, const HttpRequest &request,
                                     const QByteArray &bytes);
    void decode(int index, const QByteArray &bytes);
    // Puts the picture into the result. The reason is empty when it is one.
    void unpack(const Ref<MortiseLoaderResult> &image, const QByteArray &bytes,
                const Callback<const QString &> &unpacked);
    void dispatchCompleteLoad(int index); // its content is set
    void dispatchErrorLoad(int index, const QString &message = {});

private:
    struct Image {
        Ref<MortiseLoaderResult> result;
        Ref<MortiseResponder> responder;
        Ref<HttpLoader> loader; // while it downloads
        HttpRequest request;
        bool hasFailed = false; // its queue no longer counts it
    };
    struct Share {
        double weight, done;
    };
    struct Queue {
        Ref<MortiseLoaderResult> result;
        Ref<MortiseResponder> responder;
        QList<int> waiting;
        int connections = 0;
        QHash<int, Share> shares;  // of the progress, by image
        int loaded = 0, total = 0; // the total is -1 once it has completed
    };

    Queue &queue(int queueId); // an error when there is none
    Queue *queueOf(const Image &image);
    Ref<HttpLoader> makeLoader(int index);
    void tryAgainLater(Image image);
    void tryAgain();
    void startDownloads(Queue &queue);
    void downloadEnded(const Image &image, double size);
    void downloadedHandler(int index, const QByteArray &bytes);
    void progressLoaderHandler(int index, double progress);
    void errorLoadHandler(int index, const QString &message);
    void checkQueueCountImageLoaded(const Image &image);

    int m_count = 0, m_countQueue = 0;
    QHash<int, Image> m_images;
    QHash<int, Queue> m_queues;
    QList<int> m_failed; // pictures that wait to be tried again, all at once
    Retry m_retry{4000, 3600000};
};

} // namespace mortise
