/*
 * Connects the run game with its window: commands and manager events update the window, the mini
 * map, the experience display and the unit bubbles, while clicks go back to the managers or the
 * dispatcher. Initialize() opens the window, subscribes to the events and then replays the current
 * price, stash and team. OnWindowClosing() takes back the manager subscriptions and settles a
 * biome change that is still in progress. In between, `_window` is the switch: handlers that draw
 * in the window do nothing while it is empty. Unit bubbles are separate from it and are made from
 * commands even without a window.
 */
#include "gui/rungame/hud/RunGameHubPresenter.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/debugmode/IDebugModeManager.h"
#include "engine/ui/Text.h"
#include "game/data/FeatureType.h"
#include "game/data/games/Segment.h"
#include "game/heroes/Hero.h"
#include "game/offers/OpenBank.h"
#include "game/player/IFeatureManager.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameManager.h"
#include "game/rungame/IRunGameMetaManager.h"
#include "game/rungame/stage/RunGameUnitView.h"
#include "game/rungame/units/AbilityActivation.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUIManager.h"
#include "gui/hud/WarningCode.h"
#include "gui/rungame/bubbles/RunGameUnitBubbleWidget.h"
#include "gui/rungame/hud/FastTravelButtonWidget.h"
#include "gui/rungame/hud/RunGameGuiWindow.h"
#include "gui/rungame/team/RunGameTeamPresenter.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "libs/base/Text.h"

