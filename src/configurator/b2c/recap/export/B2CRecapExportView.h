/*
 * Declares the export page, its success message and their mediators. The views know nothing of
 * events on the buses: they report through signals, and the mediators connect these to browsing
 * and to the recap's events.
 */
#pragma once

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2c/recap/data/RecapManager.h"
#include "configurator/b2c/recap/export/RecapWidgets.h"

namespace b2c {

class AirRecapCartExportSuccessView : public AirRecapContentView, public IBackKeyTarget {
public:
    void build(const Ref<RecapManager> &manager);
    // Both the button and the leave key come down to this signal; true says that the key has been
    // dealt with.
    bool takeBackKey() override {
        m_back.dispatch();
        return true;
    }
    bool isMessage() const override { return true; }
    void keyPressed(KeyboardEvent &event);
    const Signal<> &backSignal() const { return m_back; }

private:
    Signal<> m_back;
};

class AirRecapCartExportSuccessMediator : public Mediator {
    Inject<AirRecapCartExportSuccessView> m_view;
    Inject<RecapManager> m_manager;

public:
    void onRegister() override;
};

// The recap's second page: the form, then the word that it has arrived.
class B2CRecapExportView : public AirConfiguratorView {
public:
    void showExportFormView();
    void showExportSuccessView();
    const Signal<> &changeViewSignal() const { return m_viewChanged; }

private:
    void showContent(const Ref<AirRecapContentView> &content);
    void drawGround();

    // Null until the first showContent, then the form or the success message, one at a time.
    Ref<AirRecapContentView> m_content;
    // Sent after the new content is in place and the ground is drawn.
    Signal<> m_viewChanged;
};

class B2CRecapExportMediator : public Mediator {
public:
    void onRegister() override;

private:
    Inject<B2CRecapExportView> m_view;
};

} // namespace b2c
