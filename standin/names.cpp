#include "standin/names.h"

namespace ovri {
namespace {

// The lengths of these lists have no common divisor, so counting up goes through every combination.
constexpr const char* EPITHETS[] = {"铁血", "疾风", "雷霆", "远洋", "破晓", "孤岛",
                                    "烈焰", "苍穹", "怒涛", "寒锋", "长空"};
constexpr const char* SURNAMES[] = {"林", "沈", "顾", "陆", "韩", "秦", "楚", "叶", "霍", "萧", "岳", "卫", "欧阳"};
constexpr const char* MEN[] = {"振海", "云峰", "天翼", "啸", "远航", "承锋", "凯", "定疆", "骁"};
constexpr const char* WOMEN[] = {"若岚", "听澜", "霜", "映雪", "英姿", "清羽", "燕", "星遥", "晴"};

template <std::size_t count>
String pick(const char* const (&words)[count], std::size_t number) {
    return words[number % count];
}

}  // namespace

String proposeName(int gender, std::size_t number) {
    return pick(EPITHETS, number) + pick(SURNAMES, number) + pick(gender == 0 ? MEN : WOMEN, number);
}

}  // namespace ovri
