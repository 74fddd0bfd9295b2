/*
 * Carries out one row of the guide's operations: doOperate() looks it up, begins to listen for its
 * end, does the action and then takes the locks the row asks for. The end may come from an event,
 * a button, the talk's callback or at once, and goes through completeHandler(), which cleans up
 * and then tells COMPLETE. If it fails to come, watchOver() or the click's own patience calls
 * passOver(), which gives the row up or asks for a setback.
 */
#include "ovri/module/guideModule/view/GuideOperate.h"

#include "engine/format.h"
#include "engine/log.h"
#include "ovri/data/BuildTables.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/Modulable.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/controls.h"
#include "ovri/module/guideModule/GuideTalkData.h"
#include "ovri/module/guideModule/view/GuideClick.h"
#include "ovri/module/guideModule/view/wayBack.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

constexpr double CLICK_Z = 11'100, PAN_TIME = 0.5;
constexpr const char* TALK = "GuideTalkMod";

String firstField(std::string_view text) {
    const auto fields = split(text, "|", Empty::Drop);
    return fields.empty() ? "" : fields.front();
}

}  // namespace

void GuideOperate::doOperate(Int64 operateId, bool hurries) {
    const YinDaoxiCfg* found = the<GuideManager>().getOperateCfg(operateId);
    if (!found) return logLine(join("Guide----> operateCfg is nil, operateId = ", operateId));
    _row = *found;
    _hurries = hurries;
    _missing = LessonPatience(hurries ? 2 : 5);
    // A click whose window is already as wanted ends here, before anything is listened to, shown
    // or locked.
    if (isDone()) return completeHandler();

    // What the action brings about at once counts too.
    if (_row.complete_type == GuideEnd::OnEvent) awaitEvent();
    if (_row.complete_type == GuideEnd::OnButton) every("watch", 0.1, {.delay = 0}, [this] { watchButton(); });
    act();
    // The action may have ended the row already, through an event it set off. release() has run by
    // then, so a lock taken now would stay.
    if (isOver()) return;

    _locked = true;
    if (_row.lock_map) the<WorldManager>().lockMap(true);
    if (_row.lock_main) dispatchEvent(EventName::IN_GUIDE_SETTOUCH_ICON, false);
    if (_row.complete_type == GuideEnd::AtOnce) return completeHandler();
    if (!_click) every("watchOver", 1, [this] { watchOver(); });
}

/// Nobody waits for ever for a window that has gone, or for the end of a scene that has none. The mask of a click
/// watches over itself.
void GuideOperate::watchOver() {
    // Talk and OpenScreen rows have a window to look for. The others leave the name empty and are
    // measured by the longer patience of _scene.
    String window = _row.type == GuideAction::Talk ? TALK : "";
    if (_row.type == GuideAction::OpenScreen) window = ScreenName(numberAt(_row.param_1, 0).value_or(0)).name;
    // An open window with nothing over it is waiting for the player, who may take as long as he
    // likes.
    if (isOpen(window) && windowsOver(window).empty()) return _missing.renew();
    // The 1 is the period of the "watchOver" timer in seconds; the two have to change together.
    if (!(window.empty() ? _scene : _missing).endsAfter(1)) return;
    if (!isOpen(window)) return passOver();
    uncover(window);
}

// Only a click whose window has gone asks for a setback, and not while hurrying. That path does
// not end the row: its locks and mask stay until dispose(). Otherwise the row counts as completed,
// with _passedOver set first so that whoever hears COMPLETE can ask for it.
void GuideOperate::passOver() {
    the<FullMaskManager>().hideMask("passed over");
    closeQuestions();
    const auto screen = _row.type == GuideAction::Click ? numberAt(_row.param_1, 1) : std::nullopt;
    if (screen && !isOpen(ScreenName(*screen).name) && !_hurries) return dispatchEvent(SETBACK);
    logLine(join("Guide----> passed over ", _row.id));
    _passedOver = true;
    completeHandler();
}

bool GuideOperate::isTapped() const {
    return _click && _click->isTapped();
}

// With complete_type OnEvent, the first field of complete_param names the event and the second the
// screen. A row that waits for LOADED is done if that screen is open, one that waits for UNLOADED
// if it is closed.
bool GuideOperate::isDone() const {
    if (_row.type != GuideAction::Click || _row.complete_type != GuideEnd::OnEvent) return false;
    const String event = firstField(_row.complete_param);
    const ScreenName screen = numberAt(_row.complete_param, 1).value_or(0);
    return (event == Modulable::LOADED.name && isOpen(screen.name)) ||
           (event == Modulable::UNLOADED.name && !isOpen(screen.name));
}

void GuideOperate::awaitEvent() {
    const String name = firstField(_row.complete_param);
    for (const auto& event : {Modulable::LOADED, Modulable::UNLOADED}) {
        if (name == event.name) return awaitScreen(event);
    }
    // A first field that reads as a number is taken for the opcode of a message, anything else for
    // the name of an event.
    const auto opcode = parseInteger(name);
    if (opcode == BuildUpgrateNotify::opcode) return awaitBuilding();
    const EventKey key = opcode ? EventKey{.opcode = static_cast<UInt16>(*opcode)} : EventKey{.name = name};
    addEvent(
        {key}, [this] { completeHandler(); }, EventLevel::NORMAL_LEVEL);
}

