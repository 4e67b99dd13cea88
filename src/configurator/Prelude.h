#pragma once

// What every file of the configurator can count on: the three layers below it, precompiled. Reading their
// headers anew would take five times as long as compiling the file itself.

#include "../Prelude.h"

#include "business/Records.h"
#include "mortise/core/display/MortiseSprite.h"
#include "mortise/core/lib/MortiseSignalModuleMediator.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/resources/MortiseFactory.h"
#include "platform/data/XmlNode.h"
#include "platform/device/DeviceProfile.h"
#include "platform/display/Bitmap.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Sprite.h"
#include "platform/display/Stage.h"
#include "platform/display/TextField.h"
#include "platform/events/Signal.h"
#include "platform/input/InputEvents.h"
#include "platform/motion/Tween.h"
#include "platform/mvc/Context.h"
#include "platform/net/HttpLoader.h"
#include "platform/net/RemoteObject.h"
