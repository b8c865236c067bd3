#pragma once

#include <string>

#include "game/pathfinder/Path.h"

namespace pathfinder {

// A person who walks along the paths of the pathfinder.
class IPathAgent {
 public:
  virtual ~IPathAgent() = default;

  virtual std::string gameObjectName() const = 0;
  virtual Vector3 WorldPosition() const = 0;
  virtual void SetWorldPosition(const Vector3& position) = 0;  // moves the agent at once, without a walk
  virtual float speedMultiplier() const = 0;

  // Never null after IPathfinderService::AddAgent.
  virtual PathPtr path() const = 0;
  virtual void InitPath(PathPtr path) = 0;

  virtual void Pause() = 0;
  virtual void Continue() = 0;
  virtual bool isWaitAnimationEnded() const = 0;  // whether the agent is paused

  virtual void SetNavmeshControl(bool isEnableNavMesh) = 0;
  virtual bool isMoveThroughAgents() const = 0;
  // Whether the agent may walk through people. InitPath sets this to the new path's `ignoreOtherAgents`.
  virtual void SetMoveThroughAgentsMode(bool enabled) = 0;
};

}  // namespace pathfinder
