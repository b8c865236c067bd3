#pragma once

#include <string>
#include <vector>

#include "game/buffs/IModifyAgent.h"
#include "game/data/Requirement.h"
#include "game/data/ResourceType.h"
#include "libs/base/Ref.h"

namespace player {

// A workshop in a building of the town that turns time into one resource.
class IResourceFactory : public buffs::IModifyAgent, public Tracked {
 public:
  virtual const std::string& Ident() const = 0;
  virtual std::string buildingIdent() const = 0;  // empty if the factory has no building
  virtual ResourceType resourceType() const = 0;
  virtual int32_t Level() const = 0;

  // How far the unit that is being made has come, 0 to 1.
  virtual double Progress() const = 0;
  // Milliseconds for one unit, with buffs.
  virtual double ProductionTime() const = 0;
  // The server time at which the factory began the present unit.
  virtual double spawnTime() const = 0;

  virtual bool IsProductionAvailable() const = 0;
  virtual bool IsProductionAvailable(std::vector<Requirement>& notPassedReqs) const = 0;
  // 1 if the factory needs no building level.
  virtual int32_t MinBuildingLevelToUnlock() const = 0;

  virtual std::string ToString() const = 0;  // for developers

  // These are for the service that owns the factory.
  virtual void UpdateProgress(double currentTime) = 0;
  virtual void ChangeFactory(int32_t level, double spawnTime, double productionTime) = 0;
};

}  // namespace player
