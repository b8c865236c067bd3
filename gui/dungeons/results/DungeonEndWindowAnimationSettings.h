#pragma once

#include "engine/motion/Tween.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// The settings for the animations in DungeonEndWindow. The window's template contains the values.
struct DungeonEndWindowAnimationSettings {
  struct BlockTitleSettings {
    float duration = 0.1f, scale = 3;
    Ease ease = Ease::linear;
    FIELDS(duration, scale, ease)
  };
  struct BlockShowSettings {
    float duration = 0.1f, fromScale = 0.1f;
    Ease ease = Ease::linear;
    FIELDS(duration, fromScale, ease)
  };
  // The animation of a scale or an alpha; without `from` it begins with the present value.
  struct ValueSettings {
    float duration = 0, to = 0;
    Ease ease = Ease::outQuad;
    std::optional<float> from;
    FIELDS(duration, to, ease, from)
  };
  struct PunchSettings {
    float duration = 0, punch = 0;
    int32_t vibrato = 1;
    float elasticity = 1;
    Ease ease = Ease::outQuad;
    FIELDS(duration, punch, vibrato, elasticity, ease)
  };
  using ScaleSettings = ValueSettings;
  using FadeSettings = ValueSettings;
  using ScaleWithFadeSettings = BlockShowSettings;

  BlockTitleSettings blockTitleSettings;
  BlockShowSettings blockShowSettings;
  FadeSettings staminaHideFade, restHideFade, expHideFade, unselectShadowFade;
  float staminaFillDuration = 0, staminaFillDelay = 0, expFillDuration = 0, expFillDelay = 0;
  ScaleWithFadeSettings restShowScaleWithFade, expShowScaleWithFade, injuredScaleWithFade;
  ScaleSettings restBubbleScale, selectScale, unselectScale;
  PunchSettings selectPunch;
  FIELDS(blockTitleSettings, blockShowSettings, staminaHideFade, restHideFade, expHideFade,
         unselectShadowFade, staminaFillDuration, staminaFillDelay, expFillDuration, expFillDelay,
         restShowScaleWithFade, expShowScaleWithFade, injuredScaleWithFade, restBubbleScale, selectScale,
         unselectScale, selectPunch)
};

// Makes the tweens for the results of a run. Start values are set at once, not when the tween begins.
struct DungeonEndWindowAnimationHelper {
  using Settings = DungeonEndWindowAnimationSettings;

  // Plays a sound, and shows the block, then its header.
  static Sequence ConstructShowBlockAnimation(Component& block, const Ref<Text>& header, const Settings& how);
  static Sequence ConstructShowBlockHeaderAnimation(const Ref<Text>& header, const Settings& how);
  static Sequence ConstructScaleWithFade(const Ref<CanvasGroup>& group,
                                         const Settings::ScaleWithFadeSettings& how);
  static Tween ConstructScale(const Ref<Component>& target, const Settings::ScaleSettings& how);
  static Tween ConstructPunch(const Ref<Component>& target, const Settings::PunchSettings& how);
  static Tween ConstructFade(const Ref<CanvasGroup>& group, const Settings::FadeSettings& how);
};

}  // namespace dungeons_gui
