#pragma once

#include "business/DRecord.h"
#include "platform/data/AmfObjects.h"

// The platform, the range of models, and links to configurations.
namespace business {

// The switches for one kind of device.
struct DNexilSysPreference : DRootRecord<DNexilSysPreference> {
    FIELD(bool, defaultOffer) = false;
    FIELD(bool, finance) = false;
};

struct DUrlServices : DRecord<DUrlServices> {
    FIELD(Ref<DNexilSysPreference>, android);
    FIELD(QString, brochureAsPdf);
    FIELD(QString, bundleName);
    FIELD(QString, cdnUrl);
    FIELD(List<AmfObject>, dLocaleImages); // each with a text member "locale"
    FIELD(Ref<DNexilSysPreference>, ios);
    FIELD(QString, localesPath);
    FIELD(QString, vistrelDefaultImage);
    FIELD(QString, vistrelDomain);
};

struct DNexilModel : DRecord<DNexilModel> {
    FIELD(QString, hexaColor);
    FIELD(QString, imagesKey);
    FIELD(QString, imgPath);
    FIELD(QString, modelKey);
    FIELD(QString, modelLabel);
    FIELD(QString, productPlanUrl);
};

struct DNexilFamily : DRecord<DNexilFamily> {
    FIELD(QString, familyKey);
    FIELD(QString, familyLabel);
    FIELD(List<DNexilModel>, models);
};

// The link that opens a configuration again.
struct DSharedConfigurationUri : DRootRecord<DSharedConfigurationUri> {
    FIELD(QString, configurationUri);
    FIELD(QString, modelName);
    FIELD(QString, motorization);
    FIELD(QString, versionName);
};

// The export of a configuration to a dealer.
struct DConfigurationURIForm : DRecord<DConfigurationURIForm> {
    FIELD(QString, sorel); // the dealer's code
    FIELD(QString, identifier);
    FIELD(QString, mnemo); // the name that the visitor gives it
    FIELD(EnumConfigurationURIOrigin, origin);
    FIELD(EnumConfigurationURIUserType, userType);
    FIELD(QString, versionName);
};

struct DConfigurationURIResult : DRecord<DConfigurationURIResult> {
    FIELD(QString, errorMessage);
    FIELD(QString, returnCode); // "OK", or the export failed
    FIELD(QString, service);
};

} // namespace business
