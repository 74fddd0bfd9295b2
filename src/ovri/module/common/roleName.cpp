#include "ovri/module/common/roleName.h"

#include "ovri/module/language.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/TextUtil.h"

namespace ovri {

String roleName(std::string_view typed) {
    constexpr double HEAVIEST = 18;
    auto [name, wasLonger] = cutName(Lexicon::delErrorChar(typed), HEAVIEST);
    if (wasLonger) showKey("install_1003");
    return name;
}

}  // namespace ovri
