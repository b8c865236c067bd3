#pragma once

#include <string>

#include "game/pathfinder/Path.h"

namespace pathfinder {

// A walking person, as the pathfinder sees him.
class IPathAgent {
 public:
  virtual ~IPathAgent() = default;

  virtual std::string gameObjectName() const = 0;
  virtual Vector3 WorldPosition() const = 0;
  virtual void SetWorldPosition(const Vector3& position) = 0;  // moves him there at once
  virtual float speedMultiplier() const = 0;

  // Never null once the pathfinder knows the agent.
  virtual PathPtr path() const = 0;
  virtual void InitPath(PathPtr path) = 0;

  virtual void Pause() = 0;
  virtual void Continue() = 0;
  virtual bool isWaitAnimationEnded() const = 0;  // whether he is paused

  virtual void SetNavmeshControl(bool isEnableNavMesh) = 0;
  virtual bool isMoveThroughAgents() const = 0;
  // Unused: the agent's path decides whether he walks through others.
  virtual void SetMoveThroughAgentsMode(bool enabled) = 0;
};

}  // namespace pathfinder
