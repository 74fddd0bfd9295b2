#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/report/ReportActions.h"

namespace ovri {

/// What the viewers of battle, scout and arena reports share: a page that is made anew for each report, a row of
/// buttons, and the panel of actions.
///
///     Body& page = newPage(title, {removeKey("ArenaReportModule.Remove", remove), ownOnly(...), replayKey(id)});
///     putBattleHeader(page, battle);
///     Column& column = scrollingRest(page);
///     putLosses(column, battle);
class ReportWindow : public BaseWindow {
protected:
    /// An empty one keeps its place free.
    using Key = std::optional<UIPushButton::Options>;

    /// A window that has listeners of its own calls it too.
    void registerAll() override;

    Body& newPage(String title, const std::vector<Key>& keys);
    static Column& scrollingRest(Body& page);
    /// One of the keys of the page, by its name.
    UIPushButton& key(std::string_view name) const;

    static Key keyIf(bool shown, const UIPushButton::Options& key) { return shown ? Key(key) : Key(); }
    /// Asks first. `remove` may outlive the window.
    static UIPushButton::Options removeKey(const String& alertType, Callback remove);
    UIPushButton::Options actionsKey(std::function<Ref<ReportActions>()> makePanel);
    static UIPushButton::Options writeKey(const String& receiver);
    static UIPushButton::Options replayKey(Int64 battleId);

    void disappear() override;

private:
    void closeActions();

    Ref<Node> _page;
    std::vector<Ref<UIPushButton>> _keys;
    Ref<ReportActions> _actions;
};

}  // namespace ovri
