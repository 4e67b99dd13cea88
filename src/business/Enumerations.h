#pragma once

#include "platform/data/Enumeration.h"

// The constants that the configurator server shares with us. They travel by name; the first is the default.
namespace business {

ENUMERATION(PlatformStatus, UP_TO_DATE, COMPLIANT, OUT_OF_DATE, ERROR, AHEAD_OF_DATE);

// What a criterion is.
ENUMERATION(DDataType, COLOR, SADDLERY, RIM, CUSTOMIZATION, UNIVERSE, EQUIPMENT_LEVEL, GMP,
            TECHNICAL_CRITERIA, OPTION, PACK, SERVICE, BAREME_RENTAL, BAREME_CASH, UNKNOWN);

// How a criterion stands in the configuration. IMPLIED: another choice brought it in.
ENUMERATION(DState, POSSIBLE, CHOSEN, IMPLIED, FORBIDDEN);

ENUMERATION(MenuItem, EQUIPEMENTS, MOTORS, OPTIONS, SERVICES, SERVICES_ELVO, FINANCE);
ENUMERATION(PackInfos, NOT_IN_PACK, OPTION_AND_PACK, PACK_ONLY);
ENUMERATION(DCriterionOrigin, C2G, SERVICE_CONTRACT, SERVICE);
ENUMERATION(DServicePriceType, RENTAL, CASH);

// How far a stored configuration has aged; from type 3 on it can't be opened.
ENUMERATION(EnumObsolescence, OBSOLESCENCE_NONE, OBSOLESCENCE_TYPE_1, OBSOLESCENCE_TYPE_2,
            OBSOLESCENCE_TYPE_3, OBSOLESCENCE_TYPE_4);

ENUMERATION(CurrencyPosition, RIGHT, LEFT);

// Which amount of a price is shown: HT before tax, TTC with tax, else the reference amount.
ENUMERATION(PriceType, UNDEFINED, HT, TTC, REFERENCE);
ENUMERATION(PromotionType, PERCENTAGE_DISCOUNT, FIXED_DISCOUNT, FIXED_PRICE);

// Single-tone and two-tone colours.
ENUMERATION(EnumShade, SHADE, BISHADE);

ENUMERATION(DExceptionType, NO_CUSTOMIZATION, MISSING_MODELKEY);
ENUMERATION(EnumConfigurationURIOrigin, NXL, DRV, ORV, CSI);
ENUMERATION(EnumConfigurationURIUserType, DEALER, CUSTOMER);

} // namespace business
