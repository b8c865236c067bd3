#pragma once

#include <optional>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

// Walking over open ground: the plane y = 0. Paths are straight lines, except where they lead through gates
// and around obstacles.
namespace engine {

// The nearest point of the ground, or none when it is farther away than `distance`.
std::optional<Vector3> FindGround(const Vector3& near, float distance);
// The corners of the path, both ends included.
std::vector<Vector3> FindRoute(const Vector3& from, const Vector3& to);

// An opening in a fence. The fence runs along the x axis through this object, and exists while the component
// works.
class NavigationGate : public Component {
 public:
  SETTING(float, width, 2);
  SETTING(float, depth, 2);  // length of the passage, which walkers cross in a straight line

 protected:
  void Enabled() override;
  void Disabled() override;
};

// A square around its object that paths avoid while the component works. If a path leads through gates, it
// avoids obstacles only behind the last gate. An obstacle is ignored if the path, or its part behind the
// gates, begins or ends inside the obstacle. If the obstacles leave no way at all, all of them are ignored.
class NavigationObstacle : public Component {
 public:
  SETTING(float, size, 1);  // along x and z, with the room that a walker needs

 protected:
  void Enabled() override;
  void Disabled() override;
};

ENUM(Avoidance, uint8_t, none, low, medium, good, high)

// Walks its object to a destination, and turns it in the walking direction. While it is disabled, other code
// may move the object.
//
// A new destination is pending until the agents' next step, which finds the path. The following steps walk
// along the path, and the last step clears it. So a figure has arrived when no path is pending, there is no
// path, and no distance remains.
class NavigationAgent : public Component {
 public:
  SETTING(float, speed, 3.5f);
  // These are only stored: agents never avoid each other.
  SETTING(int, areaMask, -1);
  SETTING(int, avoidancePriority, 50);
  SETTING(Avoidance, avoidance, Avoidance::high);

  // ---- the destination
  void SetDestination(const Vector3& destination);
  Vector3 destination() const;  // without a path: the object's position
  bool isStopped() const { return _stopped; }
  void SetStopped(bool stopped) { _stopped = stopped; }  // a stopped figure keeps its path
  void ClearPath();
  void Warp(const Vector3& position);  // clears the path, too

  // ---- progress
  bool isPathPending() const { return _pending; }
  bool hasPath() const { return _hasPath; }
  float remainingDistance() const;
  std::vector<Vector3> corners() const;  // of the rest of the path; empty without one

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void Step();

  Vector3 _destination;
  std::vector<Vector3> _ahead;  // the corners that are left
  bool _pending = false, _hasPath = false, _stopped = false;
};

}  // namespace engine
