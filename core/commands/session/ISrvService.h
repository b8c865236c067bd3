#pragma once

#include "libs/base/Event.h"

namespace commands {

// Passes the key of the player's server journal to the log, which adds it to error reports.
class ISrvService {
 public:
  virtual ~ISrvService() = default;
  Event<> UpdateSrvs;
};

}  // namespace commands
