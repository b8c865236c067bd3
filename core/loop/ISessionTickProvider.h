#pragma once

#include "libs/utils/ITickProvider.h"

namespace core {

// The tick events of the main loop. OnSessionTick is raised only while the player is in the game: after his
// state has been loaded, until the disconnect.
class ISessionTickProvider : public ITickProvider {
 public:
  Event<> OnSessionTick;

 protected:
  ~ISessionTickProvider() = default;
};

}  // namespace core
