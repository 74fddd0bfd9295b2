/*
 * Keeps the player's options as the server last reported them, and picks portrait pieces and help
 * lines from the tables. Changing an option only sends a request; the stored value follows when
 * SystemOptionRsp arrives. The full list of options also sets the sound switches on the device.
 */
#include "ovri/manager/InstallManager.h"

#include "engine/storage.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/HelpTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

// One number holds both switch and volume: 1080 is on at volume 80, and 80 is off with that volume
// remembered.
constexpr int ON = 1000, FULL_VOLUME = 100;

}  // namespace

void InstallManager::registerAll() {
    addEvent<SystemOptionInfoRsp>([this](SystemOptionInfoRsp& reply) {
        // Emptied first, so that an option missing from the reply falls back to its default
        // instead of keeping an old value.
        _state.options.clear();
        for (const KeyUInt16& option : reply.infoList) setOption(GameOption(option.key), option.value);
        // Has to follow the loop, because it reads the options just stored.
        tuneDevice();
    });
    addEvent<SystemOptionRsp>([this](SystemOptionRsp& reply) { systemOptionRsp(reply); });
    // This reply replaces the list of bought pieces, while the one for a single purchase adds to
    // it.
    addEvent<SystemBuyHeadInfoRsp>([this](SystemBuyHeadInfoRsp& reply) { _state.boughtPieces = reply.idList; });
    addEvent<SystemHeadBuyRsp>([this](SystemHeadBuyRsp& reply) { _state.boughtPieces.push_back(reply.id); });
}

void InstallManager::systemOptionInfo() {
    request(SystemOptionInfoReq{});
}

// An option that was never reported counts as on. Otherwise the value decides: 1000 and more is
// on, 999 and less is off.
bool InstallManager::isOn(GameOption option) const {
    const auto found = _state.options.find(option);
    return found == _state.options.end() || found->second >= ON;
}

void InstallManager::systemOption(GameOption option, UInt16 value) {
    request(SystemOptionReq{.key = static_cast<Int32>(option), .value = value});
}

// Keeps the volume of music and effects through the switch: from 1080, off sends 80, and on again
// sends 1080. The other options send plain 1000 or 0, and so does a sound option that has no
// stored value yet.
void InstallManager::switchOption(GameOption option, bool on) {
    const auto stored = _state.options.find(option);
    const bool hasVolume =
        (option == GameOption::Music || option == GameOption::Effects) && stored != _state.options.end();
    // The remainder strips the switch, and the cap holds whatever is left to 100: a stored 1250
    // gives 250 and then 100.
    const int volume = hasVolume ? std::min(stored->second % ON, FULL_VOLUME) : 0;
    systemOption(option, static_cast<UInt16>(on ? ON + volume : volume));
}

void InstallManager::systemOptionRsp(const SystemOptionRsp& reply) {
    const auto option = GameOption(reply.key);
    // Stored before the events go out, so that listeners who ask isOn get the new value.
    setOption(option, reply.value);
    if (option == GameOption::BuildingNames) dispatchEvent(EventName::BUILDING_NAME_VISIBLE_CHANGE);
    if (option == GameOption::TaskBar) dispatchEvent(EventName::SHOW_QUICK_TASK);
}

void InstallManager::setOption(GameOption option, int value) {
    _state.options[option] = value;
    // The device keeps this one too: it posts its notices while the game is not running.
    if (option == GameOption::ActivityNotices) storage().setInteger("ActivityNotify", value);
}

/// The device remembers the sound options of whoever played on it last.
void InstallManager::tuneDevice() {
    // The device gets the bare switch, 1000 or 0, without the volume. Both values are written
    // before the audio manager is told to check.
    storage().setInteger(GameDef::AUDIO_BACKMUSIC_ID, isOn(GameOption::Music) ? ON : 0);
    storage().setInteger(GameDef::AUDIO_EFFECTMUSIC_ID, isOn(GameOption::Effects) ? ON : 0);
    the<AudioManager>().checkAudioIsOpen();
}

