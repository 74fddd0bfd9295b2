/*
 * Runs the camp's battle on the client and keeps it in step with the server. Each frame advances
 * the battle by one step, draws it and picks out kills and the end of a wave. The phase decides
 * what an answer may do: after a win, a loss or a challenge the next wave waits for the server,
 * and a timer asks for the state again until something arrives. Every way forward passes through
 * startWaveIn() and then startWave(), except the first wave, which begin() starts directly. The
 * stage and the stores are read from the manager, which other windows share.
 */
#include "ovri/module/smallGameModule/SmallGameModule.h"

#include "engine/format.h"
#include "engine/loop.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/smallGameModule/CampScene.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/world/manager/AirEffectManager.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

// Names of timers, by which they are cancelled or set anew.
constexpr std::string_view NEXT_WAVE = "nextWave", ADJUTANT = "createAdjutant", SILENCE = "silence";
constexpr double ADJUTANT_DELAY = 4, AFTER_WIN = 3, AFTER_LOSS = 1, BEFORE_NEXT_STAGE = 1;
constexpr double RETRY = 5;  // with the server
constexpr double TAP_INTERVAL = 0.1;
constexpr int MARCH_SOUND = 3041, BEAM_SOUND = 3066;
constexpr Int64 DROP = 24000023;
constexpr int LAST_HINT_LEVEL = 15;

constexpr double WEATHER_Z = 100;
constexpr double STAGES_Y = 50, HP_Y = 122, STORES_Y = 185, HELP_Y = 255;  // from the top
constexpr double EXPERIENCE_X = 230, ITEM_X = 420;

// Turns a distance from the top into a position counted from the bottom: on a screen 1000 high,
// 185 becomes 815.
Point below(double x, double fromTop) {
    return {x, screenSize().height - fromTop};
}

CommanderListManager& generals() {
    return the<CommanderListManager>();
}

const TrainingCamp& camp() {
    return generals().getSmallGameInfo();
}

}  // namespace

void SmallGameModule::registerAll() {
    addEvent<HunterInfoRsp>([this] { onState(); });
    addEvent<HunterWaveEndRsp>([this] { onWaveEnd(); });
    addEvent<HunterChallengeRsp>([this] { onChallenge(); });
    addEvent<HunterKillMonsterRsp>([this](HunterKillMonsterRsp& reply) {
        for (const ItemInfo& item : reply.itemList) _scene->showItems(item.count, below(ITEM_X, STORES_Y));
        refreshData();
    });
    // Only the figures change here. The battle itself gets the new attack values when the skill
    // window closes.
    addEvent({{.opcode = HunterSkillUpRsp::opcode}, {.opcode = HunterTalentActRsp::opcode}}, [this] { refreshData(); });
    addEvent<HunterPanelRsp>([this] {
        showKey("common_10009");
        refreshCounts();
    });
    addEvent<HunterItemRsp>([this] { refreshCounts(); });
    addEvent<ErrCodeNotify>([this] { onRefusal(); });
    // A request without an answer must also give the collect button back, as it turned grey on the
    // press.
    addEvent(REQUEST_UNANSWERED, [this] { refreshCounts(); });
    addEvent(Modulable::UNLOADED, [this](const String& screen) {
        if (screen == "GameSkillLvUpMod") _battle->setAttacks(generals().getDps1AndDps2());
    });
}

void SmallGameModule::doLoad(const LoadData&) {
    // The first answer about the state starts the battle through onState(). Until then the phase
    // is Opening and update() finds no commander to move.
    generals().HunterInfoReq();
    generals().HunterItemReq();

    await(Phase::Opening);
    _battle.emplace(screenSize().height);
    _scene = put<CampScene>(_root, {.touched = [this] { assist(); }});
    _controls = put<Node>(_root);
    putTopBar();
    putStores();
    putButtons();
    refreshData();
    // An interval of 0 runs it on every frame. The battle and the scene must exist by then.
    every("SmallGameFight", 0, [this] { update(); });
    the<AirEffectManager>().setContainer(_root, WEATHER_Z);
}

void SmallGameModule::doUnLoad(const LoadData&, Unload) {
    the<AirEffectManager>().setContainer();
    // Timers go first, as their handlers use the battle and the nodes that are removed below.
    cancelAllTimers();
    // Stops the pending reports of sinking ships. The loop at the end sends them instead; if both
    // ran, a late one would take from an empty queue.
    _root->stopAll();
    _root->removeChildren();
    // Cleared so that begin() does not try to remove a selector that went with the other children.
    _stages.reset();
    while (!_kills.empty()) reportKill();
}

