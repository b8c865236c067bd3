/*
 * Fills the header of a dungeon room and passes skill and hazard data on to child widgets. The
 * room group stored with the title is later handed to the skill widget as its reagent, so the
 * title has to be set before the skill. Selecting and unselecting a booster both go through
 * ShowBooster, which keeps `_consumableSelected` and the booster's look in step. The booster parts
 * are optional as a set, and a null `_boosterButton` stands for the absence of them all.
 */
#include "gui/dungeons/header/DungeonHeaderWidget.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/dungeons/HazardTemplate.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/heroes/skills/SkillContainer.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/panels/InfoWidgets.h"
#include "gui/dungeons/DungeonLevel.h"
#include "gui/dungeons/header/DungeonSkillHeaderWidget.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace dungeons_gui {

void DungeonHeaderWidget::Created() {
  if (_boosterButton) _boosterButton->AddClickListener(this, onAddConsumableClick);
}

void DungeonHeaderWidget::InitTitleAndDescriptionOnly(const std::string& roomGroup,
                                                      const std::string& dungeonIdent, int32_t dungeonLevel) {
  // Kept because SetSkillInfo needs it. InitDescription on its own leaves the group as it was.
  _roomGroup = roomGroup;
  _title->SetText(Localized(LocalizationUtils::GetDungeonGroupNameKey(roomGroup)));
  InitDescription(dungeonIdent, dungeonLevel);
}

void DungeonHeaderWidget::InitDescription(const std::string& dungeonIdent, int32_t dungeonLevel) {
  _dungeonName->SetText(Localized(LocalizationUtils::GetDungeonNameKey(dungeonIdent)));
  _dungeonLevel->SetText(DungeonLevel::Wording(dungeonLevel));
}

void DungeonHeaderWidget::InitSelectableBuff(std::function<int()> getConsumableCountFunc) {
  if (!_boosterButton) return;
  _boosterCounter->Init(std::move(getConsumableCountFunc));
  // The rule reads the flag whenever the counter updates, so the counter of owned boosters gives
  // way once one is selected. It has to be in place before ShowBooster, which updates the counter.
  _boosterCounter->SetVisibilityRule([this] { return !_consumableSelected; });
  ShowBooster(false);
}

void DungeonHeaderWidget::SelectConsumableItem(const MiscItemTemplate& miscItem) {
  // Runs before the check for the button, so consumableSelected() is true even in a template that
  // has no booster parts.
  ShowBooster(true);
  if (!_boosterButton) return;
  GUIConstants::LoadMiscSprite(_currentBooster, miscItem.ident);
  _boosterAnimation->Init();
}

void DungeonHeaderWidget::ShowBooster(bool isSelected) {
  // Set before UpdateCounter below, because the counter's visibility rule reads this field. With
  // the old value, the counter would show the state before the change.
  _consumableSelected = isSelected;
  if (!_boosterButton) return;
  _boosterPlus->SetActive(!isSelected);
  SetShown(_currentBooster, isSelected);
  _boosterBack->SetSprite(isSelected ? _selectedBack : _notSelectedBack);
  _boostTitle->SetColor(isSelected ? _selectedColor : _notSelectedColor);
  _boosterCounter->UpdateCounter();
}

void DungeonHeaderWidget::ShowSkillRootVisible(bool isVisible) { SetShown(_skillHeader, isVisible); }

void DungeonHeaderWidget::SetSkillInfo(const heroes::CharacterSkill& skill) {
  // The room group doubles as the ident of the reagent that the skill's tooltip receives.
  _skillHeader->SetSkillInfo(skill, _roomGroup);
}

void DungeonHeaderWidget::RemoveSkillInfo() { _skillHeader->RemoveSkillInfo(); }

void DungeonHeaderWidget::SetEffects(std::span<const HazardTemplate* const> hazards,
                                     const HazardTest& hasHazardFunc,
                                     const HazardCount& getCompatibleHeroCount, bool showHazardTooltip) {
  _hazards->Show(hazards, hasHazardFunc, {}, getCompatibleHeroCount, showHazardTooltip);
}

void DungeonHeaderWidget::DisableEffect(const HazardTemplate& hazard) {
  // Matches by name and not by address, so `hazard` may be another object than the template the
  // widget holds. If no widget has that name, nothing happens.
  for (const Ref<DungeonHazardWidget>& widget : _hazards->widgets())
    if (widget->template_().name == hazard.name) widget->SetIsActiveState(false, false);
}

int32_t DungeonHeaderWidget::GetActiveHazardCount() const {
  // Counted afresh from the widgets on each call, so there is no stored number to keep up to date.
  return int32_t(std::ranges::count_if(_hazards->widgets(),
                                       [](const auto& widget) { return widget->isActiveHazard(); }));
}

void DungeonHeaderWidget::RefreshSafeZone(int indentSize) {
  // Adds to the present position instead of setting it, so calls accumulate: 40 and then 40 again
  // moves the content by 80, and -80 brings it back.
  for (const Ref<RectTransform>& content : _safeZoneContent)
    content->SetAnchoredPosition(content->anchoredPosition() + Vector2{0, float(indentSize)});
}

}  // namespace dungeons_gui
