/*
 * Runs the chat window: it chooses a page, makes it when first needed, and keeps the input and the
 * channel keys in step with it. Opening the window, a key and CHAT_SHOW_TAB all end in setTab,
 * which leaves the old page before it records the new choice in _shown. The other methods read
 * _shown to learn which page, partner and input apply. Pages are kept in _pages by tab, and those
 * that leavePage does not drop live until dispose.
 */
#include "ovri/module/chatModule/ChatModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/RecorderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/chatModule/ChatEvents.h"
#include "ovri/module/chatModule/page/FriendListPage.h"
#include "ovri/module/chatModule/page/GroupChatPage.h"
#include "ovri/module/chatModule/page/SingleChatListPage.h"
#include "ovri/module/chatModule/page/SingleChatPage.h"
#include "ovri/module/chatModule/page/WorldChatPage.h"
#include "ovri/module/chatModule/view/ChatInputPanel.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/MainIconsModule.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

using namespace ChatTab;

constexpr const char *CHOSEN_KEY = "image/chat/channel_on.png", *PLAIN_KEY = "image/chat/channel_off.png";

// Private messages go before those of the legion: with 2 private and 5 legion messages unread the
// answer is PARTNERS. With neither, it is WORLD.
int tabWithNews() {
    const auto& chat = the<ChatManager>();
    if (chat.getUnRead(ChatChannel::Private) > 0) return PARTNERS;
    return chat.getUnRead(ChatChannel::Legion) > 0 ? LEGION : WORLD;
}

/// The calls of the legion stay within reach, over that window or back on the main screen.
void moveLegionIcons(Node* window) {
    if (auto* icons = getModule<MainIconsModule>("MainIconsMod")) icons->resetIcons(window);
}

}  // namespace

void ChatModule::registerAll() {
    const auto& added = ChatManager::ADDED;
    addEvent({added.of(TALK), added.of(WORLD), added.of(LEGION), ChatManager::UNREAD_CHANGED},
             [this] { onUpdateUnRead(); });
    addEvent(CHAT_SHOW_TAB, [this](const ChatModData& wanted) { setTab(wanted); });
    // The input is looked at again one frame after the event, and showInput asks for the
    // membership at that moment.
    addEvent(EventName::TEAM_CHANGE, [this] { nextFrame("membership", [this] { showInput(); }); });
}

// setTab uses both the input and the keys, so they must stand before a tab is first set.
void ChatModule::initUI() {
    setTitle(getLang("chat_title"));
    _input = put<ChatInputPanel>(_root, {.y = ChatPage::KEYS_HEIGHT, .z = 3});
    createBottomBtnUI();
    the<ChatManager>().setLastWorldChatMsg({});
}

void ChatModule::createBottomBtnUI() {
    // The private key counts the unread messages of the channel TALK but opens the list of
    // partners, since a talk needs a partner to be chosen first.
    constexpr struct {
        const char* label;
        int channel, tab;
    } KEYS[] = {{"chat_world", WORLD, WORLD}, {"chat_legion", LEGION, LEGION}, {"chat_private", TALK, PARTNERS}};

    for (double x = 112; const auto& key : KEYS) {
        // The tab is copied into the handler, because KEYS is gone by the time the button is
        // clicked.
        const auto choose = [this, tab = key.tab] {
            setTab({.tabId = tab});
            // Sent after setTab, when the world page is already made and shown.
            if (tab == WORLD) dispatchEvent(CHAT_CLICK_WORLD);
        };
        const auto button = put<UIPushButton>(_root, {.name = key.label,
                                                      .text = getLang(key.label),
                                                      .skin = PLAIN_KEY,
                                                      .labelSize = 24,
                                                      .audioId = TAB_SOUND,
                                                      .x = x,
                                                      .y = 38,
                                                      .z = 3,
                                                      .click = choose});
        const auto unread = put<Badge>(button, {.autoHide = true, .scale = 1, .x = 72, .y = 14, .z = 10});
        _keys.push_back({key.channel, button, unread});
        x += 208;
    }
}

