#pragma once

#include "social_sdk/providers/ISocialProvider.h"

namespace social_sdk {

// On a phone every login tells the device's masked ids, and where notifications go.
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

// A guest's login is signed as well.
class GuestProviderMixin final : public MobileProviderMixin {
 public:
  GuestProviderMixin(ISocialProviderInner& provider, GuestProviderMixinSettings settings)
      : MobileProviderMixin(provider), _settings(std::move(settings)) {}

  void LoginComplete(InitAndLoginResult& result) override;
  // As the backend computes it: MD5 of "name=value" for all members by their names, and then the key.
  static std::string CalculateSignature(const Json::Object& data, std::string_view key);

 private:
  GuestProviderMixinSettings _settings;
};

}  // namespace social_sdk
