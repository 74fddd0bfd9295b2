#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace ovri {

// The integer and text types of records, messages and table rows.
using Int8 = std::int8_t;
using UInt8 = std::uint8_t;
using Int16 = std::int16_t;
using UInt16 = std::uint16_t;
using Int32 = std::int32_t;
using UInt32 = std::uint32_t;
using Int64 = std::int64_t;
using UInt64 = std::uint64_t;
using String = std::string;

/// Shared ownership of a node or screen; see make().
template <class T>
using Ref = std::shared_ptr<T>;

/// Refers to a node or screen without keeping it alive.
template <class T>
using Weak = std::weak_ptr<T>;

using Callback = std::function<void()>;

/// Summed times are compared with this slack: thirty times 1/30 is less than 1.
inline constexpr double TIME_TOLERANCE = 1e-6;

}  // namespace ovri
