/*
 * Passes the player's taps out as events and the game's state in to the slot, boss and map
 * widgets. Team calls find their button by slot index or by uid, so UpdateHeroes must have filled
 * the slots before a uid can match. Announcements of outposts depend on three flags, and a change
 * of message or biom goes through UpdateOutpostRewards, which tells the reward service and may
 * start a routine. CloseImpl stops the animations and withdraws the announcements.
 */
#include "gui/rungame/hud/RunGameGuiWindow.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/heroes/Hero.h"
#include "game/offers/OpenBank.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/UnlockedOutpostRewardService.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/stage/RunGameSound.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/switches/ToggleButtonProxy.h"
#include "gui/core/IGUIManager.h"
#include "gui/rungame/hud/AbilityButtonWidget.h"
#include "gui/rungame/hud/FastTravelButtonWidget.h"
#include "gui/rungame/hud/RunGameBossPanelWidget.h"
#include "gui/rungame/minimap/RunGameMiniMapWidget.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame_gui {

TopBarMode RunGameGuiWindow::uiTopBarMode() const {
  return TopBarMode::hard | TopBarMode::allowNavigation | TopBarMode::menu | TopBarMode::playerLevel;
}

void RunGameGuiWindow::OnCreated() {
  // ShowNewStash and CloseImpl use this object unchecked, so neither may run before OnCreated.
  _runGameRewardAnimator = std::make_unique<RunGameRewardAnimator>(_rewardAnimatorSettings);
  _bossPanelWidget->Hide();
  _bossButton->AddClickListener({this, [this] { onBossActivate.Raise(); }});
  fastTravelButtonWidget->AddClickListener({this, [this] { onFastTravelActivate.Raise(); }});
  // The uid is read at the moment of the tap, not stored here, so the event names whoever is in
  // the slot by then.
  for (const Ref<AbilityButtonWidget>& button : _abilityWidgets)
    button->AddAbilityUseClickListener({this, [this, button] { onAbilityUse.Raise(button->uid()); }});
  _team->AddClickListener(this, onTeamClicked);
  _globalMapBtn->AddClickListener(this, onMapClicked);
  _bank->AddClickListener(this, [] { offers::OpenBank(); });
  _rewards->AddClickListener(this, [this] {
    // Ends the reward animation before the listeners react to the tap.
    _runGameRewardAnimator->Clear();
    onRewardsClicked.Raise();
  });
  if (LazyInjection<IGUIManager> gui; gui)
    gui->showMessageFlagChanged.Add(this, &RunGameGuiWindow::OnMessageFlagChanged);
}

// The 3D scene is unloaded when the window begins to close, so all animations and callbacks must end now.
void RunGameGuiWindow::CloseImpl() {
  for (Tween* tween : {&_looseTween, &_changeBiomAnimation, &_glowAnimation, &_bossScaleAnimation})
    tween->Kill();
  _runGameRewardAnimator->Clear();
  // Stops the announcements of new outposts here. After the fade-out, this would stop the next screen's.
  Disabled();
}

// ---- the way to the boss, and his battle

void RunGameGuiWindow::SetStage(uint32_t current, uint32_t maxStage) {
  // The stage counts from 0 but is shown from 1: stage 0 of 5 reads "1/5".
  _stageNum->SetText(Format("Progress: {0}/{1}", current + 1, maxStage));
}

