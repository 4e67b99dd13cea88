#pragma once

#include <QString>

#include "platform/core/Handler.h"

namespace mortise {

class FunctionUtil {
public:
    // A function that calls the given one with the bound arguments first and its own after them.
    template <class F, class... Bound> static auto delegate(F function, Bound... bound) {
        return [=](auto &&...arguments) { std::invoke(function, bound..., arguments...); };
    }

    template <class... Args> static bool equals(const Callback<Args...> &a, const Callback<Args...> &b) {
        return b && a == b;
    }

    static QString catchKeyboardChar(uint keyCode); // the key's name: "[Enter]", "A"; null when it has none
};

} // namespace mortise
