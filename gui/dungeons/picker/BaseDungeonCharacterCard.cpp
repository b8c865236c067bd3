/*
 * Draws a character's card and keeps it up to date. InitAndSubscribeOnEvents binds the card to a
 * character. After that, the roster, a hero's equipment and the end of the countdown lead to
 * Changed, which calls the derived class's UpdateCharacter and then tells the card's listeners.
 * UpdateCharacterBase draws what depends on the character's state. Dispose clears the character,
 * and Changed does nothing until another is set.
 */
#include "gui/dungeons/picker/BaseDungeonCharacterCard.h"

#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/heroes/DungeonEnums.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/CharacterType.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/Character.h"
#include "game/heroes/CharacterState.h"
#include "game/heroes/CharacterStatus.h"
#include "game/heroes/Hero.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/skills/SkillContainer.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/widgets/Grayscaler.h"

namespace dungeons_gui {

void BaseDungeonCharacterCard::Init(const heroes::Character& character, bool needShowLevelCapState) {
  // For a different character the last level becomes his own, so the test below finds no change
  // and the number doesn't bounce. For the same one going from 4 to 5, `_lastLevel` is still 4 and
  // it does.
  if (std::exchange(_characterId, character.uid()) != character.uid()) _lastLevel = character.level();
  _heroIcon->Show(character);
  _levelBack->SetSprite(character.characterType() == CharacterType::champion ? _champLevelBack
                                                                             : _heroLvlBack);
  _classIconWidget->Init(character);
  // Reads what the class icon's Init has just worked out, so it must follow it.
  _premNameView->SetIsPrem(_classIconWidget->isPrem());
  _level->SetText(std::to_string(character.level()));
  if (std::exchange(_lastLevel, character.level()) != character.level()) {
    _level->SetColor(GUIConstants::settings().expBarProgressData.newExpColor);
    TweenPunchScale(_levelBack, Vector3::One() * 1.5f, 0.25f).SetEase(Ease::inOutElastic);
  } else if (needShowLevelCapState) {
    _level->SetColor(heroes_gui::LevelColor(character));
  }
}

void BaseCharacterClassNoSelector::Created() {
  _characterInfoButton->AddClickListener(this, onCharacterInfoClicked);
  // When the time runs out, the card is drawn again and its listeners are told.
  _countdown.onEnd.Add(this, &BaseCharacterClassNoSelector::Changed);
}

void BaseCharacterClassNoSelector::InitAndSubscribeOnEvents(CharacterPtr character,
                                                            CharacterTest selfSelectedFunc) {
  // Lets go of the previous hero's equipment events before the card takes another character.
  Dispose();
  _character = std::move(character);
  _selfSelectedFunc = std::move(selfSelectedFunc);
  Init(*_character, false);
  _characterName->SetText(heroes_gui::DisplayName(*_character));
  LazyInjection<heroes::ICharacterManager>()->onCharacterChanged.AddListener(
      this, &BaseCharacterClassNoSelector::OnRosterChanged);
  // The equipment events belong to heroes::Hero. For another kind of character the cast gives
  // null, and the card relies on the roster and the countdown.
  if (auto* hero = dynamic_cast<heroes::Hero*>(_character.get())) {
    auto changed = [this](uint32_t, uint32_t, const heroes::ItemPtr&) { Changed(); };
    _onEquipped = hero->onInventoryItemEquiped.Add(changed);
    _onRemoved = hero->onInventoryItemRemoved.Add(changed);
  }
}

void BaseCharacterClassNoSelector::Dispose() {
  _countdown.Stop();
  _onEquipped = {};
  _onRemoved = {};
  _character = nullptr;
}

void BaseCharacterClassNoSelector::OnRosterChanged(const CharacterPtr& character) {
  if (_character && character->uid() == _character->uid()) Changed();
}

void BaseCharacterClassNoSelector::Changed() {
  // An event can still arrive after Dispose, when there is no character to draw.
  if (!_character) return;
  UpdateCharacter(false);
  onCharacterChanged.Raise();
}

void BaseCharacterClassNoSelector::InitSkillOrClassIconImage() {
  const bool isChampion = _character->characterType() == CharacterType::champion;
  const std::vector<heroes::CharacterSkill>& skills = _character->skills().skills();
  _championSkillIconRoot->SetActive(isChampion);
  SetShown(_classIconWidget, !isChampion);
  // A champion without skills keeps the skill root but not the icon, and front() isn't called on
  // an empty list.
  SetShown(_skillIcon, !skills.empty());
  if (isChampion && !skills.empty()) GUIConstants::LoadSkillIcon(_skillIcon, skills.front().name());
}

void BaseCharacterClassNoSelector::UpdateCharacterBase(bool isBarred, bool mayShowBetterGear) {
  using enum heroes::CharacterState;
  const heroes::CharacterStatus& status = _character->status();
  const RunPtr run =
      status.state == InDungeon ? LazyInjection<IDungeonManager>()->GetStartedRun(status.runId) : nullptr;
  // A character whose run is finished can still be InDungeon. He then has no countdown but the
  // mark for a completed adventure, and his card stays grey.
  const bool isBack = run && run->status == DungeonRunStatus::finished;
  if (status.state == Resting || (status.state == InDungeon && !isBack))
    _countdown.Start(status.stateStartTime, status.stateEndTime);
  else
    _countdown.Stop();

  // The two grayscalers share some pictures. The one that restores colours must be called first.
  const bool isAway = isBarred || status.state == InDungeon;
  _partialGrayScale->SetGrayscaleMode(false);
  _fullCardGrayScale->SetGrayscaleMode(isAway);
  // Follows the full grayscaler's call, which restores the colours of a resting character and
  // would undo this on the shared pictures. If the character is barred or in a dungeon, the full
  // grayscaler is used instead.
  if (!isAway && status.state == Resting) _partialGrayScale->SetGrayscaleMode(true);
  if (isAway) _fullCardGrayScale->SetGrayscaleMode(true, true);
  _cardBack->SetSprite(isAway ? _inActiveBack : _activeBack);
  _level->SetText(std::to_string(_character->level()));

  _statusBubble->SetActive(status.state != Ready);
  _restIcon->SetActive(status.state == Resting);
  _adventureIcon->SetActive(status.state == InDungeon);
  SetShown(_runnerIcon, status.state == InRunnerGame);
  _adventureCompleteStatusRoot->SetAlpha(isBack);

  // The caller's permission can be narrowed here but not widened. The badge is hidden again once
  // it no longer applies, and its pattern is set just when it will be visible.
  mayShowBetterGear &= status.state == Ready && _character->characterType() == CharacterType::hero;
  if (mayShowBetterGear)
    _hasBetterEquipmentNotificationView->SetPattern(
        NotificationHelper::GetNameForBetterEquipHero(_character->uid()));
  SetShown(_hasBetterEquipmentNotificationView, mayShowBetterGear);
  UpdateSelectedStatus();
}

void BaseCharacterClassNoSelector::UpdateSelectedStatus() {
  // The test dereferences the character, so this mustn't be called after Dispose.
  const bool isSelected = isSelfSelected();
  _selectedStatus->SetAlpha(isSelected);
  _selectedGlow->SetAlpha(isSelected);
  _selectedStatusBackground->SetAlpha(isSelected ? 0.5f : 0);
}

void BaseCharacterClassNoSelector::SetCharacterNameAlpha(float alpha) { _characterName->SetAlpha(alpha); }

}  // namespace dungeons_gui