namespace rungame_gui {

namespace {

// The unit must have a view, because the bubble is anchored to it. Both callers, BindUnit() and
// ShowRunGameBubble(), test view() first.
BubbleParameters Above(const RunGameUnitEntity& unit) {
  return {.anchorTransform = unit.view()->bubblePosition,
          .sceneType = {SceneType::runScene},
          .bubbleTag = BubbleTag::RunGameEvent,
          .scaling = BubbleScalingParametrs::DontScale()};
}

}  // namespace

// A command reaches the presenter only through a handler that is listed here. Each handler's
// parameter type names the command that it takes, so a new handler needs both a method and an
// entry.
void RunGameHubPresenter::BindHandlers(Handlers& on) {
  on(&RunGameHubPresenter::ChangeRunProgress);
  on(&RunGameHubPresenter::UpdateStageProgress);
  on(&RunGameHubPresenter::ShowExperience);
  on(&RunGameHubPresenter::OnChangeBiom);
  on(&RunGameHubPresenter::SetHeroesTeam);
  on(&RunGameHubPresenter::OnUpdateTimerRequest);
  on(&RunGameHubPresenter::OnHeroDead);
  on(&RunGameHubPresenter::ChangeBattleState);
  on(&RunGameHubPresenter::SetDefeat);
  on(&RunGameHubPresenter::BindBoss);
  on(&RunGameHubPresenter::BindUnit);
  on(&RunGameHubPresenter::ClearUnitBubbles);
  on(&RunGameHubPresenter::ShowRunGameBubble);
  on(&RunGameHubPresenter::ActivateAbilityEffect);
  on(&RunGameHubPresenter::DeactivateAbilityEffect);
  on(&RunGameHubPresenter::SetFastTravelState);
}

void RunGameHubPresenter::Initialize() {
  const Segment* segment = _facade.currentSegment();
  // Without a segment there is no encounter index or boss count to give to the map. With a window
  // already open, a second pass would subscribe to everything again.
  if (!segment || _window) return;
  _window = _gui.LoadWindow<RunGameGuiWindow>();
  _window->Show();
  // With an encounter index of 2 and a `boss_req` of 4, the segment gets five checkpoints, the
  // last one for the boss, and the car heads for the third. The offset stays 0 until
  // ChangeRunProgress() reports a real one.
  _miniMapPresenter.emplace(_window->miniMapWidget)
      .Show(_facade.segmentPassed(), int32_t(segment->GetEncounterIndex()), int32_t(segment->boss_req), 0);
  _carExperiencePresenter.emplace(_window->carExperienceWidget);
  UpdateDebugText();

  _window->onBossActivate.Add(this, &RunGameHubPresenter::OnBossActivate);
  _window->onAbilityUse.Add(this, &RunGameHubPresenter::OnAbilityUse);
  _window->onFastTravelActivate.Add(this, &RunGameHubPresenter::OnFastTravelActivate);
  _window->onMapClicked.Add(this, &RunGameHubPresenter::OnMapClicked);
  _window->onTeamClicked.Add(this, &RunGameHubPresenter::OnTeamClicked);
  _window->onRewardsClicked.Add(this, [this] { _runGame.TryShowRewards(); });
  _window->onShow.Add(this, &RunGameHubPresenter::PlayFreePrice);
  _window->onClosing.Add(this, &RunGameHubPresenter::OnWindowClosing);
  _gui.showMessageFlagChanged.Add(this, &RunGameHubPresenter::OnMessageFlagChanged);

  constexpr auto persistent = TavrekEventListenerStrategy::Persistent;
  IRunGameMetaManager& meta = _facade.meta();
  // Sets only the number on the button. `_isFreePriceUnseen` is raised by a later price change,
  // not by this first price.
  if (const PriceContainer* price = meta.fastTravelPrice())
    _window->fastTravelButtonWidget->UpdateHardPrice(price->count);
  meta.onChangeFastTravelPrice.AddListener(this, &RunGameHubPresenter::OnFastTravelPriceChanged, persistent);
  _facade.partyChanged.AddListener(this, &RunGameHubPresenter::OnPartyChanged, persistent);
  meta.onStashChanged.AddListener(this, &RunGameHubPresenter::OnStashChanged, persistent);
  // With no earlier rewards to compare with, the call below sets the button's state but doesn't
  // present the existing stash as new.
  _lastRewards.reset();
  OnStashChanged(meta.stash());
  // The team may have been reported before this window existed.
  SetHeroesTeam({.heroes = _team.pendingTeam()});
}

void RunGameHubPresenter::CloseWindow() {
  if (_window) _window->Close();
}

// Runs from the window's own closing event, so it covers CloseWindow() as well as any other way of
// closing. The listeners must go first, because OnStashChanged(), OnPartyChanged() and
// OnFastTravelPriceChanged() use `_window` without testing it.
void RunGameHubPresenter::OnWindowClosing() {
  _facade.partyChanged.RemoveListener(this, &RunGameHubPresenter::OnPartyChanged);
  _facade.meta().onChangeFastTravelPrice.RemoveListener(this, &RunGameHubPresenter::OnFastTravelPriceChanged);
  _facade.meta().onStashChanged.RemoveListener(this, &RunGameHubPresenter::OnStashChanged);
  _gui.showMessageFlagChanged.Remove(this, &RunGameHubPresenter::OnMessageFlagChanged);
  _carExperiencePresenter->Clear();
  _carExperiencePresenter.reset();
  _miniMapPresenter.reset();
  // Emptied before the callback and EndBiomChange() below, so that whatever they trigger finds no
  // window and EndBiomChange() doesn't touch the splash.
  _window = nullptr;
  ClearState();
  // If the window closes before the splash has covered the road, SwitchBiom() may not come any
  // more. The waiting callback is called here instead, so that the biome change isn't left
  // hanging.
  if (_onBiomCovered) std::exchange(_onBiomCovered, {})();
  // Lifts the forced pause, which would otherwise outlast the window.
  if (_biomPause) EndBiomChange();
  _runGame.UnloadVisual();
}

// The bubbles needn't be hidden here: each disappears with its unit.
void RunGameHubPresenter::ClearState() {
  _isFreePriceUnseen = false;
  _unitBubbles.clear();
  _lastRewards.reset();
}

// ---- progress and rewards

void RunGameHubPresenter::ChangeRunProgress(const RKRunGameUpdateRunProgressState& command) {
  if (!_window) return;
  // The mini map presenter is filled whenever `_window` is set, so the test above covers it too.
  _miniMapPresenter->SetProgress(command.segmentIndex, command.encounterPerSegment,
                                 command.currentEncounterIndex, command.progress);
  UpdateDebugText();
}

void RunGameHubPresenter::UpdateStageProgress(const RKRunGameUpdateStageProgressCommand& command) {
  if (!_window) return;
  _window->SetStage(command.current, command.max);
  UpdateButtons();
}

void RunGameHubPresenter::ShowExperience(const RKRunGameShowExpOnCarCommand& command) {
  if (_window) _carExperiencePresenter->Show(command.anchors, command.experienceAmount);
}

void RunGameHubPresenter::UpdateDebugText() {
  // Callers make sure that there is a window. The debug mode is passed on even when it is off, so
  // that a switch takes effect at the next progress command.
  _window->SetDebugMode(_debugMode.isDebugMode());
  const Segment* segment = _facade.currentSegment();
  if (!_debugMode.isDebugMode() || !segment) return;
  // The position can reach the number of encounters, for example 5 of 5, so it is checked before
  // it is used as an index.
  const size_t position = segment->current_encounter_pos;
  _window->debugHudText->SetText(
      position < segment->encounters.size()
          ? Format("Encounter difficulty: {0}", segment->encounters[position].difficulty)
          : "Encounter pos > encounters.Length");
}

void RunGameHubPresenter::OnChangeBiom(const RKRunGameChangeBiomVisual& command) {
  if (!_window) return;
  // A previous change may still be in its short pause. Ending it first lifts that pause and hides
  // the old splash before the new one is shown.
  if (_biomPause) EndBiomChange();
  _onBiomCovered = command.onChangeReady;
  _window->ShowChangeBiomSplash({this, &RunGameHubPresenter::SwitchBiom});
}

// Replaces the road behind a cover with that of the new biome, while the run game is paused.
void RunGameHubPresenter::SwitchBiom() {
  // The pause comes before the callback, so the callback's work happens while the run game stands
  // still. The interval uses unscaled time and therefore doesn't depend on the game's time scale.
  _runGame.SetForcePause(true);
  _biomPause = Sequence(this).AppendInterval(0.05f).SetUnscaled().OnComplete(
      this, &RunGameHubPresenter::EndBiomChange);
  // The exchange empties the member before the call, so the callback runs once, even if it leads
  // back here or OnWindowClosing() follows.
  if (_onBiomCovered) std::exchange(_onBiomCovered, {})();
}

// Reached when the interval ends, when another biome change begins or when the window closes. In
// the last two cases, killing the sequence keeps its completion from calling this again later.
void RunGameHubPresenter::EndBiomChange() {
  _biomPause.Kill();
  _runGame.SetForcePause(false);
  if (_window) _window->HideChangeBiomSplash();
}

// Finds new rewards by comparing with the previous list. An entry counts as known only if type,
// item and count are all equal: a stack that grows from 3 to 5 is shown again, with its count of
// 5. Entries that have vanished are not announced.
void RunGameHubPresenter::OnStashChanged(const Rewards& rewards) {
  Rewards added;
  if (_lastRewards)
    std::ranges::copy_if(rewards, std::back_inserter(added), [this](const Reward& reward) {
      return std::ranges::none_of(*_lastRewards, [&](const Reward& old) {
        return old.type == reward.type && old.item == reward.item && old.count == reward.count;
      });
    });
  if (!added.empty()) _window->ShowNewStash(std::move(added));
  _window->SwitchRewardAvailable(!rewards.empty());
  // Stored last, because the comparison above needs the old list.
  _lastRewards = rewards;
}

void RunGameHubPresenter::OnMapClicked() {
  // While the global map is locked, the click has no effect.
  if (!_features.IsFeatureUnlocked(FeatureType::global_map)) return;
  _dispatcher.DispatchCommand(NavigationMenuNavigateTrigger{.toAreaType = NavigationAreaType::GlobalMap});
}

// ---- the team

void RunGameHubPresenter::SetHeroesTeam(const RKRunGameSetHeroesTeam& command) {
  if (!_window) return;
  _window->SetAbilityButtonsLock(_facade.isInBattle());
  UpdateHeroes(command.heroes);
}

void RunGameHubPresenter::OnPartyChanged() { UpdateHeroes(_team.pendingTeam()); }

// A hero who is chosen during a battle joins only after it. Until then, his slot announces him.
void RunGameHubPresenter::UpdateHeroes(const std::vector<HeroPtr>& heroes) {
  // Works on a copy, because the loop below also needs the heroes who are not in the party yet.
  std::vector<HeroPtr> party = heroes;
  std::erase_if(party, [this](const HeroPtr& hero) { return !_facade.IsInParty(hero->uid()); });
  _window->UpdateHeroes(party);
  UpdateButtons();
  for (const HeroPtr& hero : heroes) {
    const uint32_t uid = hero->uid();
    // Three cases: a hero outside the party is announced in his slot, a party hero with a running
    // cooldown gets its timer, and the others are marked as ready.
    if (!_facade.IsInParty(uid))
      _window->SetChangeHeroRequest(hero.get(), _team.GetSlotIndex(uid));
    else if (const Ref<RunGameTimerComponent> timer = _runGame.GetAbilityCoolDownTimer(uid))
      _window->UpdateAbilityTimer(uid, timer);
    else
      _window->SetAbilityReady(uid);
  }
}

// Opens the team window and, during a battle, shows each choice as a request in the hero's slot; a
// deselection sends null for the hero. The handlers copy `request`, which holds only `this`, so
// they stay usable after this method returns.
void RunGameHubPresenter::OnTeamClicked() {
  auto request = [this](const heroes::Hero* hero, int32_t slot) {
    // The run game window can close while the team window is open, hence the test at the time of
    // the event.
    if (_window && _facade.isInBattle()) _window->SetChangeHeroRequest(hero, slot);
  };
  auto team = NewPresenter<RunGameTeamPresenter>();
  team->OnHeroSelected.Add(this, [request](const heroes::Hero& hero, int32_t slot) { request(&hero, slot); });
  team->OnHeroDeSelected.Add(this, [request](const heroes::Hero&, int32_t slot) { request(nullptr, slot); });
  // Reloads the heroes' portraits, because their clothes can be changed in the team window.
  team->ShowWindow({_window.get(), &RunGameGuiWindow::ReloadCurrentAvatars});
}

void RunGameHubPresenter::OnAbilityUse(uint32_t uid) {
  // The timer may arrive after the window has closed, and it may be empty. In both cases the
  // button stays as it is.
  _runGame.UseAbility(uid, {this, [this, uid](const Ref<RunGameTimerComponent>& timer) {
                              if (_window && timer) _window->UpdateAbilityTimer(uid, timer);
                            }});
}

void RunGameHubPresenter::OnUpdateTimerRequest(const RKRunGameUpdateTimerCommand& command) {
  _runGame.RequestUpdateTimer(command);
}

void RunGameHubPresenter::OnHeroDead(const RKRunGameHeroDead& command) {
  // An ident that isn't a number is ignored, since the window knows heroes by their numeric uid.
  if (const auto uid = ParseNumber<uint32_t>(command.ident); uid && _window) _window->SetHeroDead(*uid);
}

// ---- battles

void RunGameHubPresenter::ChangeBattleState(const RKRunGameSetEncounterInBattleState& command) {
  if (!_window) return;
  _window->SetAbilityButtonsLock(command.inBattle);
  UpdateButtons();
  if (command.inBattle) return;
  _window->ResetDeadStatus();
  _window->ResetBossPanel();
  // After a battle, the heroes return to the car, where they have no health bars.
  for (const auto& bubble : std::vector(_unitBubbles))
    if (bubble && bubble->entity()->isPlayerTeam) HideUnitBubble(*bubble);
}

void RunGameHubPresenter::SetDefeat(const RKRunGameShowDefeatSplash&) {
  if (_window) _window->ShowLooseSplash();
}

void RunGameHubPresenter::OnBossActivate() {
  _runGame.ActivateBoss();
  UpdateButtons();
}

// Updates the boss button and the button for fast travel. Shows a warning when the boss becomes the team's
// next enemy.
void RunGameHubPresenter::UpdateButtons() {
  // The old state is read before the window gets the new one. The warning depends on the step from
  // possible or awaited to answered, so finding the call answered isn't enough.
  const BossCall before = _window->bossCall(), now = _runGame.bossCall();
  _window->UpdateButtons(now, !_team.hasPendingTeam());
  if (now == BossCall::answered && (before == BossCall::possible || before == BossCall::awaited))
    _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::runner_boss_coming));
}

