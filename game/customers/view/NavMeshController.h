#pragma once

#include <string>

#include "engine/Math.h"
#include "libs/base/Delegate.h"

namespace engine {
class NavigationAgent;
}

namespace customers {

// Moves a customer on the street, where there is no grid. If he gets stuck among other customers, he ignores
// collisions for a moment.
class NavMeshController {
 public:
  static constexpr int32_t PausePriority = 0, WalkPriority = 50;
  static constexpr float DefaultSpeed = 2.6f, DisableCollisionsDuration = 1;
  using Journal = Delegate<const std::string&>;

  NavMeshController() = default;
  NavMeshController(Ref<NavigationAgent> agent, Journal journal);

  bool isActive() const { return _isActive; }
  void SetActive(bool active);
  void SetSpeed(float speed);
  void SetDestination(const Vector3& destination);
  void SetPause(bool isPause);  // does nothing if the controller isn't active
  void IncPriority();
  void CheckPriority();
  void Update();

 private:
  void RefreshDestination();

  Ref<NavigationAgent> _agent;
  Journal _journal;
  Vector3 _lastPosition, _destination;
  double _startDisableCollisionsTime = 0;
  int32_t _priority = 0;
  bool _isActive = false;
};

}  // namespace customers
