#pragma once

#include "core/container/LazyInjection.h"
#include "core/input/RouterType.h"
#include "core/scenes/ISceneChangeObject.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "gui/town/TownForward.h"

namespace town_gui {

// The town with its buildings, for the city and for sieges. It is created when it is first needed.
class TownScenery final : public Component, public ISceneChangeObject {
 public:
  SceneType sceneType() const override { return _sceneTypes.at(0); }
  void OnSceneActive(SceneType) override;
  void OnSceneDisable() override;
  void OnSceneResync() override {}

 private:
  void Started() override;
  static bool GivePlots(SceneObject& town);

  SETTING(std::string, _path);
  SETTING(std::vector<SceneType>, _sceneTypes, SceneType::cityScene);
  Ref<SceneObject> _town;
};

// Notifies the service for building views when the player arrives in the city.
class CitySceneView final : public Component, public ISceneChangeObject {
 public:
  SceneType sceneType() const override { return SceneType::cityScene; }
  void OnSceneActive(SceneType) override;
  void OnSceneDisable() override {}
  void OnSceneResync() override;

 private:
  LazyInjection<IBuildingViewService> _buildingViewService;
  bool _wasActive = false;
};

// Turns a tap on the 3D town into a click on the building that it hit.
class BuildingClickService final : public Component {
 private:
  void Started() override;
  void OnClick(Vector2, const Ref<SceneObject>& hit, RouterType type);

  LazyInjection<ISceneController> _sceneController;
  bool _isDrag = false;
};

}  // namespace town_gui
