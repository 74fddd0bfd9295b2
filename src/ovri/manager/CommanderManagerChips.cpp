// The commander's chips, the auras that they open, and the skill tree.

#include <algorithm>
#include <numeric>

#include "ovri/core/requestOnce.h"
#include "ovri/data/Rate.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr int SOUND_UPGRADE = 3036, SOUND_AURA = 3073, SOUND_PIECE = 3076;
constexpr int AFTER_THE_OTHERS = 2;  // a priority: the bag and the campaign must have applied the change
// Lets a piece's position, 1 to 4, pick its field through index 0 to 3.
constexpr std::array CHIP_PIECES{&ChipSkill::p1, &ChipSkill::p2, &ChipSkill::p3, &ChipSkill::p4};

/// The rows of a category, in the order of their keys.
template <class Row, class Key>
std::vector<Row> rowsOfType(int category, Key Row::*key) {
    // The result holds copies, sorted because the table's own order is not relied on. A category
    // without rows gives an empty list.
    std::vector<Row> found;
    std::ranges::copy_if(rows<Row>(), std::back_inserter(found), [=](const Row& one) { return one.type == category; });
    std::ranges::sort(found, {}, key);
    return found;
}

}  // namespace

void CommanderManager::registerChips() {
    addEvent<ChipSkillInfoRsp>([this](ChipSkillInfoRsp& reply) {
        _state.chips.merge(reply.skillInfoList);
        _state.cooldowns.merge(reply.cdList);
        _state.activeAuras = reply.auraIdList;
        // Must follow the updates above: the count reads both the pieces of the chips and the list
        // of active auras.
        checkAuraActive();
    });
    addEvent<ChipSkillActivateRsp>([this](ChipSkillActivateRsp& reply) {
        // Checked before anything is written: position 0 would index before the array, and an id
        // without a row would leave a record for a chip that does not exist.
        if (!getChipCfg(reply.id) || reply.pos < 1 || reply.pos > std::ssize(CHIP_PIECES)) return;
        chipRecord(reply.id).*CHIP_PIECES[reply.pos - 1] = 1;
        checkAuraActive();  // the last piece may have opened some
        playAudio(SOUND_PIECE);
        showKey("common_10050");
    });
    addEvent<ChipAuraActivateRsp>([this](ChipAuraActivateRsp& reply) {
        // Listed before the recount, which skips active auras, so this one no longer counts as
        // ready.
        _state.activeAuras.push_back(reply.id);
        checkAuraActive();
        playAudio(SOUND_AURA);
        showKey("common_10050");
    });
    addEvent<ChipSkillUpgradeRsp>([this](ChipSkillUpgradeRsp& reply) {
        const SkillCfg* skill = getSkillCfg(reply.id);
        if (!skill) return;
        // The record may not exist yet, for instance for a chip that has had no piece activated;
        // chipRecord then makes it.
        chipRecord(reply.id).lv = reply.lv;
        playAudio(SOUND_UPGRADE);
        showKey("commander_10031", skill->name, reply.lv);
    });
    addEvent<PlayerSkillResetRsp>([this](PlayerSkillResetRsp&) {
        // The loop reads the chips as const, so each is looked up again to be written. Only the
        // level falls to 0; the pieces stay active, and what complete chips have opened stays
        // open.
        for (const ChipSkill& chip : _state.chips.all()) _state.chips.find(chip.id)->lv = 0;
        _state.cooldowns = {};
        showKey("commander_10032");
    });
    addEvent<PlayerSkillInfoRsp>([this](PlayerSkillInfoRsp& reply) {
        _state.skillTree.merge(reply.dataList);
        // Needed after each change of the tree, since a new level can meet the needs of further
        // skills.
        unlockSkills();
    });
    addEvent<PlayerSkillUpgradeRsp>([this](PlayerSkillUpgradeRsp& reply) {
        KeyUInt16* learnt = _state.skillTree.find(reply.id);
        const SkillCfg* skill = getSkillCfg(reply.id);
        // Only result 1 counts as success; otherwise the level stays and no message is shown.
        if (reply.result != 1 || !learnt || !skill) return;
        learnt->value = reply.level;
        unlockSkills();
        showKey("commander_10031", skill->name, reply.level);
    });
    // The number of usable pieces depends on the bag and on which chapters are passed, so messages
    // about either trigger a recount.
    addEvent(
        {{.opcode = BagChangeNotify::opcode},
         {.opcode = ChapterListRsp::opcode},
         {.opcode = ChapterFinishNotify::opcode}},
        [this] { checkChipActive(); }, AFTER_THE_OTHERS);
}

