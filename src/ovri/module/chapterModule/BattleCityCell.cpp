/*
 * Draws one stage with one of two faces: the stronghold with its stars, focus rings and perhaps
 * hit points while it stands, or a reward box afterwards. refresh picks the face from the model's
 * current entry, but the roads follow the remembered _isPass, which changes only in reload and
 * late in the script of a win. On BATTLE_PASS that script lights the stars, takes the focus off,
 * plays the road and then sends the focus event to the next stage's cell. The event that fills
 * _next must therefore come before BATTLE_PASS.
 */
#include "ovri/module/chapterModule/BattleCityCell.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/ModelTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/module/common/RewardBox.h"
#include "ovri/module/common/askAsMember.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "widgets/Bar.h"
#include "widgets/UIRichText.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Int64 FIRST_UNRATED_CHAPTER = 5000;  // from here on every win has all stars
constexpr Int64 STAR_SOUND = 2013;
constexpr double FOCUS_Z = 10, TEXT_Z = 11;  // the ring turns round the stronghold, but not through a text
// Seconds after the pass. Stars light at 0.5, 0.9 and 1.3, so the road at 0.5 + 0.8 starts with
// the third star, and a side stage falls 0.6 after that.
constexpr double STARS_AT = 0.5, STAR_INTERVAL = 0.4, ROAD_AT = STARS_AT + 0.8, SIDE_STAGE_FALLS_AT = STARS_AT + 1.4;

void putNamePlate(Borrowed<Node> parent, const String& file, const String& name, double size, Point at) {
    const auto label = placed<Label>({.text = name, .size = size});
    const auto plate = put<Picture>(parent, {.file = file,
                                             .stretch = true,
                                             .x = at.x,
                                             .y = at.y,
                                             .width = label->width() + 20,
                                             .height = label->height() + 6,
                                             .z = TEXT_Z});
    label->setPosition(plate->size().centre());
    plate->add(label);
}

// A passed stage of chapter 5000 or above has full stars whatever its record says; otherwise a
// record of 2 gives 2. The cap also keeps lightStars within the pictures that showStars returns.
int starsOf(const ZhanYiCfg& stage, const StageEntry& entry) {
    const bool unrated = stage.zhangjie_id >= FIRST_UNRATED_CHAPTER && entry.battle.isPass > 0;
    return unrated ? ZhanYiCfg::FULL_STARS : std::min<int>(entry.battle.battleStar, ZhanYiCfg::FULL_STARS);
}

}  // namespace

// putStronghold makes _standing, which putPrize needs, and _hitPoints, which listen tests. reload
// comes last because it paints what the others have put.
BattleCityCell::BattleCityCell(const Options& options) : _stage(options.stage), _chosen(options.chosen) {
    setName(join("cell", _stage.id));
    const auto* model = row<MoXingCfg>(_stage.moxing_id);
    const Point centre = model ? model->centerPos : Spot{};
    _line = putLine("image/battle/battle_blue_line.png", _stage.line_info, centre);
    _sideLine = putLine("image/battle/battle_green_line.png", _stage.zhixian_line_info, centre);
    putStronghold(model ? model->footPos : Spot{});
    if (_stage.icon_id > 0) putPrize();
    listen();
    reload();
}

void BattleCityCell::listen() {
    addEvent(EventName::CHAPTER_UPDATE_BATTLE.of(_stage.id), [this] { refresh(); });
    addEvent(EventName::CHAPTER_UPDATE_BATTLE_CHANGE_FOCUS.of(_stage.id), [this] {
        refresh();
        // refresh has just copied the model's focus flag into _isFocus, so this must come after
        // it.
        _isFocus = true;
    });
    addEvent(EventName::CHAPTER_UPDATE_NEXT_BATTLE_ID.of(_stage.id), [this](const StageFocus& next) { _next = next; });
    addEvent(EventName::BATTLE_PASS.of(_stage.id), [this] { onBattlePass(); });
    if (_hitPoints) addEvent<CorpsChapterInfoRsp>([this] { reload(); });
}

