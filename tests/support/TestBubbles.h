#pragma once

#include "core/scenes/ISceneController.h"
#include "engine/render/Camera.h"
#include "game/scene/SceneServices.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/widgets/WidgetServices.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "gui/widgets/bubbles/UIBubble.h"
#include "tests/support/ExpectErrors.h"
#include "tests/support/TestWindows.h"

namespace gui {

// TestWindows with the game's cameras and bubbles. ChangeScene loads no scene, but reports the change.
struct TestBubbles : TestWindows {
  struct Places final : ISceneController {
    SceneType active = SceneType::shopScene;
    SceneType ActiveScene() const override { return active; }
    void ChangeScene(SceneType sceneType) override { onSceneChanged.Raise(active = sceneType); }
    void ResyncScenes() override { active = SceneType::Default; }
    void PreloadScenes(std::function<void()>) override {}
    void ChangeDungeonScene(std::string) override {}
    void AddSceneChangeObject(SceneType, Ref<ISceneChangeObject>) override {}
    void SetAdditionalBoundFeature(AdditionalBoundFeature) override {}
    void ResetAdditionalBounds() override {}
    void ApplyActiveSceneCameraSettings() override {}
  };

  TestBubbles() {
    ioc.Register<ISceneController, Places>();
    WidgetServices().RegisterServices(ioc);
    scene::RegisterSceneComponents(TheComponentList());
    TheTemplates().Copy<scene::CameraManager>("Cameras/Cameras");
    TheTemplates().Put("GUI/GUIWidget/UIBubble", R"({"use": "bubble"})");
  }

  ExpectErrors noTouches{"No RaycastForwarder there"};
  IBubbleManager& bubbles() { return ioc.Require<IBubbleManager>(); }
  // Creates an object that the camera sees at this pixel, at this distance.
  Ref<Transform> ThingAt(Vector2 pixel, float distance = 20) {
    Transform& thing = SceneObject::Create("thing")->transform();
    thing.SetPosition(
        scene::CameraManager::instance()->MainCamera()->ScreenToWorld({pixel.x, pixel.y, distance}));
    return &thing;
  }
  // Adds a bubble. Unless the parameters say otherwise, it is in the shop, above a new object.
  Ref<UIBubble> Add(BubbleParameters parameters = {}, std::string_view uiName = "UIBubble") {
    if (!parameters.anchorTransform) parameters.anchorTransform = ThingAt({500, 900});
    if (parameters.sceneType.empty()) parameters.sceneType = {SceneType::shopScene};
    return bubbles().AddNewBubble<UIBubble>(parameters, uiName);
  }
};

}  // namespace gui