// The reference points into the store's vector; don't keep it while other chips are added, as the
// vector may move.
ChipSkill& CommanderManager::chipRecord(UInt32 skillId) {
    if (!_state.chips.find(skillId)) _state.chips.put({.id = skillId});
    return *_state.chips.find(skillId);
}

void CommanderManager::reqChipSkillActivateReq(Int64 skillId, int piece) {
    requestOnce<ChipSkillActivateRsp>(
        ChipSkillActivateReq{.id = static_cast<UInt32>(skillId), .pos = static_cast<Int16>(piece)});
}

void CommanderManager::reqChipAuraActivateReq(Int32 auraKey) {
    requestOnce<ChipAuraActivateRsp>(ChipAuraActivateReq{static_cast<UInt32>(auraKey)});
}

void CommanderManager::reqChipSkillUpgradeReq(Int64 skillId, Books books) {
    requestOnce<ChipSkillUpgradeRsp>(
        ChipSkillUpgradeReq{.id = static_cast<UInt32>(skillId), .useType = static_cast<Int16>(books)}, skillId);
}

void CommanderManager::reqResetAllSkill() {
    requestOnce<PlayerSkillResetRsp>(PlayerSkillResetReq{});
}

const ZhangJieCfg* CommanderManager::getChipLock(int category) const {
    const auto* opening = getXinPianOpen(category);
    // A category without a row, or with chapter 0, has no lock at all.
    if (!opening || opening->zhangjie == 0 || the<ChapterManager>().isChapterPass(opening->zhangjie)) return nullptr;
    return row<ZhangJieCfg>(opening->zhangjie);
}

std::vector<XinPianSkillCfg> CommanderManager::getXinPianSkillCfg(int category) const {
    return rowsOfType(category, &XinPianSkillCfg::id);
}

std::vector<GuangHuanCfg> CommanderManager::getAuraListCfg(int category) const {
    return rowsOfType(category, &GuangHuanCfg::key);
}

std::array<bool, 4> CommanderManager::getActivePieces(Int64 skillId) const {
    const ChipSkill* chip = getChipSkillInfo(skillId);
    // A chip without a record has all four pieces inactive, so isChipComplete is false for it too.
    if (!chip) return {};
    return {chip->p1 == 1, chip->p2 == 1, chip->p3 == 1, chip->p4 == 1};
}

bool CommanderManager::isChipComplete(Int64 skillId) const {
    return std::ranges::count(getActivePieces(skillId), false) == 0;
}

std::array<Int64, XinPianSkillCfg::CATEGORIES> CommanderManager::getChipActiveNum() const {
    std::array<Int64, XinPianSkillCfg::CATEGORIES> held{};
    for (const XinPianSkillCfg& chip : rows<XinPianSkillCfg>()) {
        // The range check comes first because the category is used as an index below. Locked
        // categories are passed over and stay at 0.
        if (chip.type < 0 || chip.type >= std::ssize(held) || getChipLock(chip.type)) continue;
        for (const IdAmount& piece : chip.newcost) held.at(chip.type) += the<BagManager>().getBaseItemAmount(piece[0]);
    }
    return held;
}

void CommanderManager::checkChipActive() const {
    const auto held = getChipActiveNum();
    // Sent even when the sum is 0, so that an earlier number does not remain.
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, {"CommanderMod", 2, std::reduce(held.begin(), held.end())});
}

std::optional<int> CommanderManager::checkChipActiveIndex() const {
    // Menus count from 1 and the array from 0: amounts {0, 0, 5} at the front give menu 3. A
    // locked category holds 0 and is not chosen.
    for (int menu = 1; const Int64 pieces : getChipActiveNum()) {
        if (pieces > 0) return menu;
        ++menu;
    }
    return std::nullopt;
}

void CommanderManager::reqChipSkillInfoReq() {
    request(ChipSkillInfoReq{});
}

const ChipSkill* CommanderManager::getChipSkillInfo(Int64 skillId) const {
    return _state.chips.find(skillId);
}

int CommanderManager::getChipSkillLv(Int64 skillId) const {
    auto* kind = row<XinPianSkillCfg>(skillId);
    auto* chip = getChipSkillInfo(skillId);
    if (!kind || !chip) return 0;
    // Common chips count at their level whatever their pieces. At level 5 with three pieces
    // active, a common chip gives 5 and another gives 0.
    return isChipComplete(skillId) || kind->type == XinPianSkillCfg::COMMON ? chip->lv : 0;
}

