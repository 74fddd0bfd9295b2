#pragma once

#include <map>
#include <optional>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/types.h"

namespace ovri {

enum class Platform { Desktop, Android, IPhone, IPad, Mac };

/// The phone side calls these on the loop's thread, with a result text; on iOS with a dictionary as JSON.
using PhoneCallback = std::function<void(const String& result)>;
using PhoneValue = std::variant<std::monostate, bool, Int64, double, String, PhoneCallback>;
using PhoneDictionary = std::map<String, PhoneValue>;
/// Nothing when the call has failed.
using PhoneResult = std::optional<PhoneValue>;

/// The application around the client on a phone, reached by calls of static methods. Whoever makes the Client brings
/// one; a desktop has none.
class Phone {
public:
    virtual ~Phone() = default;

    virtual Platform platform() const = 0;
    virtual PhoneResult callAndroid(std::string_view className, std::string_view method,
                                    const std::vector<PhoneValue>& arguments) = 0;
    virtual PhoneResult callIOS(std::string_view className, std::string_view method,
                                const PhoneDictionary& arguments) = 0;
};

Platform targetPlatform();

/// These two fail on every platform but their own.
PhoneResult callAndroid(std::string_view className, std::string_view method,
                        const std::vector<PhoneValue>& arguments = {});
PhoneResult callIOS(std::string_view className, std::string_view method, const PhoneDictionary& arguments = {});

/// Nothing when the call has failed or has answered with another type.
template <class T>
std::optional<T> resultAs(const PhoneResult& result) {
    const T* value = result ? std::get_if<T>(&*result) : nullptr;
    return value ? std::optional(*value) : std::nullopt;
}

}  // namespace ovri
