#include "gui/dungeons/picker/RunGameSelectCharacterWindow.h"

#include "engine/ui/Text.h"
#include "game/heroes/Character.h"
#include "game/heroes/CharacterState.h"
#include "game/heroes/ICharacterManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "gui/controls/Switching.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

using rungame::RunGameHelpers;

namespace {

std::string GetFormattedStat(float value) { return std::to_string(std::llround(value)); }

}  // namespace

float RunGameAttackOf(const heroes::Character& hero) {
  return RunGameHelpers::GetCharacterAttackPower(float(hero.GetStatValue(hero.mainStat())));
}

void RunGameCharacterCard::InitCharacterByType(CharacterPtr character, rungame_gui::AbilityCheck checkAbility,
                                               CharacterTest selfSelectedFunc, CharacterTest isInParty) {
  _isInParty = std::move(isInParty);
  _checkAbility = std::move(checkAbility);
  InitAndSubscribeOnEvents(std::move(character), std::move(selfSelectedFunc));
  UpdateCharacter(false);
}

void RunGameCharacterCard::UpdateCharacter(bool) {
  const CharacterPtr hero = character();
  SetStat(Stats::hp, RunGameHelpers::GetCharacterHp(float(hero->stamina())), false);
  SetStat(Stats::attack, RunGameAttackOf(*hero), false);
  SetStat(Stats::crit, RunGameHelpers::GetCharacterCritChance(float(hero->luck())) * 100, true);
  _ability->UpdateAbility(_checkAbility, hero->uid());

  const bool isInParty = _isInParty(*hero);
  UpdateCharacterBase(false, !isInParty);
  if (isInParty || hero->status().state == heroes::CharacterState::InRunnerGame)
    _statusBubble->SetActive(false);
  _runGameStatusBubble->SetActive(isInParty);
}

void RunGameCharacterCard::SetStat(Stats stat, float value, bool isPercent) {
  auto widget =
      std::ranges::find(_statWidgets, stat, [](const auto& candidate) { return candidate->stat(); });
  if (widget == _statWidgets.end()) return CustomLog::LogError(Format("Can't get stat with id: {0}", stat));
  (*widget)->Init(GetFormattedStat(value), isPercent, isPercent);
  (*widget)->InitIcon(stat);
}

using Self = RunGameSelectCharacterWindow;

void Self::Init(int32_t slotIndex, int32_t segment, int32_t encounter) {
  for (int32_t slot = 0; const auto& widget : _abilitySlots)
    widget->transform().SetLocalScale(Vector3::One() * (slot++ == slotIndex ? Selected : Unselected));
  UpdateEncounters(segment, encounter);
}

void Self::UpdateEncounters(int32_t segment, int32_t encounter) {
  _segmentsCounter->SetText(Format("{0}-{1}", segment + 1, encounter + 1));
}

void Self::SetEmptyTeamWarning(bool isEnabled) { SetShown(_emptyTeamWarning, isEnabled); }

Ref<rungame_gui::RunGameAbilityWidget> Self::GetSlot(int32_t slot) const {
  if (slot >= 0 && slot < std::ssize(_abilitySlots)) return _abilitySlots[size_t(slot)];
  CustomLog::LogError(Format("$no slot:: {0}", slot));
  return {};
}

void Self::SetHero(const heroes::Character* hero) {
  _emptyAvatar->SetActive(!hero);
  _statRoot->SetActive(hero);
  if (!hero) return _avatar->Clear();
  _avatar->Show(*hero);
  _statValue->SetText(TextValueFormatter::FormatNumerical(GetFormattedStat(RunGameAttackOf(*hero))));
}

}  // namespace dungeons_gui
