#include "standin/features/chips.h"

#include "ovri/data/ChipTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/StoreTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr Int64 POWER_OF_LEVEL = 120, POWER_OF_PIECE = 300, POWER_OF_AURA = 800;
constexpr std::array PIECES{&ChipSkill::p1, &ChipSkill::p2, &ChipSkill::p3, &ChipSkill::p4};

ChipSkill& chipOf(World& world, Int64 skillId) {
    const auto id = static_cast<UInt32>(found(row<XinPianSkillCfg>(skillId)).id);
    auto& skills = world.state<Chips>().skills;
    ChipSkill* held = findBy(skills, &ChipSkill::id, id);
    return held ? *held : skills.emplace_back(ChipSkill{.id = id});
}

ChipSkillActivateRsp activatePiece(const ChipSkillActivateReq& request, World& world) {
    const IdAmounts& items = found(row<XinPianSkillCfg>(request.id)).newcost;
    require(request.pos >= 1 && request.pos <= std::ssize(items));
    Int16& piece = chipOf(world, request.id).*PIECES[request.pos - 1];
    require(piece == 0, Refusal::ALREADY_ACTIVE);
    world.pay(IdAmounts{items[request.pos - 1]});
    piece = 1;
    world.role.zhanDouLi += POWER_OF_PIECE;
    return {.id = request.id, .pos = request.pos};
}

ChipAuraActivateRsp activateAura(const ChipAuraActivateReq& request, World& world) {
    const GuangHuanCfg& aura = found(row<GuangHuanCfg>(request.id));
    for (const XinPianSkillCfg& chip : rows<XinPianSkillCfg>()) {
        if (chip.type == aura.type && chip.kaiqileixing == XinPianSkillCfg::OPENS_AURAS)
            require(world.state<Chips>().isComplete(chip.id), Refusal::LOCKED);
    }
    auto& auras = world.state<Chips>().auras;
    require(std::ranges::count(auras, request.id) == 0, Refusal::ALREADY_ACTIVE);
    require(world.owned(aura.bingzhong) >= aura.shuliang, Refusal::UNITS_SHORT);
    auras.push_back(request.id);
    world.role.zhanDouLi += POWER_OF_AURA;
    return {request.id};
}

ChipSkillUpgradeRsp upgrade(const ChipSkillUpgradeReq& request, World& world) {
    ChipSkill& chip = chipOf(world, request.id);
    require(world.state<Chips>().isComplete(chip.id), Refusal::LOCKED);
    Cost cost = found(ZhuJueJiNengshengjiCfg::of(chip.id, chip.lv + 1), Refusal::TOP_LEVEL);
    for (const auto& [skill, level] : cost.skill_cost)
        require(world.state<Chips>().levelOf(skill) >= level, Refusal::CONDITION_UNMET);
    if (request.useType == 1) {
        auto& [book, needed] = cost.item_cost.front();
        const Int64 bought = std::max<Int64>(needed - world.owned(book), 0);
        needed -= bought;
        cost.gold = bought * found(row<ShopCfg>(book)).price;
    }
    world.pay(cost);
    world.role.zhanDouLi += POWER_OF_LEVEL;
    return {.id = chip.id, .lv = ++chip.lv};
}

/// Gives the books back.
PlayerSkillResetRsp reset(const PlayerSkillResetReq&, World& world) {
    world.pay(GameDef::ITEM_GOLD, rows<CommonCfg>().front().cost_jinbi);
    Chips& mine = world.state<Chips>();
    for (ChipSkill& chip : mine.skills) {
        for (; chip.lv > 0; --chip.lv) {
            world.give(found(ZhuJueJiNengshengjiCfg::of(chip.id, chip.lv)).item_cost);
            world.role.zhanDouLi = std::max<Int64>(world.role.zhanDouLi - POWER_OF_LEVEL, 0);
        }
    }
    mine.cooldowns.clear();
    return {};
}

}  // namespace

Chips::Chips(World& world) {
    if (!world.isVeteran) return;
    skills = {{61000001, 2, 1, 1, 1, 1},
              {61000002, 1, 1, 1, 1, 1},
              {62000001, 12},
              {62000002, 8},
              {62000003, 5},
              {62000005, 0, 1, 1, 1, 0},
              {62000006, 6, 1, 1, 1, 1},
              {62000007, 4, 1, 1, 1, 1},
              {62000008, 0, 1}};
}

ChipSkill Chips::held(Int64 skillId) const {
    const ChipSkill* chip = findBy(skills, &ChipSkill::id, skillId);
    return chip ? *chip : ChipSkill{.id = static_cast<UInt32>(skillId)};
}

bool Chips::isComplete(Int64 skillId) const {
    return found(row<XinPianSkillCfg>(skillId)).newcost.empty() ||
           std::ranges::all_of(PIECES, [chip = held(skillId)](auto piece) { return chip.*piece == 1; });
}

int Chips::levelOf(Int64 skillId) const {
    return isComplete(skillId) ? held(skillId).lv : 0;
}

bool hasPiece(World& world, Int64 itemId) {
    if (world.owned(itemId) > 0) return true;
    return std::ranges::any_of(rows<XinPianSkillCfg>(), [&](const XinPianSkillCfg& kind) {
        const auto piece = std::ranges::find(kind.newcost, itemId, [](const IdAmount& item) { return item[0]; });
        const ChipSkill* chip = findBy(world.state<Chips>().skills, &ChipSkill::id, kind.id);
        return chip && piece != kind.newcost.end() && chip->*PIECES[piece - kind.newcost.begin()] == 1;
    });
}

void serveChips(Worlds& worlds) {
    worlds.answer<ChipSkillInfoReq>([](auto&, World& world) {
        const Chips& mine = world.state<Chips>();
        return ChipSkillInfoRsp{.skillInfoList = mine.skills, .auraIdList = mine.auras, .cdList = mine.cooldowns};
    });
    worlds.answer<ChipSkillActivateReq>(activatePiece);
    worlds.answer<ChipAuraActivateReq>(activateAura);
    worlds.answer<ChipSkillUpgradeReq>(upgrade);
    worlds.answer<PlayerSkillResetReq>(reset);
}

}  // namespace ovri
