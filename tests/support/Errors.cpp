/*
 * Turns the platform's errors into test failures, except while an ExpectedErrors lives, which
 * collects them and then puts the former sink back.
 */
#include "support/Errors.h"

namespace support {

void ErrorWatch::OnTestStart(const testing::TestInfo &) {
    platform::setErrorSink([](const QString &message) { ADD_FAILURE() << message.toStdString(); });
}

ExpectedErrors::ExpectedErrors()
    : m_previous(platform::setErrorSink([this](const QString &message) { m_messages << message; })) {}

ExpectedErrors::~ExpectedErrors() { platform::setErrorSink(m_previous); }

} // namespace support
