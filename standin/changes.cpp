/*
 * Compares two states of what an account has and returns only what differs, ready to be pushed.
 * Attributes of the role are paired by their place in the field list, units by id and items by
 * position. An empty result means that there is nothing to tell.
 */
#include "standin/changes.h"

#include "engine/tables.h"
#include "ovri/net/PlayerAttributes.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

template <class Entry>
bool same(Entry a, Entry b) {
    return a.withFields(
        [&](auto&... these) { return b.withFields([&](auto&... those) { return ((these == those) && ...); }); });
}

template <class Entry, class Key>
std::vector<Entry> changedEntries(const std::vector<Entry>& before, const std::vector<Entry>& after, Key Entry::*key,
                                  UInt32 Entry::*amount) {
    // Entries are taken out of this map as they are met again, so what remains after the loop is
    // gone. From {A: 5, B: 2} to {A: 3} the changes are A with 3 and B with 0.
    std::map<Key, Entry> known;
    for (const Entry& entry : before) known[entry.*key] = entry;

    std::vector<Entry> changes;
    for (const Entry& entry : after) {
        const auto old = known.extract(entry.*key);
        if (!old || !same(old.mapped(), entry)) changes.push_back(entry);
    }
    // A copy of the old entry, so that the key and all other fields still say which one is gone.
    for (auto& [name, gone] : known) changes.emplace_back(gone).*amount = 0;
    return changes;
}

}  // namespace

PlayerAttrNotify changesOf(const PlayerData& before, const PlayerData& after) {
    std::vector<FieldRef> old, fresh;
    FieldRef::reading(before).appendChildren(old);
    FieldRef::reading(after).appendChildren(fresh);

    PlayerAttrNotify changes;
    FieldNames names(PlayerData::FIELD_LIST);
    for (std::size_t i = 0; i < fresh.size(); ++i) {
        // Taken before any `continue`, since the names must stay in step with the index.
        const std::string_view name = names.next();
        const String* text = fresh[i].text();
        if (text ? *text == *old[i].text() : fresh[i].integer() == old[i].integer()) continue;
        const auto* attribute = findBy(rows<ShuXingBiaoCfg>(), &ShuXingBiaoCfg::attrName, name);
        // An attribute without a row has no id by which the client could be told, so its change is
        // passed over.
        if (!attribute) continue;
        if (text) {
            changes.attrStrList.push_back({attribute->id, *text});
        } else {
            changes.attrList.push_back({attribute->id, fresh[i].integer()});
        }
    }
    return changes;
}

std::vector<WeaponInfo> changesOf(const std::vector<WeaponInfo>& before, const std::vector<WeaponInfo>& after) {
    return changedEntries(before, after, &WeaponInfo::id, &WeaponInfo::amount);
}

std::vector<ItemData> changesOf(const std::vector<ItemData>& before, const std::vector<ItemData>& after) {
    return changedEntries(before, after, &ItemData::pos, &ItemData::count);
}

}  // namespace ovri
