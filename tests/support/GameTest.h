#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/owner.h"
#include "standin/GameServer.h"
#include "tests/support/matchers.h"
#include "tools/drive/Driver.h"

namespace ovri {

/// A test that plays the client. An error that the client did not handle, and the test did not take, fails it.
class GameTest : public testing::Test, public Driver {
protected:
    /// The server sends it, and the client has heard it.
    template <class M>
    void push(const M& message) {
        server().push(message);
        settle();
    }

    /// Owns the test's own listeners, which must end before the client does.
    Owner& ear() { return _ear ? *_ear : _ear.emplace(); }

    void TearDown() override {
        _ear.reset();
        shutDown();
        EXPECT_THAT(takeErrors(), testing::IsEmpty());
    }

private:
    std::optional<Owner> _ear;
};

}  // namespace ovri
