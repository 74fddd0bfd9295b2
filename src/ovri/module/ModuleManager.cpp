/*
 * Runs the life of the screens: open() makes a module from its row if none is held and loads it,
 * close() unloads it, and disposal follows at once or when the alive time is over. State changes
 * are driven by events, as LOADED makes an opening screen open and UNLOADED ends a closing.
 * Modules can call back into the manager while they load or unload, so requests for a screen in
 * the middle of closing are noted in its Closing and carried out afterwards. For the same reason
 * entries of _held are looked up anew after such calls.
 */
#include "ovri/module/ModuleManager.h"

#include <algorithm>

#include "engine/format.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/manager/ModuleOpenCheckManager.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

// The priority for the manager's own listeners, still within a 32-bit int. Whoever hears LOADED or
// UNLOADED after them finds the state already up to date.
constexpr int BEFORE_ALL_OTHERS = 2'000'000'000;
// Played by close() alone; closeWindows(), reloads and disposal go to unload() directly and stay
// silent.
constexpr int CLOSE_SOUND = 1004;

/// Another window lies on top, so the player cannot see that this one is open.
bool isCovered(const ModuleManager& screens, const ModuleRow& row) {
    // Screens on other layers do not count as covered, so opening them again with IfOpen::Keep
    // leaves them as they are.
    if (row.onLayer != LAYER::FRAME_LAYER) return false;
    const std::vector<String> open = screens.openScreens();
    // The list runs from the lowest to the highest, so what follows the screen's own entry lies
    // above it. The range begins with that entry itself, hence the comparison of names. A screen
    // that is not in the list gives an empty range and thus false. A popup on the same layer does
    // not count as cover.
    return std::any_of(std::ranges::find(open, row.moduleName), open.end(), [&](const String& name) {
        const Modulable* other = screens.getModule(name);
        return name != row.moduleName && other->getModuleCfg().onLayer == row.onLayer &&
               !dynamic_cast<const PopupModule*>(other);
    });
}

}  // namespace

ScreenName::ScreenName(int id) {
    // Id 4 reads index 3, which is FightMod. An id outside the table, such as 0 or 126 with its
    // 125 entries, leaves name at its default.
    if (id >= 1 && id <= std::ssize(ModuleIdCfg())) name = ModuleIdCfg()[id - 1];
}

void open(ScreenName screen, const LoadData& data, IfOpen ifOpen) {
    the<ModuleManager>().open(screen, data, ifOpen);
}

void close(ScreenName screen, const LoadData& data) {
    the<ModuleManager>().close(screen, data);
}

bool isOpen(std::string_view name) {
    return the<ModuleManager>().isOpen(name);
}

void ModuleManager::registerAll() {
    // onLoaded is the one place where a screen becomes MODULE_OPENED; until the event arrives
    // isOpen() stays false.
    addEvent(
        Modulable::LOADED, [this](const String& name) { onLoaded(name); }, BEFORE_ALL_OTHERS);
    addEvent(
        Modulable::UNLOADED, [this](const String& name) { onUnloaded(name); }, BEFORE_ALL_OTHERS);
}

void ModuleManager::open(ScreenName screen, const LoadData& data, IfOpen ifOpen) {
    const ModuleRow* row = getModuleCfg(screen.name);
    // An unknown name is ignored. So is a screen whose own list is running: if A closes B as it
    // opens, and B opens A as it closes, the inner request for A ends here instead of going round
    // for ever.
    if (!row || _runningLists.contains(row->moduleName)) return;
    // From here on the row's text is used rather than the caller's, since the keys of _held are
    // views and must outlive this call.
    const std::string_view name = row->moduleName;
    // Asked before the list runs, so that a refused opening closes no other screen.
    if (!the<ModuleOpenCheckManager>().checkModOpen(*row)) return;

    // The action is a plain function pointer, so the lambda cannot capture this and goes through
    // the free function.
    forListed(*row, row->closeWhenOpen, [](std::string_view other) { ovri::close(other); });
    logLine(join("open module: ", name));
    // The screen is in the middle of its unloading. The request is left with the Closing, where a
    // later one replaces the data of an earlier one, and unload() takes it up at its end.
    if (Closing* closing = closingOf(name)) {
        closing->reopenWith = data;
        return;
    }
    // A reload keeps the module and loads it again below; the new opening number puts it on top of
    // its layer. A screen that is still opening is not open yet and is left alone.
    if (isOpen(name) && (ifOpen == IfOpen::Reload || isCovered(*this, *row))) unload(name, {}, Unload::Reload);
    // A module that is kept from an earlier opening is used again. If making one fails, nothing is
    // held, and the empty state below does not equal MODULE_CLOSED, so nothing is loaded.
    if (!find(name)) guarded([&] { create(*row); });
    if (getModuleState(name) == MODULE_CLOSED) load(name, data);
}

