/*
 * Builds the records of the standard pop-ins and shows none of them: the caller sends the finished
 * record to the pop-in module with an AirPopInEvent. Most creators go through error(), which looks
 * up a title and message by name and settles between the bundle's texts and English ones, then
 * through createPopInVo(), which fills the record. Where one button isn't enough, the creator
 * replaces the controls afterwards, before anybody else has seen the record.
 */
#include "configurator/air/core/messages/AirPopInHelper.h"

#include <QClipboard>
#include <QGuiApplication>

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/device/Addresses.h"

namespace air {

namespace {

// Keys are given without their common beginning: "controls.close" is looked up as
// "nexil.application.popin.controls.close".
QString text(const char *key) {
    return ConfiguratorBundleUtil::getString(u"nexil.application.popin."_s + QLatin1String(key));
}

// The bundle is asked first, and the English text only stands in when isDefaultValue says that the
// result is no real translation.
QString textOr(const char *key, const char *fallback) {
    const QString found = text(key);
    return ConfiguratorBundleUtil::isDefaultValue(found) ? QString::fromLatin1(fallback) : found;
}

// Without a callback the button merely closes the pop-in, because createPopInVo leaves autoClose
// on.
Ref<AirPopInControlsVO> validate(const Callback<> &callback = {}) {
    return AirPopInHelper::confirmButton(textOr("controls.confirm", "VALIDATE"), callback);
}
Ref<AirPopInControlsVO> close(const Callback<> &callback = {}) {
    return AirPopInHelper::confirmButton(textOr("controls.close", "CLOSE"), callback);
}

// Retry always comes last, as the main button. An empty back callback drops the grey button
// altogether, so nobody is offered a way back that does nothing.
std::vector<Ref<AirPopInControlsVO>> againOrBack(const Callback<> &again, const Callback<> &back) {
    const auto retry = AirPopInHelper::confirmButton(textOr("controls.retry", "TRY AGAIN"), again);
    if (!back) return {retry};
    return {AirPopInHelper::greyButton(textOr("controls.back", "BACK"), back), retry};
}

// Without a title of its own the error speaks English as a whole.
Ref<AirPopInVO> error(const QString &name, const char *title, const char *message,
                      const Ref<AirPopInControlsVO> &control) {
    // The bytes from qPrintable live until the end of this statement, which is enough as text()
    // builds its own string from them. They are read as Latin-1, so names have to stay plain
    // ASCII.
    const QString ownTitle = text(qPrintable(name + u".title"_s));
    if (ConfiguratorBundleUtil::isDefaultValue(ownTitle))
        return AirPopInHelper::createPopInVo(QString::fromLatin1(title), QString::fromLatin1(message),
                                             {control});
    // A translated title doesn't guarantee a translated message: the message falls back to English
    // by itself.
    return AirPopInHelper::createPopInVo(ownTitle, textOr(qPrintable(name + u".message"_s), message),
                                         {control});
}

} // namespace

// The model's colour is read now and kept in the button, so a record is best made just before it
// is shown.
Ref<AirPopInControlsVO> AirPopInHelper::confirmButton(const QString &label, const Callback<> &callback) {
    return make<AirPopInControlsVO>(AirPopInControlsVO::CONFIRM, label,
                                    ConfiguratorVarsSingleton::getInstance().modelColor, callback);
}

Ref<AirPopInControlsVO> AirPopInHelper::greyButton(const QString &label, const Callback<> &callback) {
    return make<AirPopInControlsVO>(AirPopInControlsVO::CANCEL, label, AirColorConst::GREY_MEDIUM, callback);
}

void AirPopInHelper::addPrices(const std::vector<Ref<AirPopInControlsVO>> &controls, const QString &now,
                               const QString &then) {
    // One missing price leaves every button untouched. With both, the list must hold at least one
    // button, since front() and back() are taken from it; with exactly one, the new price would
    // replace the old on it.
    if (now.isEmpty() || then.isEmpty()) return;
    const auto add = [](AirPopInControlsVO &control, const char *label, const QString &price) {
        control.labelPrice =
            ConfiguratorBundleUtil::getSpanWrapper(text(label), u"popinConflictLabelPrice"_s);
        control.price = ConfiguratorBundleUtil::getSpanWrapper(price, u"popinConflictPrice"_s);
    };
    add(*controls.front(), "controls.labelOldPrice", now);
    add(*controls.back(), "controls.labelNewPrice", then);
}

// Everything else keeps the record's defaults, such as text aligned to the left and closing on any
// button.
Ref<AirPopInVO> AirPopInHelper::createPopInVo(const QString &title, const QString &message,
                                              const std::vector<Ref<AirPopInControlsVO>> &controls) {
    const auto vo = make<AirPopInVO>();
    vo->title = title;
    vo->message = message;
    vo->controls = controls;
    return vo;
}

Ref<AirPopInVO> AirPopInHelper::createPopInMessageVo(const QString &title, const QString &message) {
    return createPopInVo(title, message, {close()});
}

Ref<AirPopInVO> AirPopInHelper::createConnectivityErrorPopInVo(const Callback<> &closed) {
    return error(u"connection-error"_s, "CONNECTION ERROR",
                 "A connection error prevents the proper functioning of the application.<br />"
                 "Please check your Internet connection.",
                 close(closed));
}

// Shares its name with the connectivity error, so a title in the bundle gives both the same texts.
// Only the button and the English wording tell them apart.
Ref<AirPopInVO> AirPopInHelper::createServerErrorPopInVo(const Callback<> &confirmed) {
    return error(u"connection-error"_s, "CONNECTION ERROR",
                 "An error prevents the proper functioning of the application.<br />"
                 "Click on validate to restart the application.",
                 validate(confirmed));
}

Ref<AirPopInVO> AirPopInHelper::createRefusalPopInVo(const Callback<> &closed) {
    return error(u"refusal"_s, "REQUEST REFUSED",
                 "Your request could not be carried out.<br />Please try again.", close(closed));
}

// Takes the refusal's texts and exchanges its close button for retry, with back beside it when
// there is a callback for it.
Ref<AirPopInVO> AirPopInHelper::createCallFailedPopInVo(const Callback<> &again, const Callback<> &back) {
    const auto vo = createRefusalPopInVo();
    vo->controls = againOrBack(again, back);
    return vo;
}

Ref<AirPopInVO> AirPopInHelper::createUncertainPopInVo() {
    return error(u"uncertain"_s, "NOT CONFIRMED",
                 "It may have arrived.<br />Please ask the recipient before you send it again.", close());
}

Ref<AirPopInVO> AirPopInHelper::createDeadLinkPopInVo() {
    return error(u"dead-link"_s, "CONFIGURATION NOT FOUND", "This configuration could not be opened.",
                 close());
}

Ref<AirPopInVO> AirPopInHelper::createStepFailedPopInVo(const Callback<> &again, const Callback<> &back) {
    // The empty control leaves one null entry in the list, so the controls must be replaced before
    // the record is returned.
    const auto vo = error(u"step-failed"_s, "LOADING ERROR", "This step could not be loaded.", {});
    vo->controls = againOrBack(again, back);
    return vo;
}

Ref<AirPopInVO> AirPopInHelper::createConfigErrorPopinVo(bool hasStarted) {
    const auto control = validate();
    // Only the type changes: the label and the model's colour from validate() stay.
    control->type = AirPopInControlsVO::CANCEL;
    if (hasStarted)
        return error(u"config-kept"_s, "SETTINGS NOT UPDATED",
                     "The latest settings could not be fetched. The application goes on with those it has.",
                     control);
    return error(u"config-error"_s, "CONFIGURATION ERROR",
                 "An error prevents the proper functioning of the application.<br />Please try again later.",
                 control);
}

Ref<AirPopInVO> AirPopInHelper::createNoProgramPopInVo(const QUrl &address, const QString &toCopy) {
    const auto vo =
        error(u"no-program"_s, "NOTHING HERE CAN OPEN IT", "This device has no program for it.", close());
    // With nothing to copy, the general text and its close button are all there is.
    if (toCopy.isEmpty()) return vo;
    const QString scheme = address.scheme();
    // The scheme picks a more exact title: "mailto:" gives the one for e-mail, "tel:" the one for
    // the phone. Any other that isn't a web address keeps the general title.
    if (scheme == u"mailto")
        vo->title = textOr("no-program.mail", "NO E-MAIL PROGRAM");
    else if (scheme == u"tel")
        vo->title = textOr("no-program.phone", "NO PHONE");
    else if (isWebAddress(address))
        vo->title = textOr("no-program.browser", "NO BROWSER");
    vo->message = textOr("no-program.address", "Copy this to use it elsewhere:");
    vo->toCopy = toCopy;
    // Not every device can copy from a field.
    const auto copy = confirmButton(textOr("controls.copy", "COPY"),
                                    Handler{vo, [toCopy] { QGuiApplication::clipboard()->setText(toCopy); }});
    // A button with an answer closes nothing when pressed, which is why a close button has to
    // stand beside it.
    copy->answer = textOr("controls.copied", "COPIED");
    vo->controls = {greyButton(textOr("controls.close", "CLOSE")), copy};
    return vo;
}

Ref<AirPopInVO> AirPopInHelper::createCellularConnectionPopInVo(const Callback<> &confirmed) {
    return createPopInVo(text("connection-cellular.title"), text("connection-cellular.message"),
                         {validate(confirmed)});
}

} // namespace air
