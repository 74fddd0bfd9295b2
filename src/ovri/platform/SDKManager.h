#pragma once

#include "ovri/core/Service.h"
#include "ovri/net/ServerList.h"
#include "ovri/platform/WebReply.h"

namespace ovri {

class PlatformInterface;
struct DeviceInfo;
enum class RoleReport : Int32;

struct PayParams {
    double amount = 0;      // the price
    Int64 chargeMount = 0;  // the gold it buys
    String desc;
};

/// The way to the publishing channel's SDK and to the web services behind it: login service, pay orders and trace log.
/// A build without the SDK takes a typed account and asks only for the server list.
/// What it knows outlasts a relogin and a content update.
class SDKManager : public Service {
public:
    SDKManager();
    ~SDKManager() override;

    /// The chosen game server; nothing until one is restored or taken from the list.
    std::optional<ServerInfo> CurServer;
    /// The account of the current login, typed or given by the SDK.
    String AccountName;
    /// Whether the login screen's hidden taps have asked for the test servers.
    bool withTestSrv = false;

    bool isAccessSDK() const;
    const String& getChannelId() const { return _channelId; }
    const String& getPlatformId() const { return _platformId; }
    const String& getPlatformName() const { return _platformName; }
    bool isHasSwitchAccount() const;
    bool isHasPlatform() const;
    DeviceInfo getDeviceInfo() const;
    /// "0" while there is no server.
    String getServerId() const;
    String getServerName() const;

    const String& getUID() const { return _user.uid; }
    const String& getAccount() const { return _user.account; }
    const String& getUserName() const { return _user.name; }
    void setUID(String uid) { _user.uid = std::move(uid); }
    void setAccount(String account) { _user.account = std::move(account); }
    void setUserName(String name) { _user.name = std::move(name); }

    // Commands to the SDK. `isSwitch`: the user has switched accounts inside it.

    /// Starts the SDK's login, which ends with LOGIN_LOAD_SERVER_LIST. False when there is no SDK.
    bool initSDK(bool isSwitch = false);
    void showLogin(bool isSwitch = false);
    void showReLogin() { showLogin(true); }
    void showUserCenter();
    void showToolBar(bool isShow);
    void clickBackButton();
    void exitGame();
    void logout();
    void switchAccount();
    void backLoginModule(bool isSwitch = false);

    // The login and its web services: SDKManagerLogin.cpp

    /// Fetches the channel's service addresses, and calls `then` once they are stored.
    void loadInitialData(Callback then);
    /// False when addresses are missing.
    bool parseServerUrl(std::string_view json);
    void verifyAccount(const String& result);
    /// Answers with LOGIN_LOAD_SERVER_LIST.
    void loadServerList(std::optional<int> withTest = {});

    /// The login service that the channel has named, or else the one of the build.
    String getLoginServiceUrl() const;
    String getLoginUrl(std::string_view result) const;
    String getServerListUrl(std::optional<String> lastServerId, std::optional<int> isTest) const;
    const String& getClientUpdateUrl() const { return _urls.clientUpdate; }
    const String& getPayCallbackUrl() const { return _urls.rechargeCallback; }

    // Payments and reports: SDKManagerReports.cpp

    String getPayUrl() const;
    void doPay(const PayParams& params);
    void putPlayerData(RoleReport type);
    /// Tells the game server where push messages reach this device.
    void sendPushInfo();
    /// Asks the trace log whether it wants this client's errors.
    void getTraceErrSwitch();
    void sendTraceErrMsg(std::string_view errMsg);

    // What the SDK reports through its bridge

    void initCallback(const String& result);
    void loginCallback(const String& result);
    void switchCallback(const String& result);
    void logoutCallback(const String& result);
    void pushBindCallback(const String& result);
    void adultCallback(const String& /*result*/) {}
    void backKeyCallback();
    void pauseCallback();
    void resumeCallback();

private:
    static constexpr const char* NO_CHANNEL = "1";
    static constexpr const char* DEFAULT_PLATFORM_NAME = "xarqa";
    static constexpr std::string_view SERVER_LIST_PATH = "/api/server";
    static constexpr std::string_view SHOP_TIMER = "shop";  // runs until the channel's shop covers the game

    struct User {
        String uid;
        String account;
        String name;
    };

    struct Addresses {
        String loginService;
        String accountCheck;
        String serverList;
        String clientUpdate;
        String rechargeCallback;
        String payOrder;
        std::optional<String> traceLog;
    };

    void registerAll() override;
    void setUp() override;
    void tearDown() override;

    PlatformInterface* sdk() const;
    void askForSignIn(String url, const WebReplyHandler& handler);
    void stopSignIn();
    void onServiceAddresses(const WebReply& reply, const Callback& then);
    void checkAccount(const String& url, int retriesLeft);
    String traceLogUrl() const;

    std::unique_ptr<PlatformInterface> _platformInterface;
    String _channelId;
    String _platformId = NO_CHANNEL;
    String _platformName = DEFAULT_PLATFORM_NAME;
    User _user;
    Addresses _urls;
    String _signInUrl;  // the step on the way to the server list that was asked last
    bool _hasInit = false;
    bool _traceSwitch = false;
};

/// The address without its last part, unless that would cut into its first 20 characters.
String cutPayUrlDomain(std::string_view url);

}  // namespace ovri
