#pragma once

#include "configurator/air/component/tabs/AirTabAbstractContent.h"
#include "configurator/air/component/tabs/AirTabContainerProperties.h"

namespace air {

// Fades the contents of the tabs in and out, over a white ground that follows their height.
class AirTabContentBrowser : public MortiseSprite {
public:
    explicit AirTabContentBrowser(const Ref<AirTabContainerProperties> &properties);

    void mapContentClass(const QString &id, const ClassHandle &content) { m_classes[id] = content; }
    void mapContent(const QString &id, const Ref<AirTabAbstractContent> &content);
    void showContent(const QString &id);
    void hideCurrentContent();
    const AirTabAbstractContent::StateSignal &stateStatusSignal() const { return m_stateStatus; }

    void dispose() override;

private:
    const AirTabContentBrowserProperties &properties() const {
        return m_properties->tabContentBrowserProperties;
    }
    void stateChanged(const QString &state, const Ref<AirTabAbstractContent> &content);
    void fitBackground(double contentHeight);

    const Ref<AirTabContainerProperties> m_properties;
    QHash<QString, ClassHandle> m_classes;
    QHash<QString, Ref<AirTabAbstractContent>> m_contents;
    Ref<AirTabAbstractContent> m_wanted; // shown, or on its way in
    Ref<Bitmap> m_background;
    AirTabAbstractContent::StateSignal m_stateStatus;
};

} // namespace air
