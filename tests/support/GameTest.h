#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "tools/drive/Driver.h"

namespace ovri {

/// A test that plays the client. An error that the client did not handle, and the test did not take, fails it.
class GameTest : public testing::Test, public Driver {
protected:
    void TearDown() override {
        shutDown();
        EXPECT_THAT(takeErrors(), testing::IsEmpty());
    }
};

}  // namespace ovri
