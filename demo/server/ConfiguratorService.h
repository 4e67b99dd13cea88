#pragma once

#include <map>

#include "demo/server/Signature.h"
#include "demo/server/StepAnswers.h"
#include "platform/net/Remoting.h"

namespace demo {

// The configurator server: a remote call in, its answer out. Each call brings its whole configuration; the
// service remembers nothing but the locale of each session.
class ConfiguratorService {
public:
    explicit ConfiguratorService(const Catalogue &catalogue);

    // Where this server is reached, without a slash at the end. Absolute addresses in answers begin with it.
    void setAddress(const QString &address) { m_address = address; }

    QByteArray answer(platform::RemoteCall call);
    // A fault, with the server's own exception record or for a reason of any other sort.
    QByteArray refuse(const platform::RemoteCall &call, bool withException) const;

    void forgetSessions() { m_locales.clear(); } // as a restart does

    using Alteration = std::function<void(business::Value &answer)>;
    void alter(const QString &operation, const Alteration &change) { m_alterations[operation] = change; }

    // Why calls were refused that no client of this server should send.
    const QStringList &objections() const { return m_objections; }

    // The version that a link or version line stands for; without a model when nothing can be made of it.
    Version versionOf(const QString &line) const { return read(line, &Rules::opening); }
    Version pictured(const QString &line) const { return read(line, &Rules::appearance); }
    QString linkTo(const Version &version) const;
    // Of the last locale selected by anyone: pages opened in a browser have no session.
    const Market &latestMarket() const { return m_catalogue.market(m_latestLocale); }
    const QString &latestLocale() const { return m_latestLocale; } // as asked for: it may have no market

private:
    struct Call; // with its arguments read as what the operation takes
    struct Operation {
        business::Value (ConfiguratorService::*answer)(const Call &);
        Signature signature;
    };
    static const QHash<QString, Operation> &operations();

    business::Value platformStatus(const Call &);
    business::Value urlServices(const Call &);
    business::Value selectLocale(const Call &);
    business::Value families(const Call &);
    business::Value initConfiguration(const Call &);
    business::Value initConfigurationWithUri(const Call &);
    business::Value configurationFromUri(const Call &);
    business::Value sharedConfigurationUri(const Call &);
    business::Value selection(const Call &, const Change &) const;
    business::Value selectData(const Call &);
    business::Value removeData(const Call &);
    business::Value equipmentLevels(const Call &);
    business::Value motorization(const Call &);
    business::Value optionsAndPacks(const Call &);
    business::Value visualization(const Call &);
    business::Value elvoServices(const Call &);
    business::Value services(const Call &);
    business::Value recap(const Call &);
    business::Value consumption(const Call &);
    business::Value basePrices(const Call &);
    business::Value prices(const Call &);
    business::Value technicalCriteria(const Call &);
    business::Value multimediaSheet(const Call &);
    business::Value exportToDealer(const Call &);
    business::Value accepted(const Call &);

    using Reading = Version (Rules::*)(const QStringList &) const;
    Version read(const QString &line, Reading reading) const;
    const Rules &rules(const QString &model) const;

    const Catalogue &m_catalogue;
    std::map<QString, Rules> m_rules;
    QHash<QString, QString> m_locales; // by session
    QHash<QString, Alteration> m_alterations;
    QString m_latestLocale, m_address;
    QStringList m_objections;
};

} // namespace demo
