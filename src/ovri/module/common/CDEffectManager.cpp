#include "ovri/module/common/CDEffectManager.h"

#include "engine/loop.h"

namespace ovri {
namespace {

constexpr std::string_view TIMER = "CDEffectManager.onTiming";
constexpr double TIMER_INTERVAL = 0.02;
constexpr double SWEEP_SIDE = 89;

Int64 milliseconds() {
    return std::llround(now() * 1000);
}

}  // namespace

Cooldown Cooldown::fromNow(Int64 duration) {
    return {milliseconds(), duration};
}

Int64 Cooldown::left() const {
    return cd - (milliseconds() - startTime);
}

void CDEffectManager::startCD(const Cooldown& cooldown, Borrowed<CooldownIcon> icon) {
    const auto key = refTo(*icon);
    if (!_state.entries.contains(key)) _state.entries.emplace(key, addEffect(*icon, cooldown.cd));
    CooldownSweeps::Entry& entry = _state.entries.at(key);
    entry.cooldown = cooldown;
    entry.isOver = false;
    entry.effect->setVisible(true);
    every(TIMER, TIMER_INTERVAL, [this] { onTiming(); });
    setCurrentCD(*icon, entry);
}

CooldownSweeps::Entry CDEffectManager::addEffect(CooldownIcon& icon, Int64 cd) {
    const auto effect = placed<Sweep>({.file = icon.getCDEffectStr(), .reverse = true, .percent = 100});
    const auto whenOver = icon.addCDEffect(effect, cd);
    const Size size = icon.getCDEffectSize();
    effect->setScale(size.width / SWEEP_SIDE, size.height / SWEEP_SIDE);
    return {.effect = effect, .whenOver = whenOver};
}

void CDEffectManager::setCurrentCD(CooldownIcon& icon, const CooldownSweeps::Entry& entry) {
    const Int64 left = entry.cooldown.left(), whole = entry.cooldown.cd;
    if (left < 0) return;
    entry.effect->setPercent(whole > 0 ? static_cast<double>(left * 100 / whole) : 0);
    icon.updateCD(left);
}

void CDEffectManager::onTiming() {
    std::erase_if(_state.entries, [](const auto& entry) { return entry.first.expired(); });
    for (const auto& icon : runningIcons()) {
        const auto found = _state.entries.find(icon);
        if (found == _state.entries.end()) continue;  // another icon has stopped it meanwhile
        found->second.cooldown.isComplete() ? stopCD(icon) : setCurrentCD(*icon, found->second);
    }
    endTimerIfIdle();
}

void CDEffectManager::stopCD(Borrowed<CooldownIcon> icon, Stop how) {
    const auto found = _state.entries.find(refTo(*icon));
    if (found == _state.entries.end() || found->second.isOver) return;
    CooldownSweeps::Entry& entry = found->second;
    if (how != Stop::Force && entry.whenOver == CooldownIcon::WhenOver::HideSweep) {
        entry.isOver = true;
        entry.effect->setVisible(false);
        icon->updateCD(0);
    } else {
        entry.effect->remove();
        _state.entries.erase(found);
        icon->removeCDEffect();
    }
    endTimerIfIdle();
}

void CDEffectManager::endTimerIfIdle() {
    if (runningIcons().empty()) cancel(TIMER);
}

std::vector<Ref<CooldownIcon>> CDEffectManager::runningIcons() const {
    std::vector<Ref<CooldownIcon>> icons;
    for (const auto& [key, entry] : _state.entries) {
        if (auto icon = key.lock(); icon && !entry.isOver) icons.push_back(std::move(icon));
    }
    return icons;
}

void CDEffectManager::tearDown() {
    for (const auto& icon : runningIcons()) stopCD(icon);
}

MANAGER(CDEffectManager)

}  // namespace ovri
