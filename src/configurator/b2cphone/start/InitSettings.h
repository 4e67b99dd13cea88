#pragma once

#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "platform/data/XmlNode.h"
#include "platform/events/Event.h"
#include "platform/mvc/Command.h"

// The first run in a showroom: a form for the locale and the server, when the packaged settings ask for one.
namespace b2cphone {

// One line of a list in the form.
struct InitSettingsChoice {
    QString id, label;
    bool isDefault = false;
};

// What the form shows. Its texts come from its own file: no language is chosen yet.
struct InitSettingsModel : public virtual Object {
    bool isInit = false; // there is a form
    bool maximizedAtStartup = false, launchSettingsAtStartup = false;
    QList<InitSettingsChoice> locales, platforms;
    QString versionData;
    QString title, versionLabel, localeLabel, platformLabel, financeLabel, validateBtnLabel;

    void init(const XmlNode &form, const QString &version);
};

// Sent by the form, on the module bus.
class InitSettingsFormEvent : public Event {
public:
    static inline const QString VALIDATE_SETTINGS = u"validatesettings"_s;

    explicit InitSettingsFormEvent(const QString &type, const Ref<AirInitSettingsVO> &settings = {})
        : Event(type)
        , settings(settings) {}

    const Ref<AirInitSettingsVO> settings;
};

// Reads the file, and the application's version with it.
class InitSettingsModelInitCommand : public Command {
    Inject<InitSettingsModel> m_model;

public:
    void execute() override;
};

} // namespace b2cphone
