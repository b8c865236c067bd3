#include "gui/widgets/feedback/CheckWidgets.h"

#include "core/audio/AudioHelper.h"
#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "gui/controls/GUIConstants.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "libs/base/Text.h"

namespace gui {

// ---- AnimatedCheckResultWidget

void AnimatedCheckResultWidget::Init(float delay, std::string_view spritePath, std::string_view spriteName,
                                     const std::string& glowPoolName,
                                     const Ref<TweenAnimationWatcher>& watcher, Delegate<> onReady,
                                     Delegate<> onStart) {
  GOUtils::LoadAddressableIcon(_image, spritePath, spriteName);
  if (!glowPoolName.empty()) _poolObject = SimplePoolManager::Spawn(glowPoolName, &object());
  Sequence sequence = TweenAnimationWatcher::Watched(this, watcher);
  sequence.AppendInterval(delay)
      .Append(std::move(onStart))
      .Append(TweenScale(_image, 1.3f, 1).From(0.35f).SetEase(Ease::inOutElastic));
  if (_poolObject) {
    _poolObject->object().SetAsFirstSibling();
    sequence.Join(TweenScale(_poolObject, 0.3f, _glowShowTime).From(0).SetEase(Ease::outFlash));
  }
  sequence.Join(TweenAlpha(_root, 1, 0.25f).From(0))
      .Join(TweenShake(_image, {5, 5, 0}, 1, 13))
      .Append(TweenScale(_image, 1.0f, 0.25f))
      .AppendInterval(_poolObject ? _withGlowHideDelay : _withoutGlowHideDelay)
      .Append([this, onReady] {
        Clear();
        onReady();
      })
      .Append(TweenScale(_image, 0.0f, 0.5f).SetEase(Ease::flash))
      .Join(TweenAlpha(_root, 0, 0.5f).SetEase(Ease::flash));
}

void AnimatedCheckResultWidget::Clear() {
  if (Ref<PoolObject> glow = std::exchange(_poolObject, {})) glow->Release();
}

// ---- ShatteringWidget

void ShatteringWidget::AppendAppearing(Sequence& sequence) {
  for (const auto* parts : {&_rightParts, &_leftParts})
    for (const Ref<Transform>& part : *parts) {
      part->SetLocalPosition({});
      part->SetLocalScale(Vector3::One());
    }
  _partsCanvasGroup->SetAlpha(1);
  sequence.Append(TweenAlpha(_parentCanvas, 1, _parentFadeOutDuration).From(0).SetEase(Ease::outFlash));
  for (const Ref<Image>& icon : _icons) {
    icon->SetColor(Color::White());
    sequence.Join(TweenAlpha(icon, 1, _parentFadeOutDuration).From(0));
  }
  sequence.AppendInterval(_preSuccessDelay);
}

void ShatteringWidget::AppendParting(Sequence& sequence, const Vector3& delta, float seconds,
                                     const Vector3* scale) {
  Sequence parting(this);
  for (const auto* parts : {&_rightParts, &_leftParts})
    for (const Ref<Transform>& part : *parts) {
      parting.Join(TweenLocalMove(part, parts == &_rightParts ? delta : -delta, seconds));
      if (scale) parting.Join(TweenScale(part, *scale, seconds));
    }
  sequence.Append(parting);
}

void ShatteringWidget::AppendCracking(Sequence& sequence) {
  AppendParting(sequence, _partMiddleMoveDelta, _partsMiddleMoveDuration, nullptr);
}

void ShatteringWidget::AppendFalling(Sequence& sequence, float delay) {
  sequence.AppendInterval(_partsHalfBrokenPauseDuration);
  float darkAt = delay + _parentFadeOutDuration + _preSuccessDelay + _partsMiddleMoveDuration + _goDarkDelay;
  for (const Ref<Image>& icon : _icons)
    sequence.Insert(darkAt, TweenColor(icon, _partsGrayColor, _goDarkDuration));
  AppendParting(sequence, _partEndMoveDelta, _partsEndMoveDuration, &_partEndScale);
  sequence.Join(Sequence(this)
                    .AppendInterval(_partsFadeDelay)
                    .Append(TweenAlpha(_partsCanvasGroup, 0, _partsFadeDuration)));
}

void AnimatedHazardDisableWidget::Init(float delay, std::string_view hazardIcon,
                                       const Ref<TweenAnimationWatcher>& watcher,
                                       Delegate<> onHazardDestroyed, Delegate<> onReady) {
  _glowCanvas->SetAlpha(0);
  _successCanvas->SetAlpha(0);
  _redGlow->SetAlpha(1);
  _successIcon->SetLocalScale(Vector3::One());
  if (!hazardIcon.empty())
    for (const Ref<Image>& icon : _icons)
      GOUtils::LoadAddressableIcon(icon, Format(GUIConstants::DUNGEONS_HAZARD_PATH, hazardIcon));

  Sequence sequence = TweenAnimationWatcher::Watched(this, watcher);
  AppendAppearing(sequence.AppendInterval(delay));
  sequence.Append(
      [] { AudioHelper::PlaySound(AudioHelper::SoundGroup::BaseAdventures, GUISound::adv_luck_check); });
  AppendCracking(sequence);
  AppendFalling(sequence.Append(std::move(onHazardDestroyed)), delay);
  sequence.Join(TweenAlpha(_redGlow, 0, _redGlowFadeDuration)).Join(SuccessSequence(std::move(onReady)));
}

Sequence AnimatedHazardDisableWidget::SuccessSequence(Delegate<> onReady) {
  return Sequence(this)
      .Append(
          TweenPunchScale(_successIcon, Vector3::One() * _successIconPunchSize, _successScaleOutDuration, 1)
              .SetEase(Ease::outFlash))
      .Join(TweenAlpha(_successCanvas, 1, _successFadeOutDuration))
      .Join(TweenAlpha(_glowCanvas, 1, _successFadeOutDuration).SetEase(Ease::outFlash))
      .AppendInterval(_successShowTime)
      .Append(std::move(onReady))
      .Append(TweenScale(_successIcon, 0.0f, _successScaleInDuration).SetEase(Ease::inBack))
      .Join(TweenAlpha(_successCanvas, 0, _successFadeInDuration).SetEase(Ease::inQuad))
      .Join(TweenAlpha(_glowCanvas, 0, _successFadeInGlowDuration).SetEase(Ease::outCubic))
      .Join(TweenScale(_glowCanvas, 0.0f, _successFadeInGlowDuration).SetEase(Ease::inBack));
}

void AnimatedBreakConsumableWidget::Init(const Ref<Image>& parentImage,
                                         const Ref<TweenAnimationWatcher>& watcher, Delegate<> onScaleUp) {
  for (const Ref<Image>& icon : _icons) icon->SetSprite(parentImage->sprite());
  Ref<RectTransform> lifted = &parentImage->rectTransform();
  Sequence sequence = TweenAnimationWatcher::Watched(this, watcher);
  AppendAppearing(sequence);
  sequence.Append(TweenAlpha(parentImage, 0, _fadeDuration))
      .Append(TweenScale(this, _maxAnimScale, _scaleDuration).SetEase(_scaleEase))
      .Join(TweenAnchored(lifted, lifted->anchoredPosition() + _mainMoveOffset, _anchorPosDuration))
      .Append(std::move(onScaleUp));
}

void AnimatedBreakConsumableWidget::AnimateBreakConsumable(Delegate<> onBreak) {
  Sequence sequence(this);
  AppendCracking(sequence);
  AppendFalling(sequence, 0);
  sequence.Append(std::move(onBreak));
}

}  // namespace gui
