#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "platform/display/Symbol.h"

namespace air {

// A salesperson in a list: a tap on the bin deletes, a tap anywhere else edits. build(), setTexts(),
// setSize().
class AirListItemVendor : public MortiseSprite {
public:
    // Of all rows, from their next layout on.
    static inline int avatarMarginRight = 40;
    static inline int marginRight = 20;

    // The callbacks get the id. Without the first there is no bin.
    void build(const QString &id, const QString &assetId, bool firstItem = false,
               const Callback<QString> &onDelete = {}, const Callback<QString> &onEdit = {});
    // Plain texts, each cut to one line.
    void setTexts(const QString &title, const QString &subtitle, const QString &titleStyle,
                  const QString &subtitleStyle, const std::optional<QRgb> &titleColor = {});
    void setSize(int width, int height);

    QString id() const { return m_id; }
    void setId(const QString &id) { m_id = id; }
    void setBackgroundColor(QRgb color);
    void setBackgroundAlpha(double alpha);
    void changeColorArrow(QRgb color);
    void setFirstItem(bool first); // only the first has a line above it

private:
    struct Line {
        Ref<AirConfiguratorText> text = make<AirConfiguratorText>(nullptr, true);
        QString markup;
        std::optional<QRgb> color;
    };
    void layout();
    void layoutTexts(double left, double right, double height);
    void clicked(MouseEvent &event);

    QString m_id;
    Ref<Symbol> m_item;
    Line m_title, m_subtitle;
    Callback<QString> m_onDelete, m_onEdit;
};

} // namespace air
