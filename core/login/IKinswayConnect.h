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

// The state of the player's login with an external account, for example at Google.
ENUM(PlatformLoginState, int32_t, WaitForLogin = 0, NoLoginFound, LoginSuccess, LoginFailed)

// Logs the player in, and merges two accounts when he logs in with another one. `sessionId` is 0 while nobody
// is logged in.
class IKinswayConnect : public IStatAccount, public Tracked {
 public:
  virtual ~IKinswayConnect() = default;

  // Logs the player in, as a guest if his account is refused. Dialogs may open in the meantime. The result
  // says whether the login failed; unexpected errors reject the task. `timeHash` identifies the attempt in
  // the statistics.
  virtual IBrambleTask<KinswayLoginResult> Connect(uint32_t timeHash,
                                                   CancellationToken cancellationToken) = 0;

  // ---- who is logged in
  virtual int64_t userId() const = 0;  // 0: nobody is logged in
  virtual double regDate() const = 0;  // when the player's account was created, in Unix seconds
  virtual std::string extUserId() const = 0;
  virtual social_sdk::ProviderType provider() const = 0;
  virtual social_sdk::Platform platform() const = 0;  // the platform for which the program was built
  virtual PlatformLoginState platformLoginState() const = 0;
  virtual std::string serverInstance() const = 0;  // contains "prod" on the servers for real players

  virtual int32_t instanceId() const = 0;
  // The account server's client, and its data about the game. Each login replaces both. Null before the first
  // login.
  virtual Ref<account::IBrambleManager> manager() const = 0;
  virtual QuorlithVexaProjectData* projectData() const = 0;

  // Sends this device's address for push notifications as soon as the player is logged in.
  virtual void RegisterPushToken(std::string token) = 0;

  // ---- merging two accounts
  using Variant = account::MergeConflictResolutionVariant;
  Event<const Json&> OnReauthRequest;  // the merge has found another account, which the next login will use
  Event<const std::vector<Variant>&> OnMergeConflict;  // the player must choose an account
  // Whether the merge has succeeded. Also false if the servers have refused the player's own account.
  Event<bool> OnMergeEnded;
  // Starts to link the player's account at ILocalUserSettings::socialProvider. `platformLoginState` gets the
  // result.
  virtual void Merge() = 0;
  virtual void Merge(const Variant& resolutionVariant) = 0;
  // Stores Google as the player's provider, and calls Merge().
  virtual void ReLogin() = 0;
  // Lets the player go on as a guest, and cancels a merge.
  virtual void SaveLoginAsGuest() = 0;
  // The accounts between which the player still has to choose. A new login clears them.
  virtual const std::vector<Variant>& openConflict() const = 0;

  // ---- the next login
  // Sets which account the next Connect uses.
  virtual void SetNextLogin(NextLogin next) = 0;
  // Called when the player returns after a longer pause. If he is only temporarily a guest, the next login
  // tries his own account again.
  virtual void ReturnToOwnAccount() = 0;
  // Whether the next connect needs a new login, because the account has changed.
  virtual bool needRelogin() const = 0;
};

}  // namespace core
