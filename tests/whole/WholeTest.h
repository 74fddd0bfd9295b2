#pragma once

#include "tests/login/LoginTest.h"
#include "tests/whole/Mischief.h"

namespace ovri {

/// Tries to break the whole client. Most of what can go wrong shows as an unhandled error, or under the sanitizers.
class WholeTest : public LoginTest {
protected:
    WholeTest() { size({80, 142}); }  // the design size stays, and a frame is quickly drawn

    void watch(double seconds) {
        wait(seconds);
        engine().draw();
    }

    void pushNonsense(const MessageType& type) {
        const AnyMessage message(type);
        _mischief.fill(message.fields());
        if (const auto frame = encodeFrame(type.opcode, message.data())) server().raw(*frame);
    }

    Point anywhere() { return {_mischief.below(680) - 20.0, _mischief.below(1176) - 20.0}; }

    /// Presses what leads on, as a player does who wants to play.
    void getOn();
    /// Whether he comes to play after all, or out of the game.
    bool findsHisWay();
    virtual bool hasLeft() { return engine().hasQuit(); }

    Mischief _mischief;

private:
    bool isThrough();
};

}  // namespace ovri
