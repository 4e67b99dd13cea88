#pragma once

#include "mortise/core/text/MortiseText.h"

namespace air {

// The text of every screen: markup whose spans name classes of the application's style sheets.
//
//     auto title = make<AirConfiguratorText>(nullptr, true); // wraps
//     title->setWidth(300);                                  // before the text
//     title->changeText(ConfiguratorBundleUtil::getSpanWrapper(name, "popinTitle"));
class AirConfiguratorText : public MortiseText {
public:
    static inline const QString ELLIPSIS = u"..."_s;

    explicit AirConfiguratorText(const Ref<TextField> &field = {}, bool multiline = false,
                                 Align align = Align::Left, bool selectable = false);

    // The whole text in one colour, or each part in its own.
    void changeText(const QString &text, bool upperCase = false, const std::optional<QRgb> &color = {});
    QString label() const { return m_label; } // as it was given last

    // One line where there is room for it, else several; the box ends where the longest one does, so that
    // things can stand beside the text.
    void fitWidth(double room);

    // Cuts the text to so many lines and ends it with "..."; -1 shows the whole text again.
    void truncate(int lines = -1) override { truncate(lines, ELLIPSIS); }
    void truncate(int lines, const QString &ellipsis);

    // The markup without its last visible characters; "..." stands where they began, inside the
    // elements that held them.
    static QString truncateHtmlText(const QString &html, int count = 1, const QString &ellipsis = ELLIPSIS);

    // The box in whole pixels, so that what is laid out by it stands on whole pixels too.
    double width() const override { return toInt(MortiseText::width()); }
    double height() const override { return toInt(MortiseText::height()); }

private:
    QString m_label;
    std::optional<QRgb> m_color;
};

// A text that a model gives to a view.
struct AirConfiguratorTextVO {
    QString label;             // plain or markup
    QString style;             // the class to wrap it in; empty when it is wrapped already
    std::optional<QRgb> color; // of the whole text
};

} // namespace air
