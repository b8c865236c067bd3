#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace core {
class PoolObject;
}

namespace rungame {

class RunGameUnitView;
struct RKAddToCleanUpPoolCommand;

// The ground on which a battle's units stand. It is placed at the encounter, and moves with the road.
class RunGameBattleFieldView final : public Component {};

// Shows a battle: the enemies appear, the car stops, the heroes run to their places. In fast travel the car
// drives through the enemies instead. After a victory, the dead lie there until the next battle.
class RunGameBattleVisualizeSystem final : public RunGameSystem {
 public:
  void Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems& visualSystems,
              const RunGameSettingsTemplate& template_) override;
  void Update(RunGameState& state) override;
  void Clear(RunGameState& state) override;

  // `fromStateValues` is true if the battle is already running. The units then appear where they stand now.
  void PrepareBattle(bool fromStateValues);
  void StartBattlePreview(bool fromStateValues);
  void StartFastBattlePreview();
  bool wait() const;  // true until the heroes stand ready, or the car hits the enemies

  void WaitForEndBattle();
  bool waitForEndBattle() const { return _waitForTimeout > 0; }
  void EndBattle();

 private:
  void ShowBattleSide(bool instant);
  void SpawnEnemies(bool fromStateValues);
  void SpawnHeroes(bool fromStateValues);
  void SpawnUnit(RunGameUnitEntity& unit, const Vector3& localPosition);
  void DressByChance(RunGameUnitEntity& unit) const;
  void SpawnBubbles();
  void WatchForCrash();
  void OnAddToCleanUpPool(const RKAddToCleanUpPoolCommand& command);
  void AddToCleanUpPool(Ref<PoolObject> poolObject);
  void CleanupBattle();

  RunGameState* _state = nullptr;
  RunGameCoreSystems* _coreSystems = nullptr;
  RunGameVisualSystems* _visualSystems = nullptr;
  const RunGameSettingsTemplate* _template = nullptr;
  Ref<Transform> _battleRoot;

  std::vector<Ref<SceneObject>> _cleanUpList;
  std::vector<Ref<PoolObject>> _cleanUpPool;
  std::vector<std::pair<std::shared_ptr<RunGameUnitEntity>, Ref<RunGameUnitView>>> _shownHeroes;
  bool _waitForFastBattleCrash = false;
  float _waitForTimeout = 0;
};

}  // namespace rungame
