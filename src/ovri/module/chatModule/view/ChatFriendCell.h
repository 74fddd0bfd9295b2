#pragma once

#include "ovri/module/chatModule/view/chatRow.h"

namespace ovri {

struct FriendsInfo;

/// A friend to whom the player can write.
class ChatFriendCell : public ChatListRow {
public:
    explicit ChatFriendCell(std::function<void(Int64 id, const String& name)> chosen);

    void show(const FriendsInfo& contact);

private:
    Int64 _id = 0;
    String _friendName;
};

}  // namespace ovri
