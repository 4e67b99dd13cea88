/*
 * Reads the packaged settings file into the form's model and the shared settings. The command
 * takes the version first, then fills the model if the file has a form, and last copies the
 * model's launch switch to where code without the model can read it.
 */
#include "configurator/b2cphone/start/InitSettings.h"

#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2cphone {

namespace {

// The match is exact: "True" and "1" count as false.
bool isTrue(const QString &text) { return text == u"true"; }

// With an attribute name the id comes from that attribute, otherwise from the text. A locale with
// value "fr_FR" and text "Français" gets these as id and label; a platform with text "Test" gets
// "Test" for both.
QList<InitSettingsChoice> choices(const XmlNode &list, const QString &item, const QString &idAttribute) {
    QList<InitSettingsChoice> choices;
    for (const XmlNode &choice : list.children(item))
        choices << InitSettingsChoice{idAttribute.isNull() ? choice.text() : choice.attribute(idAttribute),
                                      choice.text(), isTrue(choice.attribute(u"default"_s))};
    return choices;
}

} // namespace

void InitSettingsModel::init(const XmlNode &form, const QString &version) {
    isInit = true;
    maximizedAtStartup = isTrue(form.child(u"maximizedAtStartup"_s).text());
    launchSettingsAtStartup = isTrue(form.child(u"launchSettingsAtStartup"_s).text());
    locales = choices(form.child(u"locales"_s), u"locale"_s, u"value"_s);
    platforms = choices(form.child(u"platforms"_s), u"platform"_s, {});
    versionData = version;

    const XmlNode labels = form.child(u"labels"_s);
    const auto label = [&](const char *name) { return labels.child(QLatin1String(name)).text(); };
    title = label("title");
    versionLabel = label("version");
    localeLabel = label("locale");
    platformLabel = label("platform");
    financeLabel = label("finance");
    validateBtnLabel = label("validateButton");
}

void InitSettingsModelInitCommand::execute() {
    const XmlNode settings = readPackagedXml(AirPackagedFiles::INIT_SETTINGS_PATH);
    auto &shared = ConfiguratorVarsSingleton::getInstance();
    shared.version = settings.child(u"version"_s).text();
    const XmlNode form = settings.child(u"form"_s);
    // Without a form the version is already stored, while isInit and the launch switch stay as
    // they were.
    if (!form) return;
    m_model->init(form, shared.version);
    shared.launchSettingsAtStartup = m_model->launchSettingsAtStartup;
}

} // namespace b2cphone
