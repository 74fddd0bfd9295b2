#include "standin/features/research.h"

#include "engine/loop.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/data/ResearchTables.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/VipTables.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr Int64 SPEED_A_LEVEL = 500;  // of the institute
constexpr Int64 POWER_OF_TECHNOLOGY = 450;
constexpr UInt16 VETERAN_LEVELS[] = {10, 10, 10, 7, 10, 0, 6, 0, 0, 8, 6, 4, 3};  // what his institute allows

struct Institute {
    explicit Institute(World& world) {
        if (!world.isVeteran) return;
        auto technology = rows<YJSjinengCfg>().begin();
        for (const UInt16 level : VETERAN_LEVELS) recordOf(technology++->skill_id).lv = level;
    }

    ResearchListInfo& recordOf(Int64 skillId) {
        const ResearchListInfo untouched{.id = static_cast<UInt32>(skillId), .type = RESEARCH_TECH};
        return technologies.try_emplace(skillId, untouched).first->second;
    }

    std::map<Int64, ResearchListInfo> technologies;
    std::vector<Int64> queue;  // the first is running
    ResearchListInfo agent{.type = RESEARCH_AGENT};
    Int16 sendsLeft = AGENT_SENDS_A_DAY;
    UInt32 offer = 0;                // one that is still open comes again with the next agent
    std::vector<UInt16> scientists;  // ascending
};

struct Plant {
    std::vector<DiyProduction> queue;  // the first is being made
    UInt32 lastIndex = 0;
};

UInt32 shortened(Int64 seconds, Int64 rate) {
    return (seconds * FULL_RATE + FULL_RATE + rate - 1) / (FULL_RATE + rate);
}

void payForTime(World& world, Int64 end, Int64 goldAMinute) {
    world.pay(GameDef::ITEM_GOLD, (std::max<Int64>(end - wholeSeconds(), 0) + 59) / 60 * goldAMinute);
}

const CommonCfg& settings() {
    return rows<CommonCfg>().front();
}

const VIPdengjiCfg& privileges(const World& world) {
    return found(row<VIPdengjiCfg>(world.role.vip));
}

// Technologies

const YJSjinengxiaohaoCfg& nextLevelOf(const ResearchListInfo& tech) {
    return found(row<YJSjinengxiaohaoCfg>(YJSjinengxiaohaoCfg::keyOf(tech.id, tech.lv + 1)), Refusal::TOP_LEVEL);
}

void finishResearch(World& world);

/// Tells of the technology, and of the first in the queue if its turn has come.
void advanceResearch(World& world, const ResearchListInfo& changed) {
    auto& institute = world.state<Institute>();
    ResearchListNotify news{{changed}};
    if (institute.queue.empty()) {
        world.cancel("research");
    } else if (auto& next = institute.recordOf(institute.queue.front()); next.status == RESEARCH_WAITING) {
        next.status = RESEARCH_RUNNING;
        next.beginTime = wholeSeconds();
        if (next.id == changed.id) news.researchList.clear();
        news.researchList.push_back(next);
        world.after("research", next.totalTime, [&world] { finishResearch(world); });
    }
    world.push(news);
}

void leaveQueue(World& world, ResearchListInfo& tech) {
    std::erase(world.state<Institute>().queue, tech.id);
    tech = {.id = tech.id, .type = RESEARCH_TECH, .lv = tech.lv};
    advanceResearch(world, tech);
}

void finishResearch(World& world) {
    auto& institute = world.state<Institute>();
    auto& tech = institute.recordOf(institute.queue.front());
    ++tech.lv;
    world.role.zhanDouLi += POWER_OF_TECHNOLOGY;
    leaveQueue(world, tech);
    world.report({Deed::Kind::Research, tech.id, tech.lv});
}

