/*
 * Asks which marks a new bookmark should get and saves it. doLoad() builds the popup from the
 * MapPlace, and the toggles only gather marks until the player confirms. The save key sends the
 * request but leaves the window open; the server's reply closes it.
 */
#include "ovri/module/friendsModule/CollectedModule.h"

#include "ovri/event/EventName.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/wildInfoModule/MapPlaceData.h"
#include "ovri/util/WorldUtil.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

constexpr Size PICTURE{170, 155};

void putPicture(Node& parent, const MapObjectInfo& object) {
    if (object.base) {
        putPortrait(parent, avatarOf(*object.base), 140);
    } else {
        put<ModelView>(parent, {.model = object.waixing_id, .width = PICTURE.width, .height = PICTURE.height});
    }
}

}  // namespace

void CollectedModule::registerAll() {
    addEvent<FriendsCollectRsp>([this] {
        showKey("mail_1030");
        close();
    });
}

void CollectedModule::doLoad(const LoadData& data) {
    const auto* place = data.as<MapPlace>();
    // Opened without a place, there is nothing to save.
    if (!place) return close();
    Column& column = popup({.title = getLang("common_10004")}).column();
    const auto card = put<ButtonRow>(put<Section>(column, {.width = column.width()}), {.gap = 16});
    putPicture(*card, place->info);

    const auto facts = put<Column>(card, {.gap = 10, .align = Align::Left});
    put<Text>(facts, {.text = getLang("friend_1026"), .style = Text::GOLD});
    put<Text>(facts, {.text = join(nameAndLevel(place->info.name, place->info.lv), " #ffffff", placeText(place->pos)),
                      .size = 20,
                      .width = 320});
    put<Text>(facts, {.text = getLang("friend_1027"), .style = Text::GOLD});
    // Must be read before _toggles is replaced below, or the marks of the last opening would be
    // lost. The first opening starts with none.
    const BookmarkMarks lastMarks = _toggles ? _toggles->marks() : BookmarkMarks{};
    // No flipped callback is given, so the marks can be switched back and forth freely before
    // saving.
    _toggles = put<MarkToggles>(facts, {});
    _toggles->show(lastMarks);

    // The position is copied, since the key is tapped long after doLoad() has returned.
    const auto save = [this, pos = static_cast<UInt32>(place->pos)] {
        the<FriendsManager>().reqFriendsCollectReq(pos, _toggles->marks(), FriendsManager::Saving::New);
    };
    put<ButtonRow>(column, {.buttons = {redKey("back", getLang("world_troop_back"), [this] { close(); }),
                                        goldKey("sure", getLang("common_10006"), save)},
                            .width = column.width()});
}

void CollectedModule::doUnLoad(const LoadData&, Unload) {
    // Sent whatever the reason for unloading, so saving and backing out both lead to the same
    // event.
    dispatchEvent(EventName::WILD_BACK_TO_INFO_PANEL);
}

SCREEN(CollectedModule)

}  // namespace ovri
