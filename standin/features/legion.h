#pragma once

// The legions, which all accounts share with the neighbours.

#include <array>
#include <limits>
#include <list>

#include "ovri/data/GameDef.h"
#include "ovri/data/WelfareTables.h"
#include "ovri/net/Proto/Corps.h"
#include "standin/Worlds.h"

namespace ovri {

/// What a member earns and spends. It is one of the account's goods: `world.owned()`.
constexpr Int64 CONTRIBUTION = 20000015;

/// `worlds.player(roleId)` knows the rest.
struct LegionMember {
    Int64 roleId = 0;
    Int16 post = GameDef::CORPS_POS_3;
    Int32 weekContribution = 0;
    Int32 contribution = 0;  // all that he has ever earned
    Int32 honour = 0;        // won from other legions, or lost to them
    Int32 awayFor = 0;       // seconds; 0 for one who is online
    double joined = 0;       // 0 for one who was there from the beginning
};

/// What its members have done since midnight.
struct LegionDay {
    double midnight = 0;
    std::array<UInt16, 4> active{};  // points of activity, by the way in which they were earned
    Int32 honourWon = 0, honourLost = 0;
};

struct Legion {
    enum : Int16 { OPEN = 1, BY_APPLICATION };
    static constexpr double FOR_EVER = std::numeric_limits<double>::infinity();
    static constexpr std::size_t NEWS_KEPT = 120;
    enum : UInt32 { UNKNOWN = 11900, FULL, CONTRIBUTION_SHORT = 11903, POST_TOO_LOW };

    Int64 id = 0;
    String name;
    bool isYoung = false;  // founded by an account, and not there from the beginning
    UInt16 level = 1;
    Int64 construction = 0;  // pays for the upgrades of its buildings
    UInt16 techHall = 0, welfareHouse = 1;
    std::map<Int64, IdLvValue> technologies;  // those that were raised
    UInt32 liveness = 0;                      // its activity points
    LegionDay day;                            // see today()
    std::vector<KeyInt32> spoils;             // of its wars, to be allotted
    Int32 emblem = 24001001;
    Int32 frame = 24002001;
    std::map<Int32, double> emblems{{emblem, FOR_EVER}, {frame, FOR_EVER}};  // those it has won, and until when
    Int16 joinType = OPEN;
    Int16 levelLimit = 0;
    Int64 powerLimit = 0;
    String notice;                      // for members
    String declaration;                 // for all
    std::vector<LegionMember> members;  // never empty
    std::vector<Int64> applicants;

    // The newest first
    std::vector<CorpsInformation> militaryNews;
    std::vector<KeyString> civilNews, honourNews;

    LegionMember* member(Int64 roleId);
    Int64 chiefId() const;
    LegionDay& today();
    Int32 honour() const;
};

/// `worlds.shared<Legions>()`. A legion stays at its address until its last member leaves.
struct Legions {
    /// The one with many members and a long history.
    static constexpr Int64 WELL_FILLED = 7;

    explicit Legions(Worlds& worlds);

    std::list<Legion> all;
    Int64 lastId = 0;
};

// Empty pointers for none

Legion* legionWithId(Worlds& worlds, Int64 id);
/// Of an account's role or of a neighbour.
Legion* legionOf(Worlds& worlds, Int64 roleId);
/// Empty for a player who is in none.
String legionNameOf(Worlds& worlds, Int64 roleId);

/// Refuses an account that is in no legion, or whose post is below that one.
Legion& ownLegion(World& world, int leastPost = GameDef::CORPS_POS_3);
/// The members who are accounts, and so can be pushed to.
std::vector<World*> accountsIn(Worlds& worlds, const Legion& legion);
Int64 powerOf(Worlds& worlds, const Legion& legion);
/// 0 for one without honour.
Int32 honourRankOf(Worlds& worlds, const Legion& legion);
/// From the other's legion to that of the one; the other way when below 0.
void passHonour(Worlds& worlds, const Neighbour& one, const Neighbour& other, Int32 honour);
/// The strongest first.
std::vector<Legion*> legionsByPower(Worlds& worlds);
/// When the week began in which contributions are counted.
double lastMonday();
/// As messages list them: by post, then by power.
std::vector<CorpsMember> rosterOf(Worlds& worlds, const Legion& legion);

/// Makes the roles of its members follow a change of its emblem, frame, honour rank or posts.
void tellMembers(Worlds& worlds, const Legion& legion);
/// Brings home the troop that the account has sent to the war between legions.
void withdrawFromWar(World& world);
/// A member has done something for the legion's activity, such as a donation.
void noteActivity(Legion& legion, HuoYueDuHuoDeCfg::Way way);
/// What a war has won the legion waits in its welfare house to be allotted.
void addSpoils(Legion& legion, const IdAmounts& goods);
/// An emblem or a frame that the legion has won for some days.
void lendEmblem(Legion& legion, Int32 id);
/// Gives the account contribution, and notes it in the roster.
void contribute(World& world, Int32 amount);
/// Refuses when the account has too little.
void payContribution(World& world, Int64 amount);
/// Only notes what it has been given.
void noteContribution(World& world, Int32 amount);

/// Both stamp it with the time.
void postNews(Legion& legion, CorpsInformation news);
void postNews(Legion& legion, String text);
/// How a member fared against somebody of another legion.
String honourNewsOf(std::string_view member, std::string_view enemy, Int32 honour);
/// What a member has done, with his name in the colour of the legion's own.
String deedOf(std::string_view member, std::string_view deed);

}  // namespace ovri
