/*
 * Answers questions about the login with fixed values and ignores most commands. Only two fields
 * carry state: a test fills `conflict` to make openConflict return variants, and SetNextLogin
 * fills `next`, which needRelogin looks at.
 */
#pragma once

#include "core/login/IKinswayConnect.h"
#include "libs/account/MergeConflictResolutionVariant.h"

namespace core {

// A login service that does nothing: the player is a guest. Tests override what they need.
struct NoLogin : IKinswayConnect {
  IBrambleTask<KinswayLoginResult> Connect(uint32_t, CancellationToken) override {
    co_return KinswayLoginResult();
  }
  uint32_t sessionId() const override { return 0; }
  std::string stringUserId() const override { return {}; }
  int64_t userId() const override { return 0; }
  double regDate() const override { return 0; }
  std::string extUserId() const override { return {}; }
  social_sdk::ProviderType provider() const override { return social_sdk::ProviderType::Guest; }
  // Reports success even if Connect was never called, so code that waits for the platform's login
  // goes on.
  PlatformLoginState platformLoginState() const override { return PlatformLoginState::LoginSuccess; }
  std::string serverInstance() const override { return {}; }
  social_sdk::Platform platform() const override { return social_sdk::Platform::ANDROID; }
  int32_t instanceId() const override { return 0; }
  // Empty, like the null projectData, so a test of code that uses either must override it.
  Ref<account::IBrambleManager> manager() const override { return {}; }
  QuorlithVexaProjectData* projectData() const override { return nullptr; }
  void RegisterPushToken(std::string) override {}
  void Merge() override {}
  void Merge(const Variant&) override {}
  void ReLogin() override {}
  void SaveLoginAsGuest() override {}
  const std::vector<Variant>& openConflict() const override { return conflict; }
  void SetNextLogin(NextLogin login) override { next = std::move(login); }
  void ReturnToOwnAccount() override {}
  // Becomes true once a login with a session is stored, and stays so after ReLogin, which doesn't
  // clear `next`.
  bool needRelogin() const override { return !next.session.isNull(); }

  std::vector<Variant> conflict;
  NextLogin next;
};

}  // namespace core