void RunGameHubPresenter::BindBoss(const RKRunGameBindBossCommand& command) {
  if (_window) _window->PrepareToBoss(command.enemies);
}

void RunGameHubPresenter::BindUnit(const RKRunGameBindUnitCommand& command) {
  const RunGameUnitEntity& unit = *command.entity;
  // The hero may have died before the player opened this screen.
  if (const auto uid = ParseNumber<uint32_t>(unit.ident);
      uid && unit.dead() && _window && _team.IsInRun(*uid))
    _window->SetHeroDead(*uid);
  // From here on the window plays no part: a unit with a view gets a bubble even while the screen
  // is closed.
  if (!unit.view()) return;
  const auto bubble = _bubbles.AddNewBubble<RunGameUnitBubbleWidget>(Above(unit));
  if (!bubble) return;
  // The bubble gets HideUnitBubble() as its callback, so a bubble that ends itself also leaves the
  // list.
  bubble->Bind(command.entity, {this, &RunGameHubPresenter::HideUnitBubble});
  _unitBubbles.push_back(bubble);
}

void RunGameHubPresenter::HideUnitBubble(RunGameUnitBubbleWidget& bubble) {
  // Taken out of the list before it is hidden, so BubbleOfTarget() can no longer return it during
  // Hide().
  std::erase(_unitBubbles, Ref<RunGameUnitBubbleWidget>(&bubble));
  bubble.Hide();
}

