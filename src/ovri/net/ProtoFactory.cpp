#include "ovri/net/ProtoFactory.h"

#include <algorithm>

#include "engine/format.h"
#include "engine/json.h"
#include "engine/log.h"
#include "ovri/net/Proto/Family.h"

namespace ovri {
namespace {

constexpr MessageFamily (*FAMILIES[])() = {
    playerFamily, fightFamily,    chatFamily,    buildFamily,     productionFamily,  bagFamily,       chapterFamily,
    mapFamily,    weaponFamily,   troopFamily,   mailFamily,      commanderFamily,   friendsFamily,   researchFamily,
    taskFamily,   equipFamily,    corpsFamily,   corpsLifeFamily, rankFamily,        optionFamily,    guideFamily,
    inviteFamily, miscFamily,     shipFamily,    activityFamily,  arenaFamily,       prisonFamily,    generalFamily,
    hunterFamily, corpsWarFamily, cityWarFamily, worldBossFamily, interServerFamily, logStreamFamily, databaseFamily,
};

constexpr std::string_view PRIVATE_FIELDS[] = {
    "account", "accountName", "channelId", "codeStr",       "content", "deviceId",
    "imei",    "msg",         "orderNum",  "pushChannelId", "userId",  "voiceData",
};

std::vector<const MessageType*> byOpcode() {
    std::vector<const MessageType*> types;
    for (auto family : FAMILIES) {
        for (const MessageType& type : family()) types.push_back(&type);
    }
    std::ranges::sort(types, {}, &MessageType::opcode);
    const auto twice = std::ranges::adjacent_find(types, {}, &MessageType::opcode);
    if (twice != types.end()) throw Error(join(twice[0]->name, " and ", twice[1]->name, " have the same opcode"));
    return types;
}

}  // namespace

String AnyMessage::logText() const {
    return String(_type->name) + " " + writeJson(fields(), {.hidden = PRIVATE_FIELDS});
}

std::span<const MessageType* const> ProtoFactory::all() {
    static const std::vector<const MessageType*> TYPES = byOpcode();
    return TYPES;
}

const MessageType* ProtoFactory::find(UInt16 opcode) {
    auto found = std::ranges::lower_bound(all(), opcode, {}, &MessageType::opcode);
    return found != all().end() && (*found)->opcode == opcode ? *found : nullptr;
}

const MessageType* ProtoFactory::find(std::string_view name) {
    auto found = std::ranges::find(all(), name, &MessageType::name);
    return found != all().end() ? *found : nullptr;
}

std::optional<AnyMessage> ProtoFactory::decode(const MessageType& type, std::string_view body) {
    AnyMessage message(type);
    if (!type.decode(message.data(), body)) return std::nullopt;
    return message;
}

std::optional<UInt16> Opcodes::of(std::string_view name) {
    const MessageType* type = ProtoFactory::find(name);
    if (!type) return std::nullopt;
    return type->opcode;
}

}  // namespace ovri
