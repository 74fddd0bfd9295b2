#pragma once

#include "engine/node.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

class Armature;
class Countdown;

/// The small plate on a factory, the institute or the manufacturing plant: what is being made and how long it will
/// take, or else a snore. It lies around its position.
class BuildingProgress : public Node {
public:
    struct Options {
        Int64 buildType = 0;
        Int64 slot = 0;
        PLACE
    };

    explicit BuildingProgress(const Options& options);

    void refresh();

private:
    struct Job {
        Int64 id = 0;  // of the unit, the technology or the item
        TimeLeft left;
    };

    std::optional<Job> runningJob() const;

    Int64 _buildType, _slot;
    Ref<Armature> _idle;
    Ref<Node> _plate;
    Ref<Countdown> _time;
    std::function<void(Int64 id)> _showIcon;
};

}  // namespace ovri
