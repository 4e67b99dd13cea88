/*
 * Sends log lines through one shared dispatcher, made at the first use and never destroyed, so it
 * outlives other statics.
 */
#include "mortise/core/utils/MortiseLogger.h"

namespace mortise {

Ref<EventDispatcher> MortiseLogger::dispatcher() {
    static const auto *dispatcher = new Ref<EventDispatcher>(make<EventDispatcher>());
    return *dispatcher;
}

void MortiseLogger::log(const QString &message) {
    dispatcher()->dispatch<MortiseLoggerEvent>(MortiseLoggerEvent::LOG, message);
}

} // namespace mortise
