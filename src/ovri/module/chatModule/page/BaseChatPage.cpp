/*
 * Keeps a scrolling list of chat records with the newest at the bottom. Older records are fetched
 * from source() a few at a time by a timer, new ones come through onUpdateChatList, and both pass
 * through addItem. A reader at the bottom is taken along to new records; one who has scrolled up
 * keeps the place and sees a key with the number of records missed.
 */
#include "ovri/module/chatModule/page/BaseChatPage.h"

#include <ranges>

#include "ovri/module/chatModule/view/ChatCell.h"
#include "ovri/module/chatModule/view/ChatInputPanel.h"
#include "ovri/module/language.h"
#include "widgets/UIListView.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr const char* LOAD_TIMER = "BaseChatPage_onLoadPreData";
constexpr double LOAD_INTERVAL = 0.1;
constexpr int BATCH = 8, MOST_CELLS = 51;
constexpr double CELL_GAP = 2;

}  // namespace

void BaseChatPage::createListView() {
    const Rect area = listArea(ChatInputPanel::HEIGHT);
    _list = put<UIListView>(_root, {.name = "records",
                                    .empty = getLang("chat_empty"),
                                    .x = area.x,
                                    .y = area.y,
                                    .width = area.width,
                                    .height = area.height});
    _list->setTouchType(false).onElasticScroll([this](Point way) { onElasticScroll(way); });
    _list->onTouch([this] {
        if (isAtNewest()) setNewCount(0);
    });
    _newKey = put<UIPushButton>(_root, {.name = "newest",
                                        .text = "0",
                                        .skin = "image/chat/newest.png",
                                        .labelSize = 20,
                                        .labelColour = WHITE,
                                        .labelOffset = {0, 5},
                                        .x = display::cx(),
                                        .y = area.y + 36,
                                        .click = [this] { onGotoLast(); }});
    setNewCount(0);
    // Loading comes last, since addItem needs both the list and the key.
    loadOlder(0);
}

void BaseChatPage::show() {
    ChatPage::show();
    // ChatModule answers UNREAD_CHANGED by reading the counts again, so this must come before the
    // events.
    the<ChatManager>().stopUnRead(_unreadKey);
    for (const ChatChannel channel : {ChatChannel::Private, ChatChannel::World, ChatChannel::Legion})
        dispatchEvent(ChatManager::UNREAD_CHANGED, static_cast<int>(channel));
}

void BaseChatPage::hide() {
    ChatPage::hide();
    the<ChatManager>().stopUnRead(0);
}

void BaseChatPage::onElasticScroll(Point way) {
    if (way.y > 0) loadOlder(LOAD_INTERVAL);
    if (way.y < 0) setNewCount(0);
}

void BaseChatPage::loadOlder(double delay) {
    // One call brings in up to 8 records, a tenth of a second apart.
    every(LOAD_TIMER, LOAD_INTERVAL, {.count = BATCH, .delay = delay}, [this] { onLoadPreData(); });
}

/// The source loses its oldest record with each new one, so the place in it is found by the serial number.
void BaseChatPage::onLoadPreData() {
    const UIListItem* top = _list->getItem(1);
    // An empty list counts as older than nothing, so the newest record is taken first. With
    // serials 5 to 9 in the source and 8 on top, the search from the end passes 9 and 8 and adds
    // 7.
    const UInt64 oldestShown = top ? top->getContent<ChatCell>()->serial() : UINT64_MAX;
    for (const ChatRecord& record : source() | std::views::reverse) {
        if (record.serial < oldestShown) return addItem(record, End::Top);
    }
    // No older record is left, so the remaining rounds of the batch are dropped.
    cancel(LOAD_TIMER);
    if (!top) _list->reload();  // which tells that nobody has spoken
}

void BaseChatPage::onUpdateChatList(const ChatRecord& record) {
    addItem(record, End::Bottom);
}

void BaseChatPage::addItem(const ChatRecord& record, End end) {
    // Asked before the list changes, because the new row alters the answer.
    const bool follows = isAtNewest();
    if (_list->getItemCount() >= MOST_CELLS) _list->removeItemInPos(1);
    const auto cell = make<ChatCell>(record);
    _list->addItem(_list->newItem(cell, {cell->width(), cell->height() + CELL_GAP}),
                   end == End::Top ? std::optional(1) : std::nullopt);
    _list->reload(Keep::Place);

    if (follows) return onGotoLast();
    // Older records added at the top are not news and leave the count alone.
    if (end == End::Bottom) setNewCount(_newCount + 1);
}

// The rows stand on the origin of their node, so at 0 the last one touches the bottom of the window.
bool BaseChatPage::isAtNewest() const {
    // Less than one unit of scrolling still counts as the bottom: -0.5 does, -1 does not. An empty
    // list counts too, so the first records are followed.
    return _list->getItemCount() == 0 || _list->getScrollNode()->y() > -1;
}

void BaseChatPage::onGotoLast() {
    setNewCount(0);
    if (!isAtNewest()) _list->scrollTo({0, 0});
}

void BaseChatPage::clearList() {
    // A batch still running would otherwise fill the emptied list again.
    cancel(LOAD_TIMER);
    _list->removeAllItems().reload();
    setNewCount(0);
}

void BaseChatPage::setNewCount(Int64 count) {
    _newCount = count;
    _newKey->setVisible(count > 0);
    // 99 is written out, 100 and more become "99+"; _newCount keeps the exact number.
    _newKey->setButtonLabelString(count > 99 ? "99+" : join(count));
}

}  // namespace ovri
