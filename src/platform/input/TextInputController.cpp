/*
 * Turns presses, keys and input method events into caret moves, selections and edits of the text
 * field that has the stage's focus. A press focuses the field under it and sets the caret, and a
 * drag extends the selection from there. Typed, pasted and committed text all goes through
 * insert(), which filters it; insert() and erase() end in changed() when they have altered
 * something. The focus events start and stop the caret's blinking and the input method.
 */
#include "platform/input/TextInputController.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QInputMethod>
#include <QInputMethodEvent>
#include <QTextBoundaryFinder>

#include "platform/display/DisplayEvents.h"
#include "platform/display/HitTest.h"
#include "platform/input/InputEvents.h"
#include "platform/input/SoftKeyboardField.h"
#include "platform/input/Taps.h"

namespace platform {

namespace {

constexpr double BLINK = 500; // milliseconds

// Whether the restriction lets a character through: single ones and ranges ("A-Z"); a "^" turns what follows
// into exceptions, at the very begin from everything; a backslash takes the next character literally.
bool allows(const QString &restriction, QChar character) {
    // Only a null restriction lets everything through; an empty one that isn't null lets nothing.
    if (restriction.isNull()) return true;
    // The last entry that matches decides. "A-Z^Q" lets A to Z through, then makes Q an exception;
    // "^0-9" starts with everything allowed and takes the digits out.
    bool allowed = restriction.startsWith(u'^'), includes = true;
    for (qsizetype i = 0; i < restriction.size(); ++i) {
        if (restriction[i] == u'^') {
            includes = !includes;
            continue;
        }
        const auto next = [&] {
            if (restriction[i] == u'\\' && i + 1 < restriction.size()) ++i;
            return restriction[i];
        };
        const QChar first = next();
        QChar last = first;
        if (i + 2 < restriction.size() && restriction[i + 1] == u'-') {
            i += 2;
            last = next();
        }
        if (character >= first && character <= last) allowed = includes;
    }
    return allowed;
}

// The next stop from a position, or the text's end or start when the finder has none left and
// gives -1. Word stops count only where a word begins: in "one two" from 0, the end of "one" at 3
// is passed over and 4 returned.
int boundary(const QString &text, int from, bool forward, QTextBoundaryFinder::BoundaryType type) {
    QTextBoundaryFinder finder(type, text);
    finder.setPosition(from);
    const auto isWordBegin = [&] { return finder.boundaryReasons() & QTextBoundaryFinder::StartOfItem; };
    qsizetype at = forward ? finder.toNextBoundary() : finder.toPreviousBoundary();
    while (type == QTextBoundaryFinder::Word && at > 0 && at < text.size() && !isWordBegin())
        at = forward ? finder.toNextBoundary() : finder.toPreviousBoundary();
    return at >= 0 ? static_cast<int>(at) : forward ? static_cast<int>(text.size()) : 0;
}

void selectWord(TextField &field, int index) {
    const QString text = field.text();
    QTextBoundaryFinder finder(QTextBoundaryFinder::Word, text);
    finder.setPosition(index);
    // Index 5 in "one two" goes back to 4 and on to 7, which selects "two". Index 4 is a boundary
    // already, and stepping back from it would select the space instead.
    const qsizetype begin = finder.isAtBoundary() ? index : finder.toPreviousBoundary();
    const qsizetype end = finder.toNextBoundary();
    field.setSelection(static_cast<int>(begin), static_cast<int>(end < 0 ? text.size() : end));
}

bool isOpen(const TextField &field) { return field.isEditable() || field.isSelectable(); }

// Something lies over its middle, as a panel or a pop-in does: a press wouldn't reach it. A field that is
// merely out of sight is none.
bool isCovered(const Ref<Stage> &stage, const Ref<TextField> &field) {
    // What is found may be an ancestor of the field, or lie within the field's own parent: neither
    // counts as a cover. Nothing found means out of sight.
    const Ref<DisplayObjectContainer> top(
        HitTest::find(*stage, field->localToGlobal(field->getBounds().center())));
    return top && !top->contains(field) && !field->parent()->contains(top);
}

void collectFields(const DisplayObject &object, std::vector<Ref<TextField>> &fields) {
    for (const auto &child : object.children()) {
        if (!child->isVisible()) continue;
        if (const auto field = child.as<TextField>(); field && field->tabIndex() >= 0)
            fields.push_back(field);
        collectFields(*child, fields);
    }
}

// The text that a press reaches. Fields take no input themselves: their container is the target.
Ref<TextField> fieldUnder(const MouseEvent &event) {
    const auto container = event.target().as<DisplayObjectContainer>();
    if (!container) return {};
    const auto &children = container->children();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        const auto field = child->as<TextField>();
        if (field && field->isVisible() && field->hitTestPoint(event.stagePoint)) return field;
    }
    return {};
}

} // namespace

