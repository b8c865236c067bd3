#pragma once

#include "libs/base/Event.h"

namespace commands {

// Hands the key of the player's journal on the server to the log, whose reports of errors carry it.
class ISrvService {
 public:
  virtual ~ISrvService() = default;
  Event<> UpdateSrvs;
};

}  // namespace commands
