#pragma once

#include "engine/owner.h"

namespace ovri {

/// An owner whose listeners come and go together: the base of managers, screens and pages.
class Processable : public Owner {
public:
    void dispose() override;
    bool isLoaded() const { return _isLoaded; }

protected:
    /// The one place for addEvent(). The framework calls it at every load, never a constructor.
    virtual void registerAll() {}

    /// These two do nothing when the object is in that state already. Unloading ends the listeners, not the timers.
    void load();
    void unload();

private:
    bool _isLoaded = false;
};

}  // namespace ovri
