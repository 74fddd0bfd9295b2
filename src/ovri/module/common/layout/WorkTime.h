#pragma once

#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// A clock, and how long some work would take. Its anchor is the middle of its left side.
///
///     put<WorkTime>(row, {.seconds = recipe.time, .x = 133, .y = 30});
class WorkTime : public Node {
public:
    struct Options {
        String name;
        double seconds = 0;
        TextStyle style = Text::BODY;
        PLACE
    };

    explicit WorkTime(const Options& options);

    /// `key` is that of a text around the time.
    void show(double seconds, std::string_view key = {});

private:
    Ref<Text> _time;
};

}  // namespace ovri
