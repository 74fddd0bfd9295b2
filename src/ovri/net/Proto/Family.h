#pragma once

#include "ovri/net/ByteBuffer.h"
#include "ovri/net/ProtoFactory.h"

namespace ovri {

/// The messages of one header. Their codecs are compiled in its .cpp file and nowhere else, so that a file which
/// sends or hears a message pays only for the struct.
using MessageFamily = std::span<const MessageType>;

MessageFamily playerFamily();
MessageFamily fightFamily();
MessageFamily chatFamily();
MessageFamily buildFamily();
MessageFamily productionFamily();
MessageFamily bagFamily();
MessageFamily chapterFamily();
MessageFamily mapFamily();
MessageFamily weaponFamily();
MessageFamily troopFamily();
MessageFamily mailFamily();
MessageFamily commanderFamily();
MessageFamily friendsFamily();
MessageFamily researchFamily();
MessageFamily taskFamily();
MessageFamily equipFamily();
MessageFamily corpsFamily();
MessageFamily corpsLifeFamily();
MessageFamily rankFamily();
MessageFamily optionFamily();
MessageFamily guideFamily();
MessageFamily inviteFamily();
MessageFamily miscFamily();
MessageFamily shipFamily();
MessageFamily activityFamily();
MessageFamily arenaFamily();
MessageFamily prisonFamily();
MessageFamily generalFamily();
MessageFamily hunterFamily();
MessageFamily corpsWarFamily();
MessageFamily cityWarFamily();
MessageFamily worldBossFamily();
MessageFamily interServerFamily();
MessageFamily logStreamFamily();
MessageFamily databaseFamily();

/// The unqualified name of a struct, cut out of the compiler's own description of this function: "[with T = ovri::X]".
template <class T>
consteval auto structName() {
    std::string_view function = __PRETTY_FUNCTION__;
    function.remove_suffix(1);
    return function.substr(function.find_last_of(": ") + 1);
}

template <class M>
struct MessageCodec {
    static void* create() { return std::construct_at(std::allocator<M>().allocate(1)); }
    static void destroy(void* message) {
        std::destroy_at(static_cast<M*>(message));
        std::allocator<M>().deallocate(static_cast<M*>(message), 1);
    }
    static bool encode(const void* message, ByteBuffer& out) { return out.write(*static_cast<const M*>(message)); }
    static bool decode(void* message, std::string_view body) {
        wire::Reader reader(body);
        reader.get(*static_cast<M*>(message));
        return !reader.failed();
    }
    static FieldRef fields(void* message) { return FieldRef(*static_cast<M*>(message)); }

    static constexpr MessageType TYPE{M::opcode, structName<M>(), create, destroy, encode, decode, fields};
};

template <class... Messages>
constexpr MessageType FAMILY_OF[sizeof...(Messages)] = {MessageCodec<Messages>::TYPE...};

}  // namespace ovri
