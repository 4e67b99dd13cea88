#pragma once

#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/air/popin/PopInTemplate.h"

namespace air {

// A frame: a veil over the whole stage, and a white box with a shadow around one template. It comes and goes
// as a picture of itself.
class AirPopInCoreView : public AirConfiguratorView, public IBackKeyTarget {
public:
    explicit AirPopInCoreView(const QString &id);

    void addTemplate(const Ref<ITemplatePopIn> &content, bool backgroundCancelEnabled);
    const QString &id() const { return m_id; }
    const Ref<ITemplatePopIn> &content() const { return m_template; }

    Signal<> shownSignal() const { return m_shown; }
    Signal<> removeSignal() const { return m_removed; } // it has finished closing

    bool takeBackKey() override; // as a tap beside the box; where that does nothing, as its only button
    bool isOpen() const override { return !m_isClosing; }
    bool isMessage() const override; // nothing follows its buttons

    void dispose() override;

private:
    void templateReady();
    void center();
    void close();
    void closeBeside();
    bool isThereFor(double time) const; // milliseconds
    void tapped(MouseEvent &event);
    void keyPressed(KeyboardEvent &event);
    void becomePicture();
    void fade(double alpha, const Callback<> &finished);
    void fadedIn();
    void fadedOut();

    const QString m_id;
    const Ref<MortiseSprite> m_backdrop = make<MortiseSprite>(), m_boxContainer = make<MortiseSprite>();
    const Ref<Bitmap> m_snapshot = make<Bitmap>();
    Ref<Bitmap> m_box;
    Ref<ITemplatePopIn> m_template;
    Signal<> m_shown, m_removed;
    bool m_isClosing = false, m_closesBeside = false;
    bool m_followsAnother = false; // which was still there when it came
    double m_beginTime = 0;        // of its fade
};

class AirPopInCoreMediator : public Mediator {
    Inject<AirPopInCoreView> m_view;

public:
    void onRegister() override;

private:
    void remove() const;
};

} // namespace air
