#pragma once

#include <map>

#include "ovri/data/AvatarTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct SystemOptionRsp;
struct bz_jianjieCfg;
struct bz_liebiaoCfg;

enum class GameOption {
    Music = 1,
    Effects = 2,
    Vibration = 3,
    BuildingNames = 4,
    TaskBar = 5,
    ActivityNotices = 6,
    BuildNotices = 7,
    AttackNotices = 8,
    EnergyNotices = 9,
    AssistantTips = 10
};

/// The data of the INSTALL_..._ICON events: a piece of the avatar was tried on, or taken off again.
struct PiecePick {
    Int32 id = 0;
    bool putOn = true;
    FIELDS(id, putOn)
};

struct InstallState {
    std::map<GameOption, int> options;
    std::vector<UInt32> boughtPieces;
};

/// The player's settings and profile, as the server keeps them.
class InstallManager : public Manager<InstallState> {
public:
    using Kind = TouXiangCfg::Kind;
    using Pieces = std::vector<const TouXiangCfg*>;

    /// What pays for a new name.
    static constexpr Int16 NEW_PLAYER_CARD = 1, RENAME_CARD = 2;
    static constexpr Int64 RENAME_ITEM = 24000098;
    static constexpr Int64 RENAME_ITEMS[] = {RENAME_ITEM, GameDef::ITEM_NEWPLAYER};

    // Options

    /// Asks for all options.
    void systemOptionInfo();
    /// As last received. From 1000 on an option is on; what is left over is a volume.
    const std::map<GameOption, int>& getOptionInfo() const { return _state.options; }
    /// An option that was never set is on.
    bool isOn(GameOption option) const;
    void systemOption(GameOption option, UInt16 value);
    /// Asks for it to be on or off. A sound option keeps its volume.
    void switchOption(GameOption option, bool on);

    // The profile. The windows check the texts.

    void systemOptionSign(const String& signature);
    /// A second tap while the answer is awaited spends no second card.
    void renameReq(const String& newName, Int16 cardType);
    void packageCodeReq(const String& code);

    // The avatar

    /// All pieces of a kind, by their pictures; then those below VIP 5, of VIP 5 and of VIP 8.
    Pieces getCfgByIdx(Kind kind) const;
    Pieces getComCfgByIdx(Kind kind) const { return piecesOfLevels(kind, 0, 4); }
    Pieces getVip5CfgByIdx(Kind kind) const { return piecesOfLevels(kind, 5, 5); }
    Pieces getVip8CfgByIdx(Kind kind) const { return piecesOfLevels(kind, 8, 8); }
    /// Whether the piece has a price and is not bought yet.
    bool getCanByInfoById(Int64 id) const;
    void systemBuyHeadInfoReq();
    void systemHeadBuyReq(Int64 id, Kind kind);
    /// Id 0 takes an ornament off.
    void systemOptionHeadReq(Int64 id, Kind kind);
    /// Asks for all of them. If one needs a higher VIP level it asks for that alone, so that the refusal changes
    /// nothing.
    void wear(const std::map<Kind, Int64>& pieces);

    // Help

    /// The introduction to a type of building.
    const bz_jianjieCfg* getHelpJJCfg(Int64 buildingType) const;
    /// Its table of levels, the header first.
    std::vector<const bz_liebiaoCfg*> getHelpCfgByIndex(Int64 buildingType) const;

private:
    void registerAll() override;
    void systemOptionRsp(const SystemOptionRsp& reply);
    void setOption(GameOption option, int value);
    void tuneDevice();
    Pieces piecesOfLevels(Kind kind, int lowestVip, int highestVip) const;
};

}  // namespace ovri