void ModuleManager::close(ScreenName screen, const LoadData& data) {
    const ModuleRow* row = getModuleCfg(screen.name);
    if (!row || _runningLists.contains(row->moduleName)) return;

    forListed(*row, row->openWhenClose, [](std::string_view other) { ovri::open(other); });
    // The last request wins: a close that comes during the unloading withdraws an opening that was
    // noted before it.
    if (Closing* closing = closingOf(row->moduleName)) closing->reopenWith.reset();
    // unload() returns false for a screen that is not held or already closed, so a repeated close
    // makes no sound.
    if (unload(row->moduleName, data, Unload::Close) && row->closeSound == CloseSound::Plays) playAudio(CLOSE_SOUND);
}

void ModuleManager::closeWindows() {
    // The names are a copy taken before the first closing, so the loop is untouched by changes to
    // _held. Windows that open in answer to a closing are not in it and stay.
    for (const String& name : openScreens()) {
        // The lookup also yields null for a window that an earlier closing in this loop has
        // disposed. Going to unload() directly leaves out the closing sound and the row's
        // openWhenClose.
        if (ovri::getModule<BaseWindow>(name)) unload(name, {}, Unload::Close);
    }
}

void ModuleManager::forListed(const ModuleRow& row, const ModuleRow::Names& names, void (*action)(std::string_view)) {
    // Two rows may name each other; while its list runs, a screen is deaf to the other's.
    _runningLists.insert(row.moduleName);
    for (const std::string_view name : names) {
        // Each action is guarded by itself, so that one failure neither stops the rest of the list
        // nor skips the erase below. A name left in _runningLists would make open() and close()
        // ignore that screen from then on.
        if (!name.empty()) guarded([&] { action(name); });
    }
    _runningLists.erase(row.moduleName);
}

void ModuleManager::create(const ModuleRow& row) {
    logLine(join("create module: ", row.moduleName));
    Ref<Modulable> module = row.create();
    // The row must be set before the module is held, because expiry, sorting and closing read the
    // layer and alive time from the module.
    module->setModuleCfg(row);
    // The entry starts as MODULE_CLOSED, which is what open() tests before it loads.
    _held.try_emplace(row.moduleName, Held{std::move(module)});
}

void ModuleManager::load(std::string_view name, const LoadData& data) {
    // The screen must be held and closed; open() has checked both.
    Held& held = *find(name);
    // Set before the module loads, since LOADED may arrive during that call and onLoaded() accepts
    // it only in this state.
    held.state = MODULE_OPENNING;
    // Ends the countdown of the previous closing.
    held.closedAt.reset();
    // The count rises with every opening and orders screens within a layer: one with number 7 lies
    // above one with number 5.
    held.opening = ++_openings;
    // A screen that is half built would cover the game, count as opening for ever, and perhaps lack its close button.
    const Ref<Modulable> module = held.module;
    // The state is asked by name, as the load may have closed or disposed the screen and ended the
    // reference held. Only a screen still stuck in opening is removed; one that failed after its
    // LOADED stays open.
    if (!guarded([&] { module->load(data); }) && getModuleState(name) == MODULE_OPENNING) disposeModule(name);
}

bool ModuleManager::unload(std::string_view name, const LoadData& data, Unload reason) {
    logLine(join("Close module:", name, "Module"));
    Held* held = find(name);
    // A screen that is still opening may be unloaded too; only a closed one has nothing to do.
    if (!held || held->state == MODULE_CLOSED) return false;

    // This reference keeps the module alive until the end of the function, even if its own
    // unloading leads to its disposal. The Closing is shared for the same reason: it is read below
    // when the entry may be gone.
    const Ref<Modulable> module = held->module;
    const auto closing = std::make_shared<Closing>(Closing{reason});
    // Marked closed before the module is called, so that a nested close finds nothing to unload
    // and isOpen() already says no.
    held->state = MODULE_CLOSED;
    held->closing = closing;
    module->unload(data, reason);
    // The comparison of pointers tells this closing from a newer one of the same screen. An
    // unloading counts as finished when the module's unload returns, whether or not UNLOADED was
    // heard.
    if (closingOf(name) == closing.get()) onUnloaded(name);  // it has failed before it could say so
    // Goes through open() again, so the opening check and the row's list apply anew. After a
    // reload this is not needed, because the open() that asked for it loads the screen itself.
    if (closing->reopenWith && reason == Unload::Close) open(name, *closing->reopenWith);
    return true;
}

void ModuleManager::onLoaded(const String& name) {
    // A LOADED that comes after the screen was closed again must not mark it as open.
    if (Held* held = find(name); held && held->state == MODULE_OPENNING) held->state = MODULE_OPENED;
}

void ModuleManager::onUnloaded(std::string_view name) {
    // Only a screen's own closing counts: the same event from another hand must not end one that is open.
    if (!closingOf(name)) return;
    Held& held = *find(name);
    // Cleared first, since disposeModule() would otherwise take the screen for one still closing
    // and merely note the wish.
    const Ref<Closing> closing = std::exchange(held.closing, nullptr);
    // Comes before the test for a reload, so a disposal asked for meanwhile is honoured there too;
    // open() then makes a new module.
    if (closing->thenDispose) return disposeModule(name);
    // The module stays without a closing time, as its load follows directly.
    if (closing->reason == Unload::Reload) return;

    const double aliveTime = held.module->getModuleCfg().aliveTime;
    logLine(join(name, " alivetime = ", aliveTime, "Module"));
    if (aliveTime == 0) return disposeModule(name);
    // The countdown starts here; onAutoDisposeModule() compares it with the alive time.
    held.closedAt = now();
}

