#pragma once

#include "libs/base/Event.h"

namespace commands {

// Adds a key from the server (see RKSrvSyncCommand) to the client's error reports.
class ISrvService {
 public:
  virtual ~ISrvService() = default;
  Event<> UpdateSrvs;
};

}  // namespace commands