// Fast travel is hidden without a team, and after the boss was called. The boss button glows while the boss
// can be called, and then pulses until he comes.
void RunGameGuiWindow::UpdateButtons(BossCall call, bool isTeamEmpty) {
  // Relies on the order of the BossCall values: those before awaited allow fast travel. This and
  // the lock are updated on every call, because the team can change while the boss call stays the
  // same.
  SetShown(fastTravelButtonWidget, !isTeamEmpty && call < BossCall::awaited);
  _bossButton->SetLock(ButtonLockReasons::team_empty, isTeamEmpty);
  // Leaving early on an unchanged call keeps the running glow or pulse from starting over.
  if (std::exchange(_bossCall, call) == call) return;
  const BossButtonAnimationSettings& settings = _bossButtonAnimationSettings;
  const bool isAwaited = call == BossCall::awaited;
  SetShown(_bossButton, isAwaited || call == BossCall::possible);
  _bossButton->SetToggleState(isAwaited, true);
  _glowAnimation.Kill();
  _bossScaleAnimation.Kill();
  // The pulse may have been killed halfway, with the icon still enlarged.
  _bossButtonIcon->SetLocalScale(Vector3::One());
  if (isAwaited) {
    _glowAnimation = TweenAlpha(_bossButtonSprite, 0, 0.3f).SetEase(settings.ease);
    // The alpha stays at 0 after the fade, so the glowing version remains visible while the icon
    // swings between 1 and scalePower.
    _bossScaleAnimation = TweenScale(_bossButtonIcon, settings.scalePower, settings.scaleDuration)
                              .SetLoops(Endless, LoopType::yoyo);
  } else if (call == BossCall::possible) {
    _bossButtonSprite->SetAlpha(1);
    // One round lasts 2.1 seconds: 0.7 to fade out, 0.7 to fade in and 0.7 at rest. It begins and
    // ends at alpha 1.
    _glowAnimation = Sequence(this)
                         .Append(TweenAlpha(_bossButtonSprite, 0, 0.7f).SetEase(Ease::outCubic))
                         .Append(TweenAlpha(_bossButtonSprite, 1, 0.7f).SetEase(Ease::linear))
                         .AppendInterval(0.7f)
                         .SetLoops(Endless);
  } else if (call == BossCall::answered) {
    // Stays until the next SetStage writes the progress again.
    _stageNum->SetText("BOSS!");
  }
}

void RunGameGuiWindow::PrepareToBoss(std::vector<std::shared_ptr<RunGameUnitEntity>> enemies) {
  _bossPanelWidget->Show(std::move(enemies));
  miniMapWidget->Hide();
}

void RunGameGuiWindow::ResetBossPanel() {
  _bossPanelWidget->Hide();
  miniMapWidget->Show();
}

// ---- the team

void RunGameGuiWindow::UpdateHeroes(const std::vector<HeroPtr>& heroes) {
  // With too many heroes, say 4 for 3 slots, nothing is changed and the old team stays visible.
  if (heroes.size() > _abilityWidgets.size())
    return CustomLog::LogError(
        Format("Heroes amount {0} bigger that available slots {1} ", heroes.size(), _abilityWidgets.size()));
  // Empties the slots first, because the new team may be smaller or in a different order.
  for (const auto& button : _abilityWidgets) button->ClearHero();
  LazyInjection<IRunGameCharacterManager> team;
  for (const HeroPtr& hero : heroes) {
    const Ref<AbilityButtonWidget> button = ButtonInSlot(team->GetSlotIndex(hero->uid()));
    if (!button) return;
    button->SetHero(*hero);
  }
}

void RunGameGuiWindow::SetChangeHeroRequest(const heroes::Hero* hero, int32_t index) {
  if (const auto button = ButtonInSlot(index)) button->SetChangeHeroRequest(hero);
}

void RunGameGuiWindow::ReloadCurrentAvatars() {
  for (const auto& button : _abilityWidgets) button->ReloadAvatar();
}

void RunGameGuiWindow::SetAbilityButtonsLock(bool inBattle) {
  for (const auto& button : _abilityWidgets) button->SetInBattle(inBattle);
}

void RunGameGuiWindow::UpdateAbilityTimer(uint32_t uid, const Ref<RunGameTimerComponent>& timer) {
  // A null timer is passed on too; the button takes it as a finished cooldown and flashes.
  if (const auto button = ButtonOf(uid, "no widget with uid")) button->UpdateTimer(timer);
}

void RunGameGuiWindow::SetAbilityReady(uint32_t uid) {
  // Makes the button ready without the flash that it shows when its timer runs out.
  if (const auto button = ButtonOf(uid, "no button with id")) button->SetAbilityReady(false);
}

void RunGameGuiWindow::SetHeroDead(uint32_t uid) {
  if (const auto button = ButtonOf(uid, "no button with id")) button->SetIsDead(true);
}

void RunGameGuiWindow::ResetDeadStatus() {
  for (const auto& button : _abilityWidgets) button->SetIsDead(false);
}

Ref<AbilityButtonWidget> RunGameGuiWindow::ButtonInSlot(int32_t index) const {
  // The size is compared as a signed number, so -1 is caught here and not converted into a huge
  // index. Callers must test the returned reference.
  if (index >= 0 && index < std::ssize(_abilityWidgets)) return _abilityWidgets[size_t(index)];
  CustomLog::LogError(Format("no widget with index:: {0}", index));
  return {};
}

