#pragma once

#include <initializer_list>
#include <map>
#include <set>

#include "ovri/core/Service.h"
#include "ovri/module/Modulable.h"

namespace ovri {

/// The registry of screens: it makes, opens, closes and disposes them by their rows. Opens and closes nest freely.
class ModuleManager : public Service {
public:
    enum State { MODULE_CLOSED, MODULE_OPENNING, MODULE_OPENED };

    void open(ScreenName screen, const LoadData& data = {}, IfOpen ifOpen = IfOpen::Keep);
    void close(ScreenName screen, const LoadData& data = {});
    /// For whoever shows the player something in the scene: closes all windows, since each would hide it.
    void closeWindows();

    bool isOpen(std::string_view name) const { return getModuleState(name) == MODULE_OPENED; }
    /// Empty for a screen that was never made, or has been disposed.
    std::optional<State> getModuleState(std::string_view name) const;
    Modulable* getModule(std::string_view name) const;
    const ModuleRow* getModuleCfg(std::string_view name) const;
    /// The lowest first.
    std::vector<String> openScreens() const;

    /// An open screen is closed first, without its sound and without the screens that its row opens.
    void disposeModule(std::string_view name);
    void disposeAllModules(std::initializer_list<std::string_view> except = {});

    /// The alive time of a closed screen counts from now.
    void resetAliveTime(std::string_view name);
    /// Starts or stops the look for closed screens whose alive time is over.
    void setAutoDestroyModule(bool start, double checkTime = 0);

    /// Puts other rows in the place of ModuleCfg; for tests.
    void setRows(std::span<const ModuleRow> rows) { _rows = rows; }

private:
    /// A screen finishes its unloading undisturbed; what is asked of it meanwhile follows at once.
    struct Closing {
        Unload reason;
        bool thenDispose = false;
        std::optional<LoadData> reopenWith;
    };

    struct Held {
        Ref<Modulable> module;
        State state = MODULE_CLOSED;
        std::optional<double> closedAt;
        int opening = 0;  // the number of its last opening, among all screens
        Ref<Closing> closing;
    };

    void registerAll() override;
    void setUp() override { setAutoDestroyModule(true); }

    Held* find(std::string_view name);
    Closing* closingOf(std::string_view name);
    void forListed(const ModuleRow& row, const ModuleRow::Names& names, void (*action)(std::string_view));
    void create(const ModuleRow& row);
    void load(std::string_view name, const LoadData& data);
    bool unload(std::string_view name, const LoadData& data, Unload reason);
    void onLoaded(const String& name);
    void onUnloaded(std::string_view name);
    void onAutoDisposeModule();

    std::span<const ModuleRow> _rows = ModuleCfg();
    std::map<std::string_view, Held> _held;
    std::set<std::string_view> _runningLists;
    int _openings = 0;
};

/// The screen of that name if it exists, open or closed, and is a `Screen`.
template <class Screen>
Screen* getModule(std::string_view name) {
    return dynamic_cast<Screen*>(the<ModuleManager>().getModule(name));
}

}  // namespace ovri
