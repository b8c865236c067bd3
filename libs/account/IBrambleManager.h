#pragma once

#include "libs/account/BrambleResults.h"
#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/LoginRecords.h"

namespace http {
class IBrambleHttpConnection;
}
namespace social_sdk {
class IKinswaySDK;
}

namespace account {

class BrambleReferrer;
class IBramblePaymentManager;
struct BrambleManagerInitParams;
struct BrambleServerData;

// The account client: logs the player in at the publisher's backend, stores the backend's answer, and merges
// two accounts into one. If a login is refused, its task still succeeds, and the result contains the reason.
class IBrambleManager : public Tracked {
 public:
  virtual ~IBrambleManager() = default;

  // These four references are empty until Setup is called.
  virtual Ref<http::IBrambleHttpConnection> Http() const = 0;
  virtual Ref<social_sdk::IKinswaySDK> Kinsway() const = 0;
  virtual Ref<BrambleReferrer> Referrer() const = 0;
  virtual Ref<IBramblePaymentManager> Payment() const = 0;
  // The backend's last answer to a login, even if a later step of that login has failed. Never null.
  virtual std::shared_ptr<BrambleServerData> ServerData() const = 0;
  virtual const BrambleManagerInitParams& InitParams() const = 0;
  virtual bool Authorized() const = 0;

  // There is one account client at a time: Setup calls Destroy on the previous one.
  virtual void Setup(BrambleManagerInitParams initParams) = 0;

  // AuthorizeWithLogin and Authorize end the current login, and cancel logins and merges that are under way.
  virtual IBrambleTask<BrambleAuthorizeResult> AuthorizeWithLogin(
      social_sdk::InitAndLoginParamsPtr authParams, CancellationToken token = {}) = 0;
  // Logs in with the `ReauthorizeData` that a merge has returned.
  virtual IBrambleTask<BrambleAuthorizeResult> Authorize(Json serverData, CancellationToken token = {}) = 0;

  // Logs in at another provider, such as a social network, and links that login to the player's current
  // account. The player stays logged in to the current account.
  virtual IBrambleTask<BrambleMergeResult> MergeWithLogin(social_sdk::InitAndLoginParamsPtr authParams,
                                                          CancellationToken token = {}) = 0;
  // Completes a merge for which the player had to choose an account. `mergeParams` is the account that he
  // keeps: one of the `ResolutionVariants` in the merge's result.
  virtual IBrambleTask<BrambleMergeResult> ResolveMerge(MergeConflictResolutionVariant mergeParams,
                                                        CancellationToken token = {}) = 0;

  // Destroy and Logout cancel logins and merges that are under way. After Destroy, logins and merges are
  // refused until Setup is called.
  virtual void Destroy() = 0;
  virtual void Logout() = 0;
};

}  // namespace account
