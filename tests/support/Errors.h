#pragma once

#include <gtest/gtest.h>

#include "platform/core/Error.h"

namespace support {

// An error that ended a handler fails the running test, unless the test expects it through ExpectedErrors.
class ErrorWatch : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo &) override;
};

// Collects the errors raised while it lives.
class ExpectedErrors {
public:
    ExpectedErrors();
    ~ExpectedErrors();
    const QStringList &messages() const { return m_messages; }

private:
    QStringList m_messages;
    platform::ErrorSink m_previous;
};

} // namespace support
