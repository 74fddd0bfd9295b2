#pragma once

#include <string_view>

#include "engine/types.h"

namespace ovri {

/// Stocks, power and costs: three digits and a unit, cut and never rounded, so 1139 is "1.13K". Numbers below 1000
/// stay as they are, and from 10^15 on it is "???". The full form of any number is shortest().
String shortNumber(double number);

inline constexpr std::string_view NumToChinese[] = {"零",   "一",   "二",   "三",   "四",   "五",   "六",
                                                    "七",   "八",   "九",   "十",   "十一", "十二", "十三",
                                                    "十四", "十五", "十六", "十七", "十八", "十九"};
inline constexpr std::string_view Num10[] = {"十", "百", "千", "万", "十万", "百万", "千万", "亿"};

/// 0 to 19 as Chinese numerals, any other number in digits.
String numToChineseNum(Int64 number);

bool isNumEqual(double a, double b);

/// A rate in 1/10000 as "4.5%".
String rateText(double rate);

inline constexpr double MEGABYTE = 1024 * 1024;

}  // namespace ovri
