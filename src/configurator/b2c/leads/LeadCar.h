#pragma once

#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"

namespace b2c {

// The car that leads and shares speak of: on the home screen and in the range the suggested one, elsewhere
// the one in progress.
class LeadCar : public virtual Object {
public:
    bool isSuggested() const;
    bool isElectric() const;
    QString getSharedURI() const; // null when there is none
    QString title() const;
    // Of the configuration in progress; null without one, or where the screen's leads offer no brochure.
    QString personalBrochureAddress() const;

private:
    QString cachedLink() const;

    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<SharedURICacheModel> m_linkCache;
    Inject<AirConfigXmlManager> m_config;
    Inject<ICommonFooterModel> m_footerModel;
};

} // namespace b2c
