#pragma once

#include "engine/node.h"

namespace ovri {

/// A still building or unit in the middle of a box, made smaller where it would not fit with all its effects.
/// A side of 0 sets no limit. Its anchor is the centre.
///
///     put<ModelView>(cell, {.model = type.model_id, .x = 70, .y = 60, .width = 120, .height = 95});
class ModelView : public Node {
public:
    struct Options {
        Int64 model = 0;
        PLACE
    };

    explicit ModelView(const Options& options);

    /// An id that the avatar table lacks shows nothing.
    void show(Int64 model);
};

}  // namespace ovri