/// Not one whose upgrade has been cancelled.
void GuideOperate::awaitBuilding() {
    addEvent<BuildUpgrateNotify>(
        [this](const BuildUpgrateNotify& push) {
            if (BuildChange::isUpgrade(push.reason)) completeHandler();
        },
        EventLevel::NORMAL_LEVEL);
}

// The event carries the name of the window that changed, and others may come and go meanwhile, so
// only the one in the second field ends the row.
void GuideOperate::awaitScreen(const Event<String>& event) {
    const ScreenName screen = numberAt(_row.complete_param, 1).value_or(0);
    if (screen.name.empty()) return logLine(join("Guide----> no such screen: ", _row.complete_param));
    addEvent(
        event,
        [this, screen](const String& changed) {
            if (changed == screen.name) completeHandler();
        },
        EventLevel::NORMAL_LEVEL);
}

/// The button may come late, and be made anew with its list.
void GuideOperate::watchButton() {
    const auto fields = split(_row.complete_param, "|", Empty::Drop);
    const int screen = numberAt(_row.complete_param, 0).value_or(0);
    auto* button = fields.size() < 2 ? nullptr : dynamic_cast<UIButton*>(findControl(screen, fields[1]));
    const auto known = _btn.lock();
    // Runs ten times a second, so the same button must not get a second listener. Two nulls also
    // end here: none known and none found.
    if (button == known.get()) return;
    // The old button may still be alive, and a late click on it must not end the row.
    if (known) known->removeListener(_btnHandler);
    _btn.reset();
    if (!button) return;
    _btn = refTo(*button);
    _btnHandler = button->onButtonClicked(bind([this] { completeHandler(); }));
}

void GuideOperate::act() {
    using enum GuideAction;
    switch (_row.type) {
        case ChangeScene: return changeScene();
        case Click: {
            _click = make<GuideClick>(_row, _missing, bind([this] { passOver(); }));
            return layer(the<GuideManager>().getLayer(_row.id)).add(_click, CLICK_Z);
        }
        case Talk: return showGuideTalk();
        case Send: return sendMessage();
        case Block: return _block.show(join("guideFullMask", _row.id));
        case Nothing: return;
        case OpenScreen:
            if (const auto target = ScreenTarget::parse(_row.param_1))
                target->open({{"param1", numberAt(_row.param_1, 2)}}, IfOpen::Reload);
            return;
        case CloseScreen: return close(ScreenName(numberAt(_row.param_1, 0).value_or(0)));
    }
}

// "2|30|40|1" enters scene 2 at tile (30, 40) with a pan of half a second; without the 1 no pan
// time is passed. Missing fields count as 0.
void GuideOperate::changeScene() {
    const auto field = [this](std::size_t place) { return numberAt(_row.param_1, place).value_or(0); };
    const auto wanted = static_cast<SceneId>(field(0));
    // Has to be read before enterScene(), since SCENE_MOVE_COMPLETE is sent from here only if the
    // scene differs.
    const auto before = the<SceneManager>().getSceneId();
    the<SceneManager>().stopBreath();
    enterScene(wanted, Tile{field(1), field(2)}, field(3) == 1 ? std::optional(PAN_TIME) : std::nullopt);
    if (wanted != before) dispatchEvent(EventName::SCENE_MOVE_COMPLETE);
}

void GuideOperate::showGuideTalk() {
    GuideTalkData line{.id = _row.id};
    if (_row.complete_type == GuideEnd::OnTalk) line.callBack = bind([this] { completeHandler(); });
    open(TALK, line);
}

/// The event hears all fields, its own name included.
void GuideOperate::sendMessage() const {
    const auto fields = split(_row.param_1, "|", Empty::Drop);
    if (!fields.empty()) events().dispatchEvent({.name = fields.front()}, {.json = toJson(fields)});
}

void GuideOperate::completeHandler() {
    // Several ends may arrive, and only the first counts. Nothing sets _over back, so an object
    // serves for one operation.
    if (std::exchange(_over, true)) return;
    removeAllEvents();
    cancelAllTimers();
    // release() empties _row, so the id is kept for COMPLETE. That goes out last, when the locks
    // and the mask are gone and a listener can begin the next operation.
    const Int64 id = _row.id;
    release();
    dispatchEvent(COMPLETE, id);
}

void GuideOperate::dispose() {
    // Set before release(), so that nothing it sets off, such as the closing of the talk, can
    // still tell COMPLETE.
    _over = true;
    release();
    Owner::dispose();
}

// Runs at the end of the row and again on dispose(). The locks, the button and the click are
// swapped out as they are undone, so the second run leaves them alone. The unlocking reads _row
// and must come before that is emptied.
void GuideOperate::release() {
    if (std::exchange(_locked, false)) {
        if (_row.lock_map) the<WorldManager>().lockMap(false);
        if (_row.lock_main) dispatchEvent(EventName::IN_GUIDE_SETTOUCH_ICON, true);
    }
    if (const auto button = std::exchange(_btn, {}).lock()) button->removeListener(_btnHandler);
    if (_click) std::exchange(_click, nullptr)->dispose();
    const YinDaoxiCfg ended = std::exchange(_row, {});
    if (ended.type == GuideAction::Block) _block.hide("guideFullMask");
    if (ended.type == GuideAction::Talk) close(TALK);
}

}  // namespace ovri
