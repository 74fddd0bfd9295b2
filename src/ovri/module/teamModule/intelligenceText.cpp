#include "ovri/module/teamModule/intelligenceText.h"

#include "engine/format.h"
#include "ovri/data/WorldTables.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

enum Kind { ATTACKED = 1, WAS_ATTACKED, MARCHED_ON, EXECUTED, CITY_THREATENED, CITY_WAS_ATTACKED, ATTACKED_CITY };

constexpr const char *OURS = "0x00ff00", *THEIRS = "0xff0000", *PLAIN = "0xffffff";

// Whatever a player has named goes into a tag, where it cannot be markup itself.

String styled(const String& text, const char* colour) {
    return ChatTag{'s', {text, colour}}.text();
}

String member(const CorpsInformation& news) {
    return ChatTag{'p', {join(news.roleId), news.roleName, OURS}}.text();
}

String enemyLegion(const CorpsInformation& news) {
    return news.corpsName.empty() ? "" : styled(join("【", news.corpsName, "】"), PLAIN);
}

String enemy(const CorpsInformation& news) {
    return ChatTag{'p', {join(news.targetId), news.targetName, THEIRS}}.text() + enemyLegion(news);
}

String cityLink(const ChengShiCfg& city, const String& text) {
    return ChatTag{'t', {join(city.zuobiao[0] * 1000 + city.zuobiao[1]), text, OURS, ""}}.text();
}

/// Each figure is told only if there is one.
String spoils(const CorpsInformation& news, const char* taken, const char* lost) {
    const auto figure = [](Int64 number) { return styled(shortNumber(static_cast<double>(number)), THEIRS); };
    return (news.resourceTtl != 0 ? join(taken, figure(news.resourceTtl), "资源！") : "") +
           (news.lostTtl != 0 ? join(lost, figure(news.lostTtl), "！") : "");
}

String attack(const CorpsInformation& news, const String& target, const String& outcome) {
    return join(styled("【进攻】", OURS), member(news), "攻击", target, "，", outcome);
}

String defence(const CorpsInformation& news, const String& defender) {
    const String outcome = news.result == 1 ? "防守胜利！" : "防守失败！" + spoils(news, "被获取了", "总战损");
    return join(styled("【被攻击】", THEIRS), defender, "遭到", enemy(news), "攻击，", outcome);
}

String warning(const CorpsInformation& news) {
    String names;
    for (const char* separator = ""; const String& name : news.roleNameList)
        names += std::exchange(separator, "、") + name;
    const char* deed = news.roleNameList.size() == 1 ? "发起进攻" : "的队伍发起进攻";
    return styled(join(news.targetName, "的军队正向", names, deed), THEIRS);
}

String cityText(const CorpsInformation& news) {
    auto* city = row<ChengShiCfg>(news.infoType == ATTACKED_CITY ? news.targetId : news.roleId);
    if (!city || city->zuobiao.size() < 2) return "";
    if (news.infoType == ATTACKED_CITY) {
        return attack(news, cityLink(*city, city->name) + enemyLegion(news),
                      news.result == 1 ? "战争胜利！" + spoils(news, "获取了", "总战损") : "战争失败！");
    }
    const String ours = cityLink(*city, join("我军城市【", city->name, "】"));
    return news.infoType == CITY_THREATENED ? join(enemy(news), "正在进攻", ours) : defence(news, ours);
}

}  // namespace

String intelligenceText(const CorpsInformation& news) {
    switch (news.infoType) {
        case ATTACKED:
            return attack(news, enemy(news),
                          news.result == 1 ? "战斗胜利！" + spoils(news, "获取了", "对方战损") : "战斗失败！");
        case WAS_ATTACKED: return defence(news, member(news));
        case MARCHED_ON: return warning(news);
        case EXECUTED: return join(member(news), "心狠手辣，将从", enemy(news), "俘获来的部队大批斩杀！");
        case CITY_THREATENED:
        case CITY_WAS_ATTACKED:
        case ATTACKED_CITY: return cityText(news);
        default: return "";
    }
}

}  // namespace ovri