// info holds x and y, then optionally the rotation and the stretch along the road: {10, 20, 30,
// 1.5} starts 10, 20 from the given point, turned by 30 and 1.5 times as long, but no thicker.
// With fewer than two numbers there is no road, which is why the users of _line and _sideLine test
// them.
Ref<Picture> BattleCityCell::putLine(const String& file, const std::vector<double>& info, Point from) {
    if (info.size() < 2) return nullptr;
    const auto line =
        put<Picture>(*this, {.file = file, .x = from.x + info[0], .y = from.y + info[1], .anchor = BOTTOM_LEFT});
    line->setRotation(info.size() > 2 ? info[2] : 0);
    line->setScale(info.size() > 3 ? info[3] : 1, 1);
    return line;
}

void BattleCityCell::putStronghold(Point foot) {
    _standing = put<Node>(*this);
    _base = put<Picture>(_standing, {.file = "image/battle/battle_red_bottom.png"});
    _stronghold = put<Picture>(
        _standing,
        {.file = _stage.Boss ? "image/battle/battle_boss_fighting.png" : "image/battle/battle_fighting.png", .y = 106});
    putNamePlate(_standing, "image/battle/battle_cityname_blue_bg.png", _stage.name, 18, {0, 32});
    _stars = put<Node>(_standing, {.y = 60});
    _focus = put<Node>(_standing, {.name = "focus", .y = FOCUS_HEIGHT, .z = FOCUS_Z});
    _focus->setScale(0.8);
    const auto area = put<Node>(
        _standing, {.name = join("stage", _stage.id), .y = -20, .width = 120, .height = 180, .anchor = BOTTOM_CENTER});
    onTap(area, {.swallow = false}, [this] { onTapped(); });
    _aim = put<Node>(area, {.name = "nextStage", .width = area->width(), .height = area->height()});

    // From here on, a _hitPoints that is set also marks a legion's copy for listen, onTapped and
    // showStanding. The bar is centred on the foot: it starts 93 to the left and is 186 wide.
    if (!ChapterManager::isJunTuanChapter(_stage.zhangjie_id)) return;
    _hitPoints = put<Bar>(_standing, {.background = "#common/progress_bg1.png",
                                      .padding = {3, 2},
                                      .labelSize = 18,
                                      .x = foot.x - 93,
                                      .y = foot.y - 10,
                                      .width = 186,
                                      .height = 18,
                                      .anchor = BOTTOM_LEFT});
}

void BattleCityCell::putPrize() {
    const auto caption =
        placed<UIRichText>({.text = "#3aff3f" + _stage.icon_desc, .size = 18, .x = 50, .y = 25, .anchor = CENTER_LEFT});
    const auto plate = put<Picture>(_standing, {.file = "image/battle/battle_item_bg.png",
                                                .stretch = true,
                                                .y = 170,
                                                .width = caption->width() + 60,
                                                .height = 50,
                                                .z = TEXT_Z});
    put<ItemCell>(plate, {.item = {_stage.icon_id}, .isNum = false, .canClick = false, .size = 35, .x = 30, .y = 25});
    plate->add(caption);
}

void BattleCityCell::putRewardBox() {
    _reward = put<Node>(*this, {.y = -20, .width = 156, .height = 156, .anchor = CENTER});
    _box = put<RewardBox>(
        _reward, {.name = join("box", _stage.id), .scale = 1, .x = 78, .y = 68, .tapped = [this] { getJTReward(); }});
    putNamePlate(_reward, "#common/titleBg2.png", _stage.name, 24, {78, 120});
}

// Takes _isPass from the model too, which refresh leaves alone so that a win does not brighten the
// roads before its script gets there. Without an entry the picture stays as it was.
void BattleCityCell::reload() {
    const StageEntry* entry = getBattleInfo();
    _isPass = entry && entry->battle.isPass > 0;
    refresh();
}

