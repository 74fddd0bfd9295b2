#pragma once

#include <utility>

#include "ovri/platform/Phone.h"

namespace ovri {

/// A phone with a channel SDK that follows a script. Left as it is, the SDK starts and logs the user "u1001" in.
class FakePhone : public Phone {
public:
    FakePhone(Platform platform, const String& channelId);

    /// What a method returns; nothing makes it fail. Methods that are not listed succeed without a value.
    std::map<String, PhoneResult, std::less<>> results;

    struct Report {
        String callback;  // on iOS always "scriptHandler"
        String result;
    };
    /// What the phone reports in the frame after a method was called.
    std::map<String, Report, std::less<>> reports;

    /// Calls back what was registered under this name, or by the method of this name. False if nothing was.
    bool report(const Report& report);
    /// The calls since the last time: "METHOD ARGUMENT...", on iOS "METHOD NAME=VALUE...".
    std::vector<String> takeCalls() { return std::exchange(_calls, {}); }

private:
    Platform platform() const override { return _platform; }
    PhoneResult callAndroid(std::string_view className, std::string_view method,
                            const std::vector<PhoneValue>& arguments) override;
    PhoneResult callIOS(std::string_view className, std::string_view method, const PhoneDictionary& arguments) override;
    PhoneResult play(std::string_view method, const String& arguments);

    Platform _platform;
    std::map<String, PhoneCallback> _callbacks;
    std::vector<String> _calls;
};

}  // namespace ovri
