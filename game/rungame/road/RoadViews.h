#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/scene/Component.h"

namespace rungame {

class RunGameTileView;

// Scenery far away, which turns about the car. `rotateSpeedMax` is the speed that the road's full bend adds;
// `constantSpeed` applies always. Both are degrees per second.
struct RunGameBackLayer {
  std::string template_;
  float rotateSpeedMax = 0, constantSpeed = 0;
  FIELDS(template_, rotateSpeedMax, constantSpeed)
};

// What the road of a biome is made of. Texts are paths of templates.
struct RunGameTileDataBase : SettingsAsset {
  int32_t tileCapacity = 0;
  std::vector<std::string> tiles, encounters;
  float maxWorldBendX = 0;
  // Seconds between two changes of the bend, and for the change itself.
  float worldBendTime = 0, bendUbBandTime = 0;
  float unbendDistanceToEncounter = 0;  // nearer to an encounter than this, the bend doesn't change
  std::vector<RunGameBackLayer> layers;
  std::string staticLayer;
  FIELDS(tileCapacity, tiles, encounters, maxWorldBendX, worldBendTime, bendUbBandTime,
         unbendDistanceToEncounter, layers, staticLayer)
};

// Makes a copy of a scenery template. Empty, and an error in the log, if there is no such template.
Ref<SceneObject> PlaceScenery(const std::string& path, const Transform& at, const Ref<SceneObject>& parent);
// Makes a copy of one of these templates, chosen at random. Empty if there are none.
Ref<SceneObject> PlaceAnyScenery(const std::vector<std::string>& paths, const Transform& at,
                                 const Ref<SceneObject>& parent);

ENUM(RunGameColliderEvent, int32_t, Enter = 0, SpawnNext, FastBattleHit)

// A mark on a tile, which the car sets off once.
class RunGameColliderEventView final : public Component {
 public:
  SETTING(RunGameColliderEvent, eventType, RunGameColliderEvent::Enter);
  Ref<RunGameTileView> parentTileView;
  bool consumed = false;

  void Consume();
};

// A piece of the road.
class RunGameTileView final : public Component {
 public:
  AUTHORED(Transform, connectPosition);              // where the next tile begins
  SETTING(std::vector<Ref<Transform>>, encounters);  // where an encounter may stand
  SETTING(std::vector<Ref<RunGameColliderEventView>>, events);

 protected:
  void Created() override;

 private:
  SETTING(std::vector<std::string>, _decor);  // the tile shows one of these templates
  OPTIONAL(Transform, _decorSpawnPosition);
};

// Where enemies lie in wait beside the road.
class RunGameEncounterView final : public Component {
 public:
  MEMBER_ENUM(RoadPosition, int32_t, Left = 0, Right)
  // Where the enemies appear, and where they walk first.
  struct EncounterSpawn {
    Ref<Transform> spawnPosition, startPosition;
    FIELDS(spawnPosition, startPosition)
  };

  RoadPosition roadPosition() const { return _roadPosition; }
  void InitRoadPosition(const Transform& encounterAnchor);
  const EncounterSpawn* GetSpawnAwayFromPlayer() const;  // null if the encounter has none

 protected:
  void Created() override;

 private:
  SETTING(std::vector<EncounterSpawn>, _spawns);
  RoadPosition _roadPosition = RoadPosition::Left;
};

// Finds marks of the road that are near this component.
class RunGameEventDetector final : public Component {
 public:
  Ref<RunGameColliderEventView> Detect() const;

 private:
  SETTING(float, _detectRadius, 1);
  LayerMask _checkMask = SceneObject::LayerMaskOf("RunGameCollisions");
};

}  // namespace rungame
