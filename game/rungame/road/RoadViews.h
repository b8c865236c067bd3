#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/scene/Component.h"

namespace rungame {

class RunGameTileView;

// Scenery far away, which turns around the car at `constantSpeed`. A bend in the road changes this speed by
// up to `rotateSpeedMax`. Both are in degrees per second.
struct RunGameBackLayer {
  std::string template_;
  float rotateSpeedMax = 0, constantSpeed = 0;
  FIELDS(template_, rotateSpeedMax, constantSpeed)
};

// What the road of a biome is made of. The strings are paths of templates.
struct RunGameTileDataBase : SettingsAsset {
  int32_t tileCapacity = 0;
  std::vector<std::string> tiles, encounters;
  float maxWorldBendX = 0;
  // The seconds between two changes of the bend, and the seconds that a change takes.
  float worldBendTime = 0, bendUbBandTime = 0;
  float unbendDistanceToEncounter = 0;  // the bend doesn't change when an encounter is nearer than this
  std::vector<RunGameBackLayer> layers;
  std::string staticLayer;
  FIELDS(tileCapacity, tiles, encounters, maxWorldBendX, worldBendTime, bendUbBandTime,
         unbendDistanceToEncounter, layers, staticLayer)
};

// Makes a copy of a scenery template. If there is no such template, logs an error and returns null.
Ref<SceneObject> PlaceScenery(const std::string& path, const Transform& at, const Ref<SceneObject>& parent);
// Makes a copy of a random scenery template from `paths`. Returns null if `paths` is empty.
Ref<SceneObject> PlaceAnyScenery(const std::vector<std::string>& paths, const Transform& at,
                                 const Ref<SceneObject>& parent);

ENUM(RunGameColliderEvent, int32_t, Enter = 0, SpawnNext, FastBattleHit)

// A trigger on a tile of the road. It fires once, when the car drives over it.
class RunGameColliderEventView final : public Component {
 public:
  SETTING(RunGameColliderEvent, eventType, RunGameColliderEvent::Enter);
  Ref<RunGameTileView> parentTileView;
  bool consumed = false;

  void Consume();
};

// One of the tiles that form the road.
class RunGameTileView final : public Component {
 public:
  AUTHORED(Transform, connectPosition);              // where the next tile begins
  SETTING(std::vector<Ref<Transform>>, encounters);  // where an encounter may stand
  SETTING(std::vector<Ref<RunGameColliderEventView>>, events);

 protected:
  void Created() override;

 private:
  SETTING(std::vector<std::string>, _decor);  // templates of scenery; the tile gets a random one
  OPTIONAL(Transform, _decorSpawnPosition);
};

// A place beside the road where enemies lie in wait.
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
  const EncounterSpawn* GetSpawnAwayFromPlayer() const;  // the farthest one, or null

 protected:
  void Created() override;

 private:
  SETTING(std::vector<EncounterSpawn>, _spawns);
  RoadPosition _roadPosition = RoadPosition::Left;
};

// Finds a trigger of the road that is near this component.
class RunGameEventDetector final : public Component {
 public:
  Ref<RunGameColliderEventView> Detect() const;

 private:
  SETTING(float, _detectRadius, 1);
  LayerMask _checkMask = SceneObject::LayerMaskOf("RunGameCollisions");
};

}  // namespace rungame
