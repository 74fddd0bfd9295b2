#pragma once

#include "ovri/data/IdAmount.h"
#include "ovri/data/TaskTables.h"

// What the timed activities hold out: prizes for places, rewards for steps, and goods at a discount. The numbers in the
// names are those of the activities.

namespace ovri {

/// The first and the last place that win something.
using Places = std::array<Int64, 2>;

// Contests

/// The contest for the greatest power.
struct Act_12003Cfg {
    Int32 id = 0;
    Places rangrade{};
    IdAmounts ranreward;
    TABLE("Act_12003Cfg", id, rangrade, ranreward)
};

/// A way to more power, and where its "go to" leads.
struct Act_12003JumpCfg {
    Int32 id = 0;
    String desc;
    GoType go_type = GoType::Nowhere;
    String model;
    TABLE("Act_12003JumpCfg", id, desc, go_type, model)
};

/// The contest for the furthest stage of the campaign.
struct Act_12006Cfg {
    Int32 id = 0;
    Places rangrade{};
    IdAmounts ranreward;
    TABLE("Act_12006Cfg", id, rangrade, ranreward)
};

/// The contest for the highest legion level.
struct Act_12008Cfg {
    Int32 id = 0;
    Places rangrade{};
    IdAmounts zreward;  // for the leader
    IdAmounts yreward;  // for each member
    TABLE("Act_12008Cfg", id, rangrade, zreward, yreward)
};

/// The contest in the stages of the legions: two goods that they drop, then the prizes of the first three places.
struct Act_12014Cfg {
    Int32 id = 0;
    Int64 item = 0;              // dropped; 0 in the row of a prize
    Int32 gailv = 0;             // how often it drops, in 1/10000
    std::vector<Int64> guanqia;  // the stages that drop it; in the row of a prize, a medal and its number
    std::vector<Int64> jingyan;  // the other half of a prize
    IdAmounts khdshow;           // a prize as the player sees it
    TABLE("Act_12014Cfg", id, item, gailv, guanqia, jingyan, khdshow)
};

/// The contest for the most powerful legion, by its place.
struct Act_12017Cfg {
    Int32 id = 0;
    Int64 jbreward = 0;  // gold
    TABLE("Act_12017Cfg", id, jbreward)
};

/// The gathering contest: places that win, and amounts of any one resource that earn something.
struct Act_12020Cfg {
    enum class Style : UInt8 { Place = 1, Amount };
    static constexpr Int64 FIRST_PLACE = 1001, FIRST_AMOUNT = 2001;

    Int64 id = 0;
    Style style = Style::Place;
    Int64 caiji = 0;          // the amount
    std::vector<Int64> rank;  // the first and the last place
    IdAmounts reward;
    IdAmounts show;  // what the first row of each style promises for all of them
    TABLE("Act_12020Cfg", id, style, caiji, rank, reward, show)
};

// Steps

/// Gifts for role levels.
struct Act_12002Cfg {
    Int32 id = 0;
    Int64 condition = 0;
    IdAmounts cumreward;
    TABLE("Act_12002Cfg", id, condition, cumreward)
};

/// What the growth plan pays back at each role level.
struct Act_12007Cfg {
    Int32 id = 0;
    Int64 condition = 0;
    IdAmounts cumreward;
    TABLE("Act_12007Cfg", id, condition, cumreward)
};

/// Gifts for a number of fights.
struct Act_12009Cfg {
    Int32 id = 0;
    Int64 condition = 0;
    IdAmounts cumreward;
    TABLE("Act_12009Cfg", id, condition, cumreward)
};

/// Gifts for recharges, of one day or of the whole time.
struct Act_12016Cfg {
    enum class Style : UInt8 { Daily = 1, Total };

