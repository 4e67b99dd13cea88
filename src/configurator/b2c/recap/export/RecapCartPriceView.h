#pragma once

#include "configurator/air/component/toggle/ToggleButton.h"
#include "configurator/b2c/recap/data/RecapManager.h"
#include "configurator/b2c/recap/export/RecapWidgets.h"

namespace b2c {

// One priced line.
class AirRecapCartPriceDetailItem : public MortiseSprite {
public:
    AirRecapCartPriceDetailItem(const QString &label, const QString &value, double width, bool withRule,
                                int indent);
};

// What the car costs: on the left the total, what a promotion takes off and the Nova tax, on the right the
// cart's priced lines.
class RecapCartPriceView : public AirRecapContentView {
public:
    // What stands over the total, beside the first lines.
    void setHeadline(double height);

    // Each of these lays the block out anew.
    void updateRecapCartPriceVo(const AirRecapCartPriceVo &vo);
    void updatePromotion(const QString &priceWithoutPromo, const QString &discount);
    void updateNovaTaxe(const RecapNovataxVO &figures);
    void deleteRecapCartPriceVoDetails(const QString &code); // the last line that has it
    // A switch of the price's type or currency, above the lines. Of two with one tag the first stays.
    void addToggle(const Ref<ToggleButton> &toggle);

    // Pictures of the promotion's box and of the battery's; none of a box that isn't shown.
    Ref<Bitmap> blocPromo() { return snapshot(m_promoBox); }
    Ref<Bitmap> blocElvo() { return snapshot(m_elvoBox); }

    const Signal<> &helpNovaClickSignal() const { return m_helpNova; }
    const Signal<> &helpPromoClickSignal() const { return m_helpPromo; }
    double height() const override { return m_height; }

private:
    void setPositions();
    Ref<Bitmap> snapshot(const QRectF &box);
    void addTitle();
    void addPromotion();
    void addElvoTotal();
    void addNovaTaxe();
    void addToggles();
    void addLists();
    void addList(const QString &titleKey, const QList<AirLabelDataVo> &lines, const QString &period = {});
    Ref<AirConfiguratorText> addTotal(QPointF place);
    void addHelp(const Ref<IDisplayObject> &subject, const Signal<> &signal);

    AirRecapCartPriceVo m_vo;
    QString m_priceWithoutPromo, m_discount;
    std::optional<RecapNovataxVO> m_novatax;
    QList<Ref<ToggleButton>> m_toggles;
    QRectF m_promoBox, m_elvoBox;
    double m_headline = 0, m_height = 0;
    Signal<> m_helpNova, m_helpPromo;
};

class RecapCartPriceMediator : public Mediator {
public:
    void onRegister() override;

private:
    void fill();
    void explainPromotion();

    Inject<RecapCartPriceView> m_view;
    Inject<RecapManager> m_manager;
    Inject<IConfiguratorCoreModel> m_coreModel;
};

} // namespace b2c
