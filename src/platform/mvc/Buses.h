#pragma once

#include "platform/events/EventDispatcher.h"

namespace platform {

// A context's own bus.
class ContextBus : public EventDispatcher {};

// The one bus that reaches every module.
class ModuleBus : public EventDispatcher {};

} // namespace platform
