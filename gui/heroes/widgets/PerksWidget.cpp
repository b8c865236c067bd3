/*
 * Turns a character's perks into a row of slots and answers the taps on them. Refresh is the
 * single path for redrawing: Show, the event about rolled perks and the reroll window's onChanged
 * all lead to it. It reads the stored character without a check, so Show has to come first.
 */
#include "gui/heroes/widgets/PerksWidget.h"

#include <algorithm>

#include "game/data/heroes/PerkTemplate.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/perks/PerkPresenters.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace heroes_gui {

void PerksWidgetView::Show(std::vector<PerkData> data) {
  std::ranges::stable_sort(data, {}, &PerkData::slot);
  MakeAsMany(_perks, data.size());
  // Views beyond the data are hidden, not removed, so slots() can also return hidden ones.
  for (size_t i = 0; i < _perks.size(); ++i)
    if (i < data.size())
      _perks[i]->Show(data[i]);
    else
      _perks[i]->SetVisible(false);
}

PerksWidgetPresenter::PerksWidgetPresenter(Ref<PerksWidgetView> widget, bool isPreview)
    : _widget(std::move(widget)), _isPreview(isPreview) {
  // This can fire before the first Show, when there is no character yet. The argument is ignored,
  // so a change for another hero redraws this row too.
  _characterManager->onHeroRolledPerksChanged.AddListener(this, [this](const RolledPerks&) {
    if (_character) Refresh();  // a slot shows that the player can choose a new perk
  });
}

void PerksWidgetPresenter::Show(const CharacterPtr& character) {
  _character = character;
  Refresh();
}

void PerksWidgetPresenter::Refresh() {
  using enum PerkSlotState;
  const bool inDungeon = _character->status().state == CharacterState::InDungeon;
  std::vector<PerkData> data;
  auto add = [&](int32_t slot, PerkSlotState state) -> PerkData& {
    // A pending reroll replaces whatever state was passed in, even Locked. It isn't looked up for
    // a preview.
    if (!_isPreview && _characterManager->IsRerollPending(_character->uid(), slot)) state = Pending;
    return data.emplace_back(PerkData{slot, state, inDungeon, _isPreview});
  };

  const CharacterLevel* first = _character->GetByLevel(1);
  // A hero in preview may lack slot 0 although level 1 opens it. Without this entry, and with no
  // other perks, the last loop would start at 0 and show that slot as locked until level 1.
  if (_isPreview && first && first->perks_count > 0 && !_character->FindPerkSlot(0)) add(0, Empty);
  for (const PerkSlot& slot : _character->perks()) {
    PerkData& entry = add(slot.slot, slot.isEmpty() ? Empty : Active);
    if (slot.perk) entry.icon = slot.perk->iconName();
  }
  // Starts at the number of entries so far, which relies on their slots being numbered from 0
  // without gaps. With slots 0 and 1 present it begins at 2, and it stops at the first slot that
  // no level opens.
  for (auto slot = int32_t(data.size()); UnlockLevel(slot); ++slot)
    add(slot, Locked).reqText =
        Localized("gui/window/blueprint/requirement/crafter/level", UnlockLevel(slot));
  _widget->Show(std::move(data));
  for (const Ref<PerkSlotView>& slot : _widget->slots()) {
    // Connected after the widget's Show, which can change the set of views.
    slot->onClick.Add(this, &PerksWidgetPresenter::OnPerkClick);
    slot->onPreviewClick.Add(this, &PerksWidgetPresenter::OnPreviewClick);
    slot->onLockedClick.Add(this, &PerksWidgetPresenter::OnLockedClick);
  }
}

int32_t PerksWidgetPresenter::UnlockLevel(int32_t slot) const {
  int32_t lowest = 0;
  // A level opens the slot if its perk count is greater than the slot's index. With a count of 1
  // at level 1 and 2 at level 5, slot 1 gives 5. The lowest match is kept, so the order of the
  // levels doesn't matter.
  for (const auto& [number, level] : _character->template_().levels)
    if (level.perks_count > slot && (lowest == 0 || number < lowest)) lowest = number;
  return lowest;
}

void PerksWidgetPresenter::OnPerkClick(int32_t slot) {
  // The cast is unchecked, so the character must really be a Hero here.
  HeroPtr hero = std::static_pointer_cast<Hero>(_character);
  if (_characterManager->IsRerollPending(hero->uid(), slot) &&
      !_characterManager->IsPerkUnderWay(hero->uid(), slot))
    return NewPresenter<HeroChooseRerollPerkPresenter>()->Show(hero, slot);
  auto presenter = NewPresenter<HeroReRollPerkPresenter>();
  presenter->onChanged.Add(this, &PerksWidgetPresenter::Refresh);
  presenter->Show(hero, slot);
}

void PerksWidgetPresenter::OnPreviewClick(const Ref<SceneObject>& view) {
  Tooltip::ShowTooltip(
      view, {TooltipTextData(Localized("gui/window/character_info/ready_to_unlock_perk_tooltip", 1))});
}

void PerksWidgetPresenter::OnLockedClick(const Ref<SceneObject>& view, int32_t slot) {
  Tooltip::ShowTooltip(
      view, {TooltipTextData(Localized("gui/window/character_info/locked_perk_tooltip", UnlockLevel(slot)))});
}

}  // namespace heroes_gui
