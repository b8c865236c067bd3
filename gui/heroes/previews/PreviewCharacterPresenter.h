#pragma once

#include <optional>

#include "game/customisation/ICustomisationEventSource.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/preview/CharacterPreviewViewModel.h"
#include "gui/controls/previews/PreviewItemPresenter.h"

namespace heroes_gui {

// Shows one dressed figure in 3D for a window, and may follow what the player tries on. It is finished once it
// is hidden: for the next figure make a new one.
//
//   _preview.emplace(scene::CharacterPreviewViewModel(looks), PreviewSceneName::Character);
//   _preview->ShowScene();
//   _preview->ShowPreview();
//   _preview->SetCameraPosition(scene::CameraPositions::Close);
class PreviewCharacterPresenter final {
 public:
  using Model = scene::CharacterPreviewViewModel;
  using Item = customisation::CustomisationItemPtr;
  using Metas = std::vector<scene::CustomisableHumanView::MetaPtr>;

  // One of several on a stage gets the task of the stage's owner, and doesn't call ShowScene.
  PreviewCharacterPresenter(Model model, PreviewSceneName previewSceneName,
                            scene::EquipFlow equipFlow = scene::EquipFlow::Standard, int32_t taskId = -1,
                            bool readAnimationsFromAnchor = false);
  PreviewCharacterPresenter(const PreviewCharacterPresenter&) = delete;

  PreviewItemPresenter& previewAgent() { return _previewAgent; }
  const Model& model() const { return _model; }
  const Ref<SceneObject>& transform() const { return _previewAgent.previewTransform; }  // the figure, or none

  void ShowScene() { _previewAgent.ShowScene(); }
  void ShowPreview();
  void SetCameraPosition(scene::CameraPositions position) { _previewAgent.SetCameraPos(position); }
  void ChangeAnchor(int32_t toAnchorId);
  void HidePreview();  // with its stage
  void HideSelf();     // only this figure

  // ---- without a figure these do nothing

  void SetAnimationKey(std::string_view key, bool value);
  void SetSleepAnimation(bool sleep) { SetAnimationKey("sleep_guild", sleep); }
  void ChangeCustomisation(const Item& item);
  void RemoveCustomisation(const Item& item);
  void RemoveCustomisation(CustomisationSlot slot);
  void OnCustomisationColorSet(CustomisationSlot slot, const Item& color);
  Metas GetCurrentCustomizations() const { return hasFigure() ? _view->customisation() : Metas(); }

  // The first ends what it has followed so far, the second adds to it.
  void SubscribeToCustomisationEvents(customisation::ICustomisationEventSource& source);
  void SubscribeToInventoryEquipEvents(customisation::IInventoryEquipEventSource& source);

 private:
  bool hasFigure() const { return _view && transform(); }
  void ApplyAnchorAnimations();

  PreviewItemPresenter _previewAgent;
  std::optional<scene::CustomisableHumanView> _view;
  std::vector<Subscription> _following;
  Model _model;
  scene::EquipFlow _equipFlow;
  bool _readAnimationsFromAnchor;
};

}  // namespace heroes_gui