    Int32 id = 0;
    Int64 chongzhi = 0;
    Style style = Style::Daily;
    IdAmounts reward;
    TABLE("Act_12016Cfg", id, chongzhi, style, reward)
};

/// Gifts for the gold bought on one day.
struct Act_12021Cfg {
    Int32 id = 0;
    Int64 value = 0;
    IdAmounts reward;
    TABLE("Act_12021Cfg", id, value, reward)
};

/// Gifts for treasure hunts.
struct Act_12022Cfg {
    enum class Style : UInt8 { Ordinary = 1, Advanced };

    Int32 id = 0;
    Int64 cishu = 0;
    Style style = Style::Ordinary;
    IdAmounts reward;
    TABLE("Act_12022Cfg", id, cishu, style, reward)
};

/// Gifts for the gold bought since the server opened.
struct Act_12023Cfg {
    Int32 id = 0;
    Int64 value = 0;
    IdAmounts reward;
    TABLE("Act_12023Cfg", id, value, reward)
};

/// Red packets for the gold bought on one day.
struct Act_12024Cfg {
    Int32 id = 0;
    Int64 value = 0;
    IdAmounts reward;
    TABLE("Act_12024Cfg", id, value, reward)
};

// Goods

/// What is paid of a price. A part of a gold piece counts as a whole one.
constexpr Int64 shareOf(Int64 price, Int64 share, Int64 whole) {
    return (price * share + whole - 1) / whole;
}

/// A good at a discount.
struct Act_12004Cfg {
    Int32 id = 0;
    std::vector<Int64> purchase;  // the item, in the first place
    Int64 price = 0;              // in gold, without the discount
    Int64 purnum = 0;             // how many a player may buy
    Int64 saleoff = 0;            // what is paid of the price, in percent

    Int64 paid() const { return shareOf(price, saleoff, 100); }
    TABLE("Act_12004Cfg", id, purchase, price, purnum, saleoff)
};

/// What a recharge brings to the player and to those with whom he shares it.
struct Act_12010Cfg {
    Int32 id = 0;
    String descr;
    Int64 pronum = 0;  // the gold of the recharge
    IdAmounts propreward;
    TABLE("Act_12010Cfg", id, descr, pronum, propreward)
};

/// A pack that is paid in part with tokens.
struct Act_12011Cfg {
    Int32 id = 0;
    Int64 costgold = 0;
    Int64 dlimit = 0;  // the most tokens that count
    String desc;
    IdAmounts costreward;
    Int64 time = 0;
    TABLE("Act_12011Cfg", id, costgold, dlimit, desc, costreward, time)
};

/// A chest, of which each VIP level may buy so many.
struct Act_12015Cfg {
    Int32 id = 0;
    String name;
    Int64 qingtong = 0;           // its price in gold
    std::vector<Int64> baiyin;    // the items in it
    std::vector<Int64> huangjin;  // how many may be bought, from VIP 0 on
    Int64 baoxiang = 0;           // the chest as an item

    Int64 limit(int vip) const { return vip >= 0 && vip < std::ssize(huangjin) ? huangjin[vip] : 0; }
    TABLE("Act_12015Cfg", id, name, qingtong, baiyin, huangjin, baoxiang)
};

/// The sale for those who work on weapon parts, and what helps them meanwhile.
struct Act_12019Cfg {
    Int32 id = 0;
    Int64 iconid = 0;   // the item
    Int64 price = 0;    // in gold, without the discount
    Int64 saleoff = 0;  // what is paid of the price, in 1/10000
    Int64 purnum = 0;   // how many a player may buy
    String hsicon;      // of strengthening
    String hsdesc;
    String gzicon;  // of modification
    String gzdesc;
    Int64 jiansun = 0;  // what is saved of the gems when strengthening fails, in 1/10000

    Int64 paid() const { return shareOf(price, saleoff, 10000); }
    TABLE("Act_12019Cfg", id, iconid, price, saleoff, purnum, hsicon, hsdesc, gzicon, gzdesc, jiansun)
};

}  // namespace ovri