void InstallManager::systemOptionSign(const String& signature) {
    requestOnce<SystemOptionSignRsp>(SystemOptionSignReq{signature});
}

void InstallManager::renameReq(const String& newName, Int16 cardType) {
    const RenameReq order{.newName = newName, .cardType = cardType};
    // An outgrown new player's card may bring no RenameRsp, so nothing waits for one.
    cardType == RENAME_CARD ? requestOnce<RenameRsp>(order, ONE_AT_A_TIME) : request(order);
}

void InstallManager::packageCodeReq(const String& code) {
    request(PackageCodeReq{code});
}

// The pieces point into the table and are ordered by picture_id, whatever the order of the rows.
InstallManager::Pieces InstallManager::getCfgByIdx(Kind kind) const {
    Pieces pieces;
    for (const TouXiangCfg& piece : rows<TouXiangCfg>()) {
        if (piece.kind == kind) pieces.push_back(&piece);
    }
    std::ranges::sort(pieces, {}, &TouXiangCfg::picture_id);
    return pieces;
}

// Both bounds are included: 0 and 0 leave just the pieces of level 0. The order of getCfgByIdx is
// kept.
InstallManager::Pieces InstallManager::piecesOfLevels(Kind kind, int lowestVip, int highestVip) const {
    Pieces pieces = getCfgByIdx(kind);
    std::erase_if(pieces, [=](auto* piece) { return piece->lv_vip < lowestVip || piece->lv_vip > highestVip; });
    return pieces;
}

// True for a piece that has a price and is not bought yet. An unknown id and a piece without a
// price give false.
bool InstallManager::getCanByInfoById(Int64 id) const {
    auto* piece = row<TouXiangCfg>(id);
    return piece && piece->cost_jinbi > 0 && std::ranges::count(_state.boughtPieces, id) == 0;
}

void InstallManager::systemBuyHeadInfoReq() {
    request(SystemBuyHeadInfoReq{});
}

void InstallManager::systemHeadBuyReq(Int64 id, Kind kind) {
    requestOnce<SystemHeadBuyRsp>(SystemHeadBuyReq{.id = static_cast<UInt32>(id), .type = static_cast<Int16>(kind)});
}

void InstallManager::systemOptionHeadReq(Int64 id, Kind kind) {
    requestOnce<SystemOptionHeadRsp>(
        SystemOptionHeadReq{.headId = static_cast<UInt32>(id), .type = static_cast<Int16>(kind)});
}

// One piece above the player's VIP level holds back the whole set: at level 3, a set with a level
// 5 piece sends a request for that piece alone. If none is too high, each piece gets its own
// request.
void InstallManager::wear(const std::map<Kind, Int64>& pieces) {
    for (const auto& [kind, id] : pieces) {
        auto* piece = row<TouXiangCfg>(id);
        if (piece && piece->lv_vip > the<RoleManager>().getVipLevel()) return systemOptionHeadReq(id, kind);
    }
    for (const auto& [kind, id] : pieces) systemOptionHeadReq(id, kind);
}

const bz_jianjieCfg* InstallManager::getHelpJJCfg(Int64 buildingType) const {
    return row<bz_jianjieCfg>(buildingType);
}

// Collects the lines of one building and puts them in the order of hangshu. A building without
// lines gives an empty list.
std::vector<const bz_liebiaoCfg*> InstallManager::getHelpCfgByIndex(Int64 buildingType) const {
    std::vector<const bz_liebiaoCfg*> lines;
    for (const bz_liebiaoCfg& line : rows<bz_liebiaoCfg>()) {
        if (line.jianzhu == buildingType) lines.push_back(&line);
    }
    sortBy(lines, &bz_liebiaoCfg::hangshu);
    return lines;
}

MANAGER(InstallManager)

}  // namespace ovri
