#pragma once

#include "ovri/module/BasePage.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Activity.h"

namespace ovri {

/// "12-24 08:00至12-31 23:59", in the device's time zone.
String periodOf(UInt32 from, UInt32 to);

/// The page of one activity, right of the window's menu. It is loaded while its entry is chosen and the window open;
/// what runs only for the player's eyes, such as a turning wheel, ends in doUnLoad().
///
///     PowerRankPanel::PowerRankPanel(Borrowed<Node> window, const ActState& activity) : ActivityPanel(window,
///     activity) {
///         putBanner({.file = "image/activity/powerCompetition.jpg", .help = "jtzltips"});
///         putNote(getLang("activity_1008", periodOf(activity.time1, activity.time2)));
///         _list = put<ListOf<RankBandRow, RankBand>>(body());
///     }
///     ACTIVITY_PANEL(PowerRankPanel)
class ActivityPanel : public BasePage {
public:
    /// Of what stands in the page, such as a ListRow.
    static constexpr double WIDTH = 505;

    ActivityPanel(Borrowed<Node> window, const ActState& activity);

    UInt32 id() const { return _activity.id; }
    /// Draws the model anew, also before the details have come: whenever the page is opened, and with every reply that
    /// concerns activities.
    virtual void updatePanel() {}

protected:
    struct Banner {
        String file;
        String title;  // a picture over it
        String help;   // for a HelpButton
        double height = 150;
    };

    /// A panel that listens for more must call this, too.
    void registerAll() override;
    void doLoad(const LoadData&) override { updatePanel(); }

    /// Take these from the top of the page, in this order; the rest goes into the body.
    Ref<Node> putBanner(const Banner& banner);
    Ref<Text> putNote(const String& text, const TextStyle& style = Text::BODY);
    Body& body() { return *_body; }
    /// What is left of the body, for things that stand one below the other and may need to scroll.
    Column& putColumn();
    /// The ship that a short list leaves in sight on a tall phone. A panel that always fills its page hides it.
    Picture& ship() const { return *_ship; }

    /// As it was when the entry was chosen.
    const ActState& activity() const { return _activity; }
    /// Empty until they have come.
    const ActInfoRsp* details() const;
    /// The steps of the details, from the first on.
    std::vector<ActDetail> steps() const;

private:
    ActState _activity;
    Ref<Picture> _ship;
    Ref<Body> _body;
};

template <class Panel>
Ref<ActivityPanel> panel(Borrowed<Node> window, const ActState& activity);

/// The panel of an activity; empty for one that has none.
Ref<ActivityPanel> createPanel(Borrowed<Node> window, const ActState& activity);

}  // namespace ovri

/// The last line of a panel's source file, inside the namespace. Its row stands in createPanel.cpp.
#define ACTIVITY_PANEL(Class)                                                          \
    template <>                                                                        \
    Ref<ActivityPanel> panel<Class>(Borrowed<Node> window, const ActState& activity) { \
        return make<Class>(window, activity);                                          \
    }
