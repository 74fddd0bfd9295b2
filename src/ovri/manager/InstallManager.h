#pragma once

#include <map>

#include "ovri/manager/BaseManager.h"

namespace ovri {

struct SystemOptionRsp;
struct bz_jianjieCfg;
struct bz_liebiaoCfg;

enum class GameOption {
    Music = 1,
    Effects = 2,
    BuildingNames = 4,
    TaskBar = 5,
    ActivityNotices = 6,
    AssistantTips = 10
};

struct InstallState {
    std::map<GameOption, int> options;
};

/// The player's settings, as the server keeps them.
class InstallManager : public Manager<InstallState> {
public:
    /// Asks for all options.
    void systemOptionInfo();
    /// As last received. From 1000 on an option is on; what is left over is a volume.
    const std::map<GameOption, int>& getOptionInfo() const { return _state.options; }
    /// An option that was never set is on.
    bool isOn(GameOption option) const;

    /// The introduction to a type of building.
    const bz_jianjieCfg* getHelpJJCfg(Int64 buildingType) const;
    /// Its table of levels, the header first.
    std::vector<const bz_liebiaoCfg*> getHelpCfgByIndex(Int64 buildingType) const;

private:
    void registerAll() override;
    void systemOptionRsp(const SystemOptionRsp& reply);
    void setOption(GameOption option, int value);
};

}  // namespace ovri