void BattleCityCell::refresh() {
    const StageEntry* entry = getBattleInfo();
    if (!entry) return;
    _isFocus = entry->focus;
    showLines();

    const bool stands = entry->battle.isStanding();
    // Built at first need, when the stage no longer stands. From then on _reward and _standing are
    // shown in turn.
    if (!stands && !_reward) putRewardBox();
    if (_reward) _reward->setVisible(!stands);
    _standing->setVisible(stands);
    showFocus(stands && entry->focus && !_stage.isSideStage());
    if (stands) return showStanding(*entry);

    // Overrides showLines: the road from a destroyed copy is bright even if _isPass is false.
    if (_line) setGray(_line, false);
    // KILLED means that the reward is still to be had; any other state of a fallen stage counts as
    // taken.
    const bool taken = entry->battle.state != StageRecord::KILLED;
    _box->setStatus(taken ? ClaimStatus::CLAIMED : ClaimStatus::READY);
    setGray(_box, taken);
}

void BattleCityCell::showLines() {
    if (_line) setGray(_line, !_isPass);
    if (_sideLine) _sideLine->setVisible(_isPass);
}

void BattleCityCell::showStanding(const StageEntry& entry) {
    if (_stage.isSideStage()) {
        setVisible(entry.open);
        _stronghold->setPicture(entry.battle.isPass > 0 ? "image/battle/battle_zhixian_pass.png"
                                                        : "image/battle/battle_zhixian_unpass.png");
    }
    setGray(_stronghold, !entry.open);
    setGray(_base, !entry.open);
    _stars->setVisible(entry.open);
    showStars(starsOf(_stage, entry));
    if (!_hitPoints) return;
    _hitPoints->setVisible(entry.open);
    _hitPoints->show(entry.battle.curHp, entry.battle.maxHp);
}

std::vector<Ref<Picture>> BattleCityCell::showStars(int lit) {
    _stars->removeChildren();
    put<Picture>(_stars, {.file = "image/battle/battle_star_bg.png"});
    std::vector<Ref<Picture>> stars;
    for (int star = 0; star < ZhanYiCfg::FULL_STARS; star++) {
        const String file = star < lit ? "#star_effect_7.png" : "image/battle/battle_star_off.png";
        // x is -30, 0 and 30 for the first three stars. Unlit ones are returned as well, because
        // lightStars starts from showStars(0) and animates those.
        stars.push_back(put<Picture>(_stars, {.file = file, .scale = 0.4, .x = 30.0 * (star - 1), .y = 4}));
    }
    return stars;
}

void BattleCityCell::showFocus(bool on) {
    _focus->setVisible(on);
    _aim->setVisible(on);
    if (!on) return _focus->removeChildren();
    // Rings that already turn are kept, since a repeated refresh would otherwise stack new ones on
    // top of them.
    if (!_focus->children().empty()) return;
    put<Picture>(_focus, {.file = "image/guide/guide_effect1.png"})->run(forever(rotateBy(4, 360)));
    put<Picture>(_focus, {.file = "image/guide/guide_effect2.png"})->run(forever(rotateBy(8, -360)));
}

void BattleCityCell::onTapped() {
    const StageEntry* entry = getBattleInfo();
    // An action on the stronghold means that the bounce of an earlier tap, 0.1 s in all, is not
    // over. Ignoring the tap keeps choose from running twice.
    if (!entry || !entry->open || _stronghold->hasActions()) return;
    const auto choose = [this] {
        if (_hitPoints && the<ChapterManager>().getCorpsCopyLeftCount() == 0) return showWord("今日挑战次数已用完");
        _chosen();
    };
    _stronghold->run(sequence({scaleTo(0.02, 0.9), scaleTo(0.08, 1), call(choose)}));
}

void BattleCityCell::getJTReward() {
    const Callback claim = bind([this] { requestOnce<CorpsCopyRewardRsp>(CorpsCopyRewardReq{.id = _stage.id}); });
    // A cost of 0 or less claims at once; otherwise the claim goes through a question that names
    // the price.
    if (_stage.gongxian_xiaohao <= 0) return claim();
    askAsMember({.type = "BattleCityCell.getJTReward",
                 .text = join("消耗", _stage.gongxian_xiaohao, "军团贡献领取奖励？"),
                 .today = true},
                claim);
}

