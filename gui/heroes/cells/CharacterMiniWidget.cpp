/*
 * Fills a character's compact card and, in the dungeon variant, keeps its rest or run state
 * current. Init comes first because it sets the portrait, level and main stat, which the later
 * InitCharacterByType leaves alone. After that, a change reported by the character manager or the
 * end of the countdown leads to Changed, which redraws the state and then informs listeners.
 * Countdown ticks rewrite just the time text.
 */
#include "gui/heroes/cells/CharacterMiniWidget.h"

#include <algorithm>

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/Grayscaler.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

void CharacterMiniWidget::Init(const CharacterPtr& character, bool initExpBar) {
  if (!character) return CustomLog::LogError("Trying init widget by empty character");
  // Forget the old level when the card gets another character or is filled for the first time, so
  // ShowLevel sees no change and doesn't celebrate. For the same character the old level is kept:
  // going from 4 to 5 between two calls is highlighted.
  if (character->uid() != _characterId || character->characterType() != _characterType || _lastLevel == 0)
    _lastLevel = character->level();
  _characterId = character->uid();
  _characterType = character->characterType();

  const auto* champion = dynamic_cast<const Champion*>(character.get());
  _heroIcon->Show(*character);
  SetShown(_championSkillIcon, champion != nullptr);
  if (champion) LoadChampionSkillIcon(_championSkillIcon, *champion);
  _levelBack->SetSprite(champion ? _champLevelBack : _heroLvlBack);
  _characterClassIconView->Init(*character);
  ShowLevel(*character);
  _mainStatPower->SetText(std::to_string(character->GetStatValue(character->mainStat())));
  GUIConstants::LoadStatIcon(_mainStatIcon, character->mainStat());
  if (!initExpBar) return;
  _expeBar->blocked = character->cantTakeExp();
  _expeBar->SetProgress(character->experience(), character->expToNextLevel());
}

void CharacterMiniWidget::ShowLevel(const Character& character) {
  _level->SetText(std::to_string(character.level()));
  // The exchange stores the new level while comparing the old one, so the highlight and punch play
  // once per level change. The next Init at the same level brings back the normal colour.
  if (std::exchange(_lastLevel, character.level()) == character.level())
    return _level->SetColor(LevelColor(character));
  _level->SetColor(GUIConstants::settings().expBarProgressData.newExpColor);
  TweenPunchScale(_levelBack, Vector3::One() * 1.5f, 0.25f).SetEase(Ease::inOutElastic);
}

void CharacterMiniWidget::SetPowerColor(const Color& color) { _mainStatPower->SetColor(color); }

// ---- DungeonCharacterMiniWidget

void DungeonCharacterMiniWidget::Created() {
  _countdown.onTick.Add(this, &DungeonCharacterMiniWidget::ShowTime);
  _countdown.onEnd.Add(this, &DungeonCharacterMiniWidget::Changed);
  // The cast selects the overload that takes a character; the event can't bind to the bare name
  // because UpdateCharacter is overloaded.
  LazyInjection<ICharacterManager>()->onCharacterChanged.AddListener(
      this, static_cast<void (DungeonCharacterMiniWidget::*)(const CharacterPtr&)>(
                &DungeonCharacterMiniWidget::UpdateCharacter));
}

void DungeonCharacterMiniWidget::InitCharacterByType(CharacterPtr character) {
  _character = std::move(character);
  SetPowerColor(Color::Black());
  Changed();
}

void DungeonCharacterMiniWidget::UpdateCharacter(const CharacterPtr& character) {
  if (_character && character->uid() == _character->uid() &&
      character->characterType() == _character->characterType())
    Changed();
}

void DungeonCharacterMiniWidget::Changed() {
  UpdateCharacter();
  // Raised after the redraw, so listeners can already read the new GetTimerText. Passing a copy
  // keeps the character alive even if a listener puts another one into this widget.
  onCharacterChanged.Raise(CharacterPtr(_character));
}

void DungeonCharacterMiniWidget::UpdateCharacter() {
  using enum CharacterState;
  if (!_adventureFinishedProgress || !_character) return;
  const CharacterStatus& status = _character->status();
  const CharacterState state = status.state;
  auto run =
      state == InDungeon ? LazyInjection<dungeons::IDungeonManager>()->GetStartedRun(status.runId) : nullptr;
  const bool finished = run && run->status == DungeonRunStatus::finished;
  // A finished run no longer counts as sleeping, so the progress group returns while the state is
  // still InDungeon. If the run can't be found, it counts as unfinished.
  const bool sleeping = state == Resting || (state == InDungeon && !finished);

  _mainGrayscaler->SetGrayscaleMode(state != Ready);
  _iconGrayscaler->SetGrayscaleMode(state == InDungeon || state == Lock);
  _progress->SetAlpha(sleeping ? 0 : 1);
  _sleep->SetAlpha(sleeping ? 1 : 0);
  SetShown(_sleepAnimationContainer, sleeping);
  _statusBubble->SetActive(state != Ready);
  _restIcon->SetActive(state == Resting);
  _adventureIcon->SetActive(state == InDungeon);
  _adventureFinishedProgress->SetActive(finished);

  if (sleeping && HasTimeLeft(*_character))
    _countdown.Start(*_character, _timeProgressBar);
  else
    _countdown.Stop();
  // Don't wait for the first tick. After Stop no tick comes at all, and this call is what blanks
  // the old time.
  ShowTime();
}

void DungeonCharacterMiniWidget::ShowTime() { _sleepTime->SetText(GetTimerText()); }

void DungeonCharacterMiniWidget::SetExpWidget(int32_t deltaCharacterExp) {
  // Needs a character from InitCharacterByType. At the maximum level the goal equals the current
  // experience, so the preview adds nothing.
  const int32_t current = _character->experience();
  const int32_t goal = _character->isMaxLevel() ? current : _character->expToNextLevel();
  const bool blocked = _character->cantTakeExp();
  // The sum is made in 64 bits so that a large gain can't overflow, then capped at the goal: 80
  // plus 50 with a goal of 100 gives 100.
  const auto reached = int32_t(std::min<int64_t>(int64_t(current) + deltaCharacterExp, goal));
  expBar()->blocked = blocked;
  expBar()->SetProgressPreviewModeIncrease(current, blocked ? current : reached, goal, true);
}

}  // namespace heroes_gui
