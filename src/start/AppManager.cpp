/*
 * Sets up the application and from then on reacts to events. The layers and event handlers are in
 * place before the login screen opens; the standing screens follow, and are opened again whenever
 * content is reloaded. Background, foreground and memory events are sent on as game events, while
 * the back key goes to the SDKManager if goBack() has no use for it.
 */
#include "start/AppManager.h"

#include "config.h"
#include "engine/log.h"
#include "ovri/data/Layer.h"
#include "ovri/event/EventName.h"
#include "ovri/module/backKey.h"
#include "ovri/module/screens.h"
#include "ovri/platform/SDKManager.h"

namespace ovri {

void AppManager::run() {
    initApp();
    open("LoginMod");
    openStandingScreens();
}

void AppManager::initApp() {
    for (const LAYER id : CREATED_LAYERS) layer(id);
    engine().onAppEvent(bind([this](AppEvent event) { onAppEvent(event); }));
    addEvent(EventName::CONTENT_RELOADED, [this] { openStandingScreens(); });
}

void AppManager::openStandingScreens() {
    open("WaitMod");
    // Asked each time, as reloaded content may change the switch.
    if (config().OPEN_CHEAT) open("CheatMod");
}

void AppManager::onAppEvent(AppEvent event) {
    switch (event) {
        case AppEvent::Background: return dispatchEvent(EventName::APP_ENTER_BACKGROUND_EVENT);
        case AppEvent::Foreground: return dispatchEvent(EventName::APP_ENTER_FOREGROUND_EVENT);
        case AppEvent::MemoryWarning: return dispatchEvent(EventName::APP_MEMORY_RECOVERY_EVENT);
        case AppEvent::BackKey:
            logLine("event.key!!!!!!!!!!!!! back");
            if (!goBack()) the<SDKManager>().clickBackButton();
            return;
        case AppEvent::NetworkChange:
        case AppEvent::Exit: return;
    }
}

}  // namespace ovri
