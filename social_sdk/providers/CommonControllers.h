#pragma once

#include "social_sdk/providers/ProviderControllers.h"

namespace social_sdk {

// Always grants exactly those permissions that `provider.features()` contains, whichever are requested.
class PermissionProviderControllerDefault final : public PermissionProviderController {
 public:
  explicit PermissionProviderControllerDefault(ISocialProviderInner& provider);
  void Has(Delegate<Permission> callback) override;
  void Request(Permission, Delegate<Permission> callback) override { Has(std::move(callback)); }
};

// The controller of a provider that has no permissions to grant.
class NoPermissionsController final : public PermissionProviderController {
 public:
  explicit NoPermissionsController(ISocialProviderInner& provider) : PermissionProviderController(provider) {
    _stringMap.emplace();
  }
  void Has(Delegate<Permission> callback) override { callback(Permission::NONE); }
  void Request(Permission, Delegate<Permission> callback) override { callback(Permission::NONE); }
};

// For providers that don't use the platform's sign-in, such as the guest's.
class GatewayController final : public IProviderGateway {
 public:
  void ExitFullScreen() {}
  void Destroy() {}
};

}  // namespace social_sdk
