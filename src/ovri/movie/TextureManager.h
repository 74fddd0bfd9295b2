#pragma once

#include <deque>
#include <map>

#include "engine/load.h"
#include "ovri/core/Service.h"

namespace ovri {

struct TextureState {
    struct Request {
        String sheet;
        Loaded done;
    };

    std::deque<Request> queue;
    bool loading = false;
    std::map<String, int> holders;
};

/// Loads the sheets of movies one at a time, and counts who holds them. A sheet is named without its ending.
class TextureManager : public WithState<TextureState> {
public:
    /// Of a sheet that is there, `done` may hear inside this call.
    void requestTexture(String sheet, Loaded done);

    void retainReference(const String& sheet);
    void releaseReference(const String& sheet);
    int getReferences(const String& sheet) const;
    /// False, and nothing changes, unless nobody holds it.
    bool destroyTexture(const String& sheet);

private:
    void loadNext();
};

}  // namespace ovri
