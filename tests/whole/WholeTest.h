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

    Mischief _mischief;
};

}  // namespace ovri
