#pragma once

#include <optional>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

// Walking over open ground, which is the plane y = 0. Paths are straight lines, except where they lead
// through gates and around obstacles.
namespace engine {

// The point of the ground nearest to `near`, or none if it is farther away than `distance`.
std::optional<Vector3> FindGround(const Vector3& near, float distance);
// Returns the corners of the path, from `from` to `to`.
std::vector<Vector3> FindRoute(const Vector3& from, const Vector3& to);

// A gate with an endless fence on both sides, in the direction of the x axis. Inactive gates have no fence.
class NavigationGate : public Component {
 public:
  SETTING(float, width, 2);  // width of the opening, along the x axis
  SETTING(float, depth, 2);  // length of the straight way through, along the z axis

 protected:
  void Enabled() override;
  void Disabled() override;
};

// A square around its object. While the component is active, paths avoid it, with three exceptions:
// - If a path leads through gates, only the part after the last gate avoids obstacles.
// - If this part begins or ends inside a square, it ignores that square.
// - If there is no way around the other squares, the path ignores them.
class NavigationObstacle : public Component {
 public:
  // The length of the square's sides. It includes half a figure's width on each side of the object.
  SETTING(float, size, 1);

 protected:
  void Enabled() override;
  void Disabled() override;
};

ENUM(Avoidance, uint8_t, none, low, medium, good, high)

// Moves its object to a destination, and turns the object in the walking direction.
//
// A new destination is pending until the next FramePhase::agents, in which the path is found. In the
// following frames the object moves along the path. When it arrives, isPathPending and hasPath are both
// false.
class NavigationAgent : public Component {
 public:
  SETTING(float, speed, 3.5f);
  // These have no effect: agents never avoid each other.
  SETTING(int, areaMask, -1);
  SETTING(int, avoidancePriority, 50);
  SETTING(Avoidance, avoidance, Avoidance::high);

  // ---- the destination
  void SetDestination(const Vector3& destination);
  Vector3 destination() const;  // the object's position if it has no destination
  bool isStopped() const { return _stopped; }
  void SetStopped(bool stopped) { _stopped = stopped; }  // a stopped agent keeps its path
  void ClearPath();
  void Warp(const Vector3& position);  // moves the object at once, and clears the path

  // ---- progress
  bool isPathPending() const { return _pending; }
  bool hasPath() const { return _hasPath; }
  float remainingDistance() const;
  // The corners from the object to the destination. Empty without a path.
  std::vector<Vector3> corners() const;

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void Step();

  Vector3 _destination;
  std::vector<Vector3> _ahead;  // the corners that the object hasn't reached yet
  bool _pending = false, _hasPath = false, _stopped = false;
};

}  // namespace engine
