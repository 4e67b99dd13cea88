/*
 * Turns help events into calls on the root view's help controller. One command class serves every
 * mapped type and picks the call by the event's type, so the controller holds all the state and
 * the command none.
 */
#include "configurator/b2c/frame/HelpCommands.h"

#include "configurator/b2c/frame/B2CApplicationViewController.h"

namespace b2c {

namespace {

class HelpCommand : public Command {
    Inject<AirHelpEvent> m_event;
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override {
        // The view is injected by its general interface, which has no help controller, so it is
        // cast to the showroom's own.
        const auto views = m_view.ref().as<IB2CApplicationViewController>()->helpControllerViews();
        const QString &type = m_event->type();
        if (type == AirHelpEvent::INIT) {
            // The colour comes first, so bubbles that already show take it too. INIT replaces only
            // explanations with the same ids; the others stay until a CLEAR.
            views->changeColor(m_event->color);
            for (const auto &help : m_event->helps) views->addHelpVO(help);
        } else if (type == AirHelpEvent::CLEAR) {
            views->clearHelps(m_event->helps);
        } else if (type == AirHelpEvent::UPDATE_ELEMENT) {
            views->updateElementHelp(m_event->idHelp, m_event->change);
        } else if (type == AirHelpEvent::DISPLAY_ELEMENT) {
            // Updated before it is displayed, so the bubble comes up with its new text and place,
            // and in the new parent if the change names one.
            views->updateElementHelp(m_event->idHelp, m_event->change);
            views->displayElementHelp(m_event->idHelp);
        } else if (type == AirHelpEvent::HIDE_ELEMENT) {
            views->hideElementHelp(m_event->idHelp);
        } else if (type == AirHelpEvent::DISPLAY_ALL) {
            views->displayAllElements();
        } else if (type == AirHelpEvent::HIDE_ALL) {
            views->hideAll();
        } else {
            // Of the mapped types only CHANGE_COLOR is left for this branch. A further type needs
            // a branch of its own above, or it would end up here.
            views->changeColor(m_event->color);
        }
    }
};

} // namespace

void mapHelpCommands(CommandMap &moduleCommands) {
    for (const QString &type :
         {AirHelpEvent::INIT, AirHelpEvent::CLEAR, AirHelpEvent::UPDATE_ELEMENT,
          AirHelpEvent::DISPLAY_ELEMENT, AirHelpEvent::HIDE_ELEMENT, AirHelpEvent::DISPLAY_ALL,
          AirHelpEvent::HIDE_ALL, AirHelpEvent::CHANGE_COLOR})
        moduleCommands.map<AirHelpEvent, HelpCommand>(type);
}

} // namespace b2c
