/*
 * Builds the login screen and takes the player from an account and a server to the start of the
 * connection. The login button drops in disabled; when its movement ends, the SDK is started or
 * the server list is asked for, and the arrival of a list enables the button. A click passes
 * mayLogIn, leaves the account name in SDKManager and ends in connect. The chosen server lives in
 * SDKManager::CurServer, which the chooser writes too, so the name on the button is read anew when
 * the chooser unloads. _clickBtnLogin marks a running login.
 */
#include "ovri/module/loginModule/LoginModule.h"

#include "config.h"
#include "engine/loop.h"
#include "engine/storage.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/TextUtil.h"
#include "start/UpdateManager.h"
#include "widgets/TextEntry.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr const char* LAST_ACCOUNT_KEY = "lastAccountName";
constexpr const char* CHOOSER = "ServerListChooseMod";
constexpr int DROP_SOUND = 3056, CHOOSER_SOUND = 1006;
constexpr double NAME_BUDGET = 15;
constexpr Size ACCOUNT_BOX{170, 50};
constexpr double ACCOUNT_ROOM = 156, SERVER_NAME_ROOM = 240;
constexpr std::size_t CODE_LENGTH = 5;
constexpr double CODE_SECONDS = 4;

// Unwanted characters go before the cut, so they use up nothing of the name's budget.
String cleanAccountName(const String& typed) {
    return Lexicon::filter(cutName(Lexicon::delErrorChar(typed), NAME_BUDGET).text);
}

}  // namespace

void LoginModule::registerAll() {
    addEvent(EventName::NET_CONNECT_OK, [this] { onConnReady(); });
    addEvent(EventName::LOGIN_UPDATE_ACCOUNT_NAME, [this](const String& name) { showAccount(name, Source::Known); });
    addEvent(UNLOADED, [this](const String& name) {
        if (name == CHOOSER) showServer();
    });
    addEvent(EventName::CONTENT_RELOADED, [] { playAudio(TITLE_MUSIC); });  // it has ended with the old tables
    addEvent(EventName::LOGIN_SDK_LOGIN_SUCC_NOTIFY, [this] { _isSDKLogin = true; });
    addEvent(EventName::LOGIN_RESUME_CALLBACK, [this] { onResumeCallback(); });
    addEvent(EventName::LOGIN_LOAD_SERVER_LIST,
             [this](const std::optional<ServerList>& servers) { loadServerListHandler(servers); });
}

void LoginModule::doLoad(const LoadData& data) {
    _root->removeChildren();
    _bg = put<LoginScenery>(_root, {.tapped = [this](LoginScenery::Spot spot) { checkCheat(spot); }});
    // Opened without a bool, the screen does not ask for another account.
    const bool* switchAccount = data.as<bool>();
    loadLoginUI(switchAccount && *switchAccount);
    setSelectSeverBox();
    initInputBox();
}

void LoginModule::doUnLoad(const LoadData&, Unload) {
    the<AudioManager>().stopAudio(TITLE_MUSIC);
    // Otherwise the screen, when opened again, would ignore both the login click and the server
    // list.
    _clickBtnLogin = false;
}

// The base class is done with the screen before its pictures leave the caches.
void LoginModule::dispose() {
    UIModule::dispose();
    LoginScenery::releasePictures();
}

void LoginModule::loadLoginUI(bool switchAccount) {
    _btnLogin = put<UIPushButton>(_root, {.name = "login",
                                          .skin = "image/login/login_btn.png",
                                          .downScale = 0.98,
                                          .audioId = NO_SOUND,
                                          .x = display::cx(),
                                          .y = display::cy(),
                                          .z = 1,
                                          .click = [this] { onLoginClick(); }});
    // Stays so until loadServerListHandler has a list or onResumeCallback lets the player try
    // again.
    _btnLogin->setButtonEnabled(false);

    // Runs long after this method has returned, so it holds a copy of the flag. If initSDK returns
    // false, the server list is asked for here.
    const auto signIn = [switchAccount] {
        if (!the<SDKManager>().initSDK(switchAccount)) the<SDKManager>().loadServerList();
    };
    playAudio(DROP_SOUND);
    // The button takes 0.3 seconds to fall, then the music starts, and signIn follows 0.2 seconds
    // later, at 0.5.
    _btnLogin->run(sequence({moveTo(0.3, {display::cx(), 132}).eased(backOut), call([] { playAudio(TITLE_MUSIC); }),
                             wait(0.2), call(signIn)}));
    // The scenery shakes from 0.25 to 0.45 seconds, around the landing of the button. Each move up
    // has an equal move down, so it ends where it began.
    _bg->run(sequence({wait(0.25), repeat(2, sequence({moveBy(0.05, {0, 8}), moveBy(0.05, {0, -8})}))}));
}

