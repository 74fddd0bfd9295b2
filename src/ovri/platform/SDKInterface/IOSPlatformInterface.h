#pragma once

#include "ovri/platform/Phone.h"
#include "ovri/platform/SDKInterface/PlatformInterface.h"

namespace ovri {

class SDKManager;

/// The bridge on iPhone and iPad: static methods that take a dictionary, and one handler for all of the SDK's events.
/// This SDK has no tool bar, no back key and no exit of its own.
class IOSPlatformInterface final : public PlatformInterface {
public:
    explicit IOSPlatformInterface(SDKManager& facade);

    void initSDK() override { call("initSDK"); }
    void showLogin() override { call("showLogin"); }
    void showReLogin() override { showLogin(); }
    void showUserCenter() override { call("showUserCenter"); }
    void showToolBar(bool /*isShow*/) override {}
    void showExitAlert(const String& /*data*/) override {}
    void clickBackButton() override {}
    void logout() override { call("logout"); }
    void exitGame() override;

    void doPay(const String& payData) override;
    void putPlayerData(const String& playerData, int type) override;

    bool isInitSDKSuccess() override { return resultAs<bool>(call("isInitSDK")) == true; }
    bool isHasSwitchAccount() override { return resultAs<bool>(call("isHasSwitchAccount")) == true; }
    bool isHasPlatform() override { return resultAs<bool>(call("isHasPlatform")) == true; }
    std::optional<String> getChannelId() override { return resultAs<String>(call("getChannelId")); }
    std::optional<String> getPlatform() override { return resultAs<String>(call("getPlatform")); }

private:
    static PhoneResult call(std::string_view method, const PhoneDictionary& arguments = {});
};

}  // namespace ovri
