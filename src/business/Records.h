#pragma once

#include "business/FeatureRecords.h"
#include "business/PlatformRecords.h"