TextInputController::TextInputController(const Ref<Stage> &stage)
    : m_stage(stage) {}

void TextInputController::created() {
    // Ahead of the widgets, which may stop a press; the capture phase leaves out the stage itself.
    for (const bool capture : {true, false}) {
        // The round without capture catches presses on the stage itself. It also brings bubbling
        // events, which the handlers skip so that none is handled twice.
        m_stage->addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &TextInputController::press},
                                  capture);
        m_stage->addEventListener(MouseEvent::MOUSE_MOVE, Handler{this, &TextInputController::drag}, capture);
        m_stage->addEventListener(MouseEvent::MOUSE_UP, Handler{this, &TextInputController::release},
                                  capture);
    }
    m_stage->addEventListener(MouseEvent::MOUSE_WHEEL, Handler{this, &TextInputController::wheel});
    m_stage->addEventListener(StageEvent::FOCUS_IN, Handler{this, &TextInputController::focusIn});
    m_stage->addEventListener(StageEvent::FOCUS_OUT, Handler{this, &TextInputController::focusOut});
}

Ref<TextField> TextInputController::field() const { return m_stage->focus().as<TextField>(); }

// One that something has covered since gives the keyboard up.
Ref<TextField> TextInputController::uncoveredField() const {
    if (field() && isCovered(m_stage, field())) m_stage->setFocus(nullptr);
    return field();
}

void TextInputController::press(MouseEvent &event) {
    if (event.phase() == Event::Phase::Bubble) return;
    const Ref<TextField> under = fieldUnder(event);
    if (!under || !isOpen(*under)) {
        // The focus is only marked to be given up: on a desktop that happens at once, elsewhere in
        // release().
        m_leaves = true;
        if (DeviceProfile::current().isDesktop()) leave();
        return;
    }
    m_stage->setFocus(under);
    const int index = under->indexAt(under->globalToLocal(event.stagePoint));
    const double now = Clock::now();
    // This way out leaves m_dragging unset, so a move after the second press doesn't spoil the
    // selected word.
    if (index == m_pressIndex && now - m_pressTime < DOUBLE_CLICK_TIME) return selectWord(*under, index);
    m_pressTime = now;
    m_pressIndex = index;
    // Set only after the change of focus, since focusOut() clears it.
    m_dragging = true;
    under->setSelection(index, index);
}

// A soft keyboard goes with the focus, and the page would move from under a finger that is still down.
void TextInputController::release(Event &event) {
    if (event.phase() == Event::Phase::Bubble) return;
    m_dragging = false;
    leave();
}

void TextInputController::leave() {
    if (std::exchange(m_leaves, false) && field()) m_stage->setFocus(nullptr);
}

void TextInputController::drag(MouseEvent &event) {
    if (event.phase() == Event::Phase::Bubble) return;
    const Ref<TextField> under = fieldUnder(event);
    m_overText = under && isOpen(*under);
    const Ref<TextField> field = this->field();
    if (m_dragging && field)
        field->setSelection(field->anchor(), field->indexAt(field->globalToLocal(event.stagePoint)));
}

void TextInputController::wheel(MouseEvent &event) {
    const Ref<TextField> under = fieldUnder(event);
    if (!under || !under->isMouseWheelEnabled()) return;
    // Parts of a line add up here until whole ones come out; the rest waits for the next turn.
    m_turned += event.delta;
    const int lines = toInt(m_turned);
    m_turned -= lines;
    under->scrollBy(-lines);
}

void TextInputController::focusIn() {
    const Ref<TextField> field = this->field();
    if (!field || !field->isEditable()) return;
    // blink() flips the flag first, so false here shows the caret at once. A field that can only
    // be selected gets neither caret nor keyboard.
    m_caretShown = false;
    blink();
    QGuiApplication::inputMethod()->update(Qt::ImQueryAll);
    QGuiApplication::inputMethod()->show();
}

void TextInputController::focusOut(Event &event) {
    // Taken from the event, since field() goes by the stage's focus, which this field is losing.
    const auto left = event.target().as<TextField>();
    if (!left) return;
    m_blink = nullptr;
    m_dragging = false;
    left->setComposition({}, 0);
    left->setSelection(left->caret(), left->caret());
    left->showCaret(false);
    QGuiApplication::inputMethod()->reset();
    QGuiApplication::inputMethod()->update(Qt::ImQueryAll);
}

// Asks for itself again every 500 ms while a text field has the focus. m_blink holds the one
// pending call, so a fresh start from changed() replaces it.
void TextInputController::blink() {
    const Ref<TextField> field = this->field();
    if (!field) return;
    m_caretShown = !m_caretShown;
    field->showCaret(m_caretShown);
    m_blink = Clock::after(BLINK, Handler{this, &TextInputController::blink});
}

