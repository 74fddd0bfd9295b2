/*
 * Feeds the panel with the object it was opened for. A real base is first asked for by player id
 * and the page stays hidden until the reply redraws it, while other objects and tutorial ones are
 * drawn at once from the given data.
 */
#include "ovri/module/wildInfoModule/WildPlayerInfoModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/net/Proto/Friends.h"

namespace ovri {

WildPlayerInfoModule::WildPlayerInfoModule() : _panel(make<WildPlayerInfoPanel>(_root)) {
    _root->setPosition({display::cx(), display::cy()});
}

void WildPlayerInfoModule::dispose() {
    _panel->dispose();
    UIModule::dispose();
}

void WildPlayerInfoModule::registerAll() {
    addEvent<MapPlayerDetailRsp>([this](MapPlayerDetailRsp& reply) {
        // Anything else is a late answer to somebody else's question.
        if (!_subject.buildData.isBase() || reply.mapViewData.playerId != _subject.buildData.playerId) return;
        // The tile's data stays as it was, but place() now takes the position from the fresh base.
        _subject.buildData = MapObjectInfo::of(reply.mapViewData);
        _panel->updateData(_subject);
    });
    // A changed friendship touches one label only, so the card is not rebuilt.
    addEvents<FriendsAddRsp, FriendsDeleteRsp>(*this, [this] { _panel->showFriendship(); });
    addEvent(EventName::WILD_BACK_TO_INFO_PANEL, [this] { _panel->showPage(); });
}

void WildPlayerInfoModule::doLoad(const LoadData& data) {
    const auto* subject = data.as<WildPlayerInfoData>();
    if (!subject) return close();
    // Must come before the request, as the reply is checked against this subject.
    _subject = *subject;
    if (_subject.buildData.isBase() && !_subject.posInfo.isFake) {
        _panel->hidePage();
        the<WorldManager>().reqPlayerDetail(_subject.buildData.playerId);
    } else {
        _panel->updateData(_subject);
    }
    addUIShowEffect(_root, {.dim = 200, .click = [this] { close(); }});
}

SCREEN(WildPlayerInfoModule)

}  // namespace ovri
