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

// Shows one 3D model in a window that has a PreviewConnector. Call HidePreviewScene when the window is hidden
// or begins to close. Otherwise the model would be drawn over the game's world.
class PreviewItemPresenter {
 public:
  MEMBER_ENUM(InstantiateObjectType, int32_t, ItemView = 0, MapItem, Character, Reagent, Consumables, Expand,
              ShellItem, LootBox)

  explicit PreviewItemPresenter(PreviewSceneName previewSceneName, int32_t taskId = -1)
      : _previewSceneName(previewSceneName), _taskId(taskId) {}
  virtual ~PreviewItemPresenter() = default;

  Ref<SceneObject> previewTransform;  // the 3D model, or null

  // ---- preview scene. ShowScene hides the previous window's preview. HidePreviewScene shows that preview
  // again.
  void ShowScene();
  void HidePreviewScene();
  void SetCameraPos(scene::CameraPositions position);

  // ---- 3D models. An anchor is a place in the preview scene; -1 means any free one. Without a template or a
  // free anchor, the result is null.
  Ref<SceneObject> Setup3DPreview(const std::string& templateName, Rarity rarity,
                                  InstantiateObjectType objectType, float scaleFactor = 1,
                                  int32_t anchorIndex = -1);
  Ref<SceneObject> AddToCreatedPreview(const std::string& templateName);
  Ref<SceneObject> AddDecorToCreatedPreview(const std::string& templateName, const Vector3& offset = {});
  void HideSelf();
  void Clear() { previewTransform = nullptr; }  // doesn't hide or destroy the model

  // ---- the model's anchor: its place in the preview scene
  int32_t anchorId() const { return _anchorId; }  // -1 if there is none
  void ChangeAnchor(int32_t toAnchorId);
  void SetAnchorIndex(int32_t anchorIndex);  // also resets the model's scale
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
