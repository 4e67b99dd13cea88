#pragma once

#include "configurator/air/component/accordion/AirAccordionButton.h"

namespace air {

struct AirAccordionProperties {
    double width = 400;
    double itemsSpace = 0;
    QPointF contentPosition; // from the item's left edge, and from under its header
};

class IAirAccordionContent : public virtual IDisplayObject, public virtual IDisposable {
public:
    using Images = QList<std::pair<QString, Ref<Bitmap>>>; // a picture's id, and what will show it

    virtual Images images() const { return {}; } // that it waits for
    virtual void setBitmapData(const QString & /*imageId*/, const Ref<BitmapData> &) {}
    virtual bool interaction() const { return false; } // takes input of its own
};

// A header, and a content that a window uncovers.
class AirBaseAccordionItem : public MortiseSprite {
public:
    AirBaseAccordionItem(const QString &id, const Ref<AirAccordionButton> &header,
                         const Ref<IAirAccordionContent> &content, const AirAccordionProperties &properties);

    QString id() const { return m_id; }
    const AirAccordionProperties &properties() const { return m_properties; }
    const Ref<IAirAccordionContent> &content() const { return m_content; }
    bool containImages() const { return m_containImages; }
    // Another content, or the same with another height. An open item stays open.
    void updateContent(const Ref<IAirAccordionContent> &content);

    bool isOpen() const { return m_isOpen; } // or opening
    void open() { setOpen(true); }
    void close() { setOpen(false); }
    double itemHeight() const; // when open; height() is what shows now
    double scrollRectHeight() const { return scrollRect()->height(); }
    void setScrollRectHeight(double height);

    const Signal<Ref<AirBaseAccordionItem>> &openedSignal() const { return m_opened; } // as it begins
    const Signal<Ref<AirBaseAccordionItem>> &closedSignal() const { return m_closed; }
    const Signal<> &changedSignal() const { return m_changed; } // its height

private:
    void setOpen(bool open);
    int restingHeight() const { return toInt(m_isOpen ? itemHeight() : m_header->height()); }

    const QString m_id;
    const AirAccordionProperties m_properties;
    const Ref<AirAccordionButton> m_header;
    const bool m_containImages;
    Ref<IAirAccordionContent> m_content;
    bool m_isOpen = false;
    Signal<Ref<AirBaseAccordionItem>> m_opened, m_closed;
    Signal<> m_changed;
};

// A stack of items, any number of which can be open.
class AirAccordion : public MortiseSprite {
public:
    explicit AirAccordion(const AirAccordionProperties &properties = {})
        : m_properties(properties) {}

    void add(const QString &id, const QString &title, const Ref<IAirAccordionContent> &content);
    void addItem(const Ref<AirBaseAccordionItem> &item); // with a header of the caller's
    void clear();
    const QList<Ref<AirBaseAccordionItem>> &items() const { return m_items; }

    const Signal<> &changedSignal() const { return m_changed; } // after every layout
    const Signal<QString> &openedSignal() const { return m_opened; }
    const Signal<> &openedAllItemsSignal() const { return m_openedAll; }

    void dispose() override;

private:
    void layout();
    void itemOpened(const Ref<AirBaseAccordionItem> &item);

    const AirAccordionProperties m_properties;
    QList<Ref<AirBaseAccordionItem>> m_items;
    Signal<> m_changed, m_openedAll;
    Signal<QString> m_opened;
};

} // namespace air
