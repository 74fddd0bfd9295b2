#include "ovri/platform/Phone.h"

#include "start/Client.h"

namespace ovri {

Platform targetPlatform() {
    const Phone* phone = client().phone();
    return phone ? phone->platform() : Platform::Desktop;
}

PhoneResult callAndroid(std::string_view className, std::string_view method, const std::vector<PhoneValue>& arguments) {
    if (targetPlatform() != Platform::Android) return std::nullopt;
    return client().phone()->callAndroid(className, method, arguments);
}

PhoneResult callIOS(std::string_view className, std::string_view method, const PhoneDictionary& arguments) {
    const Platform platform = targetPlatform();
    if (platform == Platform::Desktop || platform == Platform::Android) return std::nullopt;
    return client().phone()->callIOS(className, method, arguments);
}

}  // namespace ovri
