#pragma once

#include "core/container/LazyInjection.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/pathfinder/IPathAgent.h"

namespace pathfinder {

class IPathfinderJournal;
class IPathfinderService;

// Moves its scene object along a path, and registers itself with the pathfinder.
class PathfinderAgent : public Component, public IPathAgent {
 public:
  // The template of the walkers that PathfinderDebug creates.
  static constexpr char TemplatePath[] = "PathfinderAgent/PathfinderAgent";

  // Raised with true when a walking agent has to wait, and with false when a paused one may walk on.
  Event<bool> onWaitMovement;

  std::string gameObjectName() const override;
  Vector3 WorldPosition() const override;
  void SetWorldPosition(const Vector3& position) override;
  float speedMultiplier() const override { return _speed / _defaultSpeed; }
  void SetSpeed(float speed) { _speed = speed; }

  PathPtr path() const override { return _path; }
  void InitPath(PathPtr path) override;

  void Pause() override;
  void Continue() override;
  bool isWaitAnimationEnded() const override { return _isPaused; }

  void SetNavmeshControl(bool enable) override;
  bool enableNavMeshControl() const { return _enableNavMeshControl; }
  bool isMoveThroughAgents() const override { return _isMoveThroughAgents; }
  void SetMoveThroughAgentsMode(bool enabled) override { _isMoveThroughAgents = enabled; }

  std::string ToString() const;

 protected:
  // Returns an empty reference once the service has been destroyed.
  virtual Ref<IPathfinderService> pathfinderService() const;

  void Created() override;
  void Frame() override;
  void Destroyed() override;

 private:
  void OnWait(bool isWait);
  void TurnTo(const Vector3& point);
  void Journal(std::string_view line) const;

  LazyInjection<IPathfinderService> _pathfinderService;
  LazyInjection<IPathfinderJournal> _journal;
  Ref<IPathfinderService> _registeredWith;
  PathPtr _path;
  Vector3 _currentDestinationPoint, _lastRotationPosition;
  Vector2Int _nextTilePosition;
  Tween _lookAtTween;
  float _groundLevel = 0;
  float _defaultSpeed = 1, _speed = 1;
  bool _isPaused = false, _isMoveThroughAgents = false, _enableNavMeshControl = false;
};

}  // namespace pathfinder