void SmallGameModule::putTopBar() {
    const double middle = screenSize().width / 2;
    put<Picture>(_controls, {.file = "image/commanderList/smallGame/top_bg.png", .x = middle, .fromTop = STAGES_Y});
    put<UIPushButton>(_controls, {.name = "close",
                                  .skin = "image/commanderList/smallGame/btn_close.png",
                                  .x = screenSize().width - 36,
                                  .fromTop = STAGES_Y,
                                  .z = 1,
                                  .click = [this] { close(); }});
    put<Picture>(_controls, {.file = "image/commanderList/smallGame/hp_bg.png", .x = middle, .fromTop = HP_Y});
    _progressBar = put<Bar>(
        _controls, {.insets = BAR_INSETS, .labelSize = 20, .x = middle, .fromTop = HP_Y, .width = 390, .height = 21});
}

void SmallGameModule::putStores() {
    put<Picture>(
        _controls,
        {.file = "image/commanderList/smallGame/power_bg.png", .x = screenSize().width / 2, .fromTop = STORES_Y});
    _commander = put<Text>(_controls, {.size = 20, .x = 14, .fromTop = STORES_Y - 15, .width = 190});
    _adjutant = put<Text>(_controls, {.size = 20, .x = 14, .fromTop = STORES_Y + 15, .width = 190});

    put<Picture>(_controls, {.file = "image/commanderList/bollPic.png", .x = EXPERIENCE_X, .fromTop = STORES_Y});
    _experience = put<Text>(_controls, {.x = EXPERIENCE_X + 24, .fromTop = STORES_Y, .width = 130});

    const auto item =
        put<Picture>(_controls, {.file = "icon/items/24000023.png", .scale = 0.65, .x = ITEM_X, .fromTop = STORES_Y});
    item->setName("item");
    onTap(item, {.press = Press::Shrink},
          [] { the<AlertManager>().showItemTipsAlert("ItemCompoment2222", {.itemId = DROP, .amount = 1}); });
    _itemCount = put<Text>(_controls, {.x = ITEM_X + 32, .fromTop = STORES_Y, .width = 100});
    _collectButton = put<UIPushButton>(_controls, {.name = "collect",
                                                   .text = getLang("research_collect"),
                                                   .skin = BUTTON_YELLOW,
                                                   .labelSize = 20,
                                                   .x = screenSize().width - 45,
                                                   .fromTop = STORES_Y,
                                                   .width = 70,
                                                   .height = 40,
                                                   .click = [this] {
                                                       // Grey at once, so that a second press does not
                                                       // repeat the request. The next refreshCounts()
                                                       // decides anew by the number in store.
                                                       _collectButton->setGray(true);
                                                       the<BagManager>().reqHunterPanelReq();
                                                   }});
}

void SmallGameModule::putButtons() {
    const Size screen = screenSize();
    put<HelpButton>(_controls, {.help = "jgtips", .boxWidth = 500, .x = 36, .fromTop = HELP_Y});
    // Up to and including level 15 a small text pulses here, one beat taking 0.3 + 0.5 = 0.8
    // seconds.
    if (the<RoleManager>().getLevel() <= LAST_HINT_LEVEL) {
        const auto hint = put<Label>(_controls, {.text = getLang("smallGame_21"),
                                                 .size = 16,
                                                 .colour = COLOR_2,
                                                 .x = screen.width - 130,
                                                 .fromTop = HELP_Y});
        hint->run(forever(sequence({scaleTo(0.3, 1.2), scaleTo(0.5, 0.9)})));
    }
    _nextButton = put<UIPushButton>(_controls, {.name = "next",
                                                .skin = "image/commanderList/smallGame/nextBtn.png",
                                                .x = screen.width - 50,
                                                .y = screen.height / 2,
                                                .click = [this] { challenge(); }});
    auto skills = goldKey("skills", getLang("smallGame_15"), [] { open("GameSkillLvUpMod"); });
    skills.x = screen.width / 2;
    skills.y = 50;
    put<UIPushButton>(_controls, skills);
}

void SmallGameModule::refreshData() {
    // Both the present stage and the one after it must be in the table, so the last stage offers
    // no way on.
    const bool hasNext = row<XunLianYingCfg>(camp().few) && row<XunLianYingCfg>(camp().few + 1);
    // The visibility of this button is also the rule that mayChallenge() goes by, so a condition
    // changed here changes what a tap on the stage selector may do.
    _nextButton->setVisible(_phase != Phase::Challenging && hasNext && camp().wave == 0 && camp().exp != 0);
    _experience->setText(shortNumber(static_cast<double>(camp().exp)));
    const CampAttacks attacks = generals().getDps1AndDps2();
    _commander->setText(getLang("smallGame_4", attacks.commander));
    _adjutant->setText(getLang("smallGame_5", attacks.adjutant));
    refreshCounts();
}