void ChatModule::doLoad(const LoadData& data) {
    // Without data the tab stays 0, which setTab takes as a request to choose one by the unread
    // messages.
    const auto* wanted = data.as<ChatModData>();
    setTab(wanted ? *wanted : ChatModData{});
    moveLegionIcons(_root.get());
}

void ChatModule::doUnLoad(const LoadData&, Unload) {
    // Closed without a place, a recording still running is dropped instead of sent.
    close("RecordMod");
    close("EmojiMod");
    leavePage();
    the<ChatManager>().stopPlayVoiceAnm();
    moveLegionIcons(nullptr);
    resumeSceneMusic();
}

void ChatModule::dispose() {
    // The map is emptied before the first page goes, so nothing called meanwhile can find a page
    // that is half gone. The pages go before the window whose root they stand on.
    for (const auto& [tab, page] : std::exchange(_pages, {})) page->dispose();
    BaseWindow::dispose();
}

void ChatModule::setTab(const ChatModData& wanted) {
    ChatModData next = wanted;
    if (next.tabId < TALK || next.tabId > FRIENDS) next.tabId = tabWithNews();
    // A talk page is made for one partner, so going from partner 7 to partner 9 also needs a new
    // page, though the tab stays the same. This must come before _shown changes, as leavePage
    // reads the old tab from it.
    if (next.tabId != _shown.tabId || (next.tabId == TALK && next.playerId != _shown.playerId)) leavePage();
    _shown = next;

    Ref<ChatPage>& page = _pages[_shown.tabId];
    if (!page) {
        page = makePage();
        page->load();
    }
    page->show();

    // The partners (4) and the friends (5) have no key of their own and light the private one,
    // whose channel is TALK.
    const int channel = _shown.tabId > LEGION ? TALK : _shown.tabId;
    for (const ChannelKey& key : _keys) {
        key.button->setButtonImageAll(key.channel == channel ? CHOSEN_KEY : PLAIN_KEY);
        key.button->setButtonLabelColor(key.channel == channel ? COLOR_TAB_ON : COLOR_TAB_OFF);
    }
    showInput();
    onUpdateUnRead();
}

/// A talk and the friends start afresh at each visit; the other pages go on listening.
void ChatModule::leavePage() {
    // The tab becomes 0, so a second call finds no page and does nothing, and the next setTab
    // counts as a change even for the same tab.
    const int tab = std::exchange(_shown.tabId, 0);
    const auto page = _pages.find(tab);
    if (page == _pages.end()) return;
    page->second->hide();
    if (tab != TALK && tab != FRIENDS) return;
    page->second->unload();
    page->second->dispose();
    _pages.erase(page);
}

// Takes tab and partner from _shown, which setTab must have set and brought into range before.
Ref<ChatPage> ChatModule::makePage() const {
    switch (_shown.tabId) {
        case TALK: return make<SingleChatPage>(_root, _shown.playerId, _shown.playerName);
        case LEGION: return make<GroupChatPage>(_root);
        case PARTNERS: return make<SingleChatListPage>(_root);
        case FRIENDS: return make<FriendListPage>(_root);
        default: return make<WorldChatPage>(_root);
    }
}

void ChatModule::showInput() {
    const int tab = _shown.tabId;
    // Lists of partners and friends have nobody to write to, and the legion page takes input only
    // from a member. A hidden input is not given a new address.
    _input->setVisible(tab == TALK || tab == WORLD || (tab == LEGION && the<RoleManager>().isInGroup()));
    if (_input->visible()) _input->address(_shown);
}

void ChatModule::onUpdateUnRead() {
    for (const ChannelKey& key : _keys) key.unread->updateNum(the<ChatManager>().getUnRead(key.channel));
}

SCREEN(ChatModule)

}  // namespace ovri
