#pragma once

#include <optional>

#include "core/events/TavrekEventWrapper.h"
#include "core/scenes/SceneType.h"
#include "engine/motion/ClipPlayer.h"
#include "game/data/FeatureType.h"

namespace town_gui {

// A model of a building, for the levels up to its milestone.
struct BuildingViewUnlockStage {
  int32_t fromMilestone = 0;
  std::string Path;
  FIELDS(fromMilestone, Path)
};

// A building in the scene. Its object bears its ident; its model changes as it grows.
class BuildingView final : public Component {
 public:
  TavrekEventWrapper<const std::string&, SceneType> OnBuildingClick;

  const std::string& buildingIdent() const { return _buildingIdent; }
  const Ref<Transform>& IconPosition() const { return _iconPostion; }
  int32_t stage() const { return _stage; }  // -1: none
  const Ref<SceneObject>& stageInstance() const { return _stageInstance; }

  // The first stage at or above it, else the last.
  void SetStage(int32_t milestone);
  void ReleaseStage();
  void OnClick(SceneType context) { OnBuildingClick.Shoot(_buildingIdent, context); }

  SETTING(FeatureType, featureLock, FeatureType::unknown);  // until this is unlocked taps do nothing
  // The effects and the camera's flight of its presentation.
  OPTIONAL(SceneObject, UnlockEffects);
  SETTING(std::optional<Clip>, CameraAnimation);

 private:
  void Created() override;

  AUTHORED(Transform, _iconPostion);
  AUTHORED(Transform, _stageSpawnPoint);
  SETTING(std::vector<BuildingViewUnlockStage>, _stages);
  OPTIONAL(SceneObject, _additionalActiveStageObjects);  // once it is built

  std::string _buildingIdent;
  int32_t _stage = -1;
  Ref<SceneObject> _stageInstance;
};

}  // namespace town_gui
