#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"
#include "configurator/common/core/model/CartVO.h"
#include "configurator/common/core/text/ColorsHelper.h"

namespace common {

// The configuration in progress. One object for the whole run: every opened configuration rewrites it.
class ConfiguratorCoreModel : public ConfiguratorModuleActor {
public:
    // The server's answer that opened the model. Setting it also tells PriceHelper how prices are written.
    const Ref<DConfiguratorInfos> &initConfiguration() const { return m_initConfiguration; }
    virtual void setInitConfiguration(const Ref<DConfiguratorInfos> &infos);

    List<> menuItems;                         // MenuItem: the steps that the model offers
    Ref<DConfiguration> currentConfiguration; // goes with every request
    Ref<CartVO> currentCart;
    Ref<DSimpleVCD> currentVCD;            // the version and its prices
    Ref<DSelectionResult> selectionResult; // the last answer, also when the visitor then took the pick back
    bool suggestionJustChanged = false;    // as it says
    QString tarif;
    QDateTime tarifDate;
    QString codeSorel;            // the dealer's
    uint elvoCurrentDuration = 0; // of the chosen battery rental, in months
    uint elvoCurrentMileage = 0;
    bool isBatteryOffered = false; // for rent, as the services' price list has told
    int currentDecorIndex = 0;

    bool isVisitorsCar = false; // he has chosen something, kept an offer, or brought it
    QString link;               // that reopens it as it is, unless the server has told none

    void forgetConfiguration(); // none is in progress, and prices are shown as the server wants them

    // From now on requests carry what the cart holds.
    void takeSelectionFromCart() { currentConfiguration->selectedCriteria = currentCart->getCodes(); }

    // Set while the application starts.
    bool detectionIsAvailable = false;
    bool switchToDefaultCountry = false; // the device is in another region than the settings

    // Whether the pictures show the scenery. With dispatch, a subclass may announce the change.
    bool decorEnabled() const { return m_decorEnabled; }
    virtual void setDecorEnabled(bool enabled, bool dispatch = false);

    List<QString> decorDatabaseIds() const; // the sceneries of the current version
    QString getCurrentDecorDatabaseId() const;
    QString getCurrentVcdLine() const; // as the rendering server takes it

    Ref<DCriterion> getCriteriaById(const QString &code) const;  // from the cart
    Ref<DPrice> priceOf(const Ref<DCriterion> &criterion) const; // nothing is paid for what a pack holds
    bool serviceContractIsSelected() const;
    bool isElvo() const; // an electric model
    // What the opened model says of these leads. Which buttons show, CommonFooterModel decides.
    bool ctaBrochure() const { return offers(&DModelInfos::ctaBrochure); }
    bool ctaEbrochure() const { return offers(&DModelInfos::ctaEbrochure); }
    bool ctaTestDrive() const { return offers(&DModelInfos::ctaTestDrive); }

    // The backgrounds of the universes, by name. A later one of the same name takes the earlier one's place.
    void addGradientColors(const Ref<ConfiguratorGradientColors> &colors);
    void clearGradientColors(); // the default stays
    void setupUniversesDescription(const Ref<DUniversesDescription> &description);
    void setupDefaultGradientColors(const Ref<ConfiguratorGradientColors> &colors);
    Ref<ConfiguratorGradientColors> getUniverseColorByName(const QString &name) const; // or the default
    Ref<ConfiguratorGradientColors> getGreyBackgroundGradient() const;

private:
    bool offers(bool DModelInfos::*flag) const {
        return m_initConfiguration && (*m_initConfiguration->modelInfos).*flag;
    }

    Ref<DConfiguratorInfos> m_initConfiguration;
    bool m_decorEnabled = true;
    std::vector<Ref<ConfiguratorGradientColors>> m_gradients;
    Ref<ConfiguratorGradientColors> m_defaultGradient;
};

// What everybody injects; the application maps its own subclass to it.
using IConfiguratorCoreModel = ConfiguratorCoreModel;

} // namespace common
