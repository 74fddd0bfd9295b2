#include "standin/features/chapter.h"

#include <set>

#include "ovri/data/GameDef.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/Rate.h"
#include "ovri/net/Proto/Chapter.h"
#include "ovri/util/findBy.h"
#include "standin/features/chips.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr Int64 EXPERIENCE = 20000007;
constexpr Int16 WON = 1, SWEEP_LOST = 2;
constexpr Int64 BOOKS_FOR_A_SPARE_PIECE = 2;

struct Campaign {
    explicit Campaign(World& world);

    std::map<Int64, UInt16> stars;            // of the stages that were won
    std::set<std::pair<Int64, int>> claimed;  // chapter and tier
    std::map<Int32, ChapterCountInfo> attempts;
};

std::map<Int32, ChapterCountInfo> freshAttempts() {
    std::map<Int32, ChapterCountInfo> attempts;
    for (const ZhanYiCishuCfg& type : rows<ZhanYiCishuCfg>())
        attempts[type.id] = {
            .curCount = UInt32(type.cishu), .typeId = UInt32(type.id), .totalCount = UInt32(type.cishu)};
    return attempts;
}

/// The veteran stands in the sixth chapter. Behind him lie stars and boxes still to take, and two side stages, of which
/// the second is too much for his army.
Campaign::Campaign(World& world) : attempts(freshAttempts()) {
    if (!world.isVeteran) return;
    constexpr std::pair<Int64, std::size_t> STAGES_WON[] = {{1, 12}, {2, 15},   {3, 15},   {4, 15},   {5, 13},
                                                            {6, 3},  {1000, 3}, {1001, 2}, {1100, 6}, {1101, 3}};
    for (const auto& [id, count] : STAGES_WON) {
        const auto* chapter = row<ZhangJieCfg>(id);
        for (std::size_t n = 0; chapter && n < std::min(count, chapter->zhanyi.size()); ++n)
            stars[chapter->zhanyi[n]] = id <= 2 ? 3 : n % 7 == 6 ? 1 : n % 3 == 2 ? 2 : 3;
    }
    claimed = {{1, 1}, {1, 2}, {1, 3}, {2, 1}, {2, 2}, {3, 1}, {3, 2}, {4, 1}, {4, 2}, {5, 1}};
}

ChapterListRsp listChapters(const ChapterListReq&, World& world) {
    const Campaign& campaign = world.state<Campaign>();
    ChapterListRsp reply;
    for (const ZhangJieCfg& chapter : rows<ZhangJieCfg>()) {
        ChapterInfo info{.chapterId = static_cast<UInt16>(chapter.id), .isPass = hasFinished(world, chapter.id)};
        for (const Int64 id : chapter.zhanyi) {
            if (const UInt16* stars = findIn(campaign.stars, id)) info.battleList.push_back({UInt32(id), *stars, 1, 1});
        }
        for (int tier = 1; tier <= ZhangJieCfg::STAR_TIERS; ++tier)
            info.starRewardFlag.push_back(campaign.claimed.contains({chapter.id, tier}));
        if (!info.battleList.empty()) reply.chapterList.push_back(std::move(info));
    }
    return reply;
}

ChapterStarRewardRsp claimStars(const ChapterStarRewardReq& request, World& world) {
    const ZhangJieCfg& chapter = found(row<ZhangJieCfg>(request.chpId));
    Campaign& campaign = world.state<Campaign>();
    int gained = 0;
    for (const Int64 id : chapter.zhanyi) gained += hasPassed(world, id) ? campaign.stars[id] : 0;
    require(request.index >= 1 && request.index <= ZhangJieCfg::STAR_TIERS);
    require(gained >= chapter.starsFor(request.index), Refusal::NOT_EARNED);
    require(campaign.claimed.emplace(chapter.id, request.index).second, Refusal::ALREADY_CLAIMED);
    award(world, chapter.starReward(request.index));
    return {request.index, request.chpId};
}

// Attempts

ChapterCountRsp listAttempts(const ChapterCountReq&, World& world) {
    ChapterCountRsp reply;
    for (const auto& [type, attempts] : world.state<Campaign>().attempts) reply.chapterCountList.push_back(attempts);
    return reply;
}

