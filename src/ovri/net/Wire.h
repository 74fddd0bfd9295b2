#pragma once

#include <algorithm>
#include <bit>
#include <cstring>
#include <limits>
#include <string_view>
#include <vector>

#include "engine/fields.h"

/// How values travel. A record is its fields one after the other, without tags or lengths; numbers are little-endian;
/// a text or a list follows a 16-bit count. 64-bit integers travel as doubles, exact up to 2^53. Nothing is narrower
/// than 16 bits, which is why no record has an 8-bit field.
namespace ovri::wire {

static_assert(std::endian::native == std::endian::little, "numbers are copied as they lie in memory");

using Count = UInt16;
inline constexpr std::size_t MAX_COUNT = std::numeric_limits<Count>::max();

template <class T>
concept Number = std::is_integral_v<T> && sizeof(T) >= 2;

/// What is known about a type's size before there is a value.
struct Extent {
    std::size_t least = 0;  // the bytes of a default value
    bool fixed = true;      // every value takes just as many
};

template <class T>
consteval Extent extentOf();

template <class... Fields>
struct FieldsExtent {
    static constexpr Extent VALUE{(0 + ... + extentOf<Fields>().least), (extentOf<Fields>().fixed && ...)};
};

struct ExtentOfFields {
    template <class... Fields>
    FieldsExtent<Fields...> operator()(const Fields&...) const {
        return {};
    }
};

template <class T>
consteval Extent extentOf() {
    if constexpr (Record<T>) {
        return decltype(std::declval<const T&>().withFields(ExtentOfFields()))::VALUE;
    } else if constexpr (Number<T>) {
        return {sizeof(T), true};
    } else {
        return {sizeof(Count), false};
    }
}

/// Adds up the bytes that values will take, so that writing them needs one allocation and no check.
class Measure {
public:
    std::size_t bytes() const { return _bytes; }
    /// False when a text or a list is too long for its count.
    bool fits() const { return _allCounts <= MAX_COUNT; }

    void add(Number auto number) { _bytes += sizeof number; }

    void add(const String& text) {
        addCount(text.size());
        _bytes += text.size();
    }

    template <class T>
    void add(const std::vector<T>& list) {
        addCount(list.size());
        if constexpr (extentOf<T>().fixed) {
            _bytes += list.size() * extentOf<T>().least;
        } else {
            for (const T& element : list) add(element);
        }
    }

    void add(const Record auto& record) {
        record.withFields([&](const auto&... field) { (add(field), ...); });
    }

private:
    void addCount(std::size_t count) {
        _bytes += sizeof(Count);
        _allCounts |= count;
    }

    std::size_t _bytes = 0;
    std::size_t _allCounts = 0;
};

/// Writes into room that was measured. Each function returns the place after what it wrote: as a member, the cursor
/// would have to be stored and loaded again around every byte written.
struct Writer {
    template <Number T>
    static char* put(char* out, T number) {
        auto bits = static_cast<std::conditional_t<sizeof(T) == sizeof(double), double, T>>(number);
        std::memcpy(out, &bits, sizeof bits);
        return out + sizeof bits;
    }

    static char* put(char* out, const String& text) {
        const std::size_t size = text.size();
        out = put(out, static_cast<Count>(size));
        std::memcpy(out, text.data(), size);
        return out + size;
    }

    template <class T>
    static char* put(char* out, const std::vector<T>& list) {
        out = put(out, static_cast<Count>(list.size()));
        for (const T& element : list) out = put(out, element);
        return out;
    }

    static char* put(char* out, const Record auto& record) {
        return record.withFields([out](const auto&... field) mutable {
            ((out = put(out, field)), ...);
            return out;
        });
    }
};

/// Reads values from bytes that may be anything. It never looks outside them, and makes no list longer than the
/// bytes that are left could fill. After a failure, what was read is incomplete and must be dropped.
class Reader {
public:
    explicit Reader(std::string_view bytes) : _at(bytes.data()), _end(_at + bytes.size()) {}

    bool failed() const { return _failed; }
    std::size_t left() const { return static_cast<std::size_t>(_end - _at); }

    template <class T>
    void get(T& value) {
        if constexpr (extentOf<T>().fixed) {
            if (has(extentOf<T>().least)) take(value);
        } else {
            getVariable(value);
        }
    }

private:
    void getVariable(String& text) {
        const std::size_t size = getCount(1);
        text.assign(_at, size);
        _at += size;
    }

    template <class T>
    void getVariable(std::vector<T>& list) {
        list = std::vector<T>(getCount(extentOf<T>().least));
        for (T& element : list) {
            if constexpr (extentOf<T>().fixed) {
                take(element);
            } else {
                getVariable(element);
            }
        }
    }

    void getVariable(Record auto& record) {
        record.withFields([&](auto&... field) { (get(field), ...); });
    }

    /// 0 unless that many elements can still come.
    std::size_t getCount(std::size_t leastElementBytes) {
        Count count = 0;
        get(count);
        return has(count * leastElementBytes) ? count : 0;
    }

    // take() reads what has() has vouched for.

    void take(Record auto& record) {
        record.withFields([&](auto&... field) { (take(field), ...); });
    }

    template <Number T>
    void take(T& number) {
        std::conditional_t<sizeof(T) == sizeof(double), double, T> bits;
        std::memcpy(&bits, _at, sizeof bits);
        _at += sizeof bits;
        if constexpr (sizeof(T) == sizeof(double)) {
            number = whole<T>(bits);
        } else {
            number = bits;
        }
    }

    /// A value beyond the type's range becomes its nearest; what is no number at all spoils the message.
    template <class T>
    T whole(double value) {
        constexpr T MIN = std::numeric_limits<T>::min(), MAX = std::numeric_limits<T>::max();
        if (value >= static_cast<double>(MAX)) return MAX;
        if (value >= static_cast<double>(MIN)) return static_cast<T>(value);
        if (value != value) _failed = true;
        return MIN;
    }

    bool has(std::size_t bytes) {
        if (bytes <= left()) [[likely]]
            return true;
        _failed = true;
        _at = _end;
        return false;
    }

    const char* _at;
    const char* _end;
    bool _failed = false;
};

}  // namespace ovri::wire
