/*
 * Sends what the game knows about its player to the outside: orders and role data to the SDK, push
 * ids to the game server, errors to the trace log. A payment takes two steps, as doPay() first
 * asks the web service for an order number and opens the SDK's shop only when one arrives. Error
 * reports depend on getTraceErrSwitch(), which has to hear a 1 before sendTraceErrMsg() sends
 * anything. Role, server and channel are read afresh for each message, except that an order keeps
 * those of the moment it was made.
 */
#include "engine/digest.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/net.h"
#include "engine/storage.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/waitModule/WaitingLayerData.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/platform/SDKInterface/PlatformInterface.h"
#include "ovri/platform/SDKManager.h"
#include "start/Client.h"

namespace ovri {
namespace {

constexpr double CENTS = 100;
constexpr double SHOP_OPENS = 2;  // at the latest

struct PayOrder {
    String serverId;
    String serverName;
    String proName = "金币";
    String proId;
    String roleId;
    String roleName;
    String roleLevel;
    String vipLevel;
    std::optional<String> sociaty;  // the legion
    String lastMoney;
    int rate = 10;     // gold for one unit of the price
    Int64 amount = 0;  // the price in hundredths
    Int64 chargeMount = 0;
    String desc;
    String callBackUrl;
    String orderId;
    String cpUserInfo;
    FIELDS(serverId, serverName, proName, proId, roleId, roleName, roleLevel, vipLevel, sociaty, lastMoney, rate,
           amount, chargeMount, desc, callBackUrl, orderId, cpUserInfo)
};

struct PlayerReport {
    String roleId;
    String roleName;
    String roleLevel;
    String vipLevel;
    String userMoney;
    String serverId;
    String serverName;
    String time;
    FIELDS(roleId, roleName, roleLevel, vipLevel, userMoney, serverId, serverName, time)
};

// Gives "0" when there is no role manager or no role yet, because errors may be reported before
// either exists.
String roleIdText() {
    const auto* role = installed<RoleManager>();
    return join(role ? role->getRoleId().value_or(0) : 0);
}

// Does nothing without a connection or a channel id; the request is not kept for later.
void bindPush(const String& userId, const String& channelId) {
    if (client().net() && !channelId.empty()) request(PushBindInfoReq{.userId = userId, .channelId = channelId});
}

// Both server fields carry name_info; the server_id travels in cpUserInfo. The price is rounded
// rather than cut: 19.99 times 100 comes out just below 1999 in binary, and cutting would make it
// 1998.
PayOrder payOrderFor(const PayParams& params, const ServerInfo& server) {
    const RoleManager& role = the<RoleManager>();
    return {.serverId = server.name_info,
            .serverName = server.name_info,
            .roleId = roleIdText(),
            .roleName = role.getRoleName(),
            .roleLevel = join(role.getLevel()),
            .vipLevel = join(role.getVipLevel()),
            .sociaty = role.getGroupName().empty() ? std::nullopt : std::optional(role.getGroupName()),
            .lastMoney = join(role.getJinBi()),
            .amount = std::llround(params.amount * CENTS),
            .chargeMount = params.chargeMount,
            .desc = params.desc};
}

// Stricter than percentEncode() alone: the underscore and the tilde are escaped too, and a space
// becomes a plus, so "a_b c" turns into "a%5Fb+c". It works byte by byte, which gives a Chinese
// character one escape for each of its UTF-8 bytes.
String encodeURI(std::string_view text) {
    String encoded;
    for (const char letter : text) {
        switch (letter) {
            case ' ': encoded += '+'; break;
            case '_': encoded += "%5F"; break;
            case '~': encoded += "%7E"; break;
            default: encoded += percentEncode({&letter, 1});
        }
    }
    return encoded;
}

}  // namespace

// Pay and reports

String SDKManager::getPayUrl() const {
    const ServerInfo server = CurServer.value_or(ServerInfo{});
    return join(_urls.payOrder, "?channel=", percentEncode(_channelId), "&player_id=", roleIdText(),
                "&server_ip=", percentEncode(server.server), "&server_port=", server.port,
                "&server_id=", percentEncode(getServerId()));
}

void SDKManager::doPay(const PayParams& params) {
    if (!sdk() || !CurServer) return;
    // The timer is a lock: while it exists, the shop is taken to be opening.
    if (hasTimer(SHOP_TIMER)) return;
    PayOrder order = payOrderFor(params, *CurServer);
    order.callBackUrl = _urls.rechargeCallback;
    // The order and the server id are copied now, since CurServer may have changed by the time the
    // answer comes.
    const auto onOrderNumber = [this, order, serverId = getServerId()](const WebReply& reply) mutable {
        // Stands before the waiting layer is closed, so that a late answer doesn't close a layer
        // which belongs to the next user.
        if (order.roleId != roleIdText()) return;  // the next user would pay for the last one's gold
        dispatchEvent(EventName::CLOSE_WAITING_LAYER);
        // The number may come as 88 or "88", and both give the text 88. A failed reply has an
        // empty msg, so no shop opens.
        order.orderId = readLoosely<String>(reply.msg).value_or("");
        if (order.orderId.empty()) return;
        // Order 88 on server 3 through channel 12 gives "88_3_12".
        order.cpUserInfo = join(order.orderId, "_", serverId, "_", _channelId);
        after(SHOP_TIMER, SHOP_OPENS, [] {});  // another tap would open it twice
        sdk()->doPay(toJson(order));
    };
    askWebService(getPayUrl(), bind(onOrderNumber));
    dispatchEvent(EventName::OPEN_WAITING_LAYER, {});
}

// Runs on ROLE_REPORT_DUE. The zone name fills both server fields, and is empty while no server is
// chosen.
void SDKManager::putPlayerData(RoleReport type) {
    if (!sdk()) return;
    const RoleManager& role = the<RoleManager>();
    const String zone = CurServer ? CurServer->zone_name : "";
    const PlayerReport report{.roleId = roleIdText(),
                              .roleName = role.getRoleName(),
                              .roleLevel = join(role.getLevel()),
                              .vipLevel = join(role.getVipLevel()),
                              .userMoney = join(role.getJinBi()),
                              .serverId = zone,
                              .serverName = zone,
                              .time = shortest(now())};
    sdk()->putPlayerData(toJson(report), static_cast<int>(type));
}

void SDKManager::sendPushInfo() {
    bindPush(storage().getText("PushUserId"), storage().getText("PushChannelId"));
}

void SDKManager::pushBindCallback(const String& result) {
    const auto parts = split(result, "|");
    // Expects "0|user|channel", where a leading 0 means success. With fewer than three parts or
    // another code nothing is sent; further parts are ignored.
    if (parts.size() >= 3 && parts[0] == "0") bindPush(parts[1], parts[2]);
}

// The trace log

String SDKManager::traceLogUrl() const {
    return _urls.traceLog.value_or(config().TRACE_LOG_URL);
}

void SDKManager::getTraceErrSwitch() {
    if (!sdk()) return;
    const String url = join(traceLogUrl(), "/web/getLogType.php?server_id=", percentEncode(getServerId()));
    http({.url = url, .method = HttpRequest::Method::Post}, {}, bind([this](const HttpResult& result) {
             // Spaces and line breaks around the 1 don't matter. Any other answer leaves the
             // switch as it was, so asking again can't turn reports off.
             if (parseNumber(trimmed(result.body)) == 1) _traceSwitch = true;
         }));
}

void SDKManager::sendTraceErrMsg(std::string_view errMsg) {
    if (!_traceSwitch) return;
    // One reading of the clock serves both the digest and the time parameter, so the two agree. It
    // is cut to a whole number first, for the same text in both places.
    const auto time = static_cast<Int64>(now());
    const String url = join(traceLogUrl(), "/web/saveLog.php?flag=", md5(join(time, config().TRACE_KEY)),
                            "&time=", time, "&plat_id=", percentEncode(_platformId),
                            "&channel_id=", percentEncode(_channelId), "&server_id=", percentEncode(getServerId()),
                            "&player_id=", roleIdText(), "&err_msg=\"", encodeURI(errMsg), "\"");
    http({.url = url, .method = HttpRequest::Method::Post}, {}, [](const HttpResult& result) {
        constexpr std::size_t SHOWN = 200;
        if (result.ok) logLine("The trace log answers: " + result.body.substr(0, SHOWN));
    });
}

}  // namespace ovri
