/*
 * Holds back functions until the handler depth is zero, then runs each one guarded.
 */
#include "platform/core/Handler.h"

namespace platform {

namespace {
std::vector<std::function<void()>> postponed;
}

int detail::RunningHandler::s_depth = 0;

void detail::RunningHandler::runPostponed() {
    // Each batch is moved out first, so a function may postpone more without disturbing the loop.
    while (!postponed.empty())
        for (const auto &function : std::exchange(postponed, {})) guarded("afterHandlers", function);
}

void afterHandlers(std::function<void()> function) {
    postponed.push_back(std::move(function));
    if (detail::RunningHandler::s_depth == 0) detail::RunningHandler::runPostponed();
}

} // namespace platform
