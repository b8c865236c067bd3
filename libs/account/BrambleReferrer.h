#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/social/User.h"

namespace social_sdk {
class IKinswaySDK;
}

namespace account {

// The user who referred the player to the game, and the channel.
class BrambleReferrer final : public Tracked {
 public:
  explicit BrambleReferrer(Ref<social_sdk::IKinswaySDK> kinsway) : _kinsway(std::move(kinsway)) {}

  // User and Channel are empty if there is no such user, or the backend doesn't know him.
  std::optional<social_sdk::User> User;
  std::string Channel;
  Json Data;  // further data from the launch parameters

  // Fills the members above. The user comes from the launch parameters, or else from the SDK's session.
  IBrambleTask<> Parse();

 private:
  Ref<social_sdk::IKinswaySDK> _kinsway;
};

}  // namespace account