void buyAttempts(const ChapterCountBuyReq& request, World& world) {
    const ZhanYiCishuCfg& prices = found(row<ZhanYiCishuCfg>(request.chapterId));
    ChapterCountInfo& attempts = found(findIn(world.state<Campaign>().attempts, prices.id));
    const auto price = prices.nextPrice(world.role.vip, attempts.curBuyCount);
    require(price.has_value(), Refusal::USED_UP_TODAY);
    world.pay(GameDef::ITEM_GOLD, *price);
    const auto bought = static_cast<UInt32>(prices.xiaohao[attempts.curBuyCount++][0]);
    attempts.curCount += bought;
    attempts.totalCount += bought;
    world.push(ChapterCountBuyRsp{});
    world.push(ChapterCountNotify{attempts});
}

// Fights

bool isPieceOfChip(Int64 itemId) {
    const auto* item = row<DaoJbiaoCfg>(itemId);
    return item && item->itemType == DaoJbiaoCfg::Kind::SkillChip;
}

void payToEnter(const ZhangJieCfg& chapter, World& world) {
    if (chapter.leixing == ZhangJieCfg::MAIN_LINE) world.pay(GameDef::ITEM_ENERGY, 1);
    ChapterCountInfo* attempts = findIn(world.state<Campaign>().attempts, chapter.leixing);
    if (!attempts) return;
    require(attempts->curCount > 0, ATTEMPTS_SHORT);
    --attempts->curCount;
    world.push(ChapterCountNotify{*attempts});
}

UInt16 starsOf(const FightResV2& record, const ZhanYiCfg& stage) {
    Int64 sent = 0, lost = 0;
    for (const FightUnit& stack : record.fightUnit) sent += stack.location <= 6 ? stack.amount : 0;
    for (const FightLoseUnit& loss : record.atkerLoseUnit) lost += loss.num;
    const Int64 rate = lost * FULL_RATE / std::max<Int64>(sent, 1);
    return stage.isSideStage() || rate < stage.xing3sunbing ? 3 : rate < stage.xing2sunbing ? 2 : 1;
}

/// Notes the stars and puts the reward in the record. Returns the goods.
IdAmounts win(const ZhanYiCfg& stage, FightResV2& record, World& world) {
    auto drops = stage.jiangli;
    if (!hasPassed(world, stage.id)) std::ranges::copy(stage.shoutongjiangli, std::back_inserter(drops));
    IdAmounts goods = roll(world, drops);
    FightReward& reward = record.fightReward;
    reward.star = starsOf(record, stage);
    const Int64 experience = stage.exp * (FULL_RATE + world.role.jingYanGKRate) / FULL_RATE;
    reward.addExp = experience;
    for (const auto [id, amount] : goods) reward.itemList.push_back({Int32(id), Int32(amount)});
    UInt16& best = world.state<Campaign>().stars[stage.id];
    best = std::max(best, reward.star);
    world.give(EXPERIENCE, experience);
    return goods;
}

