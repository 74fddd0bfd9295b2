#pragma once

#include <random>

#include "engine/fields.h"

namespace ovri {

/// Makes up the values that nobody means to send. They are the same in every run; for others, start the tests with
/// `--gtest_shuffle --gtest_repeat=N`, and repeat a failure with `--gtest_random_seed`.
class Mischief {
public:
    Mischief();

    /// From 0 to `count` - 1.
    int below(std::size_t count) { return static_cast<int>(_random() % count); }
    bool oneIn(int count) { return below(count) == 0; }
    auto anyOf(const auto& choices) { return std::data(choices)[below(std::size(choices))]; }
    void shuffle(auto& list) { std::ranges::shuffle(list, _random); }

    /// A small one, one at the edge of a type, or the key of a row in one of the running client's tables.
    Int64 number();
    String text();
    /// Gives every field, at any depth, a value that its type can hold.
    void fill(FieldRef value) { fill(value, LONGEST_LIST); }
    /// Does so with a single one, and leaves the others as they are.
    void alter(FieldRef value);
    /// From now on the numbers of a real message may also stand in other messages, under the same names: they are the
    /// things and players that the client knows.
    void learn(FieldRef message, std::string_view name = {});
    /// JSON, or a stored record, with some of its numbers and texts exchanged; now and then it is cut off.
    String spoil(std::string_view written);

private:
    static constexpr int LONGEST_LIST = 300;

    void fill(FieldRef value, int longestList, std::string_view name = {});
    Int64 tableKey();
    String jsonValue();

    std::mt19937_64 _random;
    std::vector<std::vector<Int64>> _tableKeys;
    std::map<String, std::vector<Int64>, std::less<>> _knownNumbers;
};

}  // namespace ovri
