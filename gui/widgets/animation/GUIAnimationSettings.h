#pragma once

#include "engine/assets/Assets.h"
#include "engine/motion/Tweens.h"
#include "libs/base/Namespaces.h"

namespace gui {

ENUM(CustomAnimationType, int32_t, Punch = 1, LocalMove, AlphaGroup, AlphaChar, LocalRotation, Scale, Colored,
     NumberScroll, FlipColor, MoveFromGlobalPoint, PunchMove, ItemFallout, LightColor, Path, ColoredFixed,
     PerCharacterOutput)

// An animation of the library in Settings/GUIAnimationSettings.json. That file explains which values each
// type of animation uses.
struct LibAnimationData {
  std::string name;
  CustomAnimationType customAnimationType = CustomAnimationType::Punch;
  float duration = 1, delay = 0;
  Easing curve = Ease::linear;
  LoopType loopType = LoopType::restart;
  int32_t loops = 1;
  Vector3 startV3, fromV3, toV3;
  PathType pathType = PathType::linear;
  std::vector<Vector3> waypoints;
  float start = 0, from = 0, to = 0;
  int32_t num = 0;
  std::string str;
  std::string strArray;  // a colour, or durations for 1, 2, 3... widgets: "1.2;1.5;2.4"
  bool isCondition = false;
  FIELDS(name, Also("type", customAnimationType), duration, delay, curve, loopType, loops, startV3, fromV3,
         toV3, pathType, waypoints, start, from, to, num, str, strArray, isCondition)
};

// The library of animations, in "Settings/GUIAnimationSettings".
struct GUIAnimationSettings : SettingsAsset {
  std::vector<LibAnimationData> animationData;
  FIELDS(animationData)
};

// How a price button moves while it waits for a second tap to confirm the purchase.
struct GUIAnimationApplyButtonSettings : SettingsAsset {
  static const GUIAnimationApplyButtonSettings& instance();

  float applyMaxDelay = 5, disableGlowTimeOffset = 0.2f;
  float pulsePower = 1.1f, pulseTime = 0.5f;
  Ease pulseEase = Ease::outQuad, bounceInEase = Ease::outElastic, bounceOutEase = Ease::outElastic;
  float bounceOutTime = 0.5f;
  float punchPower = -0.1f, punchDuration = 0.15f;
  int32_t vibrato = 10;
  float elasticity = 1;
  FIELDS(applyMaxDelay, disableGlowTimeOffset, pulsePower, pulseTime, pulseEase, bounceInEase, bounceOutEase,
         bounceOutTime, punchPower, punchDuration, vibrato, elasticity)
};

// How the items in a ShowcaseWindow appear, one after the other.
struct GUIAnimationShowCaseSlotsSettings : SettingsAsset {
  struct MoveAnimation {
    Easing easeCurve = Ease::linear;
    float startOffset = 60;
    FIELDS(easeCurve, startOffset)
  } moveAnimation;
  struct FadeAnimation {
    Easing easeCurve = Ease::linear;
    float duration = 0.2f;
    FIELDS(easeCurve, duration)
  } fadeAnimation;
  float duration = 0.4f, nextAnimationStartOffset = -0.1f;
  FIELDS(moveAnimation, fadeAnimation, duration, nextAnimationStartOffset)
};

// The parameters of a tween in a settings file.
struct StandardAnimationParameters {
  float duration = 1;
  Ease easeType = Ease::outQuad;
  Easing easeCurve = Ease::linear;
  int32_t loops = 1;
  bool autoKill = true, isActive = true, autoPlay = true;
  Color endValueColor;
  std::string endValueString;
  Rect endValueRect;
  FIELDS(duration, easeType, easeCurve, loops, autoKill, isActive, autoPlay, endValueColor, endValueString,
         endValueRect)
};

}  // namespace gui
