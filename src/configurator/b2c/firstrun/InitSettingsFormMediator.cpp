/*
 * Fills the form from the model and from the last choice, kept in the cache as one line of text.
 * onRegister() builds the lists before it selects in them. validate(), reached by the button or
 * the confirm key, stores the new choice and then announces it to the modules.
 */
#include "configurator/b2c/firstrun/InitSettingsFormMediator.h"

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/view/FormKeys.h"

namespace b2c {

static const QString CACHE_KEY = u"B2CInitSettings"_s; // also its stamp, so that the cache never drops it

void InitSettingsFormMediator::onRegister() {
    MortiseSignalModuleMediator::onRegister();
    m_view->build(*m_model);
    m_view->selectValues(*storedChoice());
    // Button and key share this signal, so a second press neither stores nor announces again.
    m_view->validateSignal.addOnce(Handler{this, &InitSettingsFormMediator::validate});
    m_view->stage()->addEventListener(KeyboardEvent::KEY_DOWN,
                                      Handler{this, &InitSettingsFormMediator::keyPressed});
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY, AirModuleOrigin::B2C_INIT_SETTINGS);
}

// "locale=fr_FR,platform=prod"
Ref<AirInitSettingsVO> InitSettingsFormMediator::storedChoice() const {
    const auto choice = make<AirInitSettingsVO>();
    for (const QString &piece : m_cache->getTextFile(CACHE_KEY).split(u',')) {
        const QStringList parts = piece.split(u'=');
        // Skips a piece without "=", such as the single empty one that an empty text yields.
        if (parts.size() < 2) continue;
        if (parts[0] == u"locale") choice->locale = parts[1];
        if (parts[0] == u"platform") choice->platform = parts[1];
    }
    return choice;
}

void InitSettingsFormMediator::keyPressed(KeyboardEvent &event) {
    if (takeFormKey(event, *m_view) == FormKey::Confirm) m_view->validateSignal.dispatch();
}

void InitSettingsFormMediator::validate() {
    const auto choice = m_view->data();
    // Read back, this word is an id like others, and selectValues() passes over it unless a list
    // has such an item.
    const auto written = [](const QString &id) { return id.isEmpty() ? u"null"_s : id; };
    const QString text = u"locale=%1,platform=%2"_s.arg(written(choice->locale), written(choice->platform));
    m_cache->addBytesToCache(CACHE_KEY, text.toUtf8(), CACHE_KEY);
    dispatchToModules<InitSettingsFormEvent>(InitSettingsFormEvent::VALIDATE_SETTINGS, choice);
}

} // namespace b2c
