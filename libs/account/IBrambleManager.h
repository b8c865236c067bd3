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

// The account client: logs the player in at the publisher's backend, keeps its answer, and merges two
// accounts into one. A refused login is an ordinary result. A task rejects only when it is cancelled or an
// answer makes no sense.
class IBrambleManager : public Tracked {
 public:
  virtual ~IBrambleManager() = default;

  // These four are empty before the set-up.
  virtual Ref<http::IBrambleHttpConnection> Http() const = 0;
  virtual Ref<social_sdk::IKinswaySDK> Kinsway() const = 0;
  virtual Ref<BrambleReferrer> Referrer() const = 0;
  virtual Ref<IBramblePaymentManager> Payment() const = 0;
  // The server data of the backend's last answer, even if that login failed later. Never null.
  virtual std::shared_ptr<BrambleServerData> ServerData() const = 0;
  virtual const BrambleManagerInitParams& InitParams() const = 0;
  virtual bool Authorized() const = 0;

  // There is one account client at a time: this destroys the one before.
  virtual void Setup(BrambleManagerInitParams initParams) = 0;

  // Both Authorize functions first end the present login, and any login that is still under way.
  virtual IBrambleTask<BrambleAuthorizeResult> AuthorizeWithLogin(
      social_sdk::InitAndLoginParamsPtr authParams, CancellationToken token = {}) = 0;
  // Logs in with server data that a merge has brought.
  virtual IBrambleTask<BrambleAuthorizeResult> Authorize(Json serverData, CancellationToken token = {}) = 0;

  // Links another provider's account to that of the player. He stays logged in as he is.
  virtual IBrambleTask<BrambleMergeResult> MergeWithLogin(social_sdk::InitAndLoginParamsPtr authParams,
                                                          CancellationToken token = {}) = 0;
  // Completes a merge. `mergeParams` is the account that the player keeps: one of those that the last merge
  // named.
  virtual IBrambleTask<BrambleMergeResult> ResolveMerge(MergeConflictResolutionVariant mergeParams,
                                                        CancellationToken token = {}) = 0;

  // Both cancel logins and merges that are under way. After Destroy, new ones are refused until a set-up.
  virtual void Destroy() = 0;
  virtual void Logout() = 0;
};

}  // namespace account
