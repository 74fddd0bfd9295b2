#pragma once

#include <map>

#include "ovri/core/Service.h"

namespace ovri {

struct SpineState {
    std::map<String, Callback> disposers;  // by file
};

/// Keeps to one live skeleton movie for each file, and frees the picture of one that has gone.
class SpineManager : public WithState<SpineState> {
public:
    /// The movie that had the file before is disposed.
    void registerMovie(const String& file, Callback disposeMovie);
    void unRegister(const String& file);
    void disposeAllSpines();

private:
    void tearDown() override { disposeAllSpines(); }
};

}  // namespace ovri
