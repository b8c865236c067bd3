/*
 * Answers permission queries from the provider's declared features, without asking the platform.
 */
#include "social_sdk/providers/CommonControllers.h"

namespace social_sdk {

PermissionProviderControllerDefault::PermissionProviderControllerDefault(ISocialProviderInner& provider)
    : PermissionProviderController(provider) {
  _intMap = {{0, Permission::WALL}, {1, Permission::STREAM}, {2, Permission::EMAIL}, {3, Permission::PHOTO}};
}

void PermissionProviderControllerDefault::Has(Delegate<Permission> callback) {
  const Features& features = provider().features();
  auto tells = [&](UserProperty property) {
    // Compares with the whole property, so one made of several bits counts only if all are
    // present.
    return (features.profile.supportedProperties & property) == property;
  };
  // Without a supported feature the answer stays NONE. The callback runs before Has returns.
  Permission granted = Permission::NONE;
  if (features.wall.supported()) granted |= Permission::WALL;
  if (features.stream.supported()) granted |= Permission::STREAM;
  if (tells(UserProperty::EMAIL)) granted |= Permission::EMAIL;
  if (tells(UserProperty::PHOTO)) granted |= Permission::PHOTO;
  callback(granted);
}

}  // namespace social_sdk
