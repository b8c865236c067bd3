/*
 * Fills the bubbles that hang over objects in a siege, and turns taps on them into events or
 * camera moves. Callers push in hits, fractions and enemy names, and each bubble updates its own
 * images. Repeating pulses are kept in a Sequence member: a new pulse starts only while that
 * member tests false, and EndPulse both stops it and restores the target.
 */
#include "gui/towndefence/bubbles/SiegeBubbles.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "libs/base/Clock.h"

namespace towndefence_gui {

namespace {

Sequence Pulse(const Tracked* owner, SceneObject& target, std::string_view name, float pause) {
  return Sequence(owner)
      .Append(AnimationHelper::GetCustomAnimation(&target, name, false))
      .AppendInterval(pause)
      .SetLoops(Endless);
}

// A pulse can be ended halfway, so the target's scale and rotation are put back by hand. The kill
// comes first, so the animation can't overwrite the reset values.
void EndPulse(Sequence& pulse, Transform& target) {
  pulse.Kill();
  target.SetLocalScale(Vector3::One());
  target.SetLocalRotation({});
}

}  // namespace

BubbleParameters SiegeBubbleOver(Transform& anchor) {
  return {.anchorTransform = &anchor,
          .sceneType = {SceneType::towerDefenceScene},
          .bubbleTag = BubbleTag::TowerDefence};
}

void TownDefenceEmotionBubbleWidget::SetState(TownBubbleEmotionState state) {
  GUIConstants::LoadTownDefenceEmotionIcon(_icon, state);
}

void TownDefenceEmotionBubbleWidget::StartTimer(float time) {
  Sequence(this).AppendInterval(time).Append([this] { Hide(); });
}

// ---- bubbles for damage

void TownDefenceDamageBubbleWidget::OnAwake() {
  _button->AddClickListener(this, [this] {
    // The position is read before the event goes out, so a listener that changes this bubble can't
    // alter where the camera goes.
    Vector3 tower = worldTargetPosition();
    onClick.Raise();
    scene::CameraManager::instance()->MoveToPoint({tower.x, tower.z}, _moveTime);
  });
}

// Each hit sets the countdown back to the full time: with the default 1.5 s, a second hit after 1
// s keeps the bubble for 2.5 s in all. Further hits on health leave a running pulse alone, while a
// hit with onHp false hides the indicator and ends the pulse.
void TownDefenceDamageBubbleWidget::TakeDamage(bool onHp) {
  SetSuppressed(false);
  _timeLeft = _visibleTime;
  CanvasGroupExtension::Show(_hpDamageIndicator, onHp);
  if (!onHp)
    EndPulse(_punchAnimation, _hpDamageIndicator->transform());
  else if (!_punchAnimation)
    _punchAnimation = Pulse(this, _hpDamageIndicator->object(), _hpPunchAnimationName, 0);
}

void TownDefenceDamageBubbleWidget::UpdatePosition() {
  UIBubble::UpdatePosition();
  // Time is subtracted only while some is left, so the lines below run once per countdown. With
  // 0.01 s left and a frame of 0.02 s, the result is -0.01 and the bubble is hidden; the next
  // frame returns at the first test.
  if (_timeLeft <= 0 || (_timeLeft -= TheClock().deltaTime()) > 0) return;
  EndPulse(_punchAnimation, _hpDamageIndicator->transform());
  SetSuppressed(true);
}

// ---- bubbles for hordes and waves

void TownDefenceHordeBubbleWidget::SetHp(float fraction) { _hpBar->SetFillAmount(fraction); }

void TownDefenceHordeJumpBubbleWidget::OnAwake() { _button->AddClickListener(this, onBubbleClick); }
void TownDefenceHordeJumpBubbleWidget::SetFill(float fraction) { _fillSprite->SetFillAmount(fraction); }

void TownDefenceWaveSpawnBubbleWidget::OnAwake() { _button->AddClickListener(this, onClick); }
void TownDefenceWaveSpawnBubbleWidget::SetFill(float fraction) {
  _fillSprite->SetFillAmount(Clamp01(fraction));
}

// The boss colour depends on "boss" appearing anywhere in the name, in lower case. Any running
// pulse belonged to the previous content, so it ends here and StartPunchAnimation has to be called
// again.
void TownDefenceWaveSpawnBubbleWidget::InitEnemy(const std::string& enemyName) {
  GUIConstants::LoadTownDefenceEnemyIcon(_enemy, enemyName);
  _enemy->SetColor(enemyName.find("boss") != std::string::npos ? _bossColor : _commonColor);
  EndPulse(_punchAnimation, _punchAnimationTarget->transform());
}

void TownDefenceWaveSpawnBubbleWidget::StartPunchAnimation() {
  if (!_punchAnimation)
    _punchAnimation = Pulse(this, *_punchAnimationTarget, _punchAnimationName, _animationInterval);
}

Ref<SceneObject> TownDefenceStartGameBubbleWidget::tutorialButton() const { return &_button->object(); }

}  // namespace towndefence_gui
