/*
 * Turn a character's status into icons, colours and a countdown for cards and short status lines.
 * CharacterStateWidget rebuilds itself completely on each Init and calls Init again when its
 * countdown ends. ShortCharacterStateWidget has no countdown and instead refreshes when the
 * dungeon manager reports that the character's run is ready to claim.
 */
#include "gui/heroes/cells/CharacterStateWidgets.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/Character.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace heroes_gui {

void CharacterStateWidget::Init(CharacterPtr character) {
  // Read the state before the move below, which leaves `character` empty.
  const CharacterState state = character->status().state;
  _character = std::move(character);
  // Start from the hidden, ungrayed state, so a reused widget keeps neither the old countdown nor
  // the other grayscaler's effect. A ready character stays hidden this way.
  Dispose();
  if (state == CharacterState::Ready) return;

  const bool resting = state == CharacterState::Resting;
  object().SetActive(true);
  (resting ? _partialGrayscaler : _fullGrayscaler)->SetGrayscaleMode(true);
  const bool injured = IsRestingInjured(*_character);
  const RunStage run = RunStageOf(*_character);
  // The stage is checked separately because HasTimeLeft just compares times for a confirmed run. A
  // run that finished with 30 seconds left on the clock must show as completed, not count on.
  const bool hasCountdown = run != RunStage::over && HasTimeLeft(*_character);
  GOUtils::LoadAddressableIcon(_stateIcon,
                               injured   ? _injuredSpriteRef
                               : resting ? _sleepSpriteRef
                                         : _walkSpriteRef,
                               {.isPool = true});
  GOUtils::LoadAddressableIcon(_bubbleImage, resting ? _sleepBubbleSpriteRef : _walkBubbleSpriteRef,
                               {.isPool = true});
  _sleepAnimationState->SetActive(resting && !injured);
  if (resting)
    _bubbleAnimation->Init();
  else
    _bubbleAnimation->Cancel();
  SetShown(_timerProgress, hasCountdown);
  // A run that is sent out but not confirmed shows neither the timer nor the completed bar.
  _completedProgressBar->SetActive(!hasCountdown && run != RunStage::sentOut);
  if (!hasCountdown) return;
  _timerProgress->SetTextColor(CountdownColor(*_character));
  _countdown.onEnd.Add(this, &CharacterStateWidget::OnEnd);
  _countdown.Start(*_character, _timerProgress);
}

void CharacterStateWidget::Dispose() {
  _countdown.Stop();
  object().SetActive(false);
  _partialGrayscaler->SetGrayscaleMode(false);
  _fullGrayscaler->SetGrayscaleMode(false);
}

void CharacterStateWidget::OnEnd() {
  // Redraw first, so listeners of onEnd find the widget in its new state.
  Init(_character);
  onEnd.Raise();
}

// ---- ShortCharacterStateWidget

void ShortCharacterStateWidget::Init(CharacterPtr character) {
  const CharacterState state = character->status().state;
  // Subscribe just once, when the first character arrives. RunCompleted can therefore rely on
  // _character being set, and later calls add no second listener.
  if (!std::exchange(_character, std::move(character)))
    LazyInjection<dungeons::IDungeonManager>()->onRunReadyToClaim.AddListener(
        this, &ShortCharacterStateWidget::RunCompleted);
  const bool resting = state == CharacterState::Resting, away = state == CharacterState::InDungeon;
  object().SetActive(resting || away);
  if (!resting && !away) return;

  GOUtils::LoadAddressableIcon(
      _icon, Format(GUIConstants::HEROES_ICONS_PATH, resting ? "timer_small_noarrow" : "Traveling"));
  _stateText->SetText(Localized(resting ? Recovery : Run));
  _sleepAnimation->SetActive(resting);
  // A resting character has the stage `none`, so green appears just for a run that is over.
  const Color color = RunStageOf(*_character) == RunStage::over ? _greenColor : Color::White();
  _icon->SetColor(color);
  _stateText->SetColor(color);
}

void ShortCharacterStateWidget::RunCompleted(const std::shared_ptr<RKDungeonRun>& run) {
  if (run->ident == _character->status().runId) Init(_character);
}

}  // namespace heroes_gui
