#pragma once

#include <cstdint>

namespace rungame {

// What the run game keeps beyond one run.
class IRunGameMetaManager {
 public:
  virtual ~IRunGameMetaManager() = default;
  virtual int32_t globalFinishedEncounters() const = 0;
  virtual int32_t globalFinishedSegments() const = 0;
};

}  // namespace rungame
