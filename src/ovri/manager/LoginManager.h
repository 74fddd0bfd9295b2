#pragma once

#include "engine/loop.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct FetchRoleListRes;
struct NetErrorReport;
struct PlayerLoginRes;

/// The key under which the device keeps the last server whose connection came up.
inline constexpr const char* LAST_SERVER_KEY = "LastServer";

struct LoginState {
    /// The answer without which the login cannot go on.
    enum class Awaited { Nothing, Role, Entry };

    double serverAhead = 0;        // of the device's clock, in seconds
    bool awaitsHeartbeat = false;  // the latest request for the server time has no answer yet
    Awaited awaited = Awaited::Nothing;
    Int64 roleId = 0;
    bool newCreate = false;  // the server has made the role during this login
};

/// Takes the player from an open connection into the main city and keeps the login alive there. It also keeps the
/// server's clock, which every countdown reads.
class LoginManager : public Manager<LoginState> {
public:
    /// The first role of the answer logs in.
    void reqRoleList(const String& account);
    void reqEnterMain();
    /// One heartbeat. Without an answer in time the player is logged out and offered a new connection.
    void reqServerTime();

    /// Closes both connections and stops the heartbeat; screens and managers stay as they are.
    void logout();
    /// Drops all screens and all that the managers know. `isSwitch` makes the channel offer another account.
    void backToLogin(bool isSwitch = false);

    double getServerTime() const { return now() + _state.serverAhead; }
    /// Whether the player has come as far as his base, so that a lost connection is worth making again.
    bool reachedCity() const;

private:
    void registerAll() override;
    void setUp() override { loadLastServer(); }

    void loadLastServer();
    void await(LoginState::Awaited answer);
    void stopAwaiting();
    void onErrorCode(UInt32 code);
    void giveUp(const NetErrorReport& report);

    void resRoleList(const FetchRoleListRes& reply);
    void reqLogin();
    void resLogin(PlayerLoginRes& reply);
    void rspEnterMain();
    void enterMain();
    void openFirstScreens();
    void rspFetchServerTime(double time);
    void checkConnection();
    void onCheckMem();
    void cleanAll();
};

/// Seconds since 1970 as the server counts them, equal for the whole frame; the device's time before the login.
inline double serverTime() {
    return the<LoginManager>().getServerTime();
}

}  // namespace ovri
