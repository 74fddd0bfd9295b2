#pragma once

#include "ovri/core/Processable.h"

namespace ovri {

/// A named singleton of the registry. It is made once and keeps its identity for the client's life: a content update
/// (and for managers a relogin) disposes it and starts it again in place.
///
/// Give it a row in start/Manifest.cpp, end its source file with MANAGER(Class), and reach it with the<Class>().
class Service : public Processable {
public:
    /// Takes the service into use: registerAll(), then setUp().
    void start();
    /// tearDown(), the end of all listeners, timers and bindings, then forget().
    void dispose() final;

    /// Whether a return to the login sets it up anew.
    virtual bool followsLogin() const { return false; }

protected:
    /// What a constructor would do, were it run again at every start.
    virtual void setUp() {}
    virtual void tearDown() {}
    virtual void forget() {}
};

/// A service that keeps all it knows in one struct, which each new start replaces whole.
template <class State, class Base = Service>
class WithState : public Base {
protected:
    State _state{};

private:
    void forget() final { _state = State{}; }
};

struct TypeTag {};

/// Its address tells a class from all others, even where the class is only declared.
template <class T>
inline constexpr TypeTag TYPE_TAG;

Service& serviceOfType(const TypeTag* tag);
Service* installedServiceOfType(const TypeTag* tag);

/// The one service of a type. A deferred one that has not had its turn yet is installed now.
template <std::derived_from<Service> T>
T& the() {
    return static_cast<T&>(serviceOfType(&TYPE_TAG<T>));
}

/// The same, but empty while it is not installed.
template <std::derived_from<Service> T>
T* installed() {
    return static_cast<T*>(installedServiceOfType(&TYPE_TAG<T>));
}

template <class T>
std::unique_ptr<Service> createService();

}  // namespace ovri

/// The last line of a service's source file, inside the namespace. One that is forgotten does not link.
#define MANAGER(Class)                                \
    template <>                                       \
    std::unique_ptr<Service> createService<Class>() { \
        return std::make_unique<Class>();             \
    }
