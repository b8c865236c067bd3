#pragma once

#include "game/rungame/simulation/RunGameSystem.h"

namespace engine {
class SceneObject;
}

namespace rungame {

class RunGameSegmentSystem;
struct RunGameTileDataBase;

// Alternately bends the road to a random side and straightens it again.
class RunGameWorldBendSystem final : public RunGameSystem {
 public:
  void Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems&,
              const RunGameSettingsTemplate&) override;
  void Update(RunGameState& state) override;
  void Clear(RunGameState&) override;

  static void SetBlockCurve(bool isBlocked, RunGameState& state) { state.worldBending.isBlocked = isBlocked; }

 private:
  void ResetBiom(RunGameState& state);

  Ref<RunGameSegmentSystem> _segmentSystem;
  Ref<RunGameTileDataBase> _tileData;
  float _nextBendTimer = 0, _bendingTime = 0;
  float _lastBend = 0, _targetBend = 0;
};

// Sky and horizon. They turn around the car, at another speed while the road is bent.
class RunGameBackLayerSystem final : public RunGameSystem {
 public:
  void Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems&,
              const RunGameSettingsTemplate&) override;
  void Update(RunGameState& state) override;
  void Clear(RunGameState&) override;

 private:
  struct Layer {
    Ref<SceneObject> object;
    float rotationSpeed = 0, constantSpeed = 0;
  };
  void ResetBiom(RunGameState& state);
  void DestroyLayers();

  Ref<RunGameSegmentSystem> _segmentSystem;
  std::vector<Layer> _layers;
  float _maxBendX = 0;
};

}  // namespace rungame
