/*
 * Puts a character's model on a preview stage and dresses it. The work is split: _previewAgent
 * handles the stage, the camera and the loaded object, and _view handles clothes, colours and
 * animations on that object. ShowPreview joins the two, and the methods that change the figure do
 * nothing before it has succeeded. Events of a customisation screen can drive the same methods
 * through the subscriptions in _following, which end when the figure is hidden.
 */
#include "gui/heroes/previews/PreviewCharacterPresenter.h"

#include "game/data/items/InventoryItemTemplate.h"
#include "game/scene/preview/PreviewIn3DScene.h"

namespace heroes_gui {

// Only stores the values; the figure is loaded by ShowPreview.
PreviewCharacterPresenter::PreviewCharacterPresenter(Model model, PreviewSceneName previewSceneName,
                                                     scene::EquipFlow equipFlow, int32_t taskId,
                                                     bool readAnimationsFromAnchor)
    : _previewAgent(previewSceneName, taskId),
      _model(std::move(model)),
      _equipFlow(equipFlow),
      _readAnimationsFromAnchor(readAnimationsFromAnchor) {}

void PreviewCharacterPresenter::ShowPreview() {
  // If the setup fails, _view stays empty, so hasFigure() is false and later calls have no effect.
  if (!_previewAgent.Setup3DPreview(_model.skeleton, Rarity::common,
                                    PreviewItemPresenter::InstantiateObjectType::Character))
    return;
  // Built only now, because transform() has no figure to give before the setup.
  _view.emplace(transform(), _model.inventory, _model.customisations, _model.inventoryColor, _equipFlow);
  ApplyAnchorAnimations();
}

void PreviewCharacterPresenter::ChangeAnchor(int32_t toAnchorId) {
  _previewAgent.ChangeAnchor(toAnchorId);
  // The settings belong to the anchor, so they are read again for the new one.
  ApplyAnchorAnimations();
}

void PreviewCharacterPresenter::ApplyAnchorAnimations() {
  // Without the flag this skips the sleep animation too, not only the anchor's clips.
  if (!_readAnimationsFromAnchor || !hasFigure()) return;
  if (const auto* settings = _previewAgent.GetAnchorSettings(); settings && !settings->clipToOverride.empty())
    _view->ApplyAnimationOverride(settings->clipToOverride, settings->clipOverrideBy);
  // Runs whether or not the anchor overrides a clip, so an inactive character sleeps on either
  // kind.
  SetSleepAnimation(_model.inactive);
}

void PreviewCharacterPresenter::HidePreview() {
  // Dropped first, so that no event changes the figure while it is being hidden.
  _following.clear();
  _previewAgent.HidePreviewScene();
}

void PreviewCharacterPresenter::HideSelf() {
  _following.clear();
  _previewAgent.HideSelf();
}

// ---- the figure

void PreviewCharacterPresenter::SetAnimationKey(std::string_view key, bool value) {
  if (hasFigure()) _view->SetAnimationKey(key, value);
}

void PreviewCharacterPresenter::ChangeCustomisation(const Item& item) {
  if (hasFigure()) _view->EquipCustomisation(scene::CustomisableHumanView::CustomisationMeta::From(*item));
}

void PreviewCharacterPresenter::RemoveCustomisation(const Item& item) {
  // Passes the ident along with the slot, unlike the overload below, which names the slot alone.
  if (hasFigure()) _view->RemoveCustomisation(item->slot(), item->ident());
}

void PreviewCharacterPresenter::RemoveCustomisation(CustomisationSlot slot) {
  if (hasFigure()) _view->RemoveCustomisation(slot);
}

void PreviewCharacterPresenter::OnCustomisationColorSet(CustomisationSlot slot, const Item& color) {
  if (hasFigure()) _view->SetColor(slot, color);
}

void PreviewCharacterPresenter::SubscribeToCustomisationEvents(
    customisation::ICustomisationEventSource& source) {
  // This also drops the subscriptions to inventory events, so a caller that wants both has to call
  // SubscribeToInventoryEquipEvents after this.
  _following.clear();
  _following.push_back(source.onItemSelect.Add([this](Item item) { ChangeCustomisation(item); }));
  _following.push_back(source.onItemUnselect.Add([this](Item item) { RemoveCustomisation(item); }));
  _following.push_back(source.onCustomisationColorSelect.Add(
      [this](CustomisationSlot slot, Item color) { OnCustomisationColorSet(slot, color); }));
}

void PreviewCharacterPresenter::SubscribeToInventoryEquipEvents(
    customisation::IInventoryEquipEventSource& source) {
  // The handlers capture this, and the subscriptions are kept in _following so that they end with
  // the presenter. Calling this twice for one source makes each event act twice.
  _following.push_back(source.onItemSelect.Add([this](const InventoryItemTemplate* item, Rarity rarity) {
    if (item && hasFigure()) _view->EquipInventoryItem(item, rarity);
  }));
  _following.push_back(source.onItemDeselect.Add([this](const InventoryItemTemplate* item) {
    if (!item || !hasFigure()) return;
    _view->Unequip(item->ident);
    _view->RefreshVariants();
  }));
}

}  // namespace heroes_gui
