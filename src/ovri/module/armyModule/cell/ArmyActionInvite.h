#pragma once

#include "engine/picture.h"
#include "ovri/net/Proto/Troop.h"

namespace ovri {

class Text;
class UIPushButton;

/// One place of a joint task: a legion member who has joined, how many have, or the key that invites more.
class ArmyActionInvite : public Node {
public:
    struct Options {
        PLACE
    };

    explicit ArmyActionInvite(const Options& options);

    void showCount(Int32 members);
    void showMember(const RoleInfo& member);
    void invite(const TaskTroopInfo& troop);

private:
    void showOnly(const Node& part);
    void openInvitation() const;

    UInt32 _targetXY = 0;
    Int32 _marchType = 0;
    Ref<Node> _member;
    Ref<Picture> _head;
    Ref<Text> _count, _info;
    Ref<UIPushButton> _invite;
};

}  // namespace ovri
