/*
 * Keeps each player's letters in a Mailbox held by his World and answers the client's requests
 * about them. A letter is built first, then goes through deliver, which has the Mailbox number and
 * date it, tells the client in brief and drops the oldest once there are too many. Text and goods
 * stay in the Mailbox: the list shows only briefs, read hands out a whole letter, and
 * takeAttachments awards its goods once.
 */
#include "standin/features/mail.h"

#include "engine/format.h"
#include "ovri/data/MailCodes.h"
#include "ovri/data/MailTables.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

using namespace MailCodes;

constexpr std::size_t CAPACITY = 100, RECENT_CONTACTS = 20;
constexpr UInt32 HOUR = 3600;
constexpr Int32 WELCOME = 1001, SUPPLIES = 1002;

MailInfo letterFrom(const Neighbour& writer, String title, String content) {
    return {.sort = FROM_PLAYER,
            .sender = writer.name,
            .title = std::move(title),
            .content = std::move(content),
            .oppositeId = writer.roleId};
}

MailInfo enclose(const IdAmounts& goods, MailInfo mail) {
    for (const auto [id, amount] : goods)
        mail.rewardList.push_back({static_cast<Int32>(id), static_cast<Int32>(amount)});
    return mail;
}

// Puts the player's name into the pattern's text. If format yields nothing, the letter goes out
// with empty content instead of failing.
MailInfo formLetter(Int32 patternId, const World& to) {
    const YouJianCfg& pattern = found(row<YouJianCfg>(patternId));
    return enclose(pattern.jiangli, {.sender = pattern.sender,
                                     .title = pattern.heading,
                                     .content = format(pattern.dec, {to.role.jueSeMing}).value_or("")});
}

// A veteran's box starts with five letters, added from the oldest to the newest because the order
// matters later: deliver drops from the front and recentContacts reads from the back. They go
// through keep alone, so the client gets no notice of them.
struct Mailbox {
    explicit Mailbox(World& world) : owner(world) {
        if (!world.isVeteran) return;
        const auto& neighbours = world.worlds.neighbours;
        const auto keepOld = [&](UInt32 hoursAgo, MailType type, MailInfo mail) {
            mail.sendTime = wholeSeconds() - hoursAgo * HOUR;
            mail.state = hoursAgo > 24;
            keep(type, std::move(mail));
        };
        keepOld(96, RECEIVED, formLetter(WELCOME, world));
        keepOld(50, RECEIVED,
                letterFrom(neighbours[4], "结个盟吧", "我的基地就在你东边。海盗来的时候，互相照应一下？"));
        keepOld(49, SENT,
                {.sort = FROM_PLAYER,
                 .receiver = neighbours[4].name,
                 .title = "一言为定",
                 .content = "好。有事发坐标，我的坦克随叫随到。",
                 .oppositeId = neighbours[4].roleId});
        MailInfo order =
            letterFrom(neighbours[0], "周六晚八点全体集合", "各位把部队留在基地，修好武器，听频道里的命令行动。");
        order.sourceType = FROM_LEGION;
        keepOld(7, RECEIVED, order);
        keepOld(2, RECEIVED, formLetter(SUPPLIES, world));
    }

    // Overwrites the id, the type and the owner's own side of the letter: the sender of a sent
    // one, the receiver of any other. A send time already set survives, which is how keepOld dates
    // its letters back. The reference returned holds only until `mails` next grows or shrinks.
    MailInfo& keep(MailType type, MailInfo mail) {
        mail.id = ++lastId;
        mail.type = type;
        (type == SENT ? mail.sender : mail.receiver) = owner.role.jueSeMing;
        if (mail.sender.empty()) mail.sender = "统帅部";
        if (mail.sendTime == 0) mail.sendTime = wholeSeconds();
        return mails.emplace_back(std::move(mail));
    }

    World& owner;
    std::vector<MailInfo> mails;  // the oldest first
    Int64 lastId = 5000;
};

std::vector<MailInfo>& mailsOf(World& world) {
    return world.state<Mailbox>().mails;
}

MailInfo& mailOf(World& world, Int64 id) {
    return found(findBy(mailsOf(world), &MailInfo::id, id), Refusal::BAD_REQUEST);
}

MailBrief briefOf(const MailInfo& mail) {
    return {.id = mail.id,
            .type = mail.type,
            .state = mail.state,
            .title = mail.title,
            .sort = mail.sort,
            .sendTime = mail.sendTime,
            .oppsiteName = mail.type == SENT ? mail.receiver : mail.sender,
            .rewardState = mail.rewardState,
            .hasRewards = !mail.rewardList.empty(),
            .sourceType = mail.sourceType};
}

// The brief is made from the reference that keep returns, so it has to come before the erase. With
// 100 letters in the box, the 101st is announced first; then the oldest is reported deleted and
// removed, which leaves 100 again.
void deliver(World& world, MailType type, MailInfo mail) {
    world.push(MailInfoNotify{{briefOf(world.state<Mailbox>().keep(type, std::move(mail)))}});
    auto& mails = mailsOf(world);
    if (mails.size() <= CAPACITY) return;
    world.push(MailDelNotify{{mails.front().id}});
    mails.erase(mails.begin());
}

