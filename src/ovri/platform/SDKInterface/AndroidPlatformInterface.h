#pragma once

#include "ovri/platform/Phone.h"
#include "ovri/platform/SDKInterface/PlatformInterface.h"

namespace ovri {

class SDKManager;

/// The bridge on Android: one static method for each command, and one named callback for each result.
class AndroidPlatformInterface final : public PlatformInterface {
public:
    explicit AndroidPlatformInterface(SDKManager& facade);

    void initSDK() override { call("sendInitSDKMsg"); }
    void showLogin() override { call("sendShowLoginMsg"); }
    void showReLogin() override { call("sendShowReLoginMsg"); }
    void showUserCenter() override { call("sendShowUserCenterMsg"); }
    void showToolBar(bool isShow) override { call("sendShowToolBar", {isShow ? 1 : 0}); }
    void showExitAlert(const String& data) override { call("sendShowExitAlert", {data}); }
    void clickBackButton() override { call("sendBackKeyClickedMsg"); }
    void logout() override { call("sendLogoutMsg"); }
    void exitGame() override { call("sendExitGame"); }

    void doPay(const String& payData) override { call("sendDoPayMsg", {payData}); }
    void putPlayerData(const String& data, int type) override { call("sendPutPlayerDataMsg", {data, type}); }

    bool isInitSDKSuccess() override { return resultAs<bool>(call("isInitSDKSuccess")) == true; }
    bool isHasSwitchAccount() override { return resultAs<bool>(call("isHasSwitchAccount")) == true; }
    bool isHasPlatform() override { return resultAs<bool>(call("isHasPlatform")) == true; }
    std::optional<String> getChannelId() override { return resultAs<String>(call("getChannelID")); }
    std::optional<String> getPlatform() override { return resultAs<String>(call("getPlatform")); }

private:
    static PhoneResult call(std::string_view method, const std::vector<PhoneValue>& arguments = {});
};

}  // namespace ovri
