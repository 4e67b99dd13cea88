#pragma once

#include "configurator/air/component/buttons/IAirTechMentionButton.h"
#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/layers/IColumnContent.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/b2c/equipmentmotor/Choosers.h"

namespace b2c {

// A page that scrolls: the two choosers, below them filters and the way on, and the footer at its end.
class B2CEquipmentMotorsView : public AirConfiguratorView {
public:
    void init(); // on the stage: the choosers are built when it returns
    const Ref<IAirScroll> &scrollView() const { return m_scroll; }
    const Ref<B2CEquipementView> &equipment() const { return m_equipment; }
    const Ref<B2CMotorsView> &motor() const { return m_motor; }

    const Ref<IAirButtonIcon> &validateButton() const { return m_validateButton; } // hidden at first
    void setValidateButtonEnabled(bool enabled);
    void createTechMentionButton();
    void setFooter(const Ref<IDisplayObject> &footer); // it is in the page already

    // The first groups are built; later ones only give them their states.
    void showFilters(const QList<AirCheckBoxGroupVO> &groups);
    Signal<Ref<AirCheckBoxVO>> filterChangeSignal() const { return m_filterChanged; }

    void closeAll();
    bool isOverBanners(QPointF stagePoint) const;
    Ref<DisplayObjectContainer> column() const { return m_column; }
    QPointF helpPlace() const; // in the column

    void validate();
    Signal<> laidOutSignal() const { return m_laidOut; }

private:
    struct Column : MortiseSprite, IColumnContent {};

    void initValidateButton();
    void addChooser(const Ref<ChooserView> &chooser);
    void keepOneOpen(const Ref<ChooserView> &opened);
    double filtersRoom() const;      // beside the validate button
    double placeFilters(double top); // where they end

    const Ref<IAirScroll> m_scroll = MortiseFactory::getInstance().getImplementation<IAirScroll>();
    const Ref<Column> m_column = make<Column>(); // all but the footer
    const Ref<B2CEquipementView> m_equipment = make<B2CEquipementView>();
    const Ref<B2CMotorsView> m_motor = make<B2CMotorsView>();
    const Ref<IAirButtonIcon> m_validateButton =
        MortiseFactory::getInstance().getImplementation<IAirButtonIcon>();
    Ref<IAirTechMentionButton> m_techMention;
    const Ref<AirConfiguratorText> m_filtersTitle = make<AirConfiguratorText>();
    QList<Ref<AirCheckBoxGroup>> m_filters;
    Ref<IDisplayObject> m_footer;

    Signal<Ref<AirCheckBoxVO>> m_filterChanged;
    Signal<> m_laidOut;
};

} // namespace b2c
