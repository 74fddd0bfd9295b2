#pragma once

#include "ovri/module/common/layout/TableRow.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

class UIPushButton;

/// A member of the player's legion, with his post or with his contribution.
class MemberCell : public TableRow {
public:
    enum class Shows { Post, Contribution };

    static TableColumns columns(Shows shows);

    explicit MemberCell(Shows shows);

    void show(const CorpsMember& member, int number);

private:
    Shows _shows;
    CorpsMember _member;
    Ref<UIPushButton> _look;
};

}  // namespace ovri
