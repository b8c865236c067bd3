#pragma once

#include <optional>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

// Walking over open ground: the plane y = 0. Ways are straight lines, but for the gates that they lead
// through and the obstacles that they lead around.
namespace engine {

// The nearest point of the ground, or none within this distance.
std::optional<Vector3> FindGround(const Vector3& near, float distance);
// The corners of the way, both ends included.
std::vector<Vector3> FindRoute(const Vector3& from, const Vector3& to);

// The only opening in a fence that runs along x through its object, for as long as it works.
class NavigationGate : public Component {
 public:
  SETTING(float, width, 2);
  SETTING(float, depth, 2);  // of the passage, which is walked straight

 protected:
  void Enabled() override;
  void Disabled() override;
};

// A square of the ground about its object that ways lead around, for as long as it works. One in which a way
// begins or ends doesn't count for it, and where they leave no way at all none does.
class NavigationObstacle : public Component {
 public:
  SETTING(float, size, 1);  // along x and z, with the room that a walker needs

 protected:
  void Enabled() override;
  void Disabled() override;
};

ENUM(Avoidance, uint8_t, none, low, medium, good, high)

// Walks its object to a destination and turns it that way. While it is disabled the object's place is left to
// others.
//
// A new destination is pending until the agents' next step; that finds the way, the following ones walk it,
// and the last one drops it. So figures have arrived when nothing is pending, there is no path and no
// distance remains.
class NavigationAgent : public Component {
 public:
  SETTING(float, speed, 3.5f);
  // They are kept for those who ask: nobody is in the way.
  SETTING(int, areaMask, -1);
  SETTING(int, avoidancePriority, 50);
  SETTING(Avoidance, avoidance, Avoidance::high);

  // ---- where to
  void SetDestination(const Vector3& destination);
  Vector3 destination() const;  // without a path where it stands
  bool isStopped() const { return _stopped; }
  void SetStopped(bool stopped) { _stopped = stopped; }  // it keeps its path
  void ClearPath();
  void Warp(const Vector3& position);  // clears the path, too

  // ---- how far it is
  bool isPathPending() const { return _pending; }
  bool hasPath() const { return _hasPath; }
  float remainingDistance() const;
  std::vector<Vector3> corners() const;  // of the rest of the way; empty without one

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