void startResearch(const ResearchTechReq& request, World& world) {
    auto& institute = world.state<Institute>();
    const Int64 instituteLevel = world.levelOf(GameDef::BUILDING_RESEARCH);
    require(instituteLevel >= found(row<YJSjinengCfg>(request.skillId)).lv_kaiqi, Refusal::INSTITUTE_TOO_LOW);
    auto& tech = institute.recordOf(request.skillId);
    require(tech.status == RESEARCH_IDLE);
    require(std::ssize(institute.queue) < world.role.keJiDL + privileges(world).Gongneng_1, Refusal::QUEUE_FULL);
    const auto& cost = nextLevelOf(tech);
    world.pay(cost);

    Int64 speed = SPEED_A_LEVEL * instituteLevel + privileges(world).Gongneng_15 + world.role.keJiRate;
    if (!institute.scientists.empty()) speed += found(row<KeXueJiaCfg>(institute.scientists.back())).speedAt(cost.lv);
    tech.totalTime = shortened(cost.time, speed);
    tech.status = RESEARCH_WAITING;
    institute.queue.push_back(tech.id);
    advanceResearch(world, tech);
}

void serveTechnologies(Worlds& worlds) {
    worlds.answer<ResearchListReq>([](auto&, World& world) {
        auto& institute = world.state<Institute>();
        ResearchListRsp reply{.scientistList = institute.scientists, .agentRemainNum = institute.sendsLeft};
        for (const auto& [id, tech] : institute.technologies) reply.researchList.push_back(tech);
        if (institute.agent.id != 0) reply.researchList.push_back(institute.agent);
        return reply;
    });
    worlds.answer<ResearchTechReq>(startResearch);
    worlds.answer<ResearchTechSpeedReq>([](const ResearchTechSpeedReq& request, World& world) {
        const auto& tech = found(findIn(world.state<Institute>().technologies, request.id));
        require(tech.status == RESEARCH_RUNNING);
        payForTime(world, Int64{tech.beginTime} + tech.totalTime, settings().yanjiu_jinBi);
        finishResearch(world);
    });
    worlds.answer<ResearchTechCancelReq>([](const ResearchTechCancelReq& request, World& world) {
        auto& tech = found(findIn(world.state<Institute>().technologies, request.id));
        require(tech.status != RESEARCH_IDLE);
        const auto& cost = nextLevelOf(tech);
        world.give(goodsOf(cost, static_cast<double>(cost.cancel_return) / FULL_RATE));
        leaveQueue(world, tech);
    });
}

// The laboratory

ResearchAgentRsp sendAgent(const ResearchAgentReq& request, World& world) {
    auto& institute = world.state<Institute>();
    const auto& agent = found(row<TeGongCfg>(request.id));
    require(institute.agent.status == RESEARCH_IDLE, Refusal::QUEUE_FULL);
    require(institute.sendsLeft > 0, Refusal::USED_UP_TODAY);
    world.pay(Cost{.gem = agent.cost_jingkuang, .gold = agent.cost_jinbi});
    institute.agent = {request.id,      static_cast<UInt32>(agent.time), wholeSeconds(), RESEARCH_AGENT, 0,
                       RESEARCH_RUNNING};
    world.after("agent", agent.time, [&world, &institute] {
        institute.agent.status = RESEARCH_AGENT_BACK;
        world.push(ResearchListNotify{{institute.agent}});
    });
    world.push(ResearchListNotify{{institute.agent}});
    return {request.id, --institute.sendsLeft, 1};
}

const TeShuJiangLiCfg& drawOffer(const TeGongCfg& agent, World& world) {
    const std::array bands{&agent.fanwei_10, &agent.fanwei_20, &agent.fanwei_30, &agent.fanwei_40,
                           &agent.fanwei_50, &agent.fanwei_60, &agent.fanwei_70, &agent.fanwei_80};
    const IdAmounts& weights = *bands[std::clamp<Int64>((Int64{world.role.shengWangLv} - 1) / 10, 0, bands.size() - 1)];
    int total = 0;
    for (const auto& [id, weight] : weights) total += weight;
    Int64 lot = world.random(1, total);
    auto drawn = weights.begin();
    while ((lot -= (*drawn)[1]) > 0) ++drawn;
    return found(row<TeShuJiangLiCfg>((*drawn)[0]));
}

