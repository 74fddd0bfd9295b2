/*
 * Withdraws a question when the player is thrown out or his post differs from the one noted when
 * the listeners were hung on the box.
 */
#include "ovri/module/common/askAsMember.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void onPostChange(Node& box, const Callback& end) {
    box.addEvent<CorpsKickoutNotify>([end] { end(); });
    box.addEvent<PlayerAttrNotify>([end, post = the<TeamManager>().post()] {
        if (the<TeamManager>().post() != post) end();
    });
}

Ref<Node> askAsMember(const AlertOptions& question, FinishHandler finish) {
    const auto box = showAlert(question, std::move(finish));
    // The listener holds a plain pointer, so the box does not keep itself alive.
    if (box) onPostChange(*box, [box = box.get()] { box->dispose(); });
    return box;
}

}  // namespace ovri
