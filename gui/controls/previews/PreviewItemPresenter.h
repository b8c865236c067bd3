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

// Shows one 3D model for a window, which has a PreviewConnector for the picture. Its owner keeps it as a
// member, and calls HidePreviewScene when the window hides or begins to close: the world is drawn again then,
// and the model would hang over it.
class PreviewItemPresenter {
 public:
  MEMBER_ENUM(InstantiateObjectType, int32_t, ItemView = 0, MapItem, Character, Reagent, Consumables, Expand,
              ShellItem, LootBox)

  explicit PreviewItemPresenter(PreviewSceneName previewSceneName, int32_t taskId = -1)
      : _previewSceneName(previewSceneName), _taskId(taskId) {}
  virtual ~PreviewItemPresenter() = default;

  Ref<SceneObject> previewTransform;  // the model, or none

  // ---- its stage. A preview that had the camera before gets it back afterwards.
  void ShowScene();
  void HidePreviewScene();
  void SetCameraPos(scene::CameraPositions position);

  // ---- its model. A missing model is logged, and returns none. Without an anchor the stage chooses.
  Ref<SceneObject> Setup3DPreview(const std::string& templateName, Rarity rarity,
                                  InstantiateObjectType objectType, float scaleFactor = 1,
                                  int32_t anchorIndex = -1);
  Ref<SceneObject> AddToCreatedPreview(const std::string& templateName);
  Ref<SceneObject> AddDecorToCreatedPreview(const std::string& templateName, const Vector3& offset = {});
  void HideSelf();
  void Clear() { previewTransform = nullptr; }  // the model stays on the stage

  // ---- the model's anchor; -1 is none
  int32_t anchorId() const { return _anchorId; }
  void ChangeAnchor(int32_t toAnchorId);
  void SetAnchorIndex(int32_t anchorIndex);  // puts it there again, in the size it was set up with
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
