/*
 * Ties the run game's screen together: events carry taps out, and methods bring in the state of
 * the boss, the team, the rewards and the covers. The window itself remembers little more than the
 * last boss call and three flags for the announcements; the heroes' uids are kept by the ability
 * widgets. Several methods work in pairs, such as PrepareToBoss with ResetBossPanel and
 * ShowChangeBiomSplash with HideChangeBiomSplash.
 */
#pragma once

#include <memory>

#include "engine/motion/Routines.h"
#include "game/rungame/RunGameEnums.h"
#include "gui/hud/navigation/AreaWindow.h"
#include "gui/rungame/rewards/RunGameRewardAnimator.h"

namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine
namespace gui {
class ToggleButtonProxy;
}  // namespace gui
namespace heroes {
class Hero;
}
namespace rungame {
class RunGameTimerComponent;
class RunGameUnitEntity;
}  // namespace rungame

namespace rungame_gui {

class AbilityButtonWidget;
class FastTravelButtonWidget;
class RunGameBossPanelWidget;
class RunGameCarExperienceWidget;
class RunGameMiniMapWidget;

// The screen of the run game, where the player uses his heroes' abilities. New outposts are announced while
// no window covers it.
class RunGameGuiWindow final : public AreaWindow {
 public:
  Event<> onBossActivate, onFastTravelActivate, onMapClicked, onTeamClicked, onRewardsClicked;
  Event<uint32_t> onAbilityUse;  // with the uid of the hero

  UIMode uiMode() const override {
    return UIMode::CameraLock | UIMode::ShowScreenAnimation | UIMode::WagonGame;
  }
  TopBarMode uiTopBarMode() const override;
  BubbleTag visibleBubbles() const override { return BubbleTag::RunGameEvent; }

  // Public, so code outside can drive these widgets directly. The window still decides when the
  // map and the fast travel button are visible.
  AUTHORED(RunGameMiniMapWidget, miniMapWidget);
  AUTHORED(RunGameCarExperienceWidget, carExperienceWidget);
  AUTHORED(FastTravelButtonWidget, fastTravelButtonWidget);
  AUTHORED(Text, debugHudText);
  void SetDebugMode(bool isDebugMode) { _debugRoot->SetActive(isDebugMode); }

  // ---- the way to the boss, and his battle
  void SetStage(uint32_t current, uint32_t maxStage);
  // The call last given to UpdateButtons.
  BossCall bossCall() const { return _bossCall; }
  void UpdateButtons(BossCall call, bool isTeamEmpty);
  // Puts the boss's health bar in place of the mini map until ResetBossPanel swaps them back.
  void PrepareToBoss(std::vector<std::shared_ptr<RunGameUnitEntity>> enemies);
  void ResetBossPanel();

  // ---- the team. If a hero or a slot has no button, these functions log an error.
  void UpdateHeroes(const std::vector<std::shared_ptr<heroes::Hero>>& heroes);
  // A null hero announces that the slot will be empty. A slot that is still occupied only gets a
  // mark.
  void SetChangeHeroRequest(const heroes::Hero* hero, int32_t index);
  void ReloadCurrentAvatars();
  void SetAbilityButtonsLock(bool inBattle);
  void UpdateAbilityTimer(uint32_t uid, const Ref<RunGameTimerComponent>& timer);
  void SetAbilityReady(uint32_t uid);
  void SetHeroDead(uint32_t uid);
  void ResetDeadStatus();

  // ---- rewards
  void ShowNewStash(std::vector<Reward> rewards) { _runGameRewardAnimator->ShowNewStash(std::move(rewards)); }
  void SwitchRewardAvailable(bool available);

  // ---- full-screen covers
  void ShowLooseSplash();
  // `onComplete` runs after half a second, when the cover is opaque. It is dropped if the cover is
  // hidden or shown again before that.
  void ShowChangeBiomSplash(Delegate<> onComplete);
  void HideChangeBiomSplash();

 private:
  // The ease belongs to the fade when the boss is called. The pulse takes scaleDuration in each
  // direction, so a full one lasts 0.6 seconds by default.
  struct BossButtonAnimationSettings {
    Ease ease = Ease::outQuad;
    float scalePower = 1.2f, scaleDuration = 0.3f;
    FIELDS(ease, scalePower, scaleDuration)
  };

  NavigationAreaType area() const override { return NavigationAreaType::Runner; }
  void OnCreated() override;
  void Enabled() override;
  void Disabled() override;
  void CloseImpl() override;

  Ref<AbilityButtonWidget> ButtonInSlot(int32_t index) const;
  // `complaint` is the start of the logged error if no button has this uid. The result is then
  // empty.
  Ref<AbilityButtonWidget> ButtonOf(uint32_t uid, std::string_view complaint) const;

  void SetChangingBiom(bool isChanging);
  void OnMessageFlagChanged(bool isShowingMessage);
  void UpdateOutpostRewards();
  Routine TryOutpostReward();

  AUTHORED(ToggleButtonProxy, _bossButton);
  AUTHORED(CanvasGroup, _bossButtonSprite);  // when it fades out, the glowing version of the button appears
  AUTHORED(Transform, _bossButtonIcon);
  SETTING(BossButtonAnimationSettings, _bossButtonAnimationSettings);
  AUTHORED(RunGameBossPanelWidget, _bossPanelWidget);
  // The position in this list is the slot index.
  AUTHORED_LIST(AbilityButtonWidget, _abilityWidgets, 3);  // one for each slot
  AUTHORED(ButtonProxy, _globalMapBtn);
  AUTHORED(ButtonProxy, _team);
  AUTHORED(ButtonProxy, _bank);
  AUTHORED(ButtonProxy, _rewards);
  AUTHORED(SceneObject, _rewardsAvailable);
  AUTHORED(SceneObject, _rewardsNotAvailable);
  SETTING(RunGameRewardAnimatorSettings, _rewardAnimatorSettings);
  AUTHORED(CanvasGroup, _looseSpalsh);
  SETTING(std::string, _soundOfDefeat);
  AUTHORED(CanvasGroup, _changeBiomSpalsh);
  AUTHORED(SceneObject, _debugRoot);
  AUTHORED(Text, _stageNum);

  // Null until OnCreated.
  std::unique_ptr<RunGameRewardAnimator> _runGameRewardAnimator;
  // UpdateButtons compares each new call with this value to detect a change.
  BossCall _bossCall = BossCall::impossible;
  // Outposts may be announced only while the first flag is true and the other two are false.
  bool _isOnScreen = false, _isShowingMessage = false, _isChangingBiom = false;
  // Kept so that a new animation can stop the one before it. A tween added here also belongs in
  // the list in CloseImpl.
  Tween _glowAnimation, _bossScaleAnimation, _looseTween, _changeBiomAnimation;
};

}  // namespace rungame_gui