Bonuses CommanderManager::getChipJiaCheng(int category) const {
    Bonuses bonuses;
    for (const auto& chip : rows<XinPianSkillCfg>()) {
        auto* skill = getSkillCfg(chip.id);
        if (!skill || skill->xiaoguo.empty() || (chip.type != category && chip.type != XinPianSkillCfg::COMMON))
            continue;
        // Only the first effect of the skill is used. It grows in proportion to the level in
        // effect: a value of 150 at level 4 passes 600 to rateToPercent.
        const auto [effect, value] = skill->xiaoguo.front();
        bonuses[String(attributeKeyOf(effect))] = rateToPercent(value * getChipSkillLv(chip.id));
    }
    return bonuses;
}

Bonuses CommanderManager::getChipJiaChengNum(int category) const {
    Bonuses sums;
    for (const auto& chip : rows<XinPianSkillCfg>()) {
        if (chip.type != category) continue;
        const auto active = getActivePieces(chip.id);
        // Piece and attribute are paired by index, and the shorter of the two lists sets the end.
        for (std::size_t piece = 0; piece < std::min(active.size(), chip.newshuxing.size()); ++piece) {
            const auto [effect, value] = chip.newshuxing[piece];
            // Each active piece counts even if the chip is incomplete. Two pieces adding 100 and
            // 150 to the same attribute give 250.
            if (active[piece]) sums[String(attributeKeyOf(effect))] += static_cast<double>(value);
        }
    }
    return sums;
}

// One complete chip of the category with this opening is enough; an incomplete one opens nothing.
bool CommanderManager::hasOpened(int category, Int32 opening) const {
    return std::ranges::any_of(rows<XinPianSkillCfg>(), [&](const XinPianSkillCfg& chip) {
        return chip.type == category && chip.kaiqileixing == opening && isChipComplete(chip.id);
    });
}

void CommanderManager::checkAuraActive() {
    // `ready` refers to the state itself and starts from zero, so that repeated calls don't add
    // up.
    auto& ready = _state.readyAuras = {};
    for (const GuangHuanCfg& aura : rows<GuangHuanCfg>()) {
        // Here categories run from 1 to 4 and are stored at index 0 to 3; others are skipped
        // before they can index the array.
        if (aura.type < 1 || aura.type > std::ssize(ready) || getAuraActiveId(aura.key)) continue;
        // Having the units is not enough: a complete chip must also have opened the category's
        // auras.
        if (checkAuraIsOpen(aura.type) && the<ArmoryManager>().owned(aura.bingzhong) >= aura.shuliang)
            ++ready[aura.type - 1];
    }
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, {"CommanderMod", 3, std::reduce(ready.begin(), ready.end())});
}

void CommanderManager::reqGetSkillInfo() {
    request(PlayerSkillInfoReq{});
}

void CommanderManager::reqSkillUpgrade(Int32 skillId, Books books) {
    requestOnce<PlayerSkillUpgradeRsp>(PlayerSkillUpgradeReq{.id = skillId, .useType = static_cast<Int16>(books)},
                                       skillId);
}

// Gives 0 both for a locked skill and for one unlocked but not learnt; getSkillInfo tells them
// apart.
int CommanderManager::getSkillLevel(Int64 skillId) const {
    const KeyUInt16* learnt = getSkillInfo(skillId);
    return learnt ? learnt->value : 0;
}

const ZhuJueJiNengCfg* CommanderManager::getJieSuoCfg(Int64 skillId) const {
    return findBy(rows<ZhuJueJiNengCfg>(), &ZhuJueJiNengCfg::skill_id, skillId);
}

bool CommanderManager::checkCanActive(Int64 skillId, Int64 level) const {
    // The record is tested as well because a locked skill also reads as level 0 and would
    // otherwise meet a need of level 0.
    return getSkillInfo(skillId) && getSkillLevel(skillId) >= level;
}

void CommanderManager::unlockSkills() {
    const auto isMet = [this](const IdAmount& need) { return checkCanActive(need[0], need[1]); };
    for (const ZhuJueJiNengCfg& place : rows<ZhuJueJiNengCfg>()) {
        // Skills already in the tree are left alone, which keeps their levels. One without needs
        // is unlocked at once, since all_of holds for an empty list.
        if (!getSkillInfo(place.skill_id) && std::ranges::all_of(place.skill_cost, isMet))
            _state.skillTree.put({.key = static_cast<decltype(KeyUInt16::key)>(place.skill_id)});
    }
}

}  // namespace ovri