void BattleCityCell::onBattlePass() {
    if (_next) dispatchEvent(EventName::CHAPTER_UPDATE_SCREEN_POS, *_next);
    const auto guide = the<GuideManager>().takeStageGuide();
    if (guide) {
        // The mask stays on while the stars light, until startGuide takes it off under the same
        // name.
        _guideMask.show("BattleCityCell:onBattlePass");
        the<GuideManager>().saveCurGuideId(*guide);
    }

    _stars->removeChildren();
    Timeline script(*this);
    script.at(STARS_AT, [this] {
        lightStars();
        showFocus(false);
        if (_sideLine) dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE.of(_stage.zhixian_id), _stage.zhangjie_id);
    });
    // refresh rebuilds the stars, so an earlier call could cut off the star effects, which begin
    // as late as 1.3 s.
    if (_stage.isSideStage()) script.at(SIDE_STAGE_FALLS_AT, [this] { refresh(); });
    // Taken out at once, so that a second pass of this stage does not hand the focus on again.
    // Without the focus no road is played, and the script goes on at 0.5 instead of 1.3.
    const bool heldFocus = std::exchange(_isFocus, false);
    script.at(heldFocus ? ROAD_AT : STARS_AT, [this, heldFocus, guide] {
        // Must be set before the calls below, as showLines reads it to brighten the roads.
        _isPass = true;
        heldFocus ? handFocusOn() : showLines();
        if (guide) startGuide(*guide);
    });
}

void BattleCityCell::lightStars() {
    const StageEntry* entry = getBattleInfo();
    const auto stars = showStars(0);
    for (int index = 0; entry && index < starsOf(_stage, *entry); index++) {
        // Each script runs on its own star, at 0, 0.4 and 0.8 s after the call for three stars.
        Timeline(*stars[index]).at(STAR_INTERVAL * index, [&star = *stars[index]] {
            playAudio(STAR_SOUND);
            playFrames(star, "star_effect");
        });
    }
}

/// The map has nothing more to fight for.
void BattleCityCell::tellNextChapter() const {
    const auto* chapter = row<ZhangJieCfg>(_stage.zhangjie_id);
    const auto* next = chapter ? row<ZhangJieCfg>(chapter->houzhi_id) : nullptr;
    // Nothing is said when no chapter follows, or when the next one has been passed already.
    if (!next || the<ChapterManager>().isChapterPass(next->id)) return;
    the<ChapterManager>().isLevelPass(next->id) ? showKey("chapter_next_open", next->name)
                                                : showKey("chapter_next_later", next->kaiqi_lvl, next->name);
}

void BattleCityCell::handFocusOn() {
    if (!_next) tellNextChapter();
    const auto arrive = [this] {
        showLines();
        // Emptying _next as it is read keeps a later win here from handing the focus to an old
        // target.
        if (const auto next = std::exchange(_next, {}))
            dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE_CHANGE_FOCUS.of(next->id));
    };
    // Without a road there is nothing to play, so the focus passes on at once; otherwise arrive
    // waits until the frames are done.
    if (!_line) return arrive();
    if (_next) dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE_CHANGE_FOCUS_POS, {_stage.id, _next->pos});
    setGray(_line, false);
    playFrames(_line, "zhanyi_line", {.interval = 1.0 / 12, .done = arrive});
}

void BattleCityCell::startGuide(int guide) {
    // The mask comes off in either case, also when a running fight puts the guide off.
    _guideMask.hide("BattleCityCell:onBattlePass");
    if (the<FightManager>().isFighting()) return the<GuideManager>().keepStageGuide(guide);  // a chip was won, too
    dispatchEvent(EventName::ADD_GUIDE, {.id = guide});
}

}  // namespace ovri
