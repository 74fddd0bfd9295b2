#pragma once

#include "ovri/module/BasePage.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/wildInfoModule/WildPlayerInfoData.h"

namespace ovri {

/// What WildPlayerInfoModule shows: the object's look in a circle, its card above, round keys on both sides and the
/// attack key below.
class WildPlayerInfoPanel : public BasePage {
public:
    using BasePage::BasePage;

    /// Draws all anew, and shows the page.
    void updateData(const WildPlayerInfoData& subject);
    void showFriendship();

private:
    enum class Tone { Blue, Red };

    void putLook();
    void putKeys();
    /// On the ring, at that angle from the right. Returns its label.
    Ref<Text> putKey(const char* icon, const char* label, Tone tone, double angle, std::function<void(Node&)> action);
    bool isOwnBase() const;
    void toggleFriend() const;

    MapPlace _place;
    Ref<Node> _content;
    Ref<Text> _friendLabel;
};

}  // namespace ovri
