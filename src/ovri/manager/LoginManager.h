#pragma once

#include "engine/loop.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct FetchRoleListRes;
struct PlayerLoginRes;

struct LoginState {
    double serverAhead = 0;        // of the device's clock, in seconds
    bool awaitsHeartbeat = false;  // the latest request for the server time has no answer yet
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

private:
    void registerAll() override;

    void resRoleList(const FetchRoleListRes& reply);
    void reqLogin();
    void resLogin(PlayerLoginRes& reply);
    void rspEnterMain();
    void enterMain();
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
