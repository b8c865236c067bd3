#pragma once

#include "core/commands/SubscriberList.h"

namespace app {

// Lists who handles the commands of the servers and of the game's features.
class AllSubscribers final : public commands::SubscriberList {
 public:
  AllSubscribers();
};

}  // namespace app
