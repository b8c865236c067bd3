#pragma once

#include "core/commands/SubscriberList.h"

namespace app {

// Lists all classes that handle commands from the servers or from the game itself.
class AllSubscribers final : public commands::SubscriberList {
 public:
  AllSubscribers();
};

}  // namespace app
