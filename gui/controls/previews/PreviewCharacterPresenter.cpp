/*
 * Puts a dressed character into a preview scene. An inner item presenter creates the skeleton and
 * places it on an anchor, and a character view built on that model then changes its clothes and
 * animations. ShowPreview makes both, so the calls for clothes and animations have no effect
 * before it. Subscriptions pass the choices made in a window on to the view. CharacterStage owns a
 * single such presenter and makes the calls in the needed order: scene, model, camera.
 */
#include "gui/controls/previews/PreviewCharacterPresenter.h"

#include "game/customisation/ICustomisationEventSource.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "game/scene/preview/PreviewIn3DScene.h"

namespace gui {

using scene::CustomisableHumanView;

PreviewCharacterPresenter::PreviewCharacterPresenter(Model model, PreviewSceneName previewSceneName,
                                                     scene::EquipFlow equipFlow, int32_t taskId,
                                                     bool readAnimationsFromAnchor)
    : _model(std::move(model)),
      _previewAgent(previewSceneName, taskId),
      _equipFlow(equipFlow),
      _readAnimationsFromAnchor(readAnimationsFromAnchor) {}

// ---- preview scene

void PreviewCharacterPresenter::ShowPreview() {
  // If the setup below fails, no view of the earlier model is left, and hasView() is false.
  _characterView.reset();
  if (!_previewAgent.Setup3DPreview(_model.skeleton, Rarity::common,
                                    PreviewItemPresenter::InstantiateObjectType::Character))
    return;
  // The view is handed the model, so it can only be built once Setup3DPreview has succeeded.
  _characterView.emplace(transform(), _model.inventory, _model.customisations, _model.inventoryColor,
                         _equipFlow);
  ApplyAnchorAnimations();
}

void PreviewCharacterPresenter::ChangeAnchor(int32_t toAnchorId) {
  _previewAgent.ChangeAnchor(toAnchorId);
  // The clip belongs to the anchor, so it has to be read again after a move.
  ApplyAnchorAnimations();
}

void PreviewCharacterPresenter::ApplyAnchorAnimations() {
  // Without the flag, the model's `inactive` state isn't turned into the sleep animation either.
  if (!_readAnimationsFromAnchor || !hasView()) return;
  const scene::AnchorSettings* anchor = _previewAgent.GetAnchorSettings();
  if (anchor && !anchor->clipToOverride.empty())
    _characterView->ApplyAnimationOverride(anchor->clipToOverride, anchor->clipOverrideBy);
  SetSleepAnimation(_model.inactive);
}

void PreviewCharacterPresenter::HidePreview() {
  // Ends the events before the model goes. `_characterView` itself stays, but the model becomes
  // null, so hasView() turns false and later changes are ignored.
  _subscriptions.clear();
  _previewAgent.HidePreviewScene();
}

void PreviewCharacterPresenter::HideSelf() {
  _subscriptions.clear();
  _previewAgent.HideSelf();
}

// ---- animations and clothes

void PreviewCharacterPresenter::SetAnimationKey(const std::string& key, bool value) {
  if (hasView()) _characterView->SetAnimationKey(key, value);
}

void PreviewCharacterPresenter::ChangeCustomisation(const Item& item) {
  if (hasView()) _characterView->EquipCustomisation(CustomisableHumanView::CustomisationMeta::From(*item));
}

void PreviewCharacterPresenter::RemoveCustomisation(const Item& item) {
  if (hasView()) _characterView->RemoveCustomisation(item->slot(), std::string(item->ident()));
}

void PreviewCharacterPresenter::RemoveCustomisation(CustomisationSlot slot) {
  if (hasView()) _characterView->RemoveCustomisation(slot);
}

void PreviewCharacterPresenter::OnCustomisationColorSet(CustomisationSlot slot, const Item& color) {
  if (hasView()) _characterView->SetColor(slot, color);
}

std::vector<CustomisableHumanView::MetaPtr> PreviewCharacterPresenter::GetCurrentCustomizations() const {
  // Checks only the view, not the model, so the clothes can still be read after HidePreview or
  // HideSelf.
  if (!_characterView) return {};
  return _characterView->customisation();
}

void PreviewCharacterPresenter::SubscribeToCustomisationEvents(
    customisation::ICustomisationEventSource& source) {
  _subscriptions.clear();
  _subscriptions.push_back(source.onItemSelect.Add([this](const Item& item) { ChangeCustomisation(item); }));
  _subscriptions.push_back(
      source.onItemUnselect.Add([this](const Item& item) { RemoveCustomisation(item); }));
  _subscriptions.push_back(source.onCustomisationColorSelect.Add(
      [this](CustomisationSlot slot, const Item& color) { OnCustomisationColorSet(slot, color); }));
}

void PreviewCharacterPresenter::SubscribeToInventoryEquipEvents(
    customisation::IInventoryEquipEventSource& source) {
  // Adds to the list without clearing it. A second call with the same source would handle each of
  // its events twice.
  _subscriptions.push_back(source.onItemSelect.Add([this](const InventoryItemTemplate* item, Rarity rarity) {
    if (item && hasView()) _characterView->EquipInventoryItem(item, rarity);
  }));
  _subscriptions.push_back(source.onItemDeselect.Add([this](const InventoryItemTemplate* item) {
    if (!item || !hasView()) return;
    _characterView->Unequip(item->ident);
    _characterView->RefreshVariants();
  }));
}

// ---- CharacterStage

PreviewCharacterPresenter& CharacterStage::Show(PreviewCharacterPresenter::Model model,
                                                scene::EquipFlow equipFlow) {
  // Destroying a presenter doesn't hide its scene, so the old one must be hidden before emplace
  // replaces it.
  Hide();
  _preview.emplace(std::move(model), PreviewSceneName::Character, equipFlow);
  // Comes before ShowPreview, because it stores the task id with which the model is placed in the
  // scene.
  _preview->ShowScene();
  _preview->ShowPreview();
  _preview->SetCameraPosition(scene::CameraPositions::Close);
  return *_preview;
}

void CharacterStage::Hide() {
  // May run repeatedly, for example from a window and then from the destructor: the second time
  // there is no presenter left. The reference that Show returned is invalid from here on.
  if (_preview) _preview->HidePreview();
  _preview.reset();
}

}  // namespace gui