void ModuleManager::disposeModule(std::string_view name) {
    const Held* held = find(name);
    if (!held) return;
    // The disposal waits for onUnloaded(). It drops an opening noted earlier, but one requested
    // after it is noted again and gets a new module.
    if (held->closing) {
        held->closing->thenDispose = true;
        return held->closing->reopenWith.reset();
    }
    const Ref<Modulable> module = held->module;
    if (held->state != MODULE_CLOSED) unload(name, {}, Unload::Close);
    // The unloading may have disposed it, or somebody may have answered it by opening the screen anew.
    if (getModule(name) != module.get() || getModuleState(name) != MODULE_CLOSED) return;

    logLine(join("dispose module ..", name));
    // Erased before dispose() runs, so that code called from there no longer finds the screen, and
    // a failure leaves no entry behind. The local reference keeps the module until the function
    // ends.
    _held.erase(name);
    guarded([&] { module->dispose(); });
}

void ModuleManager::disposeAllModules(std::initializer_list<std::string_view> except) {
    // Twice, since a screen may open another one as it closes: after the map comes the assistant's tip.
    for (int round = 0; round < 2; ++round) {
        // Collected first, because disposal erases entries and would break a walk over _held. The
        // views point to the text of the rows and outlast the entries; a name that has gone
        // meanwhile is ignored.
        std::vector<std::string_view> names;
        for (const auto& [name, held] : _held) {
            if (std::ranges::count(except, name) == 0) names.push_back(name);
        }
        for (const std::string_view name : names) disposeModule(name);
    }
}

void ModuleManager::resetAliveTime(std::string_view name) {
    // This matters for a closed screen alone: expiry skips open ones, and loading clears the time.
    if (Held* held = find(name)) held->closedAt = now();
}

void ModuleManager::setAutoDestroyModule(bool start, double checkTime) {
    // The name is the handle that ties the timer to its cancellation, so it must be the same in
    // both calls.
    if (!start) return cancel("onAutoDisposeModule");
    every("onAutoDisposeModule", checkTime, [this] { onAutoDisposeModule(); });
}

void ModuleManager::onAutoDisposeModule() {
    const auto expired = [](const auto& entry) {
        const Held& held = entry.second;
        // A screen without a closing time, such as one just made, does not expire. With BuildMod's
        // alive time of 1, a closing at 10 seconds expires once the clock is past 11 plus the
        // tolerance.
        return held.state == MODULE_CLOSED && held.closedAt &&
               now() - *held.closedAt > held.module->getModuleCfg().aliveTime + TIME_TOLERANCE;
    };
    // The search starts from the beginning after each disposal, since that erases the entry under
    // the iterator and may change others through callbacks.
    for (auto next = std::ranges::find_if(_held, expired); next != _held.end();
         next = std::ranges::find_if(_held, expired)) {
        disposeModule(std::string_view(next->first));
    }
}

ModuleManager::Held* ModuleManager::find(std::string_view name) {
    // Entries of a std::map stay in place while others come and go, but the pointer ends with its
    // own entry; do not use it after a call that may dispose the screen.
    return findIn(_held, name);
}

ModuleManager::Closing* ModuleManager::closingOf(std::string_view name) {
    const Held* held = find(name);
    return held ? held->closing.get() : nullptr;
}

std::optional<ModuleManager::State> ModuleManager::getModuleState(std::string_view name) const {
    const Held* held = findIn(_held, name);
    return held ? std::optional(held->state) : std::nullopt;
}

Modulable* ModuleManager::getModule(std::string_view name) const {
    const Held* held = findIn(_held, name);
    // The manager keeps the ownership, so the pointer is good until the screen is disposed.
    return held ? held->module.get() : nullptr;
}

const ModuleRow* ModuleManager::getModuleCfg(std::string_view name) const {
    // A name without a row gives null, which open() and close() take as nothing to do.
    return findBy(_rows, &ModuleRow::moduleName, name);
}

std::vector<String> ModuleManager::openScreens() const {
    std::vector<const Held*> shown;
    for (const auto& [name, held] : _held) {
        // Screens that are still opening are left out.
        if (held.state == MODULE_OPENED) shown.push_back(&held);
    }
    // Sorted by layer, then by opening number. An empty layer compares less than any other, so
    // screens without one, such as World, come first.
    sortBy(
        shown, [](const Held* held) { return held->module->getModuleCfg().onLayer; }, &Held::opening);

    // Names are copied out so that a caller can close screens while it walks the list.
    std::vector<String> names;
    for (const Held* held : shown) names.emplace_back(held->module->getModuleName());
    return names;
}

MANAGER(ModuleManager)

}  // namespace ovri
