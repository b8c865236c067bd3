/*
 * Draws a row of perk slots. UpdatePerkWidgets gives each slot a widget, sets its state, icon and
 * size, and hides the widgets that are left over. UpdateContainerLayout must come after that,
 * because it places the widgets by their widths and shrinks the row if it is too long.
 */
#include "gui/heroes/cells/CharacterDungeonPerksContainerWidgets.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/heroes/PerkTemplate.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {

void CharacterDungeonPerkWidget::SetState(State state) {
  _state = state;
  for (const StateBinding& binding : _stateBindings) binding.root->SetActive(binding.state == state);
}

void CharacterDungeonPerkWidget::SetIsActive(bool canBlock, bool characterSelected) {
  SetShown(_notification, _useHazardBorder && canBlock);
  SetShown(_blockingHazardBorder, _useHazardBorder);
  if (_useHazardBorder) {
    _blockingHazardBorder->SetSprite(canBlock ? _coveredBorder : _unCoveredBorder);
    // The notification is hidden if canBlock is false, so what the player sees here depends on
    // characterSelected.
    _notification->SetSprite(canBlock && characterSelected ? _coveredNotif : _unCoveredNotif);
  }
  SetShown(_blickEffect, canBlock);
  _size = canBlock ? ActiveSize : InActiveSize;
  // An inactive icon is as large as its widget, while an active one has a size of its own.
  const float iconSize = canBlock ? ActiveIconSize : InActiveSize;
  rectTransform().SetSizeDelta({_size, _size});
  icon->rectTransform().SetSizeDelta({iconSize, iconSize});
}

void CharacterDungeonPerkWidget::SetPosition(float x) {
  rectTransform().SetAnchoredPosition({x, rectTransform().anchoredPosition().y});
}

// ---- CharacterDungeonPerksContainerWidgets

void CharacterDungeonPerksContainerWidgets::UpdatePerkWidgets(std::span<const PerkSlot> perks,
                                                              const IsPerkActive& isPerkActive,
                                                              bool isCharactedSelected) {
  using enum CharacterDungeonPerkWidget::State;
  if (_newPerkAvailableStatus) {
    _newPerkAvailableStatus->SetText(Localized("gui/window/character_card/new_perk"));
    // Works apart from SetNewPerkAvailableStatusVisibleState, so the label is seen only if both
    // allow it. With no slots at all, any_of is false.
    _newPerkAvailableStatus->SetAlpha(std::ranges::any_of(perks, &PerkSlot::isEmpty) ? 1 : 0);
  }
  MakeAsMany(_perkWidgets, perks.size());
  for (size_t i = 0; i < _perkWidgets.size(); ++i) {
    CharacterDungeonPerkWidget& widget = *_perkWidgets[i];
    if (i >= perks.size()) {
      widget.Hide();
      continue;
    }
    const PerkSlot& slot = perks[i];
    // A perk in the slot decides first, so isPending matters only for a slot without one.
    widget.SetState(slot.perk ? notEmpty : slot.isPending() ? pending : empty);
    widget.Show();
    if (slot.perk) GUIConstants::LoadCharacterPerkIcon(widget.icon, slot.perk->iconName(), {.isPool = true});
    widget.SetIsActive(isPerkActive(slot), slot.perk && isCharactedSelected);
  }
  UpdateContainerLayout();
}

// Treats all slots as active and the character as not selected. CharacterCardFace uses this form.
void CharacterDungeonPerksContainerWidgets::UpdatePerkWidgets(std::span<const PerkSlot> perks) {
  UpdatePerkWidgets(perks, [](const PerkSlot&) { return true; }, false);
}

void CharacterDungeonPerksContainerWidgets::ClearAllPerks() {
  for (const auto& widget : _perkWidgets) widget->Hide();
  UpdateContainerLayout();
}

void CharacterDungeonPerksContainerWidgets::UpdateContainerLayout() {
  float x = 0;
  for (const auto& widget : _perkWidgets) {
    // Moved left by the padding, so that the icon and not the widget's edge lines up with x.
    widget->SetPosition(x - widget->iconPadding());
    x += widget->Width() + _defaultSpacing;
  }
  // Shrinks the row if it doesn't fit.
  const float room = rectTransform().width();
  // x includes the spacing after the last widget. Three widgets 60 wide with a spacing of 10 give
  // 210, so a row with room for 168 shrinks to 0.8.
  rectTransform().SetShrink(x > room ? room / x : 1);
}

void CharacterDungeonPerksContainerWidgets::SetNewPerkAvailableStatusVisibleState(bool isVisible) {
  SetShown(_newPerkAvailableStatus, isVisible);
}

}  // namespace heroes_gui