void RunGameHubPresenter::ClearUnitBubbles(const RKRunGameVisualBattleEndedCommand&) {
  // The list is emptied first and the loop runs over the old content, so a call of
  // HideUnitBubble() during Hide() can't disturb it. Entries whose bubble is already gone are
  // skipped.
  for (const auto& bubble : std::exchange(_unitBubbles, {}))
    if (bubble) bubble->Hide();
  _bubbleVisualizer.Clear();
}

void RunGameHubPresenter::ShowRunGameBubble(const RKRunGameShowBubbleCommand& command) {
  if (command.entity->view()) _bubbleVisualizer.Show(Above(*command.entity), command.type, command.showTime);
}

void RunGameHubPresenter::ActivateAbilityEffect(const RKRunGameActivateEffect& command) {
  if (const auto bubble = BubbleOfTarget(*command.activation)) bubble->AddEffect(command.activation);
}

void RunGameHubPresenter::DeactivateAbilityEffect(const RKRunGameDeactivateEffect& command) {
  // Goes through all bubbles instead of looking up the target, so removal doesn't depend on what
  // the activation's target is by now.
  for (const auto& bubble : _unitBubbles)
    if (bubble) bubble->RemoveEffect(command.activation.get());
}

Ref<RunGameUnitBubbleWidget> RunGameHubPresenter::BubbleOfTarget(const AbilityActivation& activation) const {
  // Compares entities by address, so the activation must refer to the same object that BindUnit()
  // received.
  for (const auto& bubble : _unitBubbles)
    if (bubble && bubble->entity() == activation.target().get()) return bubble;
  return {};
}

