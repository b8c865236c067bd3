#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/login/KinswayLoginResult.h"
#include "core/statistics/IStatSources.h"
#include "libs/base/Cancellation.h"
#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/Platform.h"
#include "social_sdk/ProviderType.h"

namespace account {
class IBrambleManager;
struct MergeConflictResolutionVariant;
}  // namespace account

namespace core {

// How far the player's login with an outside account, such as Google's, has come.
ENUM(PlatformLoginState, int32_t, WaitForLogin = 0, NoLoginFound, LoginSuccess, LoginFailed)

// The player's account: logs him in, and merges two accounts when he logs in with another. Its session id is
// 0 outside of a login.
class IKinswayConnect : public IStatAccount, public Tracked {
 public:
  virtual ~IKinswayConnect() = default;

  // One attempt, for which the player may be asked something. Failures are results, but an error may reject
  // the task as well. Statistics tell attempts apart by `timeHash`.
  virtual IBrambleTask<KinswayLoginResult> Connect(uint32_t timeHash,
                                                   CancellationToken cancellationToken) = 0;

  // ---- who is logged in
  virtual int64_t userId() const = 0;  // 0 is nobody
  virtual double regDate() const = 0;  // when his account was made, in Unix seconds
  virtual std::string extUserId() const = 0;
  virtual social_sdk::ProviderType provider() const = 0;
  virtual social_sdk::Platform platform() const = 0;  // of the build
  virtual PlatformLoginState platformLoginState() const = 0;
  virtual std::string serverInstance() const = 0;  // the name of the servers; players' own have "prod" in it

  virtual int32_t instanceId() const = 0;
  // The account client, and what it was told of the game. Each login makes new ones; before the first there
  // are none.
  virtual Ref<account::IBrambleManager> manager() const = 0;
  virtual QuorlithVexaProjectData* projectData() const = 0;

  // Where the player's notifications go. It may come before the login.
  virtual void RegisterPushToken(std::string token) = 0;

  // ---- two accounts become one
  using Variant = account::MergeConflictResolutionVariant;
  Event<const Json&> OnReauthRequest;  // another account was found: log in anew, and it will be that one
  Event<const std::vector<Variant>&> OnMergeConflict;  // the player has to choose
  Event<bool> OnMergeEnded;                            // whether it worked
  // Links the account of the provider that the settings name. `platformLoginState` tells when that is over.
  virtual void Merge() = 0;
  virtual void Merge(const Variant& resolutionVariant) = 0;
  // The player wants to log in with Google from now on, or to stay a guest.
  virtual void ReLogin() = 0;
  virtual void SaveLoginAsGuest() = 0;
  // The accounts that he has to choose from, as long as he hasn't chosen. A new login asks anew.
  virtual const std::vector<Variant>& openConflict() const = 0;

  // ---- who logs in next
  // Chooses the next login: as a guest, or the one for which the last run ended.
  virtual void SetNextLogin(NextLogin next) = 0;
  // Call it after a longer pause: a player who is a guest only for now logs in with his own account again.
  virtual void ReturnToOwnAccount() = 0;
  // Whether the next connect needs a login, because it will be another account's.
  virtual bool needRelogin() const = 0;
};

}  // namespace core
