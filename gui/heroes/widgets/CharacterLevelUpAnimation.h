#pragma once

#include "engine/motion/Tween.h"
#include "game/data/ModFunction.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace core {
class PoolObject;
}

namespace heroes_gui {

class StatsDiffWidgetView;

struct CharacterLevelUpAnimationSettings {
  // the title
  float startDelay = 0.2f, titleGlowDelay = 0.45f, titleGlowDur = 0.35f, fadeOutDur = 0.25f,
        titlePunchDur = 0.4f;
  Easing titlePunchCurve = Ease::outBack;
  float startScaleNextBg = 1.4f, nextTextStartScale = 1.8f;
  // the stats
  Easing statBounceCurve = Ease::outBack;
  float statBackStartScale = 1.5f, statStartScale = 0.3f, scaleOutDur = 0.25f, statsDelay = 0.15f,
        jumpDistance = 24, jumpDur = 0.14f, scaleInDur = 0.3f;
  // the skill, if one is shown instead of the stats
  float skillsStartScale = 1.4f;
  FIELDS(startDelay, titleGlowDelay, titleGlowDur, fadeOutDur, titlePunchDur, titlePunchCurve,
         startScaleNextBg, nextTextStartScale, statBounceCurve, statBackStartScale, statStartScale,
         scaleOutDur, statsDelay, jumpDistance, jumpDur, scaleInDur, skillsStartScale)
};

// The animation for a new level or rank: the old and new numbers, then the stats or skill, then the button to
// continue. In templates, `heroAdvance` is the row with the two numbers.
class CharacterLevelUpAnimation final : public Component {
 public:
  // Shows the changed stats if `modFunction` is `action_change_stats`, otherwise the skill.
  void PlayAnimation(ModFunction modFunction);
  void Clear();

 private:
  void Destroyed() override { Clear(); }
  Sequence TitleSequence();
  Sequence GlowSequence();
  Sequence RewardSequence(bool ofStats);
  void SpawnGlow();
  void ReleaseGlow();

  AUTHORED(CanvasGroup, _current);
  AUTHORED(CanvasGroup, _next);
  AUTHORED(RectTransform, _nextTextTransform);
  AUTHORED(Image, _arrow);
  AUTHORED(Image, _glowImage);
  AUTHORED(SceneObject, _nextButton);
  AUTHORED(StatsDiffWidgetView, _statsDiffWidget);
  SETTING(std::vector<Ref<RectTransform>>, _additionalWidgets);  // appear together with the stats
  AUTHORED(CanvasGroup, _rewardContainer);
  OPTIONAL(RectTransform, _skillTransform);
  AUTHORED(SceneObject, _particleRoot);
  SETTING(CharacterLevelUpAnimationSettings, _animationSettings);

  Ref<PoolObject> _poolParticleGO;
  Sequence _mainSequence;
};

}  // namespace heroes_gui
