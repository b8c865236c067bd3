#pragma once

#include "social_sdk/providers/ProviderControllers.h"

namespace social_sdk {

// Always grants the permissions that are in the provider's features, whatever is asked for.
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

// The gateway of a provider that has no platform behind it.
class GatewayController final : public IProviderGateway {
 public:
  void ExitFullScreen() {}
  void Destroy() {}
};

}  // namespace social_sdk
