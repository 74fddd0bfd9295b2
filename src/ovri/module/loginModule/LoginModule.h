#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/loginModule/LoginScenery.h"
#include "ovri/net/ServerList.h"

namespace ovri {

class TextEntry;
class UIPushButton;
class UIRichText;

/// The first screen after the publisher's logo: account, server, and the button that starts the content update and the
/// connection. Opened with `true` it makes the channel offer another account.
class LoginModule : public UIModule {
public:
    static constexpr int TITLE_MUSIC = 3063;

    void dispose() override;

private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData&, Unload) override;

    void loadLoginUI(bool switchAccount);
    void setSelectSeverBox();
    void initInputBox();

    enum class Source { Known, Typed };
    void showAccount(String name, Source source);
    void showServer();
    void loadServerListHandler(const std::optional<ServerList>& servers);
    void onLoginClick();
    bool mayLogIn() const;
    void connect();
    void onConnReady();
    void onResumeCallback();
    void checkCheat(LoginScenery::Spot spot);

    Ref<Node> _bg;
    Ref<UIPushButton> _btnLogin;
    Ref<UIPushButton> _btnSelectSever;
    Ref<UIRichText> _serverNameText;
    Ref<TextEntry> _inputBox;
    Ref<Label> _inputNameText;

    ServerList _srvListData;
    String _accountName;
    bool _clickBtnLogin = false;
    bool _isSDKLogin = false;
    String _clickList;  // the hidden taps so far
    double _firstClickTime = 0;
};

}  // namespace ovri
