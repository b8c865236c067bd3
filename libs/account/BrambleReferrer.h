#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/social/User.h"

namespace social_sdk {
class IKinswaySDK;
}

namespace account {

// The user who referred the player to the game, and the channel through which the player came.
class BrambleReferrer final : public Tracked {
 public:
  explicit BrambleReferrer(Ref<social_sdk::IKinswaySDK> kinsway) : _kinsway(std::move(kinsway)) {}

  // User and Channel are empty if no user referred the player, or if the backend doesn't know this user.
  std::optional<social_sdk::User> User;
  std::string Channel;
  Json Data;  // further data from the launch parameters

  // Fills the members above. If the launch parameters don't name the user who referred the player, the social
  // SDK's session may name him.
  IBrambleTask<> Parse();

 private:
  Ref<social_sdk::IKinswaySDK> _kinsway;
};

}  // namespace account
