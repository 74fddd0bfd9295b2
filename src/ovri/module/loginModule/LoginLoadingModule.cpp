/*
 * Leads from a standing connection to the request for the role list, and hands over to
 * LoginLoadManager once the login is answered. Over the login screen it loads services, pictures,
 * then armatures and sounds, where the last progress report of one load starts the next. From
 * inside the game it resets the managers and goes straight to the request. _stage decides which
 * events count, and _connection lets the callbacks of an earlier connection fall silent. The bar
 * is moved by an event, even from here.
 */
#include "ovri/module/loginModule/LoginLoadingModule.h"

#include <algorithm>
#include <cmath>

#include "ovri/core/Housekeeping.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/LoginLoadManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ResManager.h"
#include "ovri/manager/TroopManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/loginModule/LoadingProgress.h"
#include "ovri/module/loginModule/LoginModule.h"
#include "ovri/module/waitModule/WaitingLayerData.h"
#include "ovri/net/NetSocket.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/platform/SDKManager.h"
#include "start/OvriManager.h"
#include "widgets/Bar.h"
#include "widgets/display.h"

namespace ovri {

void LoginLoadingModule::registerAll() {
    addEvent(EventName::LOGIN_UPDATE_PERCENT, [this](const LoadingProgress& shown) { updateLoadingPercent(shown); });
    addEvent(EventName::NET_CONNECT_OK, [this] { onNewConnection(); });
    addEvent(EventName::LOGIN_BEGIN_LOAD_RES, [this] { beginLoad(); });
    addEvent<PlayerLoginRes>([this] { onLoggedIn(); });
}

void LoginLoadingModule::doLoad(const LoadData& data) {
    _accountName = the<SDKManager>().AccountName;
    initUI();
    // Data that holds no bool counts as true; an explicit false is what makes the module wait.
    if (const bool* atOnce = data.as<bool>(); !atOnce || *atOnce) beginLoad();
}

void LoginLoadingModule::initUI() {
    // Without the login screen _progressBar stays null, and updateLoadingPercent then returns at
    // once.
    if (!isOpen("LoginMod")) return dispatchEvent(EventName::OPEN_WAITING_LAYER, {});
    _progressBar = put<Bar>(_root, {.name = "loadingBar",
                                    .image = "image/login/login_loding.png",
                                    .background = "image/login/login_loding_bg.png",
                                    .insets = Rect{11, 11, 1, 1},
                                    .padding = {23, 10},
                                    .fill = Fill::Clip,
                                    .x = display::cx(),
                                    .y = 144,
                                    .width = 420,
                                    .height = 44});
    _progressBar->getLabel().setOutline(Outline{});
    updateLoadingPercent({.percent = 0, .tips = LOADED_TIPS});
}

void LoginLoadingModule::updateLoadingPercent(const LoadingProgress& progress) {
    if (!_progressBar) return;
    // Rounds down, so 99.6 shows as 99 and the bar is not full before the end. Values outside 0 to
    // 100 are pulled to the nearer end.
    const double whole = std::clamp(std::floor(progress.percent.value_or(100)), 0.0, 100.0);
    _progressBar->setPercent(whole);
    _progressBar->setLabel(progress.percent && progress.showPercent ? join(progress.tips, whole, "%") : progress.tips);
}

void LoginLoadingModule::onNewConnection() {
    ++_connection;
    // In Waiting nothing has begun, so nothing is out of date. From any other stage, Outdated is
    // what lets beginLoad run again.
    if (_stage != Stage::Waiting) _stage = Stage::Outdated;
}

void LoginLoadingModule::beginLoad() {
    // A repeated LOGIN_BEGIN_LOAD_RES during a load or after the login request ends here, so two
    // chains of loads cannot run for one connection.
    if (_stage != Stage::Waiting && _stage != Stage::Outdated) return;
    const bool again = std::exchange(_stage, Stage::Loading) == Stage::Outdated;
    const bool fromPlay = !isOpen("LoginMod");
    the<SDKManager>().getTraceErrSwitch();

    if (fromPlay) {
        the<ModuleManager>().disposeAllModules(
            {"CheatMod", "LoginLoadingMod", "NetErrorMod", "OpenEffectMod", "WaitMod"});
    }
    // A first run over the login screen skips this, as nothing has been filled or silenced yet.
    if (fromPlay || again) {
        registry().reinitAll();
        playAudio(LoginModule::TITLE_MUSIC);  // all sound has ended
    }
    // What screens have sent since the loss, or as they closed, is nothing to say before a login.
    if (NetSocket* net = fromPlay ? liveConnection() : nullptr) net->discard();
    fromPlay ? logIn() : loadServices();
}

LoadQueue::Progress LoginLoadingModule::progress(double from, double to, void (LoginLoadingModule::*next)()) {
    // The number of the connection is copied when the load begins. If it has changed by the time
    // of a report, neither the bar moves nor the next step starts.
    return bind([=, this, connection = _connection](int loaded, int total) {
        if (connection != _connection) return;
        // The product is a double before the division, so no fraction is lost: from 10 to 50 with
        // 3 of 4 loaded gives 40.
        const double percent = from + (to - from) * loaded / total;
        dispatchEvent(EventName::LOGIN_UPDATE_PERCENT, {.percent = percent, .tips = LOADED_TIPS});
        if (loaded == total) (this->*next)();
    });
}

void LoginLoadingModule::loadServices() {
    the<ResManager>().decodeAhead();
    registry().load(progress(10, 50, &LoginLoadingModule::loadPictures));
}

void LoginLoadingModule::loadPictures() {
    the<ResManager>().beginLoad(progress(50, 75, &LoginLoadingModule::loadArmaturesAndSounds));
}

void LoginLoadingModule::loadArmaturesAndSounds() {
    the<ResManager>().beginLoadExpostJson(progress(75, 95, &LoginLoadingModule::logIn));
}

// Returning without a connection leaves _stage as Loading; the next NET_CONNECT_OK makes it
// Outdated, and beginLoad can start over.
void LoginLoadingModule::logIn() {
    // A connection that is still being made would keep the request, and ask a second time once it stands.
    if (!liveConnection()) return;
    // Set before the request goes out, since onLoggedIn drops an answer that finds any other
    // stage.
    _stage = Stage::LoggingIn;
    the<TroopMgrList>().renew();
    the<LoginManager>().reqRoleList(_accountName);
}

void LoginLoadingModule::onLoggedIn() {
    if (_stage != Stage::LoggingIn) return;
    _stage = Stage::LoggedIn;
    collectgarbage();  // what the loading has left takes a frame's time to return: better now than in play
    the<LoginLoadManager>().beginLoad();
}

SCREEN(LoginLoadingModule)

}  // namespace ovri
