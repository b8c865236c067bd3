#pragma once

#include "engine/Math.h"
#include "game/rungame/simulation/RunGameSystem.h"
#include "libs/base/Event.h"

namespace rungame {

class RunGameColliderEventView;
class RunGameEventDetector;
class RunGameSegmentSystem;
class RunGameTileView;
struct RunGameTileDataBase;

// Raises `onEvent` for each trigger that the car drives over.
class RunGameCarEventSystem final : public RunGameSystem {
 public:
  Event<RunGameColliderEventView&> onEvent;
  const Ref<RunGameEventDetector>& detector() const { return _detector; }

  void Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
              const RunGameSettingsTemplate&) override;
  void Update(RunGameState&) override;
  void Clear(RunGameState&) override { onEvent.Clear(); }

 private:
  Ref<RunGameEventDetector> _detector;
};

// The endless road. The car stands still, and the tiles move past it. As the car passes from tile to tile,
// new tiles are added at the far end and the oldest ones are removed.
class RunGameTileSystem final : public RunGameSystem {
 public:
  static constexpr Vector3 TileShiftDirection{0, 0, -1};
  struct EncounterPlace {
    Ref<Transform> anchor;
    float distance = std::numeric_limits<float>::max();
  };

  void Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems& visualSystems,
              const RunGameSettingsTemplate&) override;
  void Update(RunGameState& state) override { MoveTiles(state.travelled()); }
  void Clear(RunGameState&) override;

  EncounterPlace GetClosestEncounterPositionToDistance(float minDistance) const;
  // Creates the scenery of an encounter, a random one of the current biome.
  Ref<RunGameEncounterView> PlaceEncounter(Transform& anchor) const;
  void ShiftTiles(float shift);  // moves the tiles as if the car had driven this distance
  void ResetTiles();

 private:
  void ResetBiom(RunGameState& state);
  void AddTile();
  void MoveTiles(float distance);
  void OnCarEvent(RunGameColliderEventView& marker);
  void DropOldestTile();

  RunGameCarEventSystem* _carEventSystem = nullptr;
  Ref<RunGameSegmentSystem> _segmentSystem;
  Ref<Transform> _root;
  Ref<RunGameTileDataBase> _tilesData;
  std::vector<Ref<RunGameTileView>> _tiles;  // the nearest first
  Ref<RunGameTileView> _lastVisitedTile;
};

}  // namespace rungame