// ---- fast travel

void RunGameHubPresenter::SetFastTravelState(const RKRunGameSetFastTravelState& command) {
  if (_window) _window->fastTravelButtonWidget->SetFastTravelState(command.isActive, command.encountersLeft);
}

void RunGameHubPresenter::OnFastTravelActivate() {
  // Clicks during fast travel are ignored, so it can't be requested twice in that mode.
  if (!_window || _runGame.inFastTRavelMode()) return;
  FastTravelButtonWidget& button = *_window->fastTravelButtonWidget;
  // If the player can't pay, the click leads to the bank and nothing is requested.
  if (!_facade.meta().CanBuyFastTravel()) return button.PlayFullClickAnimation([] { offers::OpenBank(); });
  // Put on hold before the request. If the answer came during the request, a later hold would
  // cover the state set by SetFastTravelState().
  button.SetFastTravelOnHold();
  _runGame.RequestFastTravel();
}

void RunGameHubPresenter::OnFastTravelPriceChanged(const PriceContainer* price) {
  if (!price) return;
  // A paid price also clears the flag, which cancels a replay of the animation that is still due.
  _isFreePriceUnseen = price->IsFree();
  if (_isFreePriceUnseen)
    PlayFreePrice();
  else
    _window->fastTravelButtonWidget->UpdateHardPrice(price->count);
}

// Plays the animation for a free price until it has once ended in plain view. If the window is
// hidden or a message is showing at the end, the flag stays set, and the next onShow or the end of
// the message plays it again.
void RunGameHubPresenter::PlayFreePrice() {
  if (!_isFreePriceUnseen) return;
  _window->fastTravelButtonWidget->PlayResetPriceAnimation({this, [this] {
                                                              if (_window && _window->isShowed() &&
                                                                  !_gui.isShowingMessage())
                                                                _isFreePriceUnseen = false;
                                                            }});
}

void RunGameHubPresenter::OnMessageFlagChanged(bool isShowingMessage) {
  if (!isShowingMessage) PlayFreePrice();
}

}  // namespace rungame_gui
