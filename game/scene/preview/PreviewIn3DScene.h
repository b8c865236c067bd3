#pragma once

#include <optional>
#include <vector>

#include "core/commands/payloads/views/PreviewEnums.h"
#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/preview/CameraPositions.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace scene {

struct CameraPosition {
  CameraPositions position = CameraPositions::Default;
  Ref<Transform> point;
  float fov = 60;
  FIELDS(position, point, fov)
};

// Makes the figure on an anchor play the clip `clipOverrideBy` instead of `clipToOverride`.
struct AnchorSettings {
  std::string clipToOverride, clipOverrideBy;
  FIELDS(clipToOverride, clipOverrideBy)
};

// The size of models on a screen of this shape.
struct ScaleFactorSettings {
  float width = 1, height = 1, scaleFactor = 1;
  FIELDS(width, height, scaleFactor)

  float ratio() const { return width / height; }
};

// A preview that waits, out of sight, while another window uses the preview camera.
struct PreviewTaskSaveData {
  int32_t taskId = 0;
  PreviewSceneName sceneName = PreviewSceneName::Inventory;
  std::vector<Ref<SceneObject>> items;  // the model of each anchor, or an empty Ref
  std::vector<Ref<SceneObject>> decorObject;
  Vector3 position, forward;
  Vector3 cameraPos;
  Quaternion cameraRot;
  float cameraFov = 60;

  void DestroyModels() const;
};

// A scene in which windows show 3D models, through the UIPreviewCamera. It owns the models on its anchors,
// one on each. Anchors are given by their index; -1 means no anchor.
class PreviewIn3DScene : public Component {
 public:
  using Model = Ref<SceneObject>;
  static constexpr float DefaultScaleFactor = 1;

  SETTING(std::vector<CameraPosition>, cameraPositionsOverride);
  SETTING(bool, adjustFovToScreenRatio, false);

  void ShowScene();
  void ShowScene(const Vector3& lookPosition);
  void ShowScene(const Vector3& offset, const Vector3& lookPosition);
  void Hide();   // also calls Clear
  void Clear();  // destroys the models
  bool isEmpty() const;
  bool HasPreview() const;

  // ---- models
  // Puts the model on this anchor, or on the first free one if `anchor` is -1. Destroys a model that is
  // already there. Returns the anchor, or -1 if there is none.
  int32_t Preview(const Model& item, float usedScaleFactor, int32_t anchor, const Vector3& addOffset = {});
  // Moves the model to this anchor. Doesn't destroy a model that is already there, so that two can swap.
  int32_t ChangeItemAnchor(const Model& item, int32_t anchorId);
  void DetachItemFromAnchor(int32_t anchorId);  // the model belongs to the caller again
  // Adds anchors until there are `count`. Works only after ShowScene has been called.
  void MakeAnchors(int32_t count);
  int32_t ownAnchors() const { return int32_t(_ownAnchors); }
  void Hide(const Model& item);
  void Hide(int32_t anchorIndex);
  void SetDecor(const Model& decor, const Vector3& localOffset);
  void RotateAnchor(float angle);  // turns all anchors

  // ---- anchors and models
  const AnchorSettings* GetAnchorSettings(int32_t anchorId) const;
  Ref<SceneObject> GetAnchor(int32_t anchorId) const;
  int32_t GetFreeAnchorIndex() const;
  Ref<SceneObject> GetNextFreeAnchor() const;
  int32_t GetItemIndex(const Model& item) const;
  Model GetItemByAnchor(const Ref<SceneObject>& anchor) const;
  bool IsPreviewItem(const Ref<SceneObject>& target) const { return GetItemIndex(target) >= 0; }

  // ---- while another window uses the preview camera
  PreviewTaskSaveData Save(const Ref<SceneObject>& saveParent);
  void Load(const PreviewTaskSaveData& save);

  void SetupOffset(const Model& target, Vector3 offset, float scaleFactor) const;
  float GetNearestScaleFactor() const;
  bool IsSceneAnchor(const Ref<SceneObject>& target) const;
  void SetupParent(const Model& target, const Ref<SceneObject>& defaultAnchor);

 private:
  bool IsSlot(int32_t index) const { return index >= 0 && size_t(index) < _currentItems.size(); }
  void Put(const Model& item, int32_t anchor, const Vector3& offset, float scaleFactor);

  SETTING(std::string, _ligting_preset);
  AUTHORED_LIST(SceneObject, _previewAnchors, 1);
  OPTIONAL(SceneObject, _decorAnchor);
  SETTING(std::vector<AnchorSettings>, _customSettings);
  // With `_blockRotation`, models turn at most `_rotationBlockAngles.y` degrees to each side.
  SETTING(bool, _blockRotation, false);
  SETTING(Vector2, _rotationBlockAngles);
  SETTING(Vector3, _localOffset);
  SETTING(std::vector<ScaleFactorSettings>, _scaleFactorSettings);
  SETTING(bool, _autoPosition, false);  // centres models on their anchors
  SETTING(bool, _autoRewrite, false);   // when all anchors are taken, the first model is replaced
  SETTING(bool, _dontLookAtCamera, false);
  SETTING(bool, _alwaysHasPreview, false);

  // How many anchors there were before MakeAnchors added some. 0 until ShowScene is first called.
  size_t _ownAnchors = 0;
  // One element for each anchor. Empty until ShowScene is first called.
  std::vector<Model> _currentItems;
  std::vector<Quaternion> _sourceRotations;
  // Models that ChangeItemAnchor has replaced by others, and that have no new anchor yet.
  std::vector<Model> _displaced;
};

// A preview scene that is part of another scene, and can be used while that is loaded.
class ExternalPreviewScene final : public PreviewIn3DScene {
 protected:
  void Created() override;
  void Destroyed() override;

 private:
  SETTING(PreviewSceneName, _sceneName, PreviewSceneName::Inventory);
  LazyInjection<IRKCommandDispatcher> _dispatcher;
};

}  // namespace scene
