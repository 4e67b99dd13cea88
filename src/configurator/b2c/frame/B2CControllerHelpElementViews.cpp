/*
 * Keeps the current explanations in a list and gives each a bubble when it is first displayed.
 * Other calls find an entry by its id, change or show it, and do nothing if the id is unknown. A
 * bubble's isShown() state steers the rest: whether it is redrawn, whether it glides or jumps to
 * its place, and when the signal for all being hidden goes out.
 */
#include "configurator/b2c/frame/B2CControllerHelpElementViews.h"

namespace b2c {

constexpr double MOVE_SECONDS = 0.3; // as long as a menu's entries

// The pointer leads into the vector, so it holds only until the next addHelpVO or clearHelps moves
// or erases entries.
B2CControllerHelpElementViews::Bubble *B2CControllerHelpElementViews::find(const QString &id) {
    const auto bubble =
        std::find_if(m_bubbles.begin(), m_bubbles.end(), [&](const auto &one) { return one.help->id == id; });
    return bubble == m_bubbles.end() ? nullptr : &*bubble;
}

void B2CControllerHelpElementViews::addHelpVO(const Ref<B2CHelpVO> &help) {
    // The earlier entry goes first, because find() stops at the first match and would go on
    // returning the old explanation.
    if (const Bubble *earlier = find(help->id)) clearHelps({earlier->help});
    m_bubbles.push_back({help, {}});
}

// What fades stays as it was.
void B2CControllerHelpElementViews::redraw(Bubble &bubble) {
    if (bubble.view && bubble.view->isShown()) draw(bubble);
}

// One that shows already goes along with what it names.
void B2CControllerHelpElementViews::draw(Bubble &bubble) {
    bubble.view->update(bubble.help, bubble.help->color.value_or(m_color));
    const QPointF place = bubble.help->position;
    // A hidden bubble gets 0 seconds, so it does not travel in from its last place; one that shows
    // glides there in 0.3.
    tween(bubble.view, bubble.view->isShown() ? MOVE_SECONDS : 0).x(toInt(place.x())).y(toInt(place.y()));
}

void B2CControllerHelpElementViews::display(Bubble &bubble) {
    if (!bubble.view) bubble.view = make<B2CHelpElementView>();
    // Must come before display() on the view, which sets isShown() and would turn the jump to the
    // first place into a glide.
    draw(bubble);
    const auto container =
        bubble.help->parent ? Ref<IDisplayObjectContainer>(bubble.help->parent) : m_helpLayer;
    // Done at each display, since a bubble leaves its container after fading out and its
    // explanation may name another parent by now.
    container->addChild(bubble.view);
    if (!bubble.view->isShown()) bubble.view->display();
}

void B2CControllerHelpElementViews::displayElementHelp(const QString &id) {
    if (Bubble *bubble = find(id)) display(*bubble);
}

void B2CControllerHelpElementViews::hideElementHelp(const QString &id) {
    Bubble *bubble = find(id);
    // A bubble that is already hidden ends here, so hiding it twice does not send the signal
    // twice.
    if (!bubble || !bubble->view || !bubble->view->isShown()) return;
    bubble->view->hide();
    tellWhenAllAreHidden();
}

void B2CControllerHelpElementViews::displayAllElements() {
    for (Bubble &bubble : m_bubbles)
        if (bubble.help->enabled) display(bubble);
}

void B2CControllerHelpElementViews::hideAll() {
    for (const Bubble &bubble : m_bubbles)
        if (bubble.view && bubble.view->isShown()) bubble.view->hide();
    // Sent even if no bubble was showing, unlike in hideElementHelp.
    m_allIsHided.dispatch();
}

// A bubble counts as hidden from the start of its fade, so the signal comes before the last one
// has left the screen. An empty list counts as all hidden too.
void B2CControllerHelpElementViews::tellWhenAllAreHidden() {
    if (std::none_of(m_bubbles.begin(), m_bubbles.end(),
                     [](const Bubble &bubble) { return bubble.view && bubble.view->isShown(); }))
        m_allIsHided.dispatch();
}

void B2CControllerHelpElementViews::updateElementHelp(const QString &id, const HelpChange &change) {
    Bubble *bubble = find(id);
    if (!bubble) return;
    // Changed in place: whoever else holds this explanation sees the new values. Fields that the
    // change leaves out keep theirs.
    B2CHelpVO &help = *bubble->help;
    help.title = change.title.value_or(help.title);
    help.style = change.style.value_or(help.style);
    help.orientation = change.orientation.value_or(help.orientation);
    help.arrowVisible = change.arrowVisible.value_or(help.arrowVisible);
    help.position = change.position.value_or(help.position);
    help.enabled = change.enabled.value_or(help.enabled);
    // The width is optional in the explanation as well, so an absent one means no change; a change
    // can set a width but not take it away.
    if (change.width) help.width = change.width;
    help.color = change.color.value_or(help.color);
    help.parent = change.parent.value_or(help.parent);
    help.button = change.button.value_or(help.button);
    redraw(*bubble);
    // Switching an explanation off hides its bubble, while switching it on only lets
    // displayAllElements() include it.
    if (!help.enabled) hideElementHelp(id);
}

void B2CControllerHelpElementViews::changeColor(QRgb color) {
    m_color = color;
    for (Bubble &bubble : m_bubbles) redraw(bubble);
}

// Not by id: a module that is rebuilt ends after its successor has announced the same ids.
void B2CControllerHelpElementViews::clearHelps(const AirHelpEvent::Helps &helps) {
    std::erase_if(m_bubbles, [&](const Bubble &bubble) {
        const bool cleared =
            helps.empty() || std::find(helps.begin(), helps.end(), bubble.help) != helps.end();
        if (cleared && bubble.view) bubble.view->hide(); // it ends when it has faded
        return cleared;
    });
}

void B2CControllerHelpElementViews::dispose() {
    clearHelps({});
    m_allIsHided.removeAll();
    IDisposable::dispose();
}

} // namespace b2c