void SmallGameModule::refreshCounts() {
    const auto count = static_cast<double>(camp().itemCount);
    _itemCount->setText(join(shortNumber(count), "/", shortNumber(getLimit())));
    // With nothing in store there is nothing to collect.
    _collectButton->setGray(count <= 0);
}

// Gives 0 while the building is not there or its level has no row in the table.
int SmallGameModule::getLimit() const {
    const BuildData* academy = the<BuildManager>().getBuildDataById(GameDef::BUILDING_CONMMANDER);
    const auto* level = academy ? buildLevel(academy->type, academy->lv) : nullptr;
    return level ? level->cunchushangxian : 0;
}

void SmallGameModule::showHp() {
    const Int64 hp = _battle->monsterHp();
    // Called on every frame, so the bar is redrawn only when the figure has changed.
    if (hp == _shownHp) return;
    _shownHp = hp;
    _progressBar->show(hp, _waveHp);
}

void SmallGameModule::begin() {
    cancel(SILENCE);
    // begin() can run more than once: a stage without a wave leaves the phase at Opening, and the
    // next state comes here again.
    if (_stages) _stages->remove();
    _stages = put<StageSelector>(_controls, {.stage = camp().few,
                                             .x = screenSize().width / 2 - 40,
                                             .fromTop = STAGES_Y,
                                             .tapped = [this](int way) { onStageTapped(way); }});
    // Needs the selector made above, since startWave() asks it for its stage.
    startWave();
    refreshData();
}

// Asks for the state every 5 seconds until begin(), startWaveIn(), a refusal while opening or the
// unloading cancels it. Cancelling first keeps a second wait from leaving two timers.
void SmallGameModule::await(Phase answer) {
    _phase = answer;
    cancel(SILENCE);
    every(SILENCE, RETRY, [] { generals().HunterInfoReq(); });
}

/// It also tells how a wave has ended whose answer is lost.
void SmallGameModule::onState() {
    if (_phase == Phase::Opening) return begin();
    // The state stands in for the lost answer, so the battle goes on after a second. Once the
    // phase is Pausing or Fighting, a further state changes only the figures.
    if (isAwaiting()) startWaveIn(BEFORE_NEXT_STAGE);
    refreshData();
}

// While opening, a refusal ends the repeated questions. After a wave or a challenge it counts as
// an answer, and the stage the manager knows is played.
void SmallGameModule::onRefusal() {
    if (_phase == Phase::Opening) cancel(SILENCE);
    if (isAwaiting()) startWaveIn(BEFORE_NEXT_STAGE);
    refreshData();
}

void SmallGameModule::startWave() {
    const int stage = camp().few;
    std::vector<const XunLianYing_MonsterCfg*> wave;
    // Places count from 1, and one without a monster is passed over, so the wave can be shorter
    // than the count.
    for (int place = 1; place <= generals().getMonsterCount(stage); ++place) {
        if (const auto* monster = generals().getMonsterInfo(stage, place)) wave.push_back(monster);
    }
    if (_stages->stage() != stage) _stages->show(stage);
    // Without monsters the phase returns to Opening, which lets the next state try again through
    // begin().
    _phase = wave.empty() ? Phase::Opening : Phase::Fighting;
    if (wave.empty()) return;
    _waveHp = generals().getMaxHp(stage);
    // The sound and the adjutant belong only to a start for which the battle returns true.
    if (!_battle->startWave(wave, generals().getDps1AndDps2())) return;
    playAudio(MARCH_SOUND);
    // The attack is read when the 4 seconds are over, so an upgrade in between counts.
    after(ADJUTANT, ADJUTANT_DELAY, [this] { _battle->callAdjutant(generals().getDps1AndDps2().adjutant); });
}

// Leaving the awaiting phases makes a second answer to the same wave harmless: it can no longer
// push the start back. The timer is replaced, not added to.
void SmallGameModule::startWaveIn(double seconds) {
    _phase = Phase::Pausing;
    cancel(SILENCE);
    rearm(NEXT_WAVE, seconds, [this] { startWave(); });
}

