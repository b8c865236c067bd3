/*
 * Sets up the scenery of the road and the triggers on it. When a tile is created, it takes a
 * numbered name, links its markers to itself and receives a random decoration. The detector finds
 * a marker near it, and Consume puts that marker out of use.
 */
#include "game/rungame/road/RoadViews.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Physics.h"
#include "libs/base/Random.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

namespace {

// Gives tiles made from the same template different names, such as "Tile_0" and "Tile_1".
struct TileCounter {
  int32_t next = 0;
};

void FollowTheBend(const SceneObject& scenery) {
  for (const Ref<Renderer>& renderer : scenery.GetAllInChildren<Renderer>())
    renderer->properties().SetFloat("_Bends", 1);
}

}  // namespace

Ref<SceneObject> PlaceScenery(const std::string& path, const Transform& at, const Ref<SceneObject>& parent) {
  if (Ref<SceneObject> original = FindAsset<SceneObject>(path))
    return original->CopyAt(at.position(), at.rotation(), parent);
  CustomLog::LogError("[RunGame] No template " + path);
  return {};
}

// The empty list is caught first, since there would be no index to draw.
Ref<SceneObject> PlaceAnyScenery(const std::vector<std::string>& paths, const Transform& at,
                                 const Ref<SceneObject>& parent) {
  return paths.empty() ? nullptr
                       : PlaceScenery(paths[size_t(Chance().Range(0, int32_t(paths.size())))], at, parent);
}

void RunGameColliderEventView::Consume() {
  // The flag is needed besides the deactivation: RunGameTileSystem::ShiftTiles goes through a
  // tile's markers by list and skips the consumed ones by this flag.
  consumed = true;
  object().SetActive(false);
}

void RunGameTileView::Created() {
  object().SetName(Format("{0}_{1}", object().name(), ResettableSingleton<TileCounter>().next++));
  for (const Ref<RunGameColliderEventView>& marker : events) marker->parentTileView = this;
  PlaceAnyScenery(_decor, _decorSpawnPosition ? *_decorSpawnPosition : transform(), &object());
  // Comes after the decoration is placed, so that its renderers get the bend too.
  FollowTheBend(object());
}

void RunGameEncounterView::Created() { FollowTheBend(object()); }

void RunGameEncounterView::InitRoadPosition(const Transform& encounterAnchor) {
  const float yaw = encounterAnchor.euler().y;
  // A yaw of 90 gives Right; 270 gives Left, and so does exactly 0.
  _roadPosition = yaw > 0 && yaw <= 180 ? RoadPosition::Right : RoadPosition::Left;
}

// Farthest means the greatest z in the world, not the distance from the car.
const RunGameEncounterView::EncounterSpawn* RunGameEncounterView::GetSpawnAwayFromPlayer() const {
  const auto farthest = std::ranges::max_element(
      _spawns, {}, [](const EncounterSpawn& spawn) { return spawn.spawnPosition->position().z; });
  return farthest == _spawns.end() ? nullptr : &*farthest;
}

Ref<RunGameColliderEventView> RunGameEventDetector::Detect() const {
  const std::vector<Ref<BoxCollider>> hits =
      FindInSphere(transform().position(), _detectRadius, _checkMask, 1);
  Ref<RunGameColliderEventView> marker =
      hits.empty() ? nullptr : hits.front()->object().Get<RunGameColliderEventView>();
  return marker && !marker->consumed ? marker : nullptr;
}

}  // namespace rungame
