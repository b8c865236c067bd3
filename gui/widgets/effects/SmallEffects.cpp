#include "gui/widgets/effects/SmallEffects.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Graphic.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "libs/base/Clock.h"

namespace gui {

PortraitFader::PortraitFader() : _startFrame(TheClock().frame()) {}

void PortraitFader::Fade(const Ref<Graphic>& portrait) {
  if (TheClock().frame() == _startFrame) return;
  Dispose();
  portrait->SetAlpha(0);
  _fading = TweenAlpha(portrait, 1, FadeInDuration);
}

void SoftBlinkAnimation::StartBlink() {
  EndBlink();
  _softBlinkTween = TweenAlpha(_graphic, _minOpacity, _duration)
                        .From(_maxOpacity)
                        .SetEase(_ease)
                        .SetLoops(Endless, LoopType::yoyo)
                        .SetUnscaled();
}

void GUIPlayAnimationOneShot::Play() {
  if (!std::exchange(_isBuilt, true)) {
    _animation = AnimationHelper::GetCustomAnimation(component ? component : &object(), animationName, false);
    _animation.SetUnscaled();
    if (loops != 0) _animation.SetLoops(loops, loopType);
  }
  _animation.Play();
}

void GUIPlayAnimationOneShot::Enabled() {
  if (autoPlay) Play();
}

}  // namespace gui
