#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "engine/fields.h"

namespace ovri {

class ByteBuffer;

/// One kind of message, for code that learns only at run time which one it has.
struct MessageType {
    UInt16 opcode;
    std::string_view name;
    void* (*create)();
    void (*destroy)(void* message);
    bool (*encode)(const void* message, ByteBuffer& out);
    bool (*decode)(void* message, std::string_view body);
    FieldRef (*fields)(void* message);
};

/// Owns one message of any kind.
class AnyMessage {
public:
    /// With every field at its default.
    explicit AnyMessage(const MessageType& type) : _type(&type), _message(type.create(), type.destroy) {}

    const MessageType& type() const { return *_type; }
    void* data() const { return _message.get(); }
    FieldRef fields() const { return _type->fields(data()); }

    /// Null when it is of another kind.
    template <class M>
    M* as() const {
        return _type->opcode == M::opcode ? static_cast<M*>(data()) : nullptr;
    }

    /// The name and the fields, without accounts, device identities, codes and what players say to each other.
    String logText() const;

private:
    const MessageType* _type;
    std::unique_ptr<void, void (*)(void*)> _message;
};

/// The catalogue of all messages, of both directions and both connections.
namespace ProtoFactory {

/// By rising opcode.
std::span<const MessageType* const> all();
const MessageType* find(UInt16 opcode);
const MessageType* find(std::string_view name);

/// Nothing when the body ends before the last field; what follows that field is ignored.
std::optional<AnyMessage> decode(const MessageType& type, std::string_view body);

}  // namespace ProtoFactory

/// For those who know a message only by its name; all others read `M::opcode`.
namespace Opcodes {

std::optional<UInt16> of(std::string_view name);

}
}  // namespace ovri
