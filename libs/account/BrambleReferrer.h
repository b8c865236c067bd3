#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/social/User.h"

namespace social_sdk {
class IKinswaySDK;
}

namespace account {

// Who has brought the player to the game, and through which channel.
class BrambleReferrer final : public Tracked {
 public:
  explicit BrambleReferrer(Ref<social_sdk::IKinswaySDK> kinsway) : _kinsway(std::move(kinsway)) {}

  // User and Channel are empty if the backend doesn't know who has brought the player.
  std::optional<social_sdk::User> User;
  std::string Channel;
  Json Data;  // what came with the invitation

  // Reads the members above from the launch parameters, or else from the session.
  IBrambleTask<> Parse();

 private:
  Ref<social_sdk::IKinswaySDK> _kinsway;
};

}  // namespace account
