/*
 * Shows how well a character suits one skill check. InitCharacterByType stores the slot, binds the
 * card to the character through the base class, prepares the stat widgets and draws.
 * UpdateCharacter works everything out again from the pending run and the slot, and the base class
 * calls it when the character changes. The stat widgets must know their stats before that, because
 * the values are looked up by them.
 */
#include "gui/dungeons/picker/DungeonCharacterCard.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/items/ItemEnums.h"
#include "game/dungeons/DungeonUtils.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/dungeons/team/PendingRun.h"
#include "game/heroes/Character.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/PerkSlot.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/heroes/cells/CharacterDungeonPerksContainerWidgets.h"
#include "gui/localisation/Texts.h"

namespace dungeons_gui {

void CharacterDungeonCardStatWidget::Created() {
  if (_button) _button->AddClickListener(this, [this] { onClick.Raise(_stat); });
}

void CharacterDungeonCardStatWidget::Init(Stats checkStat) {
  // A fixed stat in the template wins over the check's, so a card can show several stats of which
  // one is checked.
  _stat = _fixedStat == Stats::none ? checkStat : _fixedStat;
  GUIConstants::LoadStatIcon(_icon, _stat, {.isPool = true});
}

void CharacterDungeonCardStatWidget::UpdateValue(int32_t value) {
  _value->SetText(TextValueFormatter::FormatNumerical(value));
}

void CharacterDungeonCardStatWidget::SetStatValueColor(const Color& color) { _value->SetColor(color); }

void CharacterDungeonCardStatWidget::SetVeryBadMarker(bool isActive) {
  _icon->SetAlpha(isActive ? 0.5f : 1);
  if (_inactiveIcon) _inactiveIcon->SetAlpha(isActive);
}

void DungeonCharacterCard::InitCharacterByType(CharacterPtr character, Slot slot) {
  // Stored first, as the stat widgets and the first update read it. The test below looks at
  // `_slot` when it is called, and an empty slot gives null there, so nobody is selected.
  _slot = std::move(slot);
  InitAndSubscribeOnEvents(std::move(character), [this](const heroes::Character& candidate) {
    const CharacterPtr* inSlot = _team->charactersInSlots().Find(_slot.index);
    return inSlot && (*inSlot)->uid() == candidate.uid();
  });
  InitSkillOrClassIconImage();
  for (const auto& widget : _statWidgets) widget->Init(_slot.check.stat);
  UpdateCharacter(false);
}

void DungeonCharacterCard::UpdateCharacter(bool preselect) {
  const CharacterPtr shown = character();
  const Ref<PendingRun> pending = _team->pending();
  // Without a character, as after Dispose, or without a pending run, the card stays as it was.
  if (!shown || !pending) return;

  const CheckDifficulty difficulty = DungeonUtils::CalculateCheckDifficultyFor(*shown, _slot.check);
  GUIConstants::LoadCheckDifficulty(_difficultyIcon, difficulty);

  const int32_t slots = _team->CalculateInSlotsCount(*shown);
  const bool isSelected = isSelfSelected();
  // A character chosen for this check and another shows "X2" in the selected colour. Chosen for
  // another alone, he shows "X1" in the normal one.
  _counterWidget->SetAlpha(slots != 0);
  _counter->SetColor(isSelected ? _selectedColor : _normalColor);
  _counter->SetText("X" + WrapWithSizeTag(std::to_string(slots), 36));

  // The booster is marked if the run has a consumable of this type, the character is in the slot
  // or previewed there, and the check isn't hard for him.
  const bool hasSkillBooster =
      pending->consumable() && pending->consumable()->extras().type == ConsumableType::spawn_skill;
  UpdateStats(difficulty,
              hasSkillBooster && (isSelected || preselect) && difficulty != CheckDifficulty::hard);
  _perksContainer->UpdatePerkWidgets(
      shown->perks(),
      [&](const heroes::PerkSlot& slot) {
        return !slot.isEmpty() && pending->CanBlockSomeDungeonHazard(slot);
      },
      isSelected);

  // With a minimum of 10, level 9 is barred and level 10 is allowed. The badge for better gear is
  // left to characters who are in no slot yet.
  const bool isTooLow = shown->level() < _slot.minCharacterLevel;
  UpdateCharacterBase(isTooLow, slots == 0);
  _level->SetColor(isTooLow ? GUIConstants::settings().text_colors.warningText : Color::White());
  SetCharacterNameAlpha(isTooLow ? 0.5f : 1);
}

void DungeonCharacterCard::UpdateStats(CheckDifficulty difficulty, bool isBoosted) {
  const auto& colors = GUIConstants::settings().statValueColors;
  for (const auto& widget : _statWidgets) {
    const int32_t value = character()->GetStatValue(widget->stat());
    const bool isChecked = widget->stat() == _slot.check.stat;
    widget->UpdateValue(value);
    widget->SetBoosterMarker(isChecked && isBoosted);
    widget->SetVeryBadMarker(false);
    // Special colours are kept for the checked stat. If the check is neither normal nor easy, a
    // value of 0 gives veryBadColor and a value of 4 gives badColor.
    if (!isChecked || difficulty == CheckDifficulty::normal)
      widget->SetStatValueColor(colors.defaultColor);
    else
      widget->SetStatValueColor(difficulty == CheckDifficulty::easy ? colors.easyColor
                                : value == 0                        ? colors.veryBadColor
                                                                    : colors.badColor);
  }
}

}  // namespace dungeons_gui
