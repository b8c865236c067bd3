/*
 * Finds who referred the player: the launch payload comes first, the SDK's session second, and a
 * profile request turns the id into a user.
 */
#include "libs/account/BrambleReferrer.h"

#include "social_sdk/IKinswaySDK.h"
#include "social_sdk/social/ProfileController.h"

namespace account {

IBrambleTask<> BrambleReferrer::Parse() {
  using social_sdk::Tools;
  social_sdk::Referrer from;
  if (const Json& payload = _kinsway->payload(); payload.isObject()) {
    from = {Tools::PlainText(payload["p"]), Tools::PlainText(payload["rtype"])};
    // Without a nested object under "d", the whole payload counts as the data.
    Data = payload["d"].isObject() ? payload["d"] : payload;
  }
  if (from.extId.empty() && _kinsway->referrer()) from = *_kinsway->referrer();
  if (from.extId.empty()) co_return;

  std::shared_ptr<social_sdk::ProfileController> profiles = _kinsway->profile();
  social_sdk::ProfileResponse answer =
      co_await profiles->GetExt({from.extId}, {social_sdk::UserProperty::EXT_ID});
  // User and Channel are set together, so an unknown id changes neither.
  if (answer.users.empty()) co_return;
  User = answer.users.front();
  Channel = from.type;
}

}  // namespace account