ResearchReceiveRsp receiveAgent(const ResearchReceiveReq& request, World& world) {
    auto& institute = world.state<Institute>();
    require(institute.agent.id == request.id && institute.agent.status == RESEARCH_AGENT_BACK);
    const auto& agent = found(row<TeGongCfg>(request.id));
    institute.agent.status = RESEARCH_IDLE;
    world.give(ITEM_PRESTIGE, agent.kejidian);
    world.push(ResearchListNotify{{institute.agent}});
    if (institute.offer != 0) return {request.id, institute.offer};
    if (world.random(1, FULL_RATE) > agent.gailv) return {request.id};

    const auto& offer = drawOffer(agent, world);
    institute.offer = offer.cost_daoju.empty() ? 0 : offer.id;
    if (offer.cost_daoju.empty()) world.give(IdAmounts{offer.jiangli_daoju});
    return {request.id, static_cast<UInt32>(offer.id)};
}

/// Only an acceptance is answered: to the client any reply means an exchange, made or failed.
void answerOffer(const ResearchRewardReq& request, World& world) {
    UInt32& open = world.state<Institute>().offer;
    const auto answer = static_cast<OfferAnswer>(request.type);
    if (answer == OfferAnswer::Decline || answer == OfferAnswer::GiveUp) open = 0;
    if (answer != OfferAnswer::Accept) return;
    require(request.rewardId == open);
    const auto& offer = found(row<TeShuJiangLiCfg>(open));
    const bool canPay = world.owned(offer.cost_daoju[0]) >= offer.cost_daoju[1];
    if (canPay) {
        world.pay(offer.cost_daoju[0], offer.cost_daoju[1]);
        world.give(IdAmounts{offer.jiangli_daoju});
        open = 0;
    }
    world.push(ResearchRewardRsp{canPay, request.id});
}

ActiveScientistRsp activateScientist(const ActiveScientistReq& request, World& world) {
    auto& institute = world.state<Institute>();
    const auto& scientist = found(row<KeXueJiaCfg>(request.id));
    require(std::ranges::count(institute.scientists, request.id) == 0, Refusal::ALREADY_ACTIVE);
    const auto hasReached = [&](const auto& entry) { return entry.second.lv >= scientist.kejiyaoqiu[1]; };
    require(std::ranges::count_if(institute.technologies, hasReached) >= scientist.kejiyaoqiu[0],
            Refusal::CONDITION_UNMET);
    Int64 books = scientist.jinengshu;
    if (static_cast<ScientistPay>(request.useType) == ScientistPay::GoldForMissingBooks)
        books = std::min(books, world.owned(GameDef::ITEM_SKILL));
    world.pay(Cost{.item_cost = {{GameDef::ITEM_SKILL, books}},
                   .gold = (scientist.jinengshu - books) * settings().jinengshu});
    institute.scientists.insert(std::ranges::upper_bound(institute.scientists, request.id), request.id);
    return {request.id};
}

// Manufacturing

void endOrder(World& world, UInt32 index, DiyReason reason);

void startFirstOrder(World& world) {
    auto& queue = world.state<Plant>().queue;
    if (queue.empty()) return world.cancel("manufacture");
    DiyProduction& order = queue.front();
    if (order.status == DIY_MAKING) return;
    order.status = DIY_MAKING;
    order.time = wholeSeconds();
    world.after("manufacture", order.ttlTime, [&world, index = order.index] { endOrder(world, index, DIY_FINISHED); });
    world.push(DiyProductionNotify{order, DIY_UPDATED});
}

void endOrder(World& world, UInt32 index, DiyReason reason) {
    auto& queue = world.state<Plant>().queue;
    const DiyProduction order = found(findBy(queue, &DiyProduction::index, index), Refusal::BAD_REQUEST);
    std::erase_if(queue, [index](const DiyProduction& each) { return each.index == index; });
    if (reason == DIY_CANCELLED) {
        world.give(goodsOf(found(row<ZhiZGCgongnengCfg>(order.itemId)), order.count));
    } else {
        world.give(order.itemId, order.count);
        world.report({Deed::Kind::Manufacture, order.itemId, order.count});
    }
    world.push(DiyProductionNotify{order, reason});
    startFirstOrder(world);
}

