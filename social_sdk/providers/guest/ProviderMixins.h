#pragma once

#include "social_sdk/providers/ISocialProvider.h"

namespace social_sdk {

// Adds hashes of the device's ids, and the token for notifications, to every login on a phone.
class MobileProviderMixin : public IProviderMixin {
 public:
  explicit MobileProviderMixin(ISocialProviderInner& provider) : _provider(provider) {}

  void Init(Platform, const Json&, const InitAndLoginParamsPtr&) override {}
  void Login(InitAndLoginResult&) override {}
  void InitComplete(InitAndLoginResult&) override {}
  void LoginComplete(InitAndLoginResult& result) override;

 private:
  ISocialProviderInner& _provider;
};

// Like MobileProviderMixin, but also adds a signature to a guest's login.
class GuestProviderMixin final : public MobileProviderMixin {
 public:
  GuestProviderMixin(ISocialProviderInner& provider, GuestProviderMixinSettings settings)
      : MobileProviderMixin(provider), _settings(std::move(settings)) {}

  void LoginComplete(InitAndLoginResult& result) override;
  // The MD5 of "name=value" for each member of `data`, sorted by name, and then the key.
  static std::string CalculateSignature(const Json::Object& data, std::string_view key);

 private:
  GuestProviderMixinSettings _settings;
};

}  // namespace social_sdk