// Needs a nonzero uid, because 0 matches the first empty slot. A hero who is only awaited isn't
// found, as his slot still has uid 0.
Ref<AbilityButtonWidget> RunGameGuiWindow::ButtonOf(uint32_t uid, std::string_view complaint) const {
  for (const auto& button : _abilityWidgets)
    if (button->uid() == uid) return button;
  CustomLog::LogError(Format("{0}: {1}", complaint, uid));
  return {};
}

// ---- rewards and full-screen covers

void RunGameGuiWindow::SwitchRewardAvailable(bool available) {
  _rewardsAvailable->SetActive(available);
  _rewardsNotAvailable->SetActive(!available);
}

void RunGameGuiWindow::ShowLooseSplash() {
  _looseTween.Kill();
  _looseSpalsh->SetAlpha(1);
  // The cover stays opaque for 1.5 seconds and then fades for 1, so it is gone after 2.5.
  _looseTween = TweenAlpha(_looseSpalsh, 0, 1).SetDelay(1.5f).SetEase(Ease::inOutQuad);
  RunGameSoundManager::PlaySound(_soundOfDefeat);
}

void RunGameGuiWindow::ShowChangeBiomSplash(Delegate<> onComplete) {
  // Holds back announcements from the start of the fade. HideChangeBiomSplash allows them again
  // only when its own fade is complete.
  SetChangingBiom(true);
  // A fade-out still running would otherwise finish later and clear the flag while the cover is
  // up.
  _changeBiomAnimation.Kill();
  _changeBiomSpalsh->SetAlpha(0);
  _changeBiomAnimation = TweenAlpha(_changeBiomSpalsh, 1, 0.5f).OnComplete(std::move(onComplete));
}

void RunGameGuiWindow::HideChangeBiomSplash() {
  _changeBiomAnimation.Kill();
  _changeBiomSpalsh->SetAlpha(1);
  _changeBiomAnimation =
      TweenAlpha(_changeBiomSpalsh, 0, 0.5f).OnComplete([this] { SetChangingBiom(false); });
}

// ---- announcing new outposts

void RunGameGuiWindow::Enabled() {
  LazyInjection<IGUIManager> gui;
  // Must be set before the next call, since UpdateOutpostRewards does nothing while the window is
  // off screen.
  _isOnScreen = true;
  OnMessageFlagChanged(gui && gui->isShowingMessage());
}

void RunGameGuiWindow::Disabled() {
  // After CloseImpl has called this, a second call stops here and leaves the service to the next
  // screen.
  if (!std::exchange(_isOnScreen, false)) return;
  if (LazyInjection<outposts::IOutpostsManager> outposts; outposts)
    outposts->unlockOutpostRewardService().EnableShow(false);
}

void RunGameGuiWindow::OnMessageFlagChanged(bool isShowingMessage) {
  _isShowingMessage = isShowingMessage;
  UpdateOutpostRewards();
}

void RunGameGuiWindow::SetChangingBiom(bool isChanging) {
  _isChangingBiom = isChanging;
  UpdateOutpostRewards();
}

void RunGameGuiWindow::UpdateOutpostRewards() {
  LazyInjection<outposts::IOutpostsManager> outposts;
  // While the window is off screen, the service isn't touched in either direction.
  if (!_isOnScreen || !outposts) return;
  const bool isFree = !_isShowingMessage && !_isChangingBiom;
  outposts->unlockOutpostRewardService().EnableShow(isFree);
  if (isFree) StartRoutine(this, TryOutpostReward());
}

Routine RunGameGuiWindow::TryOutpostReward() {
  // A message, a change of biom or the closing of the window can still come within this frame, so
  // the conditions are tested again after the wait.
  co_yield EndOfFrame;
  if (_isShowingMessage || _isChangingBiom || isClosing()) co_return;
  // An offline reward takes precedence: while one is available, no outpost is shown from here.
  if (!LazyInjection<IRunGameFacadeManager>()->IsOfflineRewardAvailable())
    LazyInjection<outposts::IOutpostsManager>()->unlockOutpostRewardService().TryShowOpenedOutpost();
}

}  // namespace rungame_gui
