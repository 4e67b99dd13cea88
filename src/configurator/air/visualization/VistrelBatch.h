#pragma once

#include "configurator/air/visualization/AirCacheManager.h"
#include "platform/mvc/Injector.h"

namespace air {

// Asks the rendering server which pictures a set has. The list is kept on the disk with the pictures.
class VistrelBatch : public IDisposable {
public:
    // The addresses, in the order of the set; none when the list can't be had.
    using Answer = Callback<const QStringList &>;

    void load(const HttpRequest &request, const Answer &answer); // replaces the running one
    void cancel();
    void dispose() override;

    static QStringList parse(const QString &list);

private:
    void received(const QByteArray &bytes);
    void failed();

    Inject<IAirCacheManager> m_cache;
    Ref<HttpLoader> m_loader;
    QString m_key;
    Answer m_answer;
};

} // namespace air
