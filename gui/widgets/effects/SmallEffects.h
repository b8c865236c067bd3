#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Graphic;
}

namespace gui {

// Fades in a portrait, unless it is loaded in the frame in which this object was created.
class PortraitFader {
 public:
  static constexpr float FadeInDuration = 0.5f;

  PortraitFader();
  void Fade(const Ref<Graphic>& portrait);
  // Ends the animation, so that the portrait is fully visible.
  void Dispose() { std::exchange(_fading, {}).Complete(); }

 private:
  int64_t _startFrame;
  Tween _fading;
};

// Lets a graphic pulse, independently of the game's time scale. When the pulsing ends, the graphic keeps its
// current opacity.
class SoftBlinkAnimation final : public Component {
 public:
  void StartBlink();
  void EndBlink() { _softBlinkTween.Kill(); }

 private:
  void Disabled() override { EndBlink(); }

  AUTHORED(Graphic, _graphic);
  SETTING(float, _duration, 1);
  SETTING(float, _minOpacity, 0);
  SETTING(float, _maxOpacity, 1);
  SETTING(Ease, _ease, Ease::outQuad);
  Tween _softBlinkTween;
};

// Plays an animation by its name (see AnimationHelper::FindPreset), independently of the game's time scale.
class GUIPlayAnimationOneShot final : public Component {
 public:
  void Play();  // continues from where it was paused
  void Pause() { _animation.Pause(); }

  SETTING(std::string, animationName);
  OPTIONAL(SceneObject, component);  // the animated object; by default the one with this component
  SETTING(bool, autoPlay, false);
  SETTING(LoopType, loopType, LoopType::restart);
  SETTING(int32_t, loops, 0);  // 0: as often as the preset defines

 private:
  void Enabled() override;
  void Disabled() override { Pause(); }
  void Destroyed() override { _animation.Kill(); }

  Tween _animation;
  bool _isBuilt = false;
};

}  // namespace gui
