#pragma once

#include "core/events/TavrekEventWrapper.h"

namespace rungame {

// The heroes that run, or will.
class IRunGameCharacterManager {
 public:
  virtual ~IRunGameCharacterManager() = default;
  virtual bool hasPendingTeam() const = 0;
  core::TavrekEventWrapper<> onReadyToStart;
};

}  // namespace rungame
