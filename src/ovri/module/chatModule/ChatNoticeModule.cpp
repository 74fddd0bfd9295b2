/*
 * Runs notices from right to left through a clipped window on the strip. New ones wait in _queue,
 * whose first entry is the one now coming in; once it is wholly inside, onEntered removes it and
 * starts the next, so two texts can be on their way together. onLeft disposes of a text that has
 * passed and hides the strip when the window is empty.
 */
#include "ovri/module/chatModule/ChatNoticeModule.h"

#include "engine/picture.h"
#include "ovri/data/ChatTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/module/chatModule/ChatNoticeData.h"
#include "ovri/module/common/chatText.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr const char* USUAL_BACKGROUND = "image/gonggao/bg.png";
constexpr Size WINDOW{640, 36};
constexpr double TOUCHABLE_WIDTH = 560;
constexpr double SPEED = 90, GAP = 50;
constexpr std::size_t LONGEST_QUEUE = 20;  // some two minutes; the chat has them all

}  // namespace

ChatNoticeModule::ChatNoticeModule()
    : _strip(put<Node>(_root)), _background(put<Picture>(_strip, {.file = USUAL_BACKGROUND})) {
    put<Picture>(_strip, {.file = "image/gonggao/laba.png", .x = display::c_left() + 20});
    _window = put<Node>(_strip, {.x = display::c_left() + 40, .y = -WINDOW.height / 2});
    _window->setClip(Rect{0, 0, WINDOW.width, WINDOW.height});
    _strip->setVisible(false);
}

void ChatNoticeModule::registerAll() {
    addEvent(EventName::CHAT_SHOW_NOTICE, [this](const NoticePost& notice) { add(notice); });
}

void ChatNoticeModule::doLoad(const LoadData& data) {
    if (const auto* place = data.as<ChatNoticeData>()) _strip->setPosition({place->positionX, place->positionY});
}

void ChatNoticeModule::add(const NoticePost& notice) {
    if (the<GuideManager>().getCurGuideId() == GuideManager::FIRST_GUIDE) return;  // it would run across the battle
    // The first entry is already running and onEntered will remove it, so a full queue loses its
    // second, the oldest still waiting. The size never passes 20.
    if (_queue.size() == LONGEST_QUEUE) _queue.erase(_queue.begin() + 1);
    _queue.push_back(notice);
    // A queue that held something before has a text coming in, and onEntered will carry on from
    // there. Starting here as well would lay two texts over each other.
    if (_queue.size() == 1) showFirst();
}

void ChatNoticeModule::showFirst() {
    const NoticePost& notice = _queue.front();
    auto* kind = row<GongGaoCfg>(notice.id);
    _background->setPicture(kind && !kind->bg.empty() ? kind->bg : USUAL_BACKGROUND);
    _strip->setVisible(true);

    const auto follow = [this](const String& piece, Point at) {
        // Touches in the last 80 units of the window, from 560 to 640, open no link.
        if (_window->toLocal(at).x <= TOUCHABLE_WIDTH) the<ChatManager>().chatInfoLinkto(piece);
    };
    const auto text = put<UIRichText>(_window, {.layout = VerticalAlign::Centre,
                                                .x = WINDOW.width + GAP,
                                                .y = WINDOW.height / 2,
                                                .anchor = CENTER_LEFT,
                                                .touched = follow});
    text->setTable(generateSimpleChatInfo(notice.chatData, LineKind::Notice));

    const auto runLeft = [](double way) { return moveBy(way / SPEED, {-way, 0}); };
    // A text 400 wide starts at 690 and first runs 450 units, in 5 seconds. Its right end is then
    // at 640, just inside, and the next text can start 50 behind it. Another 640 units take that
    // end to 0, out of the window.
    text->run(sequence({runLeft(text->width() + GAP), call(bind([this] { onEntered(); })), runLeft(WINDOW.width),
                        call(bind([this, &text = *text] { onLeft(text); }))}));
}

void ChatNoticeModule::onEntered() {
    _queue.pop_front();
    if (!_queue.empty()) showFirst();
}

void ChatNoticeModule::onLeft(Node& text) {
    text.dispose();
    // The text must be disposed of first, or it would count among the children and keep the strip
    // visible.
    _strip->setVisible(!_window->children().empty());
}

SCREEN(ChatNoticeModule)

}  // namespace ovri
