/*
 * Leaves the drawing to one InformationCenter, which is fetched on load and updated by either
 * reply.
 */
#include "ovri/module/teamModule/TeamInformationModule.h"

#include "ovri/net/Proto/Corps.h"

namespace ovri {

void TeamInformationModule::registerAll() {
    addEvent<CorpsInformationRsp>([this] { _center->updateInfo(); });
    addEvent<CorpsMinQingRsp>([this] { _center->updateInfo(); });
}

void TeamInformationModule::initUI() {
    setTitle(getLang("team_1030"));
    // The tabs have no pages of their own. A tab's number is cast to InformationCenter::Log, so
    // the labels must keep that enum's order.
    for (const char* label : {"team_1047", "team_1048", "team_1049"}) addTab(getLang(label));
    _center = put<InformationCenter>(body(), {.width = body().width(), .height = body().height()});
}

void TeamInformationModule::doLoad(const LoadData& data) {
    _center->fetch();
    openTab(data);
}

SCREEN(TeamInformationModule)

}  // namespace ovri
