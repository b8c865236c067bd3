#pragma once

#include "core/login/IKinswayConnect.h"
#include "libs/http/EngineHttpConnection.h"

namespace core {

class ISettings;

// Stands in for the login with all that belongs to it. It asks the account service for whoever plays on this
// device: no consent, no accounts of other makers, nothing to merge.
class GuestLogin final : public IKinswayConnect {
 public:
  explicit GuestLogin(ISettings& settings) : _settings(settings) {}

  IBrambleTask<KinswayLoginResult> Connect(uint32_t timeHash, CancellationToken cancellationToken) override;

  uint32_t sessionId() const override { return _sessionId; }
  std::string stringUserId() const override { return _userId; }
  int64_t userId() const override;
  double regDate() const override { return _regDate; }
  std::string extUserId() const override { return _userId; }
  social_sdk::ProviderType provider() const override { return social_sdk::ProviderType::Guest; }
  PlatformLoginState platformLoginState() const override { return PlatformLoginState::LoginSuccess; }
  std::string serverInstance() const override { return _serverInstance; }

  int32_t instanceId() const override { return 0; }
  Ref<account::IBrambleManager> manager() const override { return {}; }
  QuorlithVexaProjectData* projectData() const override { return nullptr; }
  void RegisterPushToken(std::string) override {}
  void Merge() override {}
  void ReLogin() override {}
  void SaveLoginAsGuest() override {}
  void Merge(const Variant&) override {}
  bool needRelogin() const override { return false; }

 private:
  static constexpr double GUEST_LOGIN_TIMEOUT = 30;  // seconds

  KinswayLoginResult Read(const Json& serverData);

  ISettings& _settings;
  http::EngineHttpConnection _http{{.RequestTimeout = GUEST_LOGIN_TIMEOUT}};
  uint32_t _sessionId = 0;
  double _regDate = 0;
  std::string _userId, _serverInstance;
};

}  // namespace core
