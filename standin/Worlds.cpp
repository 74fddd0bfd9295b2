/*
 * Keeps one world for each account and carries requests, cues, logins and new days to the handlers
 * that the features registered while the constructor ran. A handler changes the world it is given;
 * serve then has the differences told, or turns a Refusal into an error code for the client.
 * Handlers of one kind run in the order of their registration.
 */
#include "standin/Worlds.h"

#include "engine/json.h"
#include "engine/log.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr Int64 FIRST_ROLE_ID = 1'000'000'100'001;  // smaller ids are those of monsters and mines

std::optional<Neighbour> firstWith(const std::vector<Neighbour>& players, auto key, auto value) {
    // Copied, because the callers pass a temporary list and a pointer into it would not outlive
    // the call.
    const Neighbour* player = findBy(players, key, value);
    return player ? std::optional(*player) : std::nullopt;
}

}  // namespace

Worlds::Worlds(GameServer& gameServer, GameServer& chatServer) : game(gameServer), chat(chatServer) {
    serveFeatures(*this);
    // Unlike the data of other cues, these attributes are read over those that the role has.
    _cues["role"] = [](std::string_view json, World& world) { readCue(json, FieldRef(world.role)); };
    // For scripts that count rows, whatever the features have given the veteran.
    onCue<IdAmounts>("bag", [](const IdAmounts& contents, World& world) {
        // Emptied first, since give adds to what is there.
        world.items.clear();
        world.give(contents);
    });
    onCue<IdAmounts>("items", [](const IdAmounts& amounts, World& world) {
        // The amounts are totals, so only the difference is given: who owns 5 and should have 3 is
        // given -2.
        for (const auto [id, amount] : amounts) world.give(id, amount - world.owned(id));
    });
}

World& Worlds::of(const String& account) {
    // The id counts on from the number of worlds: the third account gets 1'000'000'100'003. An
    // account that is already known keeps its world and its id.
    return _worlds.try_emplace(account, *this, account, FIRST_ROLE_ID + std::ssize(_worlds)).first->second;
}

std::vector<World*> Worlds::all() {
    std::vector<World*> made;
    for (auto& [account, world] : _worlds) made.push_back(&world);
    return made;
}

World* Worlds::worldOf(Int64 roleId) {
    for (World* world : all()) {
        if (world->roleId == roleId) return world;
    }
    return nullptr;
}

std::vector<Neighbour> Worlds::players() const {
    std::vector<Neighbour> everybody = neighbours;
    for (const auto& [account, world] : _worlds) everybody.push_back(world.asOthersSeeIt());
    // Stable, so that at equal power the neighbours stay ahead of the accounts.
    std::ranges::stable_sort(everybody, std::greater(), &Neighbour::power);
    return everybody;
}

std::optional<Neighbour> Worlds::player(Int64 roleId) const {
    return firstWith(players(), &Neighbour::roleId, roleId);
}

std::optional<Neighbour> Worlds::playerNamed(std::string_view name) const {
    return firstWith(players(), &Neighbour::name, name);
}

void Worlds::welcome(World& world) {
    // The followers come second, as they derive from what the login handlers leave. Forgetting
    // comes last, so that no later push repeats these changes.
    for (const auto& handler : _loginHandlers) handler(world);
    bringUpToDate(world);
    world.forgetChanges();
}

void Worlds::bringUpToDate(World& world) {
    for (const auto& follow : _followers) follow(world);
}

void Worlds::beginDay(World& world) {
    for (const auto& handler : _dayHandlers) handler(world);
    world.push(TimeTriggerNotify{0});
}

void Worlds::announce(const Deed& deed, World& world) {
    for (const auto& handler : _deedHandlers) handler(deed, world);
}

void Worlds::cue(const String& name, std::string_view json, World& world) {
    const auto cue = _cues.find(name);
    if (cue == _cues.end()) throw Error("no such cue: " + name);
    serve(world, [&] { cue->second(json, world); });
}

void Worlds::readCue(std::string_view json, FieldRef into) {
    // Without JSON the target stays as it is: a default for onCue, the unchanged role for "role".
    if (json.empty()) return;
    parseJson(json, into, [](const JsonFault& fault) { throw Error(fault.path + ": " + fault.problem); });
}

void Worlds::serve(World& world, const Callback& handler) {
    try {
        handler();
        world.tellChanges();
    } catch (const Refusal& refusal) {
        // Nothing is rolled back: push first tells what the handler changed before it threw. A
        // handler should therefore refuse before it changes anything.
        world.push(ErrCodeNotify{refusal.code});
    }
}

void Worlds::poll() {
    for (auto& [account, world] : _worlds) world.keepAppointments();
}

}  // namespace ovri
