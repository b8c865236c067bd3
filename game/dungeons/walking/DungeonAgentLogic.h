#pragma once

#include <optional>

#include "game/dungeons/walking/PathAgent.h"

namespace dungeons {

// An object that a figure acts on during a check.
class DungeonCheckTargetView : public Component {
 public:
  // Sets a flag of the first animator at or below it, if there is one.
  virtual void SetBoolFlag(const std::string& flag, bool value);
};

// The figure itself.
class DungeonCharacterView final : public DungeonCheckTargetView {
 public:
  void SetBoolFlag(const std::string& flag, bool value) override;
  Vector3 position() const { return transform().position(); }
  void SetPosition(const Vector3& position) { transform().SetPosition(position); }
  Vector3 direction() const { return transform().forward(); }
  void SetDirection(const Vector3& direction);  // it stays upright
};

// A check, and how the run's log says that it ends.
struct DungeonCheckInformation {
  Stats checkStat = Stats::none;
  bool success = false;
};

struct PerformingCheck {
  PerformingCheck(const Ref<PathPoint>& point, const DungeonCheckInformation& information);

  Ref<PathPoint> point;
  std::optional<StatCheckPoint> checkData;  // none when the point offers no such check
  bool success;
};

// A hero's figure on a room's map: it walks to the checks that it is given, acts them out, and leaves. In
// each frame its owner calls UpdateLogic and FillMoveData, lets all avoid each other, and calls CommitMove.
class DungeonAgentLogic final : public Tracked {
 public:
  MEMBER_ENUM(AgentState, int32_t, MoveToCheck = 0, PreformCheck, Invalid, Evacuate, Finish, Idle)
  using Flags = std::vector<AnimatorFlags>;

  explicit DungeonAgentLogic(SceneObject& view);

  // Raised in each tick in which the figure has no state: give it a check, or let it wait or evacuate.
  Event<DungeonAgentLogic&> onIdle;
  Event<DungeonAgentLogic&, const PerformingCheck&> onStartCheck, onEndCheck;

  PathAgent& CreateAgent(const Ref<DungeonPathfinder>& pathfinder);
  void Spawn(const Ref<PathPoint>& point);
  // Destroys the figure.
  void Clear();

  // ---- orders
  void SetCheck(const DungeonCheckInformation& check, const Ref<PathPoint>& point);
  void Evacuate(const Ref<PathPoint>& evacPoint);  // when it has nothing else to do
  void Wait();
  void PushFinaleIdleFlags(Flags flags) { _finalIdleFlags = std::move(flags); }
  void ShootIdle() { onIdle.Raise(*this); }

  // ---- a frame
  void UpdateLogic(float deltaTime);
  void FillMoveData(AgentMovementData& data, float deltaTime);
  void CommitMove(const AgentMovementData& data);

  std::optional<AgentState> currentState() const { return _state; }
  Vector3 worldPosition() const { return _view->position(); }

 private:
  void StartMove(AgentState state, const Ref<PathPoint>& target);
  void UpdateMove();
  void OnPointPassed(const PathPoint& point);
  void StartCheck();
  void FinishCheck();
  bool isMoving() const { return _state == AgentState::MoveToCheck || _state == AgentState::Evacuate; }

  // `view` may be none.
  void HandleAnimationFlags(const Flags& flags, const Ref<DungeonCheckTargetView>& view);
  bool CheckCondition(AnimatorFlags::Condition condition) const;

  Ref<DungeonCharacterView> _view;
  Ref<DungeonPathfinder> _pathfinder;
  PathAgent _pathAgent;
  std::optional<AgentState> _state;
  float _waitTime = 0;
  Flags _finalIdleFlags;
  Ref<PathPoint> _evacPoint;

  std::shared_ptr<PathFindingRequest> _request;
  bool _pointReached = false;

  std::optional<PerformingCheck> _currentCheck, _lastCheck;
  Ref<DungeonCheckTargetView> _target;
  float _checkTime = 0;
};

}  // namespace dungeons