bool TextInputController::key(int key, Qt::KeyboardModifiers modifiers, const QString &text) {
    const Ref<TextField> field = uncoveredField();
    if (!field) return false;
    // Ctrl with Alt is no command: AltGr can arrive as that pair, and it types characters.
    const bool command = modifiers & Qt::ControlModifier && !(modifiers & Qt::AltModifier);
    // Comes before the test for editable fields, so that the caret moves and text can be copied
    // where it is only selectable.
    if (move(*field, key, modifiers) || (command && useClipboard(*field, key))) return true;
    if (key == Qt::Key_Tab || key == Qt::Key_Backtab)
        return field->tabIndex() >= 0 && goToNextField(*m_stage, key == Qt::Key_Tab);
    if (!field->isEditable()) return false;

    const auto unit = command ? QTextBoundaryFinder::Word : QTextBoundaryFinder::Grapheme;
    // Without Ctrl a whole grapheme goes, so an accent stored as its own character leaves with its
    // letter. The key counts as used even when nothing is left to delete.
    if (key == Qt::Key_Backspace || key == Qt::Key_Delete) {
        erase(*field, boundary(field->text(), field->caret(), key == Qt::Key_Delete, unit));
        return true;
    }
    // In a field of one line the key stays unused, for the caller to act on.
    if (key == Qt::Key_Return || key == Qt::Key_Enter) {
        if (field->multiline()) insert(*field, u"\n"_s);
        return field->multiline();
    }
    if (command || text.isEmpty() || !text.front().isPrint()) return false;
    insert(*field, text);
    return true;
}

// Starts from the caret, also when something is selected; Shift keeps the anchor and so extends
// the selection. A key it knows counts as used even if the caret can go no further.
bool TextInputController::move(TextField &field, int key, Qt::KeyboardModifiers modifiers) {
    const bool command = modifiers & Qt::ControlModifier;
    const auto unit = command ? QTextBoundaryFinder::Word : QTextBoundaryFinder::Grapheme;
    const auto caret = field.caretBox();
    const auto at = [&](double x, double y) { return field.indexAt({x, y}); };
    int to = field.caret();
    switch (key) {
    case Qt::Key_Left: to = boundary(field.text(), to, false, unit); break;
    case Qt::Key_Right: to = boundary(field.text(), to, true, unit); break;
    // Half a caret's height beyond its box: with the top at 20 and a height of 16, up looks at y
    // 12 and down at y 44.
    case Qt::Key_Up: to = at(caret.x(), caret.top() - caret.height() / 2); break;
    case Qt::Key_Down: to = at(caret.x(), caret.bottom() + caret.height() / 2); break;
    case Qt::Key_Home: to = command ? 0 : at(-1e6, caret.center().y()); break;
    case Qt::Key_End: to = command ? field.text().size() : at(1e6, caret.center().y()); break;
    default: return false;
    }
    const bool extends = modifiers & Qt::ShiftModifier;
    field.setSelection(extends ? field.anchor() : to, to);
    return true;
}

bool TextInputController::useClipboard(TextField &field, int key) {
    QClipboard *clipboard = QGuiApplication::clipboard();
    switch (key) {
    case Qt::Key_A: field.setSelection(0, static_cast<int>(field.text().size())); return true;
    case Qt::Key_C:
    case Qt::Key_X:
        // Without a selection, or with a password, nothing is copied, yet the key counts as used.
        if (field.selectedText().isEmpty() || field.displayAsPassword()) return true;
        clipboard->setText(field.selectedText());
        if (key == Qt::Key_X && field.isEditable()) erase(field, field.caret());
        return true;
    case Qt::Key_V:
        if (field.isEditable()) insert(field, clipboard->text());
        return true;
    default: return false;
    }
}

bool TextInputController::goToNextField(const DisplayObjectContainer &within, bool forward) {
    std::vector<Ref<TextField>> fields;
    collectFields(within, fields);
    const auto stage = within.stage();
    // A covered field would lose the focus again in uncoveredField() at the next key.
    std::erase_if(fields, [&](const auto &each) { return isCovered(stage, each); });
    if (fields.empty()) return false;
    // Stable, so fields with the same tabIndex keep their order in the display tree.
    std::stable_sort(fields.begin(), fields.end(),
                     [](const auto &a, const auto &b) { return a->tabIndex() < b->tabIndex(); });
    const auto here = std::find(fields.begin(), fields.end(), stage->focus().as<TextField>());
    // This is the way round from the other end, and the start when the focus lies outside these
    // fields. With three fields and the last one focused, forward gives the first.
    Ref<TextField> next = forward ? fields.front() : fields.back();
    if (forward && here != fields.end() && here + 1 != fields.end()) next = *(here + 1);
    if (!forward && here != fields.end() && here != fields.begin()) next = *(here - 1);
    if (next == stage->focus()) return false;
    stage->setFocus(next);
    const int end = static_cast<int>(next->text().size());
    next->isEditable() ? next->setSelection(0, end) : next->setSelection(end, 0); // who reads begins there
    return true;
}

