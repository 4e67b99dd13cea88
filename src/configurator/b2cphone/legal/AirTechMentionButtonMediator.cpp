/*
 * Gives a technical-mention button its label and, at a click, asks for the pop-in with the
 * configuration the button is about. If the button names a motor, that configuration is a copy of
 * the current one with the motor swapped; otherwise none is sent, and ShowTechMentionPopinCommand
 * falls back to the current one.
 */
#include "configurator/b2cphone/legal/AirTechMentionButtonMediator.h"

#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2cphone {

void AirTechMentionButtonMediator::onRegister() {
    const QString label = ConfiguratorBundleUtil::getBundleSpanWrapper(
        m_model->isElvo() ? u"nexil.legalMentionsElvo.title"_s : u"nexil.legalMentions.title"_s,
        u"techMentionButton"_s);
    m_view->clickedSignal().add(Handler{this, &AirTechMentionButtonMediator::clicked});
    // A button that is already initialized only gets the new label; init would otherwise run a
    // second time on it.
    if (m_view->initialized()) { // back on the stage, perhaps for another model
        m_view->setLabel(label);
        return;
    }
    hideGround(*m_view);
    m_view->init({}, label, AirColorConst::BLACK, {}, 0, 0, {}, AirColorConst::BLACK);
    m_view->updateSignal().dispatch();
}

void AirTechMentionButtonMediator::clicked() {
    const QString motor = m_view->codeMotor();
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW_TECH_MENTION, nullptr,
                                     motor.isEmpty() ? nullptr : configurationWithMotor(motor));
}

// A copy: the configuration in progress keeps its motor.
Ref<DConfiguration> AirTechMentionButtonMediator::configurationWithMotor(const QString &code) const {
    const auto &current = *m_model->currentConfiguration;
    const auto copy = make<DConfiguration>();
    copy->modelKey = current.modelKey;
    copy->tarif = current.tarif;
    copy->selectedCriteria = List<QString>::of();
    // Cleared at the first match, so one entry at most is left out. With criteria A, M1, B, cart
    // motor M1 and code M2, the copy holds A, B, M2. Without a cart motor the code is simply
    // appended.
    auto replaced = m_model->currentCart->motor;
    for (const QString &selected : current.selectedCriteria) {
        if (replaced && selected == replaced->code)
            replaced = nullptr;
        else
            copy->selectedCriteria.add(selected);
    }
    copy->selectedCriteria.add(code);
    return copy;
}

} // namespace b2cphone
