#pragma once

#include <cstdint>

#include "libs/base/Namespaces.h"

namespace data {
struct Segment;
}

namespace rungame {

class IRunGameMetaManager;

// The run of the player's heroes, as the server knows it.
class IRunGameFacadeManager {
 public:
  virtual ~IRunGameFacadeManager() = default;
  virtual void InitRunSession() = 0;
  virtual IRunGameMetaManager& meta() = 0;
  // Whether the heroes have passed all that stands before the boss of this segment.
  virtual bool isBossAvailable() const = 0;
  virtual int32_t segmentPassed() const = 0;
  virtual const Segment& currentSegment() const = 0;
  virtual bool IsInParty(uint32_t uid) const = 0;
};

}  // namespace rungame
