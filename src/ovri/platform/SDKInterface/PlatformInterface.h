#pragma once

#include <optional>

#include "engine/owner.h"

namespace ovri {

/// Carries the SDKManager's commands to the channel's SDK on the phone, and the SDK's results back.
/// A query whose call fails answers false, or nothing.
class PlatformInterface : public Owner {
public:
    virtual void initSDK() = 0;
    virtual void showLogin() = 0;
    virtual void showReLogin() = 0;
    virtual void showUserCenter() = 0;
    virtual void showToolBar(bool isShow) = 0;
    virtual void showExitAlert(const String& data) = 0;
    virtual void clickBackButton() = 0;
    virtual void logout() = 0;
    virtual void exitGame() = 0;

    /// Both take a JSON object.
    virtual void doPay(const String& payData) = 0;
    virtual void putPlayerData(const String& playerData, int type) = 0;

    virtual bool isInitSDKSuccess() = 0;
    virtual bool isHasSwitchAccount() = 0;
    virtual bool isHasPlatform() = 0;
    virtual std::optional<String> getChannelId() = 0;
    virtual std::optional<String> getPlatform() = 0;
};

}  // namespace ovri
