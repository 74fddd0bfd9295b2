#pragma once  // No screen uses this; the gallery shows it.

#include <map>

#include "engine/picture.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// A cooldown, in milliseconds of the frame clock.
struct Cooldown {
    Int64 startTime = 0;
    Int64 cd = 0;

    static Cooldown fromNow(Int64 duration);
    /// Below 0 once it is over.
    Int64 left() const;
    bool isComplete() const { return left() < 0; }
};

/// The icon of a skill or item that shows its cooldown as a sweep.
class CooldownIcon : public Node {
public:
    enum class WhenOver { RemoveSweep, HideSweep };

    using Node::Node;

    virtual String getCDEffectStr() const { return "image/zhujiemian_jinengcd.png"; }
    /// What the sweep must cover.
    virtual Size getCDEffectSize() const = 0;
    /// Adds the sweep as a child.
    virtual WhenOver addCDEffect(Ref<Sweep> effect, Int64 cd) = 0;
    /// At every step, and with 0 when a sweep that stays is hidden.
    virtual void updateCD(Int64 leftTime) = 0;
    /// The sweep has been removed.
    virtual void removeCDEffect() = 0;
};

struct CooldownSweeps {
    struct Entry {
        Ref<Sweep> effect;
        Cooldown cooldown;
        CooldownIcon::WhenOver whenOver = CooldownIcon::WhenOver::RemoveSweep;
        bool isOver = false;
    };

    std::map<Weak<CooldownIcon>, Entry, std::owner_less<>> entries;
};

/// Draws and moves the sweeps on cooldown icons. It keeps no icon alive, and its timer runs only while a sweep does.
class CDEffectManager : public Manager<CooldownSweeps> {
public:
    enum class Stop { AsTheIconLikes, Force };

    void startCD(const Cooldown& cooldown, Borrowed<CooldownIcon> icon);
    void stopCD(Borrowed<CooldownIcon> icon, Stop how = Stop::AsTheIconLikes);

private:
    void tearDown() override;

    CooldownSweeps::Entry addEffect(CooldownIcon& icon, Int64 cd);
    void setCurrentCD(CooldownIcon& icon, const CooldownSweeps::Entry& entry);
    void onTiming();
    void endTimerIfIdle();
    std::vector<Ref<CooldownIcon>> runningIcons() const;
};

}  // namespace ovri
