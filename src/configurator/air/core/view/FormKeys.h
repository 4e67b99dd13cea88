#pragma once

#include "platform/display/DisplayObjectContainer.h"
#include "platform/input/InputEvents.h"

namespace air {

enum class FormKey { None, Next, Previous, Confirm, Leave };

// What a key means to a form: tab goes on to its next field, enter is its main button, escape the way out as
// long as nobody has written in it. Such a key does nothing else. None while something lies over the form,
// and where enter begins a new line.
FormKey takeFormKey(KeyboardEvent &event, const DisplayObjectContainer &form);

} // namespace air
