#pragma once

#include "engine/app.h"

namespace ovri {

/// The application once the logo has gone: it makes the layers, opens the first screens, and passes on what the
/// device reports.
class AppManager : public Owner {
public:
    void run();

private:
    void initApp();
    void openStandingScreens();
    void onAppEvent(AppEvent event);
};

}  // namespace ovri