void LoginModule::setSelectSeverBox() {
    _btnSelectSever = put<UIPushButton>(_root, {.name = "server",
                                                .skin = "image/serverList/serverBtn_bg.png",
                                                .downScale = 0.98,
                                                .x = display::cx(),
                                                .y = 230,
                                                .click = [this] {
                                                    // The list is read at the click, so the chooser gets
                                                    // the latest one that has arrived.
                                                    open(CHOOSER, _srvListData);
                                                    playAudio(CHOOSER_SOUND);
                                                }});
    // There is nothing to choose from before the first list.
    _btnSelectSever->setVisible(false);
    _serverNameText = put<UIRichText>(_btnSelectSever, {.anchor = CENTER, .z = 1});
}

void LoginModule::initInputBox() {
    const double fromTop = display::height() < SHORT_SCREEN ? 30 : 50;  // clear of the logo
    _inputBox = put<TextEntry>(_root, {.name = "account",
                                       .background = "image/common/progress_yellow.png",
                                       .x = display::cx(),
                                       .fromTop = fromTop,
                                       .width = ACCOUNT_BOX.width,
                                       .height = ACCOUNT_BOX.height});
    // The box holds the name only while it is edited; the label over it has the looks.
    _inputBox->onEdit([this](EditEvent event) {
        // The typed text must be read before the next statement empties the box. Began puts the
        // current name in for editing; any other event leaves the box blank, so that the text does
        // not show through under the label.
        if (event == EditEvent::Changed) showAccount(cleanAccountName(_inputBox->getText()), Source::Typed);
        _inputBox->setText(event == EditEvent::Began ? _accountName : "");
    });
    _inputNameText = put<Label>(_inputBox, {.x = ACCOUNT_BOX.width / 2, .y = ACCOUNT_BOX.height / 2, .z = 1});
    showAccount(storage().getText(LAST_ACCOUNT_KEY), Source::Known);
    // The label is a child of the box and is hidden with it. The name can still come through
    // LOGIN_UPDATE_ACCOUNT_NAME.
    _inputBox->setVisible(!the<SDKManager>().isAccessSDK());
}

// Gives the label one of three looks. An empty name shows the hint at size 20, whatever its
// source; a known name is white at 22 without an outline; a typed one is yellow at 30 with an
// outline. The width is fitted last, because text, size and outline all bear on it.
void LoginModule::showAccount(String name, Source source) {
    _accountName = std::move(name);
    const bool hint = _accountName.empty();
    const bool plain = !hint && source == Source::Known;
    _inputNameText->setText(hint ? getLang("login_tipsInput_tips") : _accountName);
    _inputNameText->setFontSize(hint ? 20 : plain ? 22 : 30);
    _inputNameText->setColour(plain ? WHITE : rgb(0xffff00));
    _inputNameText->setOutline(plain ? std::nullopt : std::optional(Outline{}));
    shrinkToWidth(_inputNameText, ACCOUNT_ROOM);
}

void LoginModule::showServer() {
    const auto& server = the<SDKManager>().CurServer;
    // The button then keeps its text; while that is empty, mayLogIn refuses the login.
    if (!server) return;
    _serverNameText->setString(server->name, 24);
    shrinkToWidth(_serverNameText, SERVER_NAME_ROOM);
}

