#include "ovri/module/common/CDObjManager.h"

#include <algorithm>

#include "ovri/util/findBy.h"

namespace ovri {
namespace {

struct Group {
    Int64 id;
    Int64 duration;
};

constexpr Group GROUPS[] = {{10000, 500}, {1001, 10000}, {1002, 15000}};
constexpr Int64 SKILL_EXTRA_TIME = 150;

const Group* findGroup(Int64 id) {
    return findBy(GROUPS, &Group::id, id);
}

std::optional<CooldownRule> lookUp(const CooldownRules::LookUp& table, Int64 id) {
    return table ? table(id) : std::nullopt;
}

}  // namespace

bool CDObjManager::isCommonCDId(Int64 cdId) {
    return findGroup(cdId) != nullptr;
}

void CDObjManager::startCD(Int64 skillType) {
    const auto rule = lookUp(_rules.skill, skillType);
    if (!rule) return;
    startGroup(rule->commonCDID);
    notifyCD(skillType, Cooldown::fromNow(rule->cooldownTime + SKILL_EXTRA_TIME));
}

void CDObjManager::startItemCD(Int64 itemType) {
    const auto rule = lookUp(_rules.item, itemType);
    if (!rule) return;
    startGroup(rule->commonCDID);
    if (rule->cooldownTime > 0) notifyCD(itemType, Cooldown::fromNow(rule->cooldownTime));
}

void CDObjManager::startGroup(Int64 group) {
    if (const Group* found = findGroup(group)) notifyCD(group, Cooldown::fromNow(found->duration));
}

void CDObjManager::notifyCD(Int64 cdId, const Cooldown& cooldown) {
    resumeCD(cdId, cooldown);
    if (!isCommonCDId(cdId)) return notifyStartCD(cdId);
    for (const auto& [member, membership] : std::map(_members)) {
        if (membership.group == cdId) notifyStartCD(member);
    }
}

void CDObjManager::notifyStartCD(Int64 cdId) {
    const auto cooldown = shownCooldown(cdId);
    auto& icons = _icons[cdId];
    std::erase_if(icons, [](const auto& icon) { return icon.expired(); });
    for (const auto& weak : std::vector(icons.begin(), icons.end())) {
        if (const auto icon = weak.lock(); icon && cooldown) the<CDEffectManager>().startCD(*cooldown, icon);
    }
}

std::optional<Cooldown> CDObjManager::shownCooldown(Int64 cdId) const {
    const auto cooldownOf = [this](Int64 id) {
        const auto found = _cooldowns.find(id);
        return found == _cooldowns.end() ? std::nullopt : std::optional(found->second);
    };
    const auto member = _members.find(cdId);
    const auto own = cooldownOf(cdId);
    const auto common = member == _members.end() ? std::nullopt : cooldownOf(member->second.group);
    return !own || (common && common->left() > std::max<Int64>(own->left(), 0)) ? common : own;
}

bool CDObjManager::checkCDOver(Int64 cdId) const {
    const auto cooldown = shownCooldown(cdId);
    return !cooldown || cooldown->isComplete();
}

std::optional<CooldownRule> CDObjManager::ruleOf(Int64 cdId) const {
    const auto skill = lookUp(_rules.skill, cdId);
    return skill ? skill : lookUp(_rules.item, cdId);
}

void CDObjManager::registerCDNotify(Int64 cdId, Borrowed<CooldownIcon> icon) {
    const auto rule = ruleOf(cdId);
    if (!rule) return;
    if (rule->commonCDID > 0) _members[cdId] = {rule->commonCDID, _members[cdId].registrations + 1};
    _icons[cdId].insert(refTo(*icon));
    if (!checkCDOver(cdId)) the<CDEffectManager>().startCD(*shownCooldown(cdId), icon);
}

void CDObjManager::unRegisterCDNotify(Int64 cdId, Borrowed<CooldownIcon> icon) {
    the<CDEffectManager>().stopCD(icon, CDEffectManager::Stop::Force);
    const auto member = _members.find(cdId);
    if (member != _members.end() && --member->second.registrations == 0) _members.erase(member);
    _icons[cdId].erase(refTo(*icon));
}

}  // namespace ovri
