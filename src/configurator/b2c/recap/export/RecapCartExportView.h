#pragma once

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2c/recap/data/RecapCarView.h"
#include "configurator/b2c/recap/export/AirRecapCartExportModel.h"
#include "configurator/b2c/recap/export/RecapCartPriceView.h"

namespace b2c {

// The form that hands the car to the dealer, and beside and under it what is handed over.
class RecapCartExportView : public AirRecapContentView, public IBackKeyTarget {
public:
    void build(const Ref<RecapManager> &manager);
    void updateForm(const QList<InputFormVo> &fields); // what was typed or chosen stays
    void updateTitle(const QString &model, const QString &equipment, const QString &motor);
    const ExportFields &inputs() const { return m_inputs; }

    // The cart's motor, or none: until there is one, a form that asks for it keeps its other fields grey.
    void showMotor(const QString &code);
    void setSending(bool sending); // the buttons wait for the answer
    void setSettingsVisible(bool visible);
    void startScroll(); // freezes the fields
    bool takeBackKey() override;
    void keyPressed(KeyboardEvent &event);

    const Signal<> &validateSignal() const { return m_validated; } // only when all fields are right
    const Signal<> &cancelSignal() const { return m_canceled; }
    const Signal<QString> &selectedMotorSignal() const { return m_motorSelected; } // its code
    const Signal<> &helpTooltipClickedSignal() const { return m_helpClicked; }
    const Signal<> &openSettingsSignal() const { return m_settingsClicked; }

    bool helpTooltipDisabled = true; // the tip beside the staff identifier, on tablets

private:
    Ref<IForm> addField(const InputFormVo &description, double y);
    Ref<AirRecapSignButton> makeVendorButton(const IForm &field);
    void addError(const Ref<IForm> &field);
    void placeCar();
    void focused(const QString &id);
    void validate();
    void layout();

    Ref<RecapManager> m_manager;
    Ref<RecapCarView> m_car;
    Ref<AirConfiguratorText> m_title;
    Ref<MortiseSprite> m_form, m_summary;
    ExportFields m_inputs;
    QMap<QString, Ref<AirRecapInputError>> m_errors;
    Ref<AirRecapSignButton> m_settings; // on a desktop
    Ref<AirRecapButton> m_cancel, m_validate;
    Ref<Bitmap> m_separator;
    Ref<RecapCartPriceView> m_price;
    double m_formBottom = 0;
    bool m_isSending = false;
    Signal<> m_validated, m_canceled, m_helpClicked, m_settingsClicked;
    Signal<QString> m_motorSelected;
};

class RecapCartExportMediator : public Mediator {
public:
    void onRegister() override;

private:
    void listenToView();
    void dataReady();
    void updateForm();
    void updateTitle();
    void motorSelected(const QString &code);
    void selectionEnded();
    void send();
    void ended(bool hasArrived);

    Inject<RecapCartExportView> m_view;
    Inject<AirRecapCartExportModel> m_model;
    Inject<RecapModel> m_recap;
    Inject<RecapManager> m_manager;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirConfigXmlManager> m_config;
};

} // namespace b2c