void LoginModule::loadServerListHandler(const std::optional<ServerList>& servers) {
    if (_clickBtnLogin) return;  // a late list must not change the server under a running login
    dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    // No value means that the list could not be had. The buttons and the earlier list stay as they
    // were.
    if (!servers) {
        return the<AlertManager>().showLeaveTips("LoginModule:loadServerList", "获取服务器列表失败,请稍候重试");
    }
    _srvListData = *servers;
    // A later list, such as the one checkCheat asks for, replaces the player's choice if it has a
    // preselected server. If it has none, the old choice stands.
    if (const auto first = servers->preselected()) {
        the<SDKManager>().CurServer = first;
        showServer();
    }
    _btnSelectSever->setVisible(true);
    _btnLogin->setButtonEnabled(true);
}

void LoginModule::onLoginClick() {
    auto& sdk = the<SDKManager>();
    // Leaves _clickBtnLogin alone, so the click after a successful SDK login can go on.
    if (sdk.isAccessSDK() && !_isSDKLogin) return sdk.showLogin();
    // The order matters: a click that mayLogIn refuses must not set the flag, or no later click
    // would get through. The exchange also swallows a second click.
    if (!mayLogIn() || std::exchange(_clickBtnLogin, true)) return;

    sdk.AccountName = _accountName;
    _btnLogin->setButtonEnabled(false);
    _btnSelectSever->setButtonEnabled(false);
    _inputBox->setEnabled(false);
    connect();
}

/// Tells the player what is missing.
bool LoginModule::mayLogIn() const {
    const auto& server = the<SDKManager>().CurServer;
    // The state of the server comes first, so a closed server is reported even when the account is
    // empty too.
    if (server && server->type > ServerInfo::BUSY) {
        if (server->type == ServerInfo::MAINTENANCE) showWord("服务器正在维护");
        if (server->type == ServerInfo::NOT_OPEN) showWord("服务器未开服");
    } else if (_accountName.empty()) {
        showKey("login_accountName_is_empty");
    } else if (_serverNameText->shownText().empty()) {
        showKey("login_select_server_is_empty");
    } else {
        return true;
    }
    return false;
}

void LoginModule::connect() {
    if (!config().CHECK_VERSION_UPDATE) return open("NetErrorMod");
    _btnLogin->setVisible(false);
    constexpr bool LOADS_AT_ONCE = false;  // the update comes first
    // Opened before the update starts, so that the bar is there for its first report.
    open("LoginLoadingMod", LOADS_AT_ONCE);
    the<UpdateManager>().start(bind([] { open("NetErrorMod"); }));
}

void LoginModule::onConnReady() {
    dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    // Written once a connection stands, so a name that never got that far is not offered at the
    // next start.
    storage().setText(LAST_ACCOUNT_KEY, the<SDKManager>().AccountName);
    _btnSelectSever->setButtonEnabled(false);
    _btnLogin->setVisible(false);
}

void LoginModule::onResumeCallback() {
    // After an SDK login there is nothing to try again; before it, the button must come back for
    // another attempt.
    if (_isSDKLogin) return;
    dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    _btnLogin->setButtonEnabled(true);
}

void LoginModule::checkCheat(LoginScenery::Spot spot) {
    // The time runs from the first tap, not from the last: a tap more than 4 seconds after it
    // drops what was gathered and starts a new code.
    if (_clickList.empty() || now() - _firstClickTime > CODE_SECONDS) {
        _clickList.clear();
        _firstClickTime = now();
    }
    _clickList += static_cast<char>(spot);
    // The list is emptied at the fifth tap, whether it fits or not, so a wrong code cannot run
    // over into the next. With fewer taps the exchange is not reached and they are kept.
    if (_clickList.size() < CODE_LENGTH || std::exchange(_clickList, {}) != config().TEST_SERVER_CODE) return;

    auto& sdk = the<SDKManager>();
    sdk.withTestSrv = !sdk.withTestSrv;
    sdk.loadServerList(sdk.withTestSrv ? 1 : 0);
    // The same code entered again turns the test servers off and closes the module.
    sdk.withTestSrv ? open("CheatMod") : close("CheatMod");
}

SCREEN(LoginModule)

}  // namespace ovri
