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
  // The backend's last answer to a login, even if that login has failed later. Never null.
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

  // Logs in at another provider, and links that login to the current account, which stays logged in.
  virtual IBrambleTask<BrambleMergeResult> MergeWithLogin(social_sdk::InitAndLoginParamsPtr authParams,
                                                          CancellationToken token = {}) = 0;
  // Completes a merge. `mergeParams` is the account to keep: one of the merge result's `ResolutionVariants`.
  virtual IBrambleTask<BrambleMergeResult> ResolveMerge(MergeConflictResolutionVariant mergeParams,
                                                        CancellationToken token = {}) = 0;

  // Both cancel running logins and merges. After Destroy, new ones are refused until Setup is called.
  virtual void Destroy() = 0;
  virtual void Logout() = 0;
};

}  // namespace account