void fight(const FightReq& request, World& world) {
    const ZhanYiCfg& stage = found(row<ZhanYiCfg>(request.id));
    const ZhangJieCfg& chapter = found(row<ZhangJieCfg>(stage.zhangjie_id));
    Army army = armyOf(world, stacksOf(request.fightUnit), request.generalUnitList, request.shipIndex);
    require(chapter.isLegion() == (request.type == COPY_FIGHT));
    if (chapter.isLegion()) return attackCopy(stage, army, world);

    const bool sweep = request.type == SWEEP_FIGHT, wasFinished = hasFinished(world, chapter.id);
    const bool inTutorial = chapter.leixing != ZhangJieCfg::MAIN_LINE && !chapter.isExplore();
    require(world.role.dengJi >= chapter.kaiqi_lvl, Refusal::ROLE_LEVEL_TOO_LOW);
    require(chapter.qianzhi_id == 0 || hasFinished(world, chapter.qianzhi_id), Refusal::LOCKED);
    require(stage.qianzhi_id == 0 || inTutorial || hasPassed(world, stage.qianzhi_id), Refusal::LOCKED);
    require(!sweep || hasPassed(world, stage.id), Refusal::NOT_EARNED);
    payToEnter(chapter, world);

    Army garrison = garrisonOf(stage);
    FightResV2 record = fightOut(world, army, garrison);
    record.id = stage.id;
    record.type = request.type;
    record.fightReward.oldLvExp = {world.role.dengJi, static_cast<UInt64>(world.role.jingYan)};
    bearLosses(world, record.atkerLoseUnit);
    endBattle(world, record.result == WON);
    const IdAmounts goods = record.result == WON ? win(stage, record, world) : IdAmounts();
    if (sweep) {
        world.give(goods);
        world.push(FightSweepRsp{record.result == WON ? WON : SWEEP_LOST, record.atkId, record.beAtkId,
                                 record.fightUnit, record.fightReward, record.atkerLoseUnit, record.beatkerLoseUnit});
    } else {
        world.push(record);
        award(world, goods);
    }
    if (!wasFinished && hasFinished(world, chapter.id))
        world.push(ChapterFinishNotify{UInt16(chapter.leixing), UInt32(chapter.id)});
    if (record.result == WON) world.report({Deed::Kind::Battle, stage.id});
}

}  // namespace

Int64 totalStars(World& world) {
    Int64 sum = 0;
    for (const auto& [id, stars] : world.state<Campaign>().stars) {
        const auto* stage = row<ZhanYiCfg>(id);
        const auto* chapter = stage ? row<ZhangJieCfg>(stage->zhangjie_id) : nullptr;
        if (chapter && chapter->leixing == ZhangJieCfg::MAIN_LINE) sum += stars;
    }
    return sum;
}

bool hasPassed(World& world, Int64 stageId) {
    return world.state<Campaign>().stars.contains(stageId);
}

bool hasFinished(World& world, Int64 chapterId) {
    const auto* chapter = row<ZhangJieCfg>(chapterId);
    return chapter && std::ranges::all_of(chapter->zhanyi, [&](Int64 id) {
               const auto* stage = row<ZhanYiCfg>(id);
               return !stage || stage->isSideStage() || hasPassed(world, id);
           });
}

Army garrisonOf(const ZhanYiCfg& stage) {
    const GuaiWuCfg& enemy = found(row<GuaiWuCfg>(stage.monster_id));
    Army army{.leader = {.level = static_cast<UInt16>(enemy.lvl), .name = stage.name, .avatarId = enemy.touxiang}};
    Int16 slot = 0;
    for (const auto [id, amount] : enemy.slots()) {
        if (++slot; id != 0) army.stacks.push_back({slot, id, amount});
    }
    return army;
}

IdAmounts roll(World& world, std::span<const StageDrop> drops) {
    std::map<Int64, Int64> goods;
    for (const StageDrop& drop : drops) {
        if (world.random(1, FULL_RATE) > drop.chance) continue;
        const bool isSpare = isPieceOfChip(drop.id) && (goods.contains(drop.id) || hasPiece(world, drop.id));
        isSpare ? goods[GameDef::ITEM_SKILL] += BOOKS_FOR_A_SPARE_PIECE : goods[drop.id] += drop.count;
    }
    IdAmounts list;
    for (const auto& [id, count] : goods) list.push_back({id, count});
    return list;
}

void serveChapter(Worlds& worlds) {
    worlds.onNewDay([](World& world) { world.state<Campaign>().attempts = freshAttempts(); });
    worlds.answer<ChapterListReq>(listChapters);
    worlds.answer<ChapterStarRewardReq>(claimStars);
    worlds.answer<ChapterCountReq>(listAttempts);
    worlds.answer<ChapterCountBuyReq>(buyAttempts);
    worlds.answer<FightReq>(fight);
    // Pairs of a stage and its stars, where 0 takes the win back. The client learns of it with the next list.
    worlds.onCue<IdAmounts>("stages", [](const IdAmounts& stages, World& world) {
        auto& stars = world.state<Campaign>().stars;
        for (const auto [id, count] : stages) count > 0 ? void(stars[id] = count) : void(stars.erase(id));
    });
}

}  // namespace ovri
