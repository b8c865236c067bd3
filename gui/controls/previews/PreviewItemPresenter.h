#pragma once

#include "core/commands/payloads/views/PreviewEnums.h"
#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "game/data/Rarity.h"
#include "game/scene/preview/CameraPositions.h"

namespace core {
class IInstantiateService;
}
namespace scene {
struct AnchorSettings;
}

namespace gui {

// Shows one 3D model for a window, which displays it with a PreviewConnector. The owner keeps it as a member,
// and calls HidePreviewScene when the window is hidden or begins to close. Otherwise the model would appear
// in the world.
class PreviewItemPresenter {
 public:
  MEMBER_ENUM(InstantiateObjectType, int32_t, ItemView = 0, MapItem, Character, Reagent, Consumables, Expand,
              ShellItem, LootBox)

  explicit PreviewItemPresenter(PreviewSceneName previewSceneName, int32_t taskId = -1)
      : _previewSceneName(previewSceneName), _taskId(taskId) {}
  virtual ~PreviewItemPresenter() = default;

  Ref<SceneObject> previewTransform;  // the model; empty if there is none

  // ---- stage. A preview that had the camera before gets it back afterwards.
  void ShowScene();
  void HidePreviewScene();
  void SetCameraPos(scene::CameraPositions position);

  // ---- model. If it is missing, an error is logged, and the result is empty. Without an anchor the stage
  // chooses one.
  Ref<SceneObject> Setup3DPreview(const std::string& templateName, Rarity rarity,
                                  InstantiateObjectType objectType, float scaleFactor = 1,
                                  int32_t anchorIndex = -1);
  Ref<SceneObject> AddToCreatedPreview(const std::string& templateName);
  Ref<SceneObject> AddDecorToCreatedPreview(const std::string& templateName, const Vector3& offset = {});
  void HideSelf();
  void Clear() { previewTransform = nullptr; }  // the model stays on the stage

  // ---- the model's anchor
  int32_t anchorId() const { return _anchorId; }  // -1: none
  void ChangeAnchor(int32_t toAnchorId);
  void SetAnchorIndex(int32_t anchorIndex);  // places the model again, in its original scale
  const scene::AnchorSettings* GetAnchorSettings() const;
  void DetachFromIcon();

 private:
  Ref<SceneObject> Instantiate(const std::string& name, Rarity rarity, InstantiateObjectType objectType);

  LazyInjection<IInstantiateService> _instantiateService;
  PreviewSceneName _previewSceneName;
  int32_t _taskId, _anchorId = -1;
  float _scaleFactor = 1;
};

}  // namespace gui
