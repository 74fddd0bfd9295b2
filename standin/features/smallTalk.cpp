// What the neighbours say in the chat: one long conversation, with every kind of tag. Later they repeat themselves now
// and then.

#include "engine/format.h"
#include "ovri/util/NumberFormat.h"
#include "standin/features/chat.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"
#include "standin/features/mail.h"
#include "standin/features/raids.h"

namespace ovri {
namespace {

enum class Way { World, Legion, Private, PrivateVoice, Horn, System };

// `speaker` is a plain index for every way but Legion, so the highest one in the list, 30, needs
// at least 31 neighbours.
struct Remark {
    Way way;
    std::size_t speaker;  // among the neighbours, or in the legion among its members
    const char* words;    // with the words of fillingOf() in braces
};

// clang-format off
constexpr Remark REMARKS[] = {
    {Way::World, 8, "早啊各位，今天海上风平浪静<e>1</e>"},
    {Way::World, 4, "别高兴太早，海盗昨晚刚抢了我一仓库的油<e>10</e>"},
    {Way::World, 0, "<g>1#{legion}#天天有人带，新手也欢迎！#{legionId}</g>"},
    {Way::World, 13, "刚下线的新车，给大家看看：<w>11030002&120&T-34坦克&gongji*#ffffff96 #3aff3f+14&hp*#ffffff520&zaizhong*#ffffff60</w>"},
    {Way::World, 20, "<p>{other}#0x3aff3f</p>你家门口的矿让我采一会儿<e>13</e>"},
    {Way::World, 2, "<h>51000001#12#轻型航母 Lv.12#24400001</h>终于下水了<e>22</e>"},
    {Way::World, 16, "我在<t>{home}</t>，欢迎来做客，<s>空着手来#0xfc9d51</s>就行。"},
    {Way::World, 5, "<z>1#{fight}</z>"},
    {Way::Legion, 0, "今晚八点集合，坦克都修好，<n>#ff4f4f不许迟到！</n>"},
    {Way::Private, 5, "在吗？听说你也在攒配件，这个要不要：<i>21110002#1#2#7</i>"},
    {Way::System, 12, "7#{self}#6"},
    {Way::World, 9, "<x>{scout}</x>好肥的一只羊<j>image/chat/search.png</j>"},
    {Way::Legion, 3, "收到<e>20</e>这一场打得漂亮，都来学学：<f>{replay}#军团战回放</f>"},
    {Way::Horn, 1, "诚招活跃盟友，一起出海打海盗！"},
    {Way::PrivateVoice, 10, ""},
    {Way::World, 30, "新人求教，资源总是不够用怎么办？<e>12</e>"},
    {Way::World, 3, "先把矿场升上去，任务的奖励也别忘了领。<l>查看任务#29</l>"},
    {Way::System, 7, "16#{self}#21110002#1#0#0"},
    {Way::System, 6, "13#{self}#10"},
    {Way::World, 14, "手快有，手慢无！<l>抢红包#999#{envelope}#1</l>"},
};
// clang-format on

constexpr std::size_t SAID_BEFORE = 8;  // the player comes
constexpr int SHORTEST_PAUSE = 15, LONGEST_PAUSE = 40, LATER_PAUSE = 1800;

// How far this account has come. `next` only grows: sayNext() takes its remainder, while talkOn()
// compares the plain number to tell whether everything has been said once.
struct Talk {
    std::size_t next = 0;
};

// Runs a skirmish so that the remark can link to a report. Without a target at the victim's
// position the report stays empty.
ReportFightInfo stageRaid(World& world, const Neighbour& raider, const Neighbour& victim) {
    Party party = partyOf(world.worlds, raider);
    const auto target = targetAt(world, victim.position);
    return target ? skirmish(world, party, *target).report : ReportFightInfo{};
}

double resourcesIn(const auto& report) {
    return static_cast<double>(report.baoshi + report.tie + report.you + report.tong + report.gui);
}

// Gives the words for one placeholder. Those that quote a fight or a scouting make a new report
// each time. A word that matches no branch is taken for `scout`, so a new one needs its branch
// before the end.
String fillingOf(std::string_view word, World& world, const Neighbour& speaker) {
    Worlds& worlds = world.worlds;
    const Neighbour& other = worlds.neighbours[24];
    const Legion* legion = legionOf(worlds, speaker.roleId);
    if (word == "self") return join(speaker.roleId, "#", speaker.name);
    if (word == "other") return join(other.roleId, "#", other.name);
    if (word == "home") return join(speaker.position, "#", speaker.name, "#", speaker.level);
    if (word == "legion") return legion ? legion->name : "";
    if (word == "envelope") return join(wholeSeconds());  // another each time
    if (word == "legionId") return join(legion ? legion->id : 0);
    if (word == "replay") return join(stageRaid(world, speaker, other).btlId);
    if (word == "fight") {
        const ReportFightInfo report = stageRaid(world, speaker, other);
        return join(speaker.roleId, "#", publishReport(worlds, report), "#", other.name, "#",
                    shortNumber(report.zhansun + resourcesIn(report)));
    }
    const auto target = targetAt(world, other.position);
    const ReportScoutInfo seen = target ? survey(worlds, *target) : ReportScoutInfo{};
    return join(speaker.roleId, "#", publishReport(worlds, seen), "#", other.name, "#", other.level, "#",
                shortNumber(resourcesIn(seen)));
}

// Replaces placeholders until no opening brace is left. Each search starts at the front again, so
// a filling must not bring a brace of its own.
String wordsOf(const Remark& remark, World& world, const Neighbour& speaker) {
    String words = remark.words;
    for (auto open = words.find('{'); open != String::npos; open = words.find('{')) {
        // For `{legion}` the length is 7, so 8 characters are replaced and the 6 between the
        // braces are looked up.
        const std::size_t length = words.find('}', open) - open;
        words.replace(open, length + 1, fillingOf(words.substr(open + 1, length - 1), world, speaker));
    }
    return words;
}

// Null if no neighbour belongs to the player's legion; sayNext() then drops the remark.
const Neighbour* speakerOf(const Remark& remark, World& world) {
    const auto& neighbours = world.worlds.neighbours;
    if (remark.way != Way::Legion) return &neighbours[remark.speaker];
    std::vector<const Neighbour*> comrades;
    for (const Neighbour& each : neighbours) {
        const Legion* legion = legionOf(world.worlds, each.roleId);
        if (legion && legion->id == world.role.junTuanId) comrades.push_back(&each);
    }
    // The index wraps, so a small legion will do: with 3 comrades, speaker 3 is the first of them.
    return comrades.empty() ? nullptr : comrades[remark.speaker % comrades.size()];
}

// The counter moves on before the speaker is looked up, so a legion remark that nobody can say is
// skipped and does not hold up the rest. Horn and system words are passed on without the time, so
// `secondsAgo` has no effect on them.
void sayNext(World& world, UInt32 secondsAgo = 0) {
    const Remark& remark = REMARKS[world.state<Talk>().next++ % std::size(REMARKS)];
    const Neighbour* speaker = speakerOf(remark, world);
    if (!speaker) return;
    Worlds& worlds = world.worlds;
    const String words = wordsOf(remark, world, *speaker);
    const ChatPlayerInfo card = chatCardOf(worlds, speaker->roleId);
    const ChatContentInfo content{words, wholeSeconds() - secondsAgo};
    switch (remark.way) {
        case Way::World: return relay(worlds, ChatNotify{WORLD_CHAT, 0, card, content});
        case Way::Legion: return relay(worlds, ChatNotify{LEGION_CHAT, 0, card, content});
        case Way::Private: return relay(worlds, ChatNotify{PRIVATE_CHAT, 0, card, content, world.roleId});
        case Way::PrivateVoice:
            return relay(worlds, ChatVoiceNotify{PRIVATE_CHAT, card, {0, "11111", 4, content.sendTime}, world.roleId});
        case Way::Horn: return blowHorn(worlds, speaker->roleId, words);
        case Way::System: return announceInChat(worlds, words);
    }
}

// Sets one timer, whose step speaks and then calls this again. The pause is chosen anew each time:
// once the twenty remarks are through, it is half an hour.
void talkOn(World& world) {
    const bool isNews = world.state<Talk>().next < std::size(REMARKS);
    world.after("small talk", isNews ? world.random(SHORTEST_PAUSE, LONGEST_PAUSE) : LATER_PAUSE, [&world] {
        sayNext(world);
        talkOn(world);
    });
}

}  // namespace

void livenUpChat(Worlds& worlds) {
    worlds.onLogin([](World& world) {
        constexpr double ENTERED = 6;
        // It is one conversation: whoever was here before must not go on with his.
        for (World* account : world.worlds.all()) account->cancel("small talk");
        // The same timer name as in talkOn(), so another login within these seconds cancels the
        // opening too.
        world.after("small talk", ENTERED, [&world] {
            // Dated back by the longest pause, oldest first: 320 seconds ago, then 280, down to
            // 40. The first eight remarks in the list are all world chat, which keeps such a date.
            for (UInt32 left = SAID_BEFORE; left > 0; --left) sayNext(world, left * LONGEST_PAUSE);
            talkOn(world);
        });
    });
}

// Uses the same counter as the timed talk, which therefore goes on after the remarks forced here.
void serveSmallTalk(Worlds& worlds) {
    // That many remarks, at once.
    worlds.onCue<int>("smallTalk", [](int count, World& world) {
        while (count-- > 0) sayNext(world);
    });
}

}  // namespace ovri
