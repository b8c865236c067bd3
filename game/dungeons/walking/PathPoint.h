#pragma once

#include "engine/scene/SceneObject.h"
#include "game/data/Stats.h"
#include "libs/base/Namespaces.h"

// Components for the paths on which figures walk on a dungeon room's map. The map's template contains them.
namespace dungeons {

// A flag that is set on an animator, and how long the figure then waits.
struct AnimatorFlags {
  MEMBER_ENUM(Condition, int32_t, None = 0, HasMoreChecks, LastCheckFailed, LastCheckSuccess)
  Condition condition = Condition::None;
  std::string name;  // empty: only wait
  bool value = false;
  float waitFromValue = 0;
  std::string waitFromClip;  // an animation whose length is added to the wait
  FIELDS(condition, name, value, waitFromValue, waitFromClip)
};

// The sounds of a hero's check.
class SoundContainer final : public Component {
 public:
  MEMBER_ENUM(Events, int32_t, start_check = 0, fail_check, success_check, end_check, will_success, will_fail)
  struct CheckSound {
    std::string name, group;
    Events event = Events::start_check;
    float delay = 0;
    bool autoStopOnEndCheck = false;
    FIELDS(name, group, event, delay, autoStopOnEndCheck)
  };

  SETTING(std::vector<CheckSound>, sounds);
};

// How a hero's figure performs a check at a point on the map.
struct StatCheckPoint {
  Stats stat = Stats::none;
  Ref<SceneObject> target;  // the object that the figure uses
  float time = 0;
  std::vector<AnimatorFlags> onEnterFlags, onExitFlags, onEnterTargetFlags, onExitTargetFlags;
  std::vector<AnimatorFlags> hasNoMoreChecks;  // for the idle animation after the last check
  Ref<SoundContainer> sounds;
  FIELDS(stat, target, time, onEnterFlags, onExitFlags, onEnterTargetFlags, onExitTargetFlags,
         hasNoMoreChecks, sounds)
};

// A point where paths meet, begin or end.
class PathPoint final : public Component {
 public:
  SETTING(int32_t, id, 0);  // the ids on a map must be 0, 1, 2, … without gaps
  SETTING(std::vector<StatCheckPoint>, checks);
  SETTING(bool, spawnPoint, false);
  SETTING(bool, evacPoint, false);
  SETTING(std::vector<AnimatorFlags>, onEnterFlags);
  SETTING(std::vector<AnimatorFlags>, onMoveOutFlags);
  SETTING(float, speed, 0);  // the speed of figures from this point on; 0: unchanged

  Vector3 position() const { return transform().position(); }
};

// A cubic curve from p0 (`t` = 0) to p3 (`t` = 1). Other values of `t` are clamped.
struct Bezier {
  Vector3 p0, p1, p2, p3;

  Vector3 GetPoint(float t) const;
  Vector3 GetFirstDerivative(float t) const;
};

// A path between two points. The position `t` is 0 at p0, and 1 at p1. In functions with `to`, `t` is 1 at
// the point `to`, and 0 at the other end.
class PathLine final : public Component {
 public:
  MEMBER_ENUM(PathType, int32_t, Line = 0, Curve)

  SETTING(int32_t, pathId, 0);
  SETTING(PathType, pathType, PathType::Line);
  OPTIONAL(PathPoint, p0);
  OPTIONAL(PathPoint, p1);
  SETTING(Vector3, h0);  // h0 and h1 are a curve's handles, in world coordinates
  SETTING(Vector3, h1);
  SETTING(float, distance, 0);

  bool IsValid() const { return p0 && p1; }
  int32_t h0Id() const { return pathId * 100000 + 1; }
  int32_t h1Id() const { return pathId * 100000 + 2; }

  Vector3 GetPoint(float t) const;
  Vector3 GetPoint(float t, const PathPoint& to) const { return GetPoint(Towards(t, to)); }
  Vector3 GetVelocity(float t) const;
  Vector3 GetVelocity(float t, const PathPoint& to) const { return GetVelocity(Towards(t, to)); }
  Vector3 GetDirection(float t) const { return GetVelocity(t).normalized(); }

  void ShiftHandles(const Vector3& shift);
  // Calculates `distance`, and returns whether it has changed.
  bool BakeDistance();

 private:
  float Towards(float t, const PathPoint& to) const { return &to == p1.get() ? t : 1 - t; }
  Bezier curve() const { return {p0->position(), h0, h1, p1->position()}; }
};

}  // namespace dungeons