// Finds all receivers before sending anything, so one unknown name stops the whole request with no
// letter gone out. A player named twice gets one letter.
SendMailRsp post(const SendMailReq& request, World& world) {
    constexpr double ANSWER_SECONDS = 45;
    require(!request.receiver.empty() && !request.title.empty());
    std::vector<Neighbour> receivers;
    for (const String& name : request.receiver) {
        const auto receiver = world.worlds.playerNamed(name);
        require(receiver.has_value(), Refusal::NO_SUCH_PLAYER);
        if (!findBy(receivers, &Neighbour::roleId, receiver->roleId)) receivers.push_back(*receiver);
    }
    for (const Neighbour& receiver : receivers) {
        MailInfo letter = letterFrom(world.asOthersSeeIt(), request.title, request.content);
        // A player with a World gets the letter there. For any other, an answer in his name comes
        // back to the sender after 45 seconds; the receiver is captured by value because the list
        // is gone by then.
        if (World* theirs = world.worlds.worldOf(receiver.roleId)) {
            sendMail(*theirs, letter);
        } else {
            world.after(join("answer of ", receiver.roleId), ANSWER_SECONDS, [&world, receiver] {
                sendMail(world, letterFrom(receiver, "来信收到", "正在海上，回基地以后再细说。"));
            });
        }
        // The receiver's side has its own copy by now, so this one can be turned into the
        // sender's, with the other player as its opposite.
        letter.receiver = receiver.name;
        letter.oppositeId = receiver.roleId;
        deliver(world, SENT, letter);
    }
    return {};
}

// Only a request for one letter brings back its text. Any other type marks the whole box as read
// and just echoes the type.
ReadMailRsp read(const ReadMailReq& request, World& world) {
    if (request.type == ONE_MAIL) {
        MailInfo& mail = mailOf(world, request.mailId);
        mail.state = 1;
        return {request.type, {mail}};
    }
    for (MailInfo& mail : mailsOf(world)) mail.state = 1;
    return {.type = request.type};
}

void takeAttachments(World& world, MailInfo& mail) {
    mail.state = 1;
    // The mark is tested and set in one step, before the award, so a second call gives nothing.
    // Once award has run, new mail may have moved the vector, so `mail` must not be used after it.
    if (std::exchange(mail.rewardState, 1) == 1) return;
    IdAmounts goods;
    for (const auto [id, amount] : mail.rewardList) goods.push_back({id, amount});
    award(world, goods);
}

MailRecentContactsRsp recentContacts(const MailRecentContactsReq&, World& world) {
    std::vector<RecentContacts> contacts;
    const auto& mails = mailsOf(world);
    // Walks back from the newest letter and takes each player once, up to 20. Letters whose
    // `oppositeId` finds no player are passed over.
    for (auto mail = mails.rbegin(); mail != mails.rend() && contacts.size() < RECENT_CONTACTS; ++mail) {
        const auto other = world.worlds.player(mail->oppositeId);
        if (!other || findBy(contacts, &RecentContacts::roleId, other->roleId)) continue;
        contacts.push_back({static_cast<UInt32>(other->head), other->name, other->roleId,
                            static_cast<Int16>(other->level), other->power});
    }
    return {contacts};
}

}  // namespace

void sendMail(World& to, MailInfo mail) {
    deliver(to, RECEIVED, std::move(mail));
}

void sendPrize(World& to, const String& title, const String& content, const IdAmounts& goods) {
    sendMail(to, enclose(goods, {.title = title, .content = content}));
}

void sendWelcome(World& to) {
    for (const Int32 letter : {WELCOME, SUPPLIES}) sendMail(to, formLetter(letter, to));
}

void serveMail(Worlds& worlds) {
    worlds.answer<MailInfoReq>([](auto&, World& world) {
        MailInfoRsp reply;
        for (const MailInfo& mail : mailsOf(world)) reply.mailList.push_back(briefOf(mail));
        return reply;
    });
    worlds.answer<SendMailReq>(post);
    worlds.answer<ReadMailReq>(read);
    worlds.answer<MailRecentContactsReq>(recentContacts);
    worlds.answer<DelMailReq>([](const DelMailReq& request, World& world) {
        std::erase_if(mailsOf(world), [&](auto& mail) { return isAmong(mail, request.type, request.mailId); });
        return DelMailRsp{request.mailId, request.type};
    });
    worlds.answer<GetMailRewardReq>([](const GetMailRewardReq& request, World& world) {
        // Claiming one letter twice is refused here, while takeAttachments passes over it in
        // silence, as the request for all attachments needs.
        require(mailOf(world, request.mailId).rewardState == 0, Refusal::ALREADY_CLAIMED);
        takeAttachments(world, mailOf(world, request.mailId));
        return GetMailRewardRsp{request.mailId};
    });
    worlds.answer<GetAllAttachmentReq>([](auto&, World& world) {
        // By index: what is given may bring more mail.
        for (std::size_t i = 0; i < mailsOf(world).size(); ++i) takeAttachments(world, mailsOf(world)[i]);
        return GetAllAttachmentRsp{};
    });
    worlds.onCue<MailInfo>("mail", [](const MailInfo& mail, World& world) { sendMail(world, mail); });
}

}  // namespace ovri
