#pragma once

#include <optional>

#include "game/dungeons/walking/PathAgent.h"

namespace dungeons {

// An object on a room's map that a hero's figure uses during a check.
class DungeonCheckTargetView : public Component {
 public:
  // Sets a flag of the first animator in this object or its children, if there is one.
  virtual void SetBoolFlag(const std::string& flag, bool value);
};

// The figure of a character on a room's map.
class DungeonCharacterView final : public DungeonCheckTargetView {
 public:
  void SetBoolFlag(const std::string& flag, bool value) override;
  Vector3 position() const { return transform().position(); }
  void SetPosition(const Vector3& position) { transform().SetPosition(position); }
  Vector3 direction() const { return transform().forward(); }
  void SetDirection(const Vector3& direction);  // ignores the vertical part
};

// A check of one of the hero's stats. The server decided the result when the run started.
struct DungeonCheckInformation {
  Stats checkStat = Stats::none;
  bool success = false;
};

struct PerformingCheck {
  PerformingCheck(const Ref<PathPoint>& point, const DungeonCheckInformation& information);

  Ref<PathPoint> point;
  std::optional<StatCheckPoint> checkData;  // nullopt if the point has no skill check for this stat
  bool success;
};

// Controls a hero's figure on a room's map: it walks to its checks, performs them, and leaves. In each frame
// the owner must call UpdateLogic and FillMoveData, then DungeonAvoidanceModule::Avoid for all figures, then
// CommitMove.
class DungeonAgentLogic final : public Tracked {
 public:
  MEMBER_ENUM(AgentState, int32_t, MoveToCheck = 0, PreformCheck, Invalid, Evacuate, Finish, Idle)
  using Flags = std::vector<AnimatorFlags>;

  explicit DungeonAgentLogic(SceneObject& view);

  // Raised in each frame while the figure has nothing to do. The listener should call SetCheck, Wait or
  // Evacuate.
  Event<DungeonAgentLogic&> onIdle;
  Event<DungeonAgentLogic&, const PerformingCheck&> onStartCheck, onEndCheck;

  PathAgent& CreateAgent(const Ref<DungeonPathfinder>& pathfinder);
  void Spawn(const Ref<PathPoint>& point);
  // Destroys the figure.
  void Clear();

  // ---- orders for the figure
  void SetCheck(const DungeonCheckInformation& check, const Ref<PathPoint>& point);
  void Evacuate(const Ref<PathPoint>& evacPoint);  // the figure leaves when it has nothing else to do
  void Wait();
  void PushFinaleIdleFlags(Flags flags) { _finalIdleFlags = std::move(flags); }
  void ShootIdle() { onIdle.Raise(*this); }

  // ---- called in each frame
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

  // `view` may be empty.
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
