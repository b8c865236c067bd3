/*
 * Keeps a row of tiles under the car by moving the tiles instead of the car. The car event system
 * reports markers near the detector, and the tile system answers by adding a tile at the far end
 * or dropping the oldest one. ShiftTiles handles long moves, where it looks for passed markers
 * itself. A new biome replaces the whole row, and encounters are placed on anchors that belong to
 * the tiles.
 */
#include "game/rungame/road/RunGameTileSystem.h"

#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/road/RoadViews.h"
#include "game/rungame/simulation/RunGameSystems.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

void RunGameCarEventSystem::Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
                                   const RunGameSettingsTemplate&) {
  _detector = state.root->object().GetInChildren<RunGameEventDetector>();
}

void RunGameCarEventSystem::Update(RunGameState&) {
  // Detect skips consumed markers, so a marker that OnCarEvent has consumed isn't raised again in
  // the next update.
  if (Ref<RunGameColliderEventView> marker = _detector ? _detector->Detect() : nullptr)
    onEvent.Raise(*marker);
}

// ---- the tiles

void RunGameTileSystem::Create(RunGameState& state, RunGameCoreSystems& systems,
                               RunGameVisualSystems& visualSystems, const RunGameSettingsTemplate&) {
  _root = state.root;
  _carEventSystem = &visualSystems.carEventSystem;
  _carEventSystem->onEvent.Add(this, &RunGameTileSystem::OnCarEvent);
  _segmentSystem = &systems.segmentSystem;
  _segmentSystem->onBiomChanged.Add(this, &RunGameTileSystem::ResetBiom);
  ResetBiom(state);
}

// The tiles are destroyed with the scene.
void RunGameTileSystem::Clear(RunGameState&) {
  _segmentSystem->onBiomChanged.Remove(this, &RunGameTileSystem::ResetBiom);
  _tiles.clear();
  _lastVisitedTile = {};
}

void RunGameTileSystem::ResetBiom(RunGameState& state) {
  _tilesData = RunGameHelpers::GetBiomData(state.biome);
  ResetTiles();
}

void RunGameTileSystem::ResetTiles() {
  // The row is emptied first, so that the first new tile starts at the root and not at the end of
  // an old tile.
  for (const Ref<RunGameTileView>& tile : std::exchange(_tiles, {})) tile->object().DestroyNow();
  for (int32_t i = 0; i < _tilesData->tileCapacity; ++i) AddTile();
}

void RunGameTileSystem::AddTile() {
  // The order of _tiles is the order along the road: the front is the oldest tile, and the back is
  // where the road goes on.
  const Transform& end = _tiles.empty() ? *_root : *_tiles.back()->connectPosition;
  Ref<SceneObject> tile = PlaceAnyScenery(_tilesData->tiles, end, &_root->object());
  if (Ref<RunGameTileView> view = tile ? tile->Get<RunGameTileView>() : nullptr) _tiles.push_back(view);
}

void RunGameTileSystem::MoveTiles(float distance) {
  if (distance == 0) return;
  for (const Ref<RunGameTileView>& tile : _tiles)
    tile->transform().SetPosition(tile->transform().position() + TileShiftDirection * distance);
}

void RunGameTileSystem::OnCarEvent(RunGameColliderEventView& marker) {
  // Comes first, so that the marker can't fire twice, whatever its type.
  marker.Consume();
  if (marker.eventType == RunGameColliderEvent::SpawnNext) AddTile();
  if (marker.eventType != RunGameColliderEvent::Enter) return;
  // Read before a tile is dropped, because the marker may be destroyed together with its tile.
  const Ref<RunGameTileView> entered = marker.parentTileView;
  // Entering the first tile drops nothing. Entering the second drops the first, so a tile goes
  // once the car has reached the next one.
  if (_lastVisitedTile) DropOldestTile();
  _lastVisitedTile = entered;
}

void RunGameTileSystem::DropOldestTile() {
  // A mismatch is logged, but the front tile is dropped all the same.
  if (_lastVisitedTile != _tiles.front())
    CustomLog::LogWarning(Format("RunGame lastVisitedTile != tile[0], last index is {0}, strange",
                                 std::ranges::find(_tiles, _lastVisitedTile) - _tiles.begin()));
  _tiles.front()->object().DestroyNow();
  _tiles.erase(_tiles.begin());
}

// A long shift can carry a marker past the detector without ever being within its radius. Markers
// are therefore compared by z, and those behind the detector are handled as if they had been
// driven over.
void RunGameTileSystem::ShiftTiles(float shift) {
  MoveTiles(shift);
  const float detector = _carEventSystem->detector()->transform().position().z;
  // Works on copies, because OnCarEvent can add tiles to _tiles and remove them during the loop.
  // The null checks skip what was destroyed on the way.
  for (const Ref<RunGameTileView>& tile : std::vector(_tiles)) {
    if (!tile) continue;
    for (const Ref<RunGameColliderEventView>& marker : std::vector(tile->events))
      if (marker && !marker->consumed && marker->transform().position().z < detector) OnCarEvent(*marker);
  }
}

// ---- places for encounters

RunGameTileSystem::EncounterPlace RunGameTileSystem::GetClosestEncounterPositionToDistance(
    float minDistance) const {
  EncounterPlace closest;
  for (const Ref<RunGameTileView>& tile : _tiles)
    for (const Ref<Transform>& anchor : tile->encounters) {
      // Measured along z from the root, so anchors behind it are negative. With anchors at 30, 55
      // and 80 and a minDistance of 50, the one at 55 is chosen.
      const float distance = anchor->position().z - _root->position().z;
      if (distance >= minDistance && distance < closest.distance) closest = {anchor, distance};
    }
  return closest;
}

Ref<RunGameEncounterView> RunGameTileSystem::PlaceEncounter(Transform& anchor) const {
  // As a child of the anchor, the encounter moves with its tile and is destroyed with it.
  Ref<SceneObject> scenery = PlaceAnyScenery(_tilesData->encounters, anchor, &anchor.object());
  Ref<RunGameEncounterView> view = scenery ? scenery->Get<RunGameEncounterView>() : nullptr;
  // The anchor's yaw decides the side of the road, so this must run before roadPosition() is used;
  // until then it says Left.
  if (view) view->InitRoadPosition(anchor);
  return view;
}

}  // namespace rungame
