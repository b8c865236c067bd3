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

// Puts a person on a stage of the preview camera and dresses him. A person who joins others gets their task,
// and shows no scene. Once he is hidden, this object can't be used again. A window with one character has a
// CharacterStage instead.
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
  const Ref<SceneObject>& transform() const { return _previewAgent.previewTransform; }  // or none

  // ---- on the stage
  void ShowScene() { _previewAgent.ShowScene(); }
  void ShowPreview();
  void SetCameraPosition(scene::CameraPositions position) { _previewAgent.SetCameraPos(position); }
  void ChangeAnchor(int32_t toAnchorId);
  void HidePreview();  // the whole scene; a preview that had the camera before gets it back
  void HideSelf();     // hides only this person

  // ---- animations and clothes. Without a figure these do nothing.
  void SetAnimationKey(const std::string& key, bool value);
  void SetSleepAnimation(bool sleep) { SetAnimationKey("sleep_guild", sleep); }
  void ChangeCustomisation(const Item& item);
  void RemoveCustomisation(const Item& item);
  void RemoveCustomisation(CustomisationSlot slot);
  void OnCustomisationColorSet(CustomisationSlot slot, const Item& color);
  std::vector<scene::CustomisableHumanView::MetaPtr> GetCurrentCustomizations() const;

  // The first drops all sources that the figure followed.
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

// Shows one character after the other, from close by, for a window that has a `preview`. It is a member of
// the presenter, which hides it when the window closes.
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
