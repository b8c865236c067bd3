#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "game/data/PriceContainer.h"
#include "game/data/Reward.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class CanvasGroup;
class Text;
class TweenAnimation;
}  // namespace engine
namespace gui {
class BuyButton;
class CustomProgressBar;
class PreviewConnector;
}  // namespace gui

namespace shell_gui {

class GroupedRewardsPannel;
class RarityParticleContainer;

ENUM(LevelsTitleMode, int32_t, Hidden = 0, SelectBox, BombTitle, Victory)

// The arcade's window: the screen with the boxes, the level, the rewards won so far, and the buttons.
class ShellGameWindow final : public GUIDialog {
 public:
  Event<> onEndGame, onLoose, onRetry, onSkip, onOpenFullRewardList;

  AUTHORED(SceneObject, widgetsRoot);  // the parent of the widgets that show what the boxes contain
  AUTHORED(SceneObject, rewardsSubDialogRoot);
  AUTHORED(RarityParticleContainer, particles);

  // ---- the arcade's screen
  Ref<SceneObject> arcadeScreen() const;
  // Converts a position in the 3D scene into the position in the window where the player sees it.
  Vector3 GetPositionOnPreview(const Vector3& position) const;
  void SetPreviewClickEnabled(bool isEnabled);
  void SetArcadeTitleMode(LevelsTitleMode mode);
  Tween FadeInScreen();  // darkens the arcade's screen
  Tween SetScreenFade(float value);

  // ---- the level
  Tween AnimateProgressBar(int32_t level, int32_t maxLevel);  // from the previous level to `level`
  void ShowNextLevel(int32_t level, int32_t maxLevel, bool animate);
  void SetLevelsTextEnabled(bool enabled) { _level->SetActive(enabled); }
  void SetLevelsProgressEnabled(bool enabled);

  // ---- the state of the game
  void ShowNextRoll(int32_t level, int32_t maxLevel, bool canTakeRewards);
  void ShowLoose(const std::optional<PriceContainer>& retryPrice);
  void SetVictoryScreen();
  void SetWarningFrameEnabled(bool enabled);
  void ResetState();

  // ---- the buttons
  // SetInteractive(false) disables the buttons. The player can then tap anywhere to skip the animation.
  void SetInteractive(bool isInteractive);
  void SetButtonsEnabled(bool enabled);

  // ---- what the player has won
  void SetRewards(const std::vector<Reward>& rewards);
  void AddReward(const Reward& reward);  // also shows sparks
  Vector3 GetDumpPositionFor(const Reward& reward) const;

 private:
  void OnCreated() override;
  void SetNextLevel(int32_t level, int32_t maxLevel);
  Tween FadeScreen(float to, float seconds);
  void UpdateControls();

  AUTHORED(PreviewConnector, _previewConnector);
  AUTHORED(CanvasGroup, _screenFader);
  AUTHORED(TweenAnimation, _warningFrame);
  AUTHORED(Text, _levelsTitle);
  SETTING(Color, _selectBoxColor);
  SETTING(Color, _bombColor);
  SETTING(Color, _victoryColor);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(SceneObject, _level);
  AUTHORED(Text, _levelForeground);  // the number of the current level
  AUTHORED(Text, _levelBackground);  // the number of levels
  AUTHORED(GroupedRewardsPannel, _rewardsPannel);
  AUTHORED(CanvasGroup, _controllsCanvasGroup);
  AUTHORED(ButtonProxy, _endGameButton);
  AUTHORED(ButtonProxy, _looseButton);
  AUTHORED(BuyButton, _retryButton);
  AUTHORED(ButtonProxy, _rewardsButton);
  AUTHORED(ButtonProxy, _skipButton);

  bool _isInteractive = false, _areButtonsEnabled = false;
  Tween _screenFade;
};

}  // namespace shell_gui