DiyProductionMakeRsp placeOrder(const DiyProductionMakeReq& request, World& world) {
    auto& plant = world.state<Plant>();
    const auto& recipe = found(row<ZhiZGCgongnengCfg>(request.itemId));
    const int places = found(row<ShengJiCfg>(world.role.dengJi)).zhizaoDL + privileges(world).Gongneng_1;
    require(request.count > 0);
    require(std::ssize(plant.queue) < places, Refusal::QUEUE_FULL);
    world.pay(recipe, request.count);
    const UInt32 each = shortened(recipe.time, privileges(world).Gongneng_13 + world.role.shengChanRate);
    plant.queue.push_back({request.itemId, request.count, each * request.count, 0, DIY_WAITING, ++plant.lastIndex});
    world.push(DiyProductionNotify{plant.queue.back(), DIY_ADDED});
    startFirstOrder(world);
    return {};
}

void serveManufacturing(Worlds& worlds) {
    worlds.answer<DiyProductionInfoReq>(
        [](auto&, World& world) { return DiyProductionInfoRsp{world.state<Plant>().queue}; });
    worlds.answer<DiyProductionMakeReq>(placeOrder);
    worlds.answer<DiyProductionSpeedReq>([](const DiyProductionSpeedReq& request, World& world) {
        const auto& queue = world.state<Plant>().queue;
        require(!queue.empty() && queue.front().index == request.index);
        payForTime(world, Int64{queue.front().time} + queue.front().ttlTime, settings().zhizao_jinBi);
        endOrder(world, request.index, DIY_SPED_UP);
        return DiyProductionSpeedRsp{};
    });
    worlds.answer<DiyProductionCancelReq>([](const DiyProductionCancelReq& request, World& world) {
        endOrder(world, request.index, DIY_CANCELLED);
        return DiyProductionCancelRsp{};
    });
}

}  // namespace

std::pair<UInt32, UInt32> researchProgress(World& world) {
    UInt32 levels = 0;
    for (const auto& [id, technology] : world.state<Institute>().technologies) levels += technology.lv;
    return {levels, static_cast<UInt32>(rows<YJSjinengCfg>().size()) * world.levelOf(GameDef::BUILDING_RESEARCH)};
}

UInt16 technologyLevel(World& world, Int64 skillId) {
    const auto* technology = findIn(world.state<Institute>().technologies, skillId);
    return technology ? technology->lv : 0;
}

const ResearchListInfo* runningResearch(World& world) {
    auto& institute = world.state<Institute>();
    return institute.queue.empty() ? nullptr : &institute.recordOf(institute.queue.front());
}

UInt32 shortenResearch(World& world, UInt32 seconds) {
    ResearchListInfo& tech = world.state<Institute>().recordOf(found(runningResearch(world)).id);
    tech.beginTime -= seconds;
    const double left = static_cast<double>(tech.beginTime) + tech.totalTime - now();
    world.after("research", std::max(1.0, left), [&world] { finishResearch(world); });
    return tech.beginTime;
}

void serveResearch(Worlds& worlds) {
    serveTechnologies(worlds);
    worlds.answer<ResearchAgentReq>(sendAgent);
    worlds.onNewDay([](World& world) { world.state<Institute>().sendsLeft = AGENT_SENDS_A_DAY; });
    worlds.answer<ResearchReceiveReq>(receiveAgent);
    worlds.answer<ResearchRewardReq>(answerOffer);
    worlds.answer<ActiveScientistReq>(activateScientist);
    serveManufacturing(worlds);
    // The offer that the next agent brings.
    worlds.onCue<UInt32>("offer", [](UInt32 id, World& world) { world.state<Institute>().offer = id; });
}

}  // namespace ovri
