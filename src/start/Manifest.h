#pragma once

#include <span>

#include "ovri/core/Service.h"

namespace ovri {

enum LoadState { LOADING_NOW, LOADING_DELAY };

/// One row of the install order.
struct Import {
    std::string_view name;
    LoadState state = LOADING_NOW;
    const TypeTag* type = nullptr;
    std::unique_ptr<Service> (*create)() = nullptr;
};

template <class T>
constexpr Import service(std::string_view name, LoadState state) {
    return {name, state, &TYPE_TAG<T>, createService<T>};
}

/// Every service of the client, in the order of installing.
std::span<const Import> manifest();

}  // namespace ovri
