/*
 * Declares the presenter that stands between the run game's managers and its window. Its state
 * falls into two groups: the window with its two helper presenters, which come and go together,
 * and the data kept for comparison or for later, such as the last rewards and the biome callback.
 * Commands enter through the handlers that BindHandlers() lists, manager events through listeners
 * that exist only while the window is open. ClearState() resets part of the second group, both on
 * closing and after a reconnect.
 */
#pragma once

#include <optional>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/data/Reward.h"
#include "game/rungame/IRunGameScreens.h"
#include "game/rungame/RunGameViewCommands.h"
#include "gui/rungame/bubbles/RunGameBubbleWidget.h"
#include "gui/rungame/hud/RunGameCarExperience.h"
#include "gui/rungame/minimap/RunGameMiniMapPresenter.h"

namespace data {
struct PriceContainer;
}
namespace gui {
class IGUIManager;
}
namespace player {
class IFeatureManager;
}
namespace rungame {
class IRunGameCharacterManager;
class IRunGameFacadeManager;
class IRunGameManager;
}  // namespace rungame

namespace rungame_gui {

class RunGameGuiWindow;
class RunGameUnitBubbleWidget;

// Shows the run game's events in a RunGameGuiWindow, and handles its buttons. While the window is closed,
// this presenter ignores the events.
class RunGameHubPresenter final : public IRunGameHubPresenter, public BaseRKCommandSubscriber {
 public:
  RunGameHubPresenter(IRunGameFacadeManager& facade, IRunGameCharacterManager& team, IGUIManager& gui,
                      IRunGameManager& runGame, IRKCommandDispatcher& dispatcher,
                      IDebugModeManager& debugMode, IBubbleManager& bubbles,
                      player::IFeatureManager& features)
      : _facade(facade),
        _team(team),
        _gui(gui),
        _runGame(runGame),
        _dispatcher(dispatcher),
        _debugMode(debugMode),
        _bubbles(bubbles),
        _features(features),
        _bubbleVisualizer(bubbles, dispatcher) {}
  // Static, because it lists member pointers and needs no presenter.
  static void BindHandlers(Handlers& on);

  void Initialize() override;
  void CloseWindow() override;
  // Leaves the window open. As the last rewards are forgotten, the next stash report isn't
  // presented as new.
  void OnReConnect() override { ClearState(); }

 private:
  using Rewards = std::vector<Reward>;

  void OnWindowClosing();
  void ClearState();

  // ---- progress and rewards
  void ChangeRunProgress(const RKRunGameUpdateRunProgressState& command);
  void UpdateStageProgress(const RKRunGameUpdateStageProgressCommand& command);
  void ShowExperience(const RKRunGameShowExpOnCarCommand& command);
  void UpdateDebugText();
  void OnChangeBiom(const RKRunGameChangeBiomVisual& command);
  // Called by the window's splash, not by a command.
  void SwitchBiom();
  void EndBiomChange();
  void OnStashChanged(const Rewards& rewards);
  void OnMapClicked();

  // ---- the team
  void SetHeroesTeam(const RKRunGameSetHeroesTeam& command);
  void OnPartyChanged();
  // Needs an open window. `heroes` may include heroes who haven't joined the party yet.
  void UpdateHeroes(const std::vector<std::shared_ptr<heroes::Hero>>& heroes);
  void OnTeamClicked();
  void OnAbilityUse(uint32_t uid);
  void OnUpdateTimerRequest(const RKRunGameUpdateTimerCommand& command);
  void OnHeroDead(const RKRunGameHeroDead& command);

  // ---- battles
  void ChangeBattleState(const RKRunGameSetEncounterInBattleState& command);
  void SetDefeat(const RKRunGameShowDefeatSplash& command);
  void OnBossActivate();
  void UpdateButtons();
  void BindBoss(const RKRunGameBindBossCommand& command);
  void BindUnit(const RKRunGameBindUnitCommand& command);
  // Also serves as the callback that each bubble gets in BindUnit().
  void HideUnitBubble(RunGameUnitBubbleWidget& bubble);
  void ClearUnitBubbles(const RKRunGameVisualBattleEndedCommand& command);
  void ShowRunGameBubble(const RKRunGameShowBubbleCommand& command);
  void ActivateAbilityEffect(const RKRunGameActivateEffect& command);
  void DeactivateAbilityEffect(const RKRunGameDeactivateEffect& command);
  // Returns an empty reference if no bubble belongs to the target.
  Ref<RunGameUnitBubbleWidget> BubbleOfTarget(const AbilityActivation& activation) const;

  // ---- fast travel
  void SetFastTravelState(const RKRunGameSetFastTravelState& command);
  void OnFastTravelActivate();
  void OnFastTravelPriceChanged(const PriceContainer* price);
  void PlayFreePrice();
  void OnMessageFlagChanged(bool isShowingMessage);

  // The managers are held by reference and must outlive the presenter.
  IRunGameFacadeManager& _facade;
  IRunGameCharacterManager& _team;
  IGUIManager& _gui;
  IRunGameManager& _runGame;
  IRKCommandDispatcher& _dispatcher;
  IDebugModeManager& _debugMode;
  IBubbleManager& _bubbles;
  player::IFeatureManager& _features;

  Ref<RunGameGuiWindow> _window;  // none as soon as the window begins to close
  // This and the next member are filled in Initialize() and emptied in OnWindowClosing(), so a
  // test of `_window` is enough before using them.
  std::optional<RunGameMiniMapPresenter> _miniMapPresenter;
  std::optional<RunGameCarExperiencePresenter> _carExperiencePresenter;
  RunGameBubbleVisualizer _bubbleVisualizer;
  // Entries can become empty when a bubble disappears with its unit, so loops must test each one.
  std::vector<Ref<RunGameUnitBubbleWidget>> _unitBubbles;
  std::optional<Rewards> _lastRewards;  // none until the window has shown rewards
  // Set from OnChangeBiom() until the splash covers the road or the window closes.
  std::function<void()> _onBiomCovered;
  // Active only during the short forced pause. Its state tells whether EndBiomChange() is still
  // due.
  Tween _biomPause;
  // Fast travel is free, and the player hasn't seen the whole animation about it yet.
  bool _isFreePriceUnseen = false;
};

}  // namespace rungame_gui
