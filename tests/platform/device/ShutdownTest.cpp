/*
 * Checks that a termination signal is told to listeners instead of ending the process at once.
 */
#include "platform/device/Shutdown.h"

#include <gtest/gtest.h>

#include <csignal>
#include <unistd.h>

#include "platform/net/CannedServer.h"

using namespace platform;

TEST(Shutdown, ASignalIsHeardBeforeItEndsAnything) {
    // It has to exist before the signal is raised: by default SIGTERM ends the process.
    const Shutdown shutdown;
    const auto listener = make<Object>();
    bool isAsked = false;
    shutdown.asked.add(Handler{listener, [&] { isAsked = true; }});
    raise(SIGTERM);
    EXPECT_TRUE(waitUntil([&] { return isAsked; }));
    alarm(0); // it would end this program
}
