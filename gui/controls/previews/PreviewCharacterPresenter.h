#pragma once

#include <optional>

#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/preview/CameraPositions.h"
#include "game/scene/preview/CharacterPreviewViewModel.h"
#include "gui/controls/previews/PreviewItemPresenter.h"
#include "libs/base/Event.h"

namespace customisation {
class ICustomisationEventSource;
class IInventoryEquipEventSource;
}  // namespace customisation

namespace gui {

// Shows a dressed character in a preview scene of the UIPreviewCamera. To add a character to a scene that
// already shows other characters, pass the `taskId` that UIPreviewCamera::ShowScene returned for this scene,
// and don't call ShowScene again. Windows with only one character use CharacterStage instead.
class PreviewCharacterPresenter {
 public:
  using Model = scene::CharacterPreviewViewModel;
  using Item = customisation::CustomisationItemPtr;

  PreviewCharacterPresenter(Model model, PreviewSceneName previewSceneName,
                            scene::EquipFlow equipFlow = scene::EquipFlow::Standard, int32_t taskId = -1,
                            bool readAnimationsFromAnchor = false);
  PreviewCharacterPresenter(const PreviewCharacterPresenter&) = delete;

  PreviewItemPresenter& previewAgent() { return _previewAgent; }
  const Model& model() const { return _model; }
  // The character's 3D model, or null.
  const Ref<SceneObject>& transform() const { return _previewAgent.previewTransform; }

  // ---- preview scene
  void ShowScene() { _previewAgent.ShowScene(); }
  void ShowPreview();
  void SetCameraPosition(scene::CameraPositions position) { _previewAgent.SetCameraPos(position); }
  void ChangeAnchor(int32_t toAnchorId);
  // Hides the preview scene with all its characters, and shows the previous window's preview again.
  void HidePreview();
  void HideSelf();  // hides only this character

  // ---- animations and clothes. Without a 3D model, these do nothing.
  void SetAnimationKey(const std::string& key, bool value);
  void SetSleepAnimation(bool sleep) { SetAnimationKey("sleep_guild", sleep); }
  void ChangeCustomisation(const Item& item);
  void RemoveCustomisation(const Item& item);
  void RemoveCustomisation(CustomisationSlot slot);
  void OnCustomisationColorSet(CustomisationSlot slot, const Item& color);
  std::vector<scene::CustomisableHumanView::MetaPtr> GetCurrentCustomizations() const;

  // The model then wears what `source` reports. Call SubscribeToCustomisationEvents first, because it ends
  // earlier subscriptions.
  void SubscribeToCustomisationEvents(customisation::ICustomisationEventSource& source);
  void SubscribeToInventoryEquipEvents(customisation::IInventoryEquipEventSource& source);

 private:
  bool hasView() const { return _characterView && transform(); }
  void ApplyAnchorAnimations();

  Model _model;
  PreviewItemPresenter _previewAgent;
  std::optional<scene::CustomisableHumanView> _characterView;
  std::vector<Subscription> _subscriptions;
  scene::EquipFlow _equipFlow;
  bool _readAnimationsFromAnchor;
};

// Shows one character at a time in close-up, for a window with a PreviewConnector. The window's presenter has
// a CharacterStage as a member, and calls Hide when the window closes.
//
//   _stage.Show(CharacterPreviewViewModel(hero.looks()));
class CharacterStage {
 public:
  ~CharacterStage() { Hide(); }

  PreviewCharacterPresenter& Show(PreviewCharacterPresenter::Model model,
                                  scene::EquipFlow equipFlow = scene::EquipFlow::Standard);
  void Hide();

 private:
  std::optional<PreviewCharacterPresenter> _preview;
};

}  // namespace gui
