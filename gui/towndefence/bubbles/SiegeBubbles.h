#pragma once

#include <string>

#include "engine/motion/Tween.h"
#include "game/goals/ITutorialTargets.h"
#include "gui/towndefence/SiegeGuiForward.h"
#include "gui/widgets/bubbles/UIBubble.h"
#include "libs/base/Enums.h"

namespace towndefence_gui {

ENUM(TownBubbleEmotionState, int32_t, TowerDestroyed = 0, HeroKilled, TavrekKilled, HeroEjected)

// The parameters that all bubbles of a battle have in common.
BubbleParameters SiegeBubbleOver(Transform& anchor);

// A bubble with an icon for what has just happened.
class TownDefenceEmotionBubbleWidget final : public UIBubble {
 public:
  void SetState(TownBubbleEmotionState state);
  void StartTimer(float time);  // hides the bubble after `time` seconds

 private:
  AUTHORED(Image, _icon);
};

// A bubble that appears for a while at a tower that was hit. If the tower is off the screen, the bubble is at
// the screen's edge. A tap on it moves the camera to the tower.
class TownDefenceDamageBubbleWidget final : public UIBubble {
 public:
  void TakeDamage(bool onHp);
  void UpdatePosition() override;

 private:
  void OnAwake() override;

  SETTING(std::string, _hpPunchAnimationName, "town_defence_widget_pulse");
  SETTING(float, _visibleTime, 1.5f);
  SETTING(float, _moveTime, 0.5f);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(CanvasGroup, _hpDamageIndicator);

  float _timeLeft = 0;
  Sequence _punchAnimation;
};

class TownDefenceHordeBubbleWidget final : public UIBubble {
 public:
  void SetHp(float fraction);

 private:
  AUTHORED(Image, _hpBar);
};

class TownDefenceHordeJumpBubbleWidget final : public UIBubble {
 public:
  Event<> onBubbleClick;
  void SetFill(float fraction);

 private:
  void OnAwake() override;

  AUTHORED(ButtonProxy, _button);
  AUTHORED(Image, _fillSprite);
};

// A bubble that counts down to the next wave of a spawn point.
class TownDefenceWaveSpawnBubbleWidget : public UIBubble {
 public:
  void InitTutorIdent(std::string spawnPositionName) { _ident = std::move(spawnPositionName); }
  void InitEnemy(const std::string& enemyName);
  void SetFill(float fraction);
  void StartPunchAnimation();

  SETTING(float, cameraMoveDuration, 0.5f);

 protected:
  std::string _ident;
  AUTHORED(ButtonProxy, _button);

 private:
  void OnAwake() override;

  SETTING(std::string, _punchAnimationName, "notif_punch");
  SETTING(float, _animationInterval, 1);
  SETTING(Color, _commonColor);
  SETTING(Color, _bossColor);
  AUTHORED(Image, _fillSprite);
  AUTHORED(Image, _enemy);
  AUTHORED(SceneObject, _punchAnimationTarget);

  Sequence _punchAnimation;
};

// The bubble of a wave that comes at the start of the battle. A tap on the bubble starts the battle. If the
// spawn point is off the screen, the tap moves the camera there instead.
class TownDefenceStartGameBubbleWidget final : public TownDefenceWaveSpawnBubbleWidget,
                                               public goals::ITutorialBubble {
 public:
  Kind tutorialKind() const override { return Kind::startGame; }
  std::string tutorialIdent() const override { return _ident; }
  Ref<SceneObject> tutorialButton() const override;
};

}  // namespace towndefence_gui
