/*
 * Takes a short text, filters it and sends it either with a horn from the bag or as the
 * president's notice. An item id of 0 means the notice and decides the title, the keys and the
 * request. takeText() stores the filtered text in _notice, the preview shows it and send() reads
 * it, so the player sees what will go out. An answer then closes this window and the screens
 * behind it.
 */
#include "ovri/module/bagModule/SmallHornModule.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/module/screens.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/TextUtil.h"

namespace ovri {
namespace {

constexpr int LONGEST_NOTICE = 30;

}  // namespace

void SmallHornModule::registerAll() {
    addEvent<BagUseSmallHornRsp>([this] { finish({"BagMod"}); });
    addEvent<CityNationMailRsp>([this](CityNationMailRsp& reply) {
        if (reply.result == 1) finish({"TeamCityMod", "TeamMod"});
    });
}

void SmallHornModule::doLoad(const LoadData& data) {
    const auto* horn = data.as<HornData>();
    if (!horn) return close();
    _itemId = horn->itemId;
    // Otherwise a text from an earlier opening could be sent while the preview is still empty.
    _notice.clear();
    const bool byPresident = _itemId == 0;

    Column& column = popup({.title = byPresident ? "总统公告" : getLang("bag_use_smallHorn_title")}).column();
    const auto form = put<Section>(column, {.gap = 14, .width = column.width()});
    put<Text>(form, {.text = "请输入要发送的内容"});
    // The field holds text just while it is being edited: it starts from _notice, and takeText()
    // empties it again so that the preview takes over.
    _entry = put<TextEntry>(form, {.name = "notice",
                                   .placeholder = getLang("team_tapToWrite"),
                                   .size = 22,
                                   .width = form->innerWidth(),
                                   .height = 56,
                                   .began = [this] { _entry->setText(_notice); },
                                   .ended = [this](const String& typed) { takeText(typed); }});
    _preview =
        put<Text>(form, {.style = Text::NAME, .size = 24, .wrap = true, .width = form->innerWidth(), .height = 66});

    std::vector buttons{goldKey("sure", getLang("common_sure"), [this] { send(); })};
    if (byPresident) {
        put<Text>(column, {.text = getLang("cityBattle_1064", the<CityWarManager>().getNoticeNum().value_or(0))});
    } else {
        // Inserted in front, so that cancel comes before sure in the row.
        buttons.insert(buttons.begin(), redKey("cancel", getLang("common_cancel"), [this] { close(); }));
    }
    put<ButtonRow>(column, {.buttons = buttons});
}

void SmallHornModule::takeText(const String& typed) {
    // Cut first, so the word check sees just what is kept: of 35 characters typed, 30 go into it.
    _notice = checkSensitiveWord(cutText(typed, LONGEST_NOTICE).text);
    _entry->setText("");
    _preview->setText(verbatim(_notice));
}

void SmallHornModule::send() const {
    if (_notice.empty()) return showKey("mail_toWrite_content_tips");
    // A star blocks the sending, even one that the player typed.
    if (_notice.find('*') != String::npos) return showKey("bag_1001");
    if (_itemId == 0) return the<CityWarManager>().reqCityNationMailReq(_notice);
    the<BagManager>().reqBagUseSmallHornReq(_itemId, _notice);
}

void SmallHornModule::finish(std::initializer_list<const char*> screensBehind) {
    close();
    // The module's own close() hides the free function, so this call needs the namespace.
    for (const char* screen : screensBehind) ovri::close(screen);
    showKey("mail_1038");
}

SCREEN(SmallHornModule)

}  // namespace ovri
