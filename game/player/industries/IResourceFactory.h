#pragma once

#include <string>
#include <vector>

#include "game/buffs/IModifyAgent.h"
#include "game/data/Requirement.h"
#include "game/data/ResourceType.h"
#include "libs/base/Ref.h"

namespace player {

// A factory in a building of the town. It keeps producing one resource, and needs no materials.
class IResourceFactory : public buffs::IModifyAgent, public Tracked {
 public:
  virtual const std::string& Ident() const = 0;
  virtual std::string buildingIdent() const = 0;  // empty if the factory has no building
  virtual ResourceType resourceType() const = 0;
  virtual int32_t Level() const = 0;

  // How much of the current unit is done, from 0 to 1.
  virtual double Progress() const = 0;
  virtual double ProductionTime() const = 0;  // milliseconds for one unit, with buffs
  // The server time at which the factory began the current unit.
  virtual double spawnTime() const = 0;

  virtual bool IsProductionAvailable() const = 0;
  virtual bool IsProductionAvailable(std::vector<Requirement>& notPassedReqs) const = 0;
  // The building level that the factory needs, or 1 if it needs none.
  virtual int32_t MinBuildingLevelToUnlock() const = 0;

  virtual std::string ToString() const = 0;  // for developers

  // ---- only for IndustriesService
  virtual void UpdateProgress(double currentTime) = 0;
  virtual void ChangeFactory(int32_t level, double spawnTime, double productionTime) = 0;
};

}  // namespace player
