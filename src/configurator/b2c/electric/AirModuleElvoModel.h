#pragma once

#include "configurator/air/core/criterion/SelectionQueue.h"
#include "configurator/b2c/electric/ElvoGridItemVO.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2c {

// The price list of the battery rental and of the services, and the terms on the sliders. A group is one
// service with its tariffs. The current terms are the sliders'; the saved ones, in the core model, are those
// that the configuration has or is about to get. A mileage is the distance over the whole contract.
class AirModuleElvoModel : public ConfiguratorActor {
public:
    using Group = Ref<DServiceBaremeObject>;
    using Tariff = Ref<DServiceBareme>;
    using Values = QList<double>; // ascending, each once

    static double mileageByYear(const DServiceBareme &tariff) {
        return tariff.mileage / (tariff.length / 12.0);
    }

    // The price list. Tariffs that lie between two steps of the yearly distance are dropped, but for the
    // car's own.
    void setDatas(const List<DServiceBaremeObject> &groups);
    const List<DServiceBaremeObject> &datas() const { return m_datas; }
    bool isDataSet() const { return m_isDataSet; }
    void updateDatas(); // the tariffs have their new states, and so get the services

    QList<Group> getAllServicesBaremeObjectsExceptRental() const;
    int servicesNb() const { return int(getAllServicesBaremeObjectsExceptRental().size()); }
    Group getServiceBaremeObjectByID(const QString &code) const;
    Group getServiceBaremeObjectByBaremeID(const QString &tariffCode) const;

    // Tariffs; none where the terms reach none. A service's only tariff holds for all terms, and one without
    // a distance for all distances. Where the car is sold with its battery, there are no terms to choose:
    // each service has its first tariff.
    bool isBatteryRented() const { return !batteryTariffs().isEmpty(); }
    Tariff getCurrentBatteryRentalServiceBareme() const { return batteryTariff(m_terms); }
    Tariff getSavedBatteryRentalServiceBareme() const { return batteryTariff(savedTerms()); }
    Tariff getCurrentServiceBaremeByID(const QString &code) const;
    Tariff getSavedServiceBaremeByID(const QString &code) const;
    // Those that there are, the battery's first.
    QList<Tariff> getCurrentServicesBareme() const { return tariffsFor(m_terms); }
    QList<Tariff> getSavedServicesBareme() const { return tariffsFor(savedTerms()); }
    Tariff cartTariff() const { return m_coreModel->currentCart->battery(); }

    // The services on the screen.
    const List<ElvoGridItemVO> &servicesGridItemVo() const { return m_items; }
    Ref<ElvoGridItemVO> item(const QString &code) const;
    QList<Tariff> getSelectedServicesCriterion() const;
    int selectedServicesNb() const { return int(getSelectedServicesCriterion().size()); }
    // The names of those that the car would lose, or get, with what the screen shows.
    QStringList endedServices() const { return changedServices(false); }
    QStringList addedServices() const { return changedServices(true); }

    // The terms. Where the battery has no tariff for a pair, the other value goes to the nearest that has
    // one.
    uint currentDuration() const { return m_terms.duration; }
    uint currentMileage() const { return m_terms.mileage; }
    uint currentMileageByYear() const;
    void setCurrentDuration(uint duration);
    void setCurrentMileage(uint mileage);
    void setCurrentMileageByYear(uint distance);
    void setCurrentDurationByMileageByYear(uint duration, uint distance);
    void saveTerms();
    void setDefaultValue(); // current and saved terms become the cart's, or else the least on offer
    void restoreFromCart(); // and so do the services
    bool haveTermsChanged() const;

    // Of the battery's tariffs. The first three keep within the market's bounds.
    Values getAllDuration() const;
    Values getAllMileage() const;
    Values getAllMileageByYear() const;
    Values getMileageByCurrentDuration() const;
    Values getDurationByCurrentMileage() const;
    Values getDurationByMileageByYear(double distance) const;
    static Values getGraduationVector(const Values &values); // both ends and the middle

    // How far one value can go while the other stays; not a number where no tariff has that other.
    double getMinMileage() const { return firstOf(getMileageByCurrentDuration()); }
    double getMaxMileage() const { return lastOf(getMileageByCurrentDuration()); }
    double getMinMileageByYear() const { return getMinMileage() / (m_terms.duration / 12.0); }
    double getMinDuration() const { return firstOf(getDurationByCurrentMileage()); }
    double getMaxDuration() const { return lastOf(getDurationByCurrentMileage()); }
    double getMinDurationByMileageYear(double distance) const {
        return firstOf(getDurationByMileageByYear(distance));
    }
    double getMaxDurationByMileageYear(double distance) const {
        return lastOf(getDurationByMileageByYear(distance));
    }

    QString batteryPrice() const { return PriceHelper::getItemPrice(getCurrentBatteryRentalServiceBareme()); }
    QString totalPrice() const; // a month, with the chosen services
    QString cartPrice() const;  // what the cart pays until then
    void updatePriceExtension();

    QString getBatteryRentalDescription() const;
    static QString batteryInfoTitle(); // markup, or empty
    static QString batteryInfoDescription();

    // What a held exit waits for.
    bool isAskingVisitor = false;
    bool closeModule = false; // the server, which is saving the terms
    bool waitFooterHideComplete = false;

    bool isChangeConfirmed = false; // from its refresh to the end of its tunnel
    bool hasChangeFailed = false;   // since the visitor last asked for one

    void dispose() override;

private:
    struct Terms {
        uint duration = 0, mileage = 0;
        bool operator==(const Terms &) const = default;
    };
    using Measure = double (*)(const DServiceBareme &);

    static double firstOf(const Values &values) { return values.value(0, qQNaN()); }
    static double lastOf(const Values &values) { return values.value(values.size() - 1, qQNaN()); }
    static Terms termsOf(const DServiceBareme &tariff) { return {uint(tariff.length), uint(tariff.mileage)}; }
    static QList<Tariff> tariffsOf(const Group &group);
    static Tariff nearest(const QList<Tariff> &tariffs, Measure measure, double wanted);
    Tariff serviceTariff(const Group &group, Terms terms) const;
    QList<Tariff> batteryTariffs() const {
        return tariffsOf(getServiceBaremeObjectByID(CartVO::BATTERY_RENTAL_CODE));
    }
    Tariff batteryTariff(Terms terms) const;
    QList<Tariff> tariffsFor(Terms terms) const;
    Terms savedTerms() const { return {m_coreModel->elvoCurrentDuration, m_coreModel->elvoCurrentMileage}; }

    QList<Tariff> batteryTariffs(Measure measure, double least, double most) const;
    void takeNearest(const QList<Tariff> &tariffs, Measure measure, double wanted,
                     const QString &sliderEvent);

    QStringList changedServices(bool isAdded) const;
    void checkRules();
    void setAllServicesGridItemVO();
    void takeStates();
    void updateAllServicesGridItemVO();

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<SelectionQueue> m_selections;
    List<DServiceBaremeObject> m_datas;
    List<ElvoGridItemVO> m_items;
    Terms m_terms;
    bool m_isDataSet = false, m_usesMiles = false;
};

} // namespace b2c