void TextInputController::erase(TextField &field, int to) {
    if (field.anchor() == field.caret()) field.setSelection(field.caret(), to);
    // Still empty at the text's edge, where there is nothing to take: no change is told.
    if (field.anchor() == field.caret()) return;
    field.replaceSelectedText({});
    changed(field);
}

void TextInputController::insert(TextField &field, QString text) {
    // The pair goes first, or it would become two line breaks.
    text.replace(QLatin1String("\r\n"), QLatin1String("\n")).replace(u'\r', u'\n');
    if (!field.multiline()) text.replace(u'\n', u' ');
    const QString restriction = field.restrict();
    // Line breaks pass whatever the restriction says; only fields of several lines still have them
    // here.
    text.removeIf([&](QChar c) { return c != u'\n' && !allows(restriction, c); });
    if (field.maxChars() > 0) {
        // What is selected will be replaced, so it doesn't count: with a limit of 10 and 8
        // characters, 3 of them selected, 5 stay and 5 more fit.
        const qsizetype kept = field.text().size() - field.selectedText().size();
        text.truncate(std::max<qsizetype>(0, field.maxChars() - kept));
    }
    // When nothing has come through, the selected text stays.
    if (text.isEmpty()) return;
    field.replaceSelectedText(text);
    changed(field);
}

void TextInputController::changed(TextField &field) {
    m_caretShown = false; // stays in sight while one types
    blink();
    QGuiApplication::inputMethod()->update(Qt::ImQueryInput);
    field.dispatch<StageEvent>(StageEvent::CHANGE, true);
}

// The order matters: the old composition goes first, then the committed text takes its place or
// that of the range to replace, and the new composition comes last.
void TextInputController::inputMethod(const QInputMethodEvent &event) {
    const Ref<TextField> field = uncoveredField();
    if (!field || !field->isEditable()) return;
    field->setComposition({}, 0);
    if (event.replacementLength() > 0) {
        // The start counts from the caret: with the caret at 5, a start of -3 and a length of 3
        // select 2 to 5, which insert() then replaces.
        const int begin = field->caret() + event.replacementStart();
        field->setSelection(begin, begin + event.replacementLength());
    }
    if (!event.commitString().isEmpty()) insert(*field, event.commitString());
    int caret = static_cast<int>(event.preeditString().size());
    for (const auto &attribute : event.attributes())
        if (attribute.type == QInputMethodEvent::Cursor) caret = attribute.start;
    field->setComposition(event.preeditString(), caret);
    field->dispatch<StageEvent>(StageEvent::CHANGE, true);
}

QVariant TextInputController::inputMethodQuery(Qt::InputMethodQuery query) const {
    const Ref<TextField> field = this->field();
    const bool isEdited = field && field->isEditable();
    // Without an editable field the input method learns only that it is off; the other answers are
    // invalid.
    if (query == Qt::ImEnabled) return isEdited;
    if (!isEdited) return {};
    const auto wishes = field.as<SoftKeyboardField>();
    switch (query) {
    case Qt::ImCursorRectangle:
    case Qt::ImAnchorRectangle: return field->stageMatrix().mapRect(field->caretBox());
    case Qt::ImCursorPosition: return field->caret();
    case Qt::ImAnchorPosition: return field->anchor();
    // A password's text is kept from the input method, which also gets ImhHiddenText below.
    case Qt::ImSurroundingText: return field->displayAsPassword() ? QString() : field->text();
    case Qt::ImCurrentSelection: return field->displayAsPassword() ? QString() : field->selectedText();
    case Qt::ImMaximumTextLength: return field->maxChars() > 0 ? QVariant(field->maxChars()) : QVariant();
    case Qt::ImEnterKeyType: return wishes ? QVariant(wishes->returnKey) : QVariant();
    case Qt::ImPreferredLanguage: return wishes ? QVariant(wishes->locale.bcp47Name()) : QVariant();
    case Qt::ImHints:
        return static_cast<int>((wishes ? wishes->hints : Qt::ImhNone) |
                                (field->displayAsPassword() ? Qt::ImhHiddenText : Qt::ImhNone) |
                                (field->multiline() ? Qt::ImhMultiLine : Qt::ImhNone));
    default: return {};
    }
}

} // namespace platform
