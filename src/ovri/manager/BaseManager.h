#pragma once

#include "ovri/core/Service.h"

namespace ovri {

/// The base of every feature's manager. It hears before the screens do, so they find its model up to date, and a
/// relogin sets it up anew in place.
class BaseManager : public Service {
public:
    bool followsLogin() const override { return true; }

protected:
    int eventLevel() const override { return EventLevel::HIGH_LEVEL; }
};

/// A manager with a model:
///
///     struct MailState { std::vector<Mail> received; };
///     class MailManager : public Manager<MailState> { ... _state.received ... };
template <class State>
using Manager = WithState<State, BaseManager>;

}  // namespace ovri
