#pragma once

#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/Activity.h"
#include "widgets/Handler.h"

namespace ovri {

class Badge;

/// One resource of the gathering contest: who leads in it, or how many amounts the player has reached.
class QinLaoCell : public ListRow {
public:
    enum Tab { RANKS = 1, AMOUNTS };
    static constexpr std::size_t RESOURCES = 5;

    /// `look` gets the resource, counted from 1.
    QinLaoCell(double width, Handler<int> look);

    void show(const ActDetail& detail, Tab tab, int resource);

private:
    int _resource = 1;
    Ref<Picture> _medal;
    Ref<Text> _text;
    Ref<Badge> _badge;
};

}  // namespace ovri
