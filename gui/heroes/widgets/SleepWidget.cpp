/*
 * Shows what keeps a character busy and sends a tap on the button to the matching window or game.
 * Init redraws the whole widget from the character's status and run stage, and the end of the
 * countdown or of his run leads back to it. The countdown only updates the time text in between.
 * Skip reads the status again instead of relying on what was last drawn.
 */
#include "gui/heroes/widgets/SleepWidget.h"

#include "core/scenes/ISceneController.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/Character.h"
#include "game/rungame/IRunGameManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/core/IGUIManager.h"
#include "gui/dungeons/list/DungeonsListWindow.h"
#include "gui/dungeons/picker/SelectCharacterWindowBase.h"
#include "gui/dungeons/prepare/DungeonPreviewWindow.h"
#include "gui/dungeons/replay/DungeonRunWalkthroughPresenter.h"
#include "gui/dungeons/slots/SkipRunWindow.h"
#include "gui/heroes/card/CharacterInfoWindow.h"
#include "gui/heroes/heal/HealPresenters.h"
#include "gui/heroes/roster/CharacterWindow.h"
#include "gui/hud/navigation/NavigationAreaContext.h"
#include "gui/localisation/Texts.h"
#include "gui/rungame/team/RunGameTeamWindow.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {
namespace {

void CloseHeroWindows() { LazyInjection<IGUIManager>()->CloseAtOnce<CharacterInfoWindow, CharacterWindow>(); }

}  // namespace

void SleepWidget::Created() {
  _skipButtonProxy->AddClickListener(this, &SleepWidget::Skip);
  _tooltipButton->AddClickListener(this, &SleepWidget::ShowInjuredTooltip);
  _countdown.onTick.Add(this, &SleepWidget::ShowTimeLeft);
  _countdown.onEnd.Add(this, &SleepWidget::OnTimerEnd);
  _dungeonManager->onRunReadyToClaim.AddListener(this, &SleepWidget::OnRunReady);
}

void SleepWidget::Init(CharacterPtr character) {
  using enum CharacterState;
  // Call status() first. It may end the character's rest, and then listeners call this function again.
  const CharacterState state = character->status().state;
  // Stored only after status(), so if listeners called this function meanwhile, this outer call
  // still decides what is shown at the end.
  _character = std::move(character);
  // A countdown left from the previous character or state would go on writing its time here and
  // could still call OnTimerEnd.
  _countdown.Stop();
  const RunStage run = RunStageOf(*_character);
  const bool isComplete = run == RunStage::over;

  _ready->SetActive(state == Ready);
  CanvasGroupExtension::Show(_canvasGroup, state != Ready);
  _grayscaler->SetGrayscaleMode(state != Ready, true);
  _inRunDescription->SetActive(state == InRunnerGame);
  for (const auto& part : {_completed, _readyIcon, _greenSkip}) part->SetActive(isComplete);
  _brownSkip->SetActive(!isComplete);
  SetShown(_skipButtonProxy, run != RunStage::sentOut);
  // Hidden first on every call; StartTimer shows it again if there is time to count.
  _timerGroup->SetActive(false);
  _timerDescription->SetText(state == Resting     ? Localized("gui/window/character_info/status/recovery")
                             : state == InDungeon ? Localized("gui/window/character_info/status/run")
                                                  : "");
  if (state == InRunnerGame) GOUtils::LoadAddressableIcon(_icon, GUIConstants::MAIN_MENU_PATH, "carrun");
  if (state == InDungeon) GOUtils::LoadAddressableIcon(_icon, _travelSpriteRef);
  if (state == Resting) GUIConstants::LoadMiscSprite(_icon, "consumable_heal");
  // Without the test for time left, an ended countdown could be started again at once, because
  // OnTimerEnd comes back to this function.
  if (state != Ready && state != InRunnerGame && !isComplete && HasTimeLeft(*_character)) StartTimer();
}

// ---- countdown

void SleepWidget::StartTimer() {
  const CharacterStatus& status = _character->status();
  const bool injured = _character->markers().injured;
  const TextColors& colors = GUIConstants::settings().text_colors;
  _timerGroup->SetActive(true);
  // An injury changes only the look of the timer, its colour and which of the two icons is
  // visible; the times are the same.
  _timerValue->SetColor(injured ? colors.injureTextColor : colors.timerTextColor);
  SetShown(_timerIcon, injured);
  _sleepTimeIconGroup->SetActive(!injured);
  if (injured) GOUtils::LoadAddressableIcon(_timerIcon, _injuredSpriteRef);

  _countdown.Start(status.stateStartTime, status.stateEndTime);
  // Fills in the text right away, so that the old one doesn't stay until the first tick.
  ShowTimeLeft();
}

void SleepWidget::ShowTimeLeft() { _timerValue->SetText(_countdown.text()); }

void SleepWidget::OnTimerEnd() {
  // Listeners come first and may give the widget another character; the line below then redraws
  // whichever one is current.
  onEndTimer.Raise();
  Init(_character);
}

void SleepWidget::OnRunReady(const std::shared_ptr<RKDungeonRun>& run) {
  // The event reports any run and may come before the first Init, so only the run of the character
  // shown here causes a redraw.
  if (_character && run->ident == _character->status().runId) Init(_character);
}

// ---- taps on the buttons

void SleepWidget::Skip() {
  // The state may have changed since the widget was drawn, so a tap on a character who is ready by
  // now does nothing.
  switch (CharacterState state = _character->status().state) {
    case CharacterState::Ready:
      return;
    case CharacterState::Resting:
      return NewPresenter<HealSingleCharacterPresenter>()->Show(_character);
    case CharacterState::InDungeon:
      // If the run can't be found, the tap has no effect.
      if (auto run = _dungeonManager->GetStartedRun(_character->status().runId)) {
        // A run still in progress opens the skip window and leaves the hero windows open; a
        // finished one closes them and shows its walkthrough.
        if (run->status != DungeonRunStatus::finished)
          return NewPresenter<dungeons_gui::SkipRunWindowPresenter>()->ShowWindow(run->ident);
        CloseHeroWindows();
        NewPresenter<dungeons_gui::DungeonRunWalkthroughPresenter>()->ShowDungeonRun(run->ident);
      }
      return;
    case CharacterState::InRunnerGame: {
      // Checked before anything is closed, so a refused entry leaves the player's windows as they
      // were.
      if (!NavigationAreaContextFactory::CanEnter(NavigationAreaType::Runner)) return;
      CloseHeroWindows();
      LazyInjection<IGUIManager>()
          ->CloseAtOnce<dungeons_gui::SelectCharacterWindowBase, dungeons_gui::DungeonPreviewWindow,
                        dungeons_gui::DungeonsListWindow, rungame_gui::RunGameTeamWindow>();
      // If the run scene is already active, closing the windows is enough and no game is started.
      if (LazyInjection<ISceneController>()->ActiveScene() != SceneType::runScene)
        LazyInjection<rungame::IRunGameManager>()->StartGame(rungame::GameVisualMode::Visible);
      return;
    }
    default:
      CustomLog::LogError(Format("Unexpected state:: {0}", state));
  }
}

void SleepWidget::ShowInjuredTooltip() {
  // The button stays connected for every character, so the injury is checked at the moment of the
  // tap.
  if (_character->markers().injured)
    TooltipLibrary::ShowDescription(&_tooltipButton->object(), "tooltip/injure/title", _injuredSpriteRef,
                                    "tooltip/injure/description");
}

}  // namespace heroes_gui
