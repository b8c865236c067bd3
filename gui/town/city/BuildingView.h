#pragma once

#include <optional>

#include "core/events/TavrekEventWrapper.h"
#include "core/scenes/SceneType.h"
#include "engine/motion/ClipPlayer.h"
#include "game/data/FeatureType.h"

namespace town_gui {

// A 3D model of a building. `fromMilestone` is, despite its name, the last level with this model.
struct BuildingViewUnlockStage {
  int32_t fromMilestone = 0;
  std::string Path;
  FIELDS(fromMilestone, Path)
};

// A building in the scene. The name of its object is the building's ident. Its model depends on the
// building's level.
class BuildingView final : public Component {
 public:
  TavrekEventWrapper<const std::string&, SceneType> OnBuildingClick;

  const std::string& buildingIdent() const { return _buildingIdent; }
  const Ref<Transform>& IconPosition() const { return _iconPostion; }
  int32_t stage() const { return _stage; }  // -1: none
  const Ref<SceneObject>& stageInstance() const { return _stageInstance; }

  // Shows the model for this level. If it is too high for all models, shows the last model.
  void SetStage(int32_t milestone);
  void ReleaseStage();
  void OnClick(SceneType context) { OnBuildingClick.Shoot(_buildingIdent, context); }

  SETTING(FeatureType, featureLock, FeatureType::unknown);  // taps do nothing until this feature is unlocked
  // Played while a window shows that the building has been bought or upgraded.
  OPTIONAL(SceneObject, UnlockEffects);
  SETTING(std::optional<Clip>, CameraAnimation);

 private:
  void Created() override;

  AUTHORED(Transform, _iconPostion);
  AUTHORED(Transform, _stageSpawnPoint);
  SETTING(std::vector<BuildingViewUnlockStage>, _stages);
  OPTIONAL(SceneObject, _additionalActiveStageObjects);  // hidden while the first stage is shown

  std::string _buildingIdent;
  int32_t _stage = -1;
  Ref<SceneObject> _stageInstance;
};

}  // namespace town_gui
