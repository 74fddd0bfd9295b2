/*
 * Holds the main frame together: it builds the panels, loads and unloads them with the screen, and
 * passes events on to the panel concerned. Most handlers are a single call to a panel, while the
 * replies to system options are dealt with by free functions, as they touch sound and other
 * screens but no panel. Two things have a state of their own here: the skills alert, which exists
 * only while it is shown, and the end of a VIP trial, which may have to wait for the tutorial.
 */
#include "ovri/module/mainModule/MainModule.h"

#include "engine/storage.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/MainManager.h"
#include "ovri/manager/PrisonerCampManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/hub.h"
#include "ovri/module/mainModule/panel/BottomIconsPanel.h"
#include "ovri/module/mainModule/panel/HeaderPanel.h"
#include "ovri/module/mainModule/panel/MainChatInfoPanel.h"
#include "ovri/module/mainModule/panel/TopResourcePanel.h"
#include "ovri/module/mainModule/process/MainIconsProcess.h"
#include "ovri/module/mainModule/view/SkillsAlert.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/world/SceneEvents.h"
#include "widgets/display.h"

namespace ovri {
namespace {

// Stores the value before the audio manager checks, so that the check runs with the new setting in
// place.
void storeSoundOption(std::string_view key, int value) {
    storage().setInteger(key, value);
    the<AudioManager>().checkAudioIsOpen();
}

// Stops the track of the other scene, then starts that of the present one.
void restartMusic() {
    using namespace GameDef;
    the<AudioManager>().stopAudio(isAtHome() ? THE_WORLD_BACKMUSIC : MAIN_CITY_BACKMUSIC);
    playAudio(isAtHome() ? MAIN_CITY_BACKMUSIC : THE_WORLD_BACKMUSIC);
}

void applyOption(const SystemOptionRsp& reply) {
    constexpr int HIGHEST_OFF = 100;
    switch (GameOption(reply.key)) {
        case GameOption::Music:
            storeSoundOption(GameDef::AUDIO_BACKMUSIC_ID, reply.value);
            // Up to 100 the value is only stored; from 101 on the music is also started again. So
            // 100 leaves the tracks to the check in storeSoundOption, and 101 plays the one for
            // this scene.
            if (reply.value > HIGHEST_OFF) restartMusic();
            break;
        case GameOption::Effects: storeSoundOption(GameDef::AUDIO_EFFECTMUSIC_ID, reply.value); break;
        case GameOption::AssistantTips:
            if (reply.value == 0) return close("AssistantTipMod");
            if (isAtHome()) open("AssistantTipMod");
            break;
        default: break;
    }
}

void askForNews() {
    auto& team = the<TeamManager>();
    the<PrisonerCampManager>().reqPrisonerInfoReq();
    team.reqCorpsApplyListReq();
    the<WorldManager>().autoCheckHasGatherComplete();
    the<MainManager>().reqModuleRewardsReq();
    team.reqCorpsCopyRewardListReq();
    the<ChapterManager>().reqCorpsCopyCounterReq();
    the<CityWarManager>().reqCityAllOfficeListReq();
    the<MainManager>().offlineStatDataReq();
    // Asked for only by a player who is in a group.
    if (the<RoleManager>().isInGroup()) team.reqCorpsTechInfoReq();
}

}  // namespace

MainModule::MainModule() {
    open("MainIconsMod");
    _badges = make<MainIconsProcess>();

    // Header and resources share this parent, so one slideIn moves them together.
    const auto top = put<Node>(_root);
    _header = make<HeaderPanel>(top);
    _resources = make<TopResourcePanel>(top);
    _resources->pos(95, display::height() - 42);
    slideIn(top, 198);

    _bottom = make<BottomIconsPanel>(_root);
    _chat = make<MainChatInfoPanel>(_root);
}

void MainModule::registerAll() {
    using namespace EventName;

    addEvent<PlayerAttrNotify>([this] { redraw(); });
    addEvent<FetchServerTimeRsp>([this] { _header->updateSeverTime(); });
    addEvent<SystemOptionHeadRsp>([this] { _header->updateHeadImage(); });
    addEvent<SystemOptionRsp>(applyOption);
    addEvent<OfflineStatDataRsp>([] {
        // A report that comes during the forced part of the tutorial isn't kept for later, unlike
        // the end of the trial below.
        if (!the<GuideManager>().isForced()) open("OffLineMod");
    });
    addEvent<VipTasteExpireNotify>([this] {
        // Noted first, so that the news survives if the check can't show it yet.
        _trialHasEnded = true;
        checkOutVipExpire();
    });

    addEvent(CHANGE_SCENE, [this](const SceneChange& change) { _header->changeShowBtn(change.id); });
    addEvent(REFRESH_WORLD_ICON, [this](SceneId scene) { _bottom->refreshWorldIcon(scene); });
    addEvent(MAIN_SHOW_OR_HIDE_ALL, [this](bool show) { showOrHideUI(show); });
    addEvent(RESOURCE_PLAY_FILTER, [this](const ResourceGlowData& glow) {
        glow.isRemove ? _resources->onStopFilter() : _resources->playFilter(glow);
    });
    addEvent(RESET_BOTTOM_BTN_POS, [this] { _bottom->layoutPost(); });
    addEvent(SET_BOTTOM_ICONS_POS, [this](const std::vector<String>& message) { _bottom->setScollPosX(message); });
    addEvent(IN_GUIDE_SETTOUCH_ICON, [this](bool enabled) { _bottom->setScrollEnabled(enabled); });

    addEvent(OPEN_SKILL, [this] { showSkills(); });
    addEvent(HIDE_SKILLUSE_ALERT, [this] { hideSkills(); });
}

void MainModule::showSkills() {
    // A second OPEN_SKILL keeps the alert that is already there.
    if (_skills) return;
    _skills = put<SkillsAlert>(layer(LAYER::FRAME_LAYER));  // among the windows, where the back key finds it
    _skills->setClickCallBack([this] { hideSkills(); });
}

void MainModule::hideSkills() {
    if (!_skills) return;
    // Empties _skills before disposing the alert, so that a call that comes back here meanwhile
    // stops at the test above, and the next showSkills can make a new one.
    std::exchange(_skills, {})->dispose();
    ovri::close("SkillUseMod");
}

void MainModule::doLoad(const LoadData&) {
    _badges->load();  // it must hear that the bottom bar is ready
    _header->load();
    _resources->load();
    _bottom->load();
    _chat->load();
    // Sent once the panels are loaded, so that they are ready when the answers come.
    askForNews();
}

void MainModule::doUnLoad(const LoadData&, Unload) {
    // The alert hangs on FRAME_LAYER, not under _root, so it doesn't go with this screen and must
    // be taken away by itself.
    hideSkills();
    _badges->unload();
    _header->unload();
    _resources->unload();
    _chat->unload();
    _bottom->unload();
}

// The alert and the parts go before the base class is disposed. The alert may be missing, the
// parts have been there since the constructor.
void MainModule::dispose() {
    if (_skills) _skills->dispose();
    for (Processable* part : std::initializer_list<Processable*>{_badges.get(), _header.get(), _resources.get(),
                                                                 _chat.get(), _bottom.get()}) {
        part->dispose();
    }
    UIModule::dispose();
}

void MainModule::redraw() {
    _header->updateDatas();
    _header->updateHeadImage();
    _resources->updateDatas();
}

void MainModule::checkOutVipExpire() {
    // The order of the tests matters: while the tutorial is forced, the flag isn't touched and the
    // news waits. Afterwards the exchange clears it, so one expiry opens the screen once: a notice
    // during the tutorial leaves the flag true, the call at its end opens VipExpireMod, and a
    // further call does nothing.
    if (!the<GuideManager>().isForced() && std::exchange(_trialHasEnded, false)) open("VipExpireMod");
}

SCREEN(MainModule)

}  // namespace ovri
