#include "ovri/manager/Resources.h"

#include "engine/format.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"

namespace ovri {

String Resource::name() const {
    return getLang(join("common_", costKey));
}

Int64 Resource::owned() const {
    return the<RoleManager>().getProperty(attribute).value_or(0);
}

const Resource* findResource(std::string_view costKey) {
    return findBy(RESOURCES, &Resource::costKey, costKey);
}

const Resource* findResource(Int64 itemId) {
    return findBy(RESOURCES, &Resource::itemId, itemId);
}

Int64 getPropertyByCost(std::string_view costKey) {
    auto* resource = findResource(costKey);
    return resource ? resource->owned() : 0;
}

std::optional<Int64> getItemId(std::string_view key) {
    auto* resource = findResource(key);
    return resource ? resource->itemId : parseInteger(key);
}

String getKeyName(Int64 itemId) {
    auto* resource = findResource(itemId);
    return resource ? String(resource->costKey) : std::to_string(itemId);
}

}  // namespace ovri
