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

// Shows a dressed character on a stage of the preview camera. To add a character to a stage with others, pass
// the task id of the others and don't call ShowScene. Once hidden, this object can't be used again. Windows
// with one character use CharacterStage instead.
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
  // The figure; empty if there is none.
  const Ref<SceneObject>& transform() const { return _previewAgent.previewTransform; }

  // ---- stage
  void ShowScene() { _previewAgent.ShowScene(); }
  void ShowPreview();
  void SetCameraPosition(scene::CameraPositions position) { _previewAgent.SetCameraPos(position); }
  void ChangeAnchor(int32_t toAnchorId);
  void HidePreview();  // the whole scene; a preview that had the camera before gets it back
  void HideSelf();     // hides only this character

  // ---- animations and clothes. Without a figure these do nothing.
  void SetAnimationKey(const std::string& key, bool value);
  void SetSleepAnimation(bool sleep) { SetAnimationKey("sleep_guild", sleep); }
  void ChangeCustomisation(const Item& item);
  void RemoveCustomisation(const Item& item);
  void RemoveCustomisation(CustomisationSlot slot);
  void OnCustomisationColorSet(CustomisationSlot slot, const Item& color);
  std::vector<scene::CustomisableHumanView::MetaPtr> GetCurrentCustomizations() const;

  // SubscribeToCustomisationEvents replaces all earlier subscriptions.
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

// Shows one character at a time in close-up, for a window that has a `preview`. The window's presenter keeps
// it as a member, and hides it when the window closes.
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
