/*
 * Clears a name of error characters before cutting it, so what is cleared neither uses up the
 * limit nor raises the message.
 */
#include "ovri/module/common/roleName.h"

#include "ovri/module/language.h"
#include "ovri/util/Lexicon.h"

namespace ovri {

CutText fitRoleName(std::string_view name) {
    constexpr double HEAVIEST = 18;
    return cutName(Lexicon::delErrorChar(name), HEAVIEST);
}

String typedRoleName(std::string_view typed) {
    auto [name, wasLonger] = fitRoleName(typed);
    if (wasLonger) showKey("install_1003");
    return name;
}

}  // namespace ovri