void SmallGameModule::update() {
    // There is no commander before the first wave has started.
    if (!_battle->commander()) return;
    const CampBattle::Step step = _battle->step();
    // Drawn before the kills and the outcome are handled, so the scene has shown this step when
    // the phase changes.
    _scene->show(*_battle, step);
    showHp();
    for (const CampBattle::Hit& hit : step.hits) {
        // Only monsters that a hit destroys are reported; the player's own losses show in the
        // outcome.
        if (hit.kills && hit.shot->target().kind() == CampUnit::Kind::Monster) onKill(hit.shot->target());
    }
    if (step.outcome == CampBattle::Outcome::Won) finishWave(Phase::Won);
    if (step.outcome == CampBattle::Outcome::Lost) finishWave(Phase::Lost);
}

// The phase changes before anything is sent, so that the answer finds Won or Lost and leads on to
// the next wave.
void SmallGameModule::finishWave(Phase result) {
    await(result);
    if (result == Phase::Lost) showKey("smallGame_10");
    // The counter is emptied for the next wave as it is read. The message has 16 bits for it:
    // 70000 taps are sent as 65535, and the rest is dropped.
    generals().HunterAsstAttackReq(static_cast<UInt16>(std::min(std::exchange(_clickCount, 0), 0xffff)));
    generals().HunterWaveEndReq(camp().few, camp().wave, result == Phase::Won);
    // Steps back at once, say from 5 to 4, without waiting for the server; stage 1 stays.
    // startWave() sets the selector right if the server names another stage.
    if (result == Phase::Lost && _stages->stage() > 1) _stages->show(_stages->stage() - 1);
}

// Only a result still waiting for its answer starts the pause, 3 seconds after a win and 1 after a
// loss. In other phases a late answer just renews the figures.
void SmallGameModule::onWaveEnd() {
    refreshData();
    if (_phase == Phase::Won) {
        startWaveIn(AFTER_WIN);
    } else if (_phase == Phase::Lost) {
        startWaveIn(AFTER_LOSS);
    }
}

// The commander is tested for null first, as there is none before the first wave.
bool SmallGameModule::mayChallenge() const {
    return _nextButton->visible() && _battle->commander() && _battle->commander()->isAlive();
}

void SmallGameModule::challenge() {
    if (!mayChallenge()) return;
    // From here an answer still due for the last wave is ignored by onWaveEnd(), which looks only
    // for Won and Lost.
    await(Phase::Challenging);
    _nextButton->setVisible(false);
    // A wave already due would otherwise start on the field that is being emptied for the next
    // stage.
    cancel(NEXT_WAVE);
    generals().HunterChallengeReq();
    _battle->breakOff();
    playAudio(MARCH_SOUND);
}

void SmallGameModule::onChallenge() {
    // If a state or a refusal has already led on, the stage is not announced again and no second
    // pause begins.
    if (_phase == Phase::Challenging) {
        startWaveIn(BEFORE_NEXT_STAGE);
        _stages->show(camp().few);
        showKey("smallGame_20", camp().few);
    }
    refreshData();
}

// A tap forward counts as the challenge button when that is allowed. Otherwise each direction has
// its own message, and the third one stands for a tap that is neither 1 nor -1.
void SmallGameModule::onStageTapped(int way) {
    if (way == 1 && mayChallenge()) return challenge();
    showKey(way == -1 ? "commanderList_gameTips2" : way == 1 ? "commanderList_gameTips3" : "commanderList_gameTips1");
}

void SmallGameModule::assist() {
    // The interval is tested first, so a tap that comes too soon does not reach the battle. Of
    // taps at 3.00, 3.05 and 3.12 seconds the first and the last can count; one that the battle
    // turns down is neither counted nor timed.
    if (loop().elapsed() - _lastTime < TAP_INTERVAL - TIME_TOLERANCE || !_battle->assist()) return;
    _lastTime = loop().elapsed();
    ++_clickCount;
    _scene->showAssist(*_battle);
    playAudio(BEAM_SOUND);
}

// The birth position is copied, because the unit may be gone when the ship has sunk.
void SmallGameModule::onKill(const CampUnit& monster) {
    _kills.push_back(monster.id());
    _root->run(sequence({wait(CampScene::SINKING_TIME), call([this, from = monster.birth()] {
                             _scene->showBalls(from, below(EXPERIENCE_X, STORES_Y));
                             reportKill();
                         })}));
}

// Needs a queue that is not empty. Each onKill() adds one id and sets off one report, and as all
// wait equally long, the front is the ship whose time has come.
void SmallGameModule::reportKill() {
    generals().HunterKillMonsterReq(static_cast<UInt32>(_kills.front()));
    _kills.pop_front();
}

SCREEN(SmallGameModule)

}  // namespace ovri
