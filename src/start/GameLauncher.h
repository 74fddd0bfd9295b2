#pragma once

#include "start/AppManager.h"

namespace ovri {

/// Takes the client from its first picture to the login screen: the publisher's logo, the services, the application.
class GameLauncher : public Owner {
public:
    void start();
    /// Whether the logo has made way for the application.
    bool started() const { return _started; }

private:
    void playLogo();
    void loadLib();
    void startGame();

    Ref<Node> _logo;
    AppManager _app;
    bool _started = false;
};

}  // namespace ovri
