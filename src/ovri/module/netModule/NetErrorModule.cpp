#include "ovri/module/netModule/NetErrorModule.h"

#include <algorithm>

#include "engine/entryline.h"
#include "engine/log.h"
#include "engine/serialize.h"
#include "engine/storage.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ResManager.h"
#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/netModule/NetErrorReport.h"
#include "ovri/module/waitModule/WaitingLayerData.h"
#include "ovri/net/NetSocket.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/SysUtils.h"
#include "start/Client.h"

namespace ovri {
namespace {

using Type = NetErrorReport::Type;

constexpr const char* LEAVE_ALERT = "NetErrorModule:showLeaveTips";
constexpr Int16 IN_FOREGROUND = 0, IN_BACKGROUND = 1;

/// What the player is told, and whether a new connection is on offer.
struct Notice {
    String text;
    std::optional<AutoConfirm> relogin;
};

Notice noticeOf(const NetErrorReport& report) {
    switch (report.type) {
        case Type::Lost:
            if (the<LoginManager>().reachedCity()) break;
            return {"当前网络不通畅，请稍候登录^_^"};
        case Type::NoAnswer: return {"网络断开了，是否重新连接？？", AutoConfirm::AfterCountdown};
        case Type::Maintenance: return {"服务器维护，请查看官方公告^_^"};
        case Type::LoggedInElsewhere: return {"玩家在其它设备登录^_^", AutoConfirm::No};
        case Type::Explained:
            if (!report.desc.empty()) return {report.desc};
            [[fallthrough]];
        case Type::Ended:
        case Type::Dismissed: return {"网络断开了，请稍后登录"};
        case Type::LoginRefused: return {report.desc, AutoConfirm::No};
        case Type::KickedOut: break;
    }
    return {"网络断开了，是否重新连接？", AutoConfirm::AfterCountdown};
}

/// Asked of the alerts themselves, since others may clear them away unanswered.
bool hasShowTips() {
    const auto types = {LEAVE_ALERT, RELOGIN_ALERT, AlertType::OTHER_PLACES_LANDING_ALERT};
    return std::ranges::any_of(types, [](const char* type) { return the<AlertManager>().getAlert(type); });
}

}  // namespace

NetErrorModule::NetErrorModule() {
    SysUtils::addNetFunction(bind([this](const String&) { onNetCallback(); }));
}

void NetErrorModule::registerAll() {
    logLine("NetErrorModule:registerAll!!!!!!!!!!!!!!!!!!!!!!!!!!!!!");
    addEvent(EventName::NET_ERROR_REPORT, [this](const NetErrorReport& report) { onNetErrorReport(report); });
    addEvent(EventName::NET_RELOGIN_REPORT, [this](bool confirmed) { reLoginInScene(confirmed); });
    addEvent<KickOutNotify>([this](KickOutNotify& kick) { onKickOut(kick); });
    addEvent(EventName::APP_ENTER_BACKGROUND_EVENT, [this] { onAppEnterBackground(); });
    addEvent(EventName::APP_ENTER_FOREGROUND_EVENT, [this] { onAppEnterForeground(); });
}

void NetErrorModule::doUnLoad(const LoadData&, Unload) {
    if (auto* login = installed<LoginManager>()) login->logout();
}

void NetErrorModule::initNet() {
    logLine("NetErrorModule:initNet!!!!!!!!!!!!!!!!!!!!!!!");
    dispatchEvent(EventName::OPEN_WAITING_LAYER, {});
    // With the old connections go their watches, which would otherwise end the new one.
    the<LoginManager>().logout();

    auto& net = client().net() = std::make_unique<NetSocket>("Net");
    net->addEventListener(NetEvent::NET_CONNECT_OK, bind([this] { onConnReady(); }));
    net->addEventListener(NetEvent::NET_CONNECT_ERROR, bind([this] { onConnError(); }));
    net->addEventListener(NetEvent::NET_CONNECT_CLOSED, bind([this] { onConnClosed(); }));

    const auto& server = the<SDKManager>().CurServer;
    if (!server) return onConnError();
    logLine(join("srv.server, srv.port = ", server->server, " ", server->port));
    net->doConnect(server->server, server->port);
}

void NetErrorModule::onConnReady() {
    logLine("NetErrorModule:onConnReady!!!!!!!!!!!!!!!!!!!!!!!");
    storage().setText(LAST_SERVER_KEY, sz_T2S(the<SDKManager>().CurServer.value()));
    if (isOpen("LoginMod")) {
        dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    } else {
        open("OpenEffectMod", OpenEffectData{.isDelay = true});
    }
    dispatchEvent(EventName::NET_CONNECT_OK);
    storage().flush();

    if (isOpen("LoginLoadingMod")) return dispatchEvent(EventName::LOGIN_BEGIN_LOAD_RES);
    open("LoginLoadingMod");
}

void NetErrorModule::onConnError() {
    dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
    onNetErrorReport({});
}

void NetErrorModule::onConnClosed() {
    dispatchEvent(EventName::NET_CONNECT_CLOSED);
    onNetErrorReport({});
}

void NetErrorModule::onNetCallback() {
    the<LoginManager>().logout();
    onNetErrorReport({});
}

void NetErrorModule::onKickOut(const KickOutNotify& kick) {
    logLine("NetErrorModule:onKickOut");
    const auto type = static_cast<Type>(kick.reason);
    onNetErrorReport({type >= Type::Maintenance && type <= Type::Dismissed ? type : Type::KickedOut, kick.desc});
}

void NetErrorModule::onAppEnterBackground() {
    logLine("NetErrorModule:onAppEnterBackground");
    if (NetSocket* net = liveConnection()) {
        net->send(AppEventReq{.status = IN_BACKGROUND});
        net->flush();  // a sleeping app runs no timer
    }
}

void NetErrorModule::onAppEnterForeground() {
    logLine("NetErrorModule:onAppEnterForeground");
    if (NetSocket* net = liveConnection()) {
        net->send(AppEventReq{.status = IN_FOREGROUND});
        the<LoginManager>().reqServerTime();
    }
}

void NetErrorModule::onNetErrorReport(const NetErrorReport& report) {
    if (hasShowTips()) return;
    if (EntryLine* entry = EntryLine::current()) entry->confirm();  // it would hide the alert, and lose what was typed
    const auto [text, relogin] = noticeOf(report);
    if (!relogin) return the<AlertManager>().showLeaveTips(LEAVE_ALERT, text);
    the<AlertManager>().showReloginAlert(RELOGIN_ALERT, text, *relogin, [](AlertAnswer answer) {
        dispatchEvent(EventName::NET_RELOGIN_REPORT, answer.yes());
    });
}

void NetErrorModule::reLoginInScene(bool confirmed) {
    logLine("NetErrorModule:reLoginInScene!!!");
    if (!confirmed) return the<SDKManager>().exitGame();
    the<ResManager>().stopClean();
    dispatchEvent(EventName::OPEN_WAITING_LAYER, {.showReconn = true});
    the<AlertManager>().clearAlertAll();
    initNet();
}

SCREEN(NetErrorModule)

}  // namespace ovri
