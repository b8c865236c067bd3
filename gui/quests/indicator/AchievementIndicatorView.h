#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class CustomProgressBar;
}  // namespace gui

namespace quests_gui {

struct AchievementMilestoneData;

// A card that slides in from the right and announces an achievement's progress.
class AchievementIndicatorView final : public UIElement {
 public:
  static constexpr std::string_view Ready = "quest/status/claim_reward";
  struct AnimationSettings {
    Ease ease = Ease::outQuad;
    float duration = 0.4f;
    FIELDS(ease, duration)
  };

  Event<const std::string&> onClick;  // with the achievement's ident
  void Init(const AchievementMilestoneData& data);
  // Lets the card slide in, wait, and slide out. `onShowingEnded` is called when the card begins to wait.
  Sequence ShowAnimated(Delegate<> onShowingEnded = {});
  void ClearAnimation();

 private:
  void Created() override;
  void OnEndAnimation();

  AUTHORED(Image, _icon);
  AUTHORED(Text, _status);
  AUTHORED(Text, _name);
  AUTHORED(CanvasGroup, _rootCanvasGroup);
  AUTHORED(CanvasGroup, _contentCanvasGroup);
  AUTHORED(CustomProgressBar, _progress);
  AUTHORED(ButtonProxy, _selector);
  SETTING(float, _innerContentFadeDuration, 0.3f);
  SETTING(float, _showPauseIntervalProgress, 1.5f);
  SETTING(float, _showPauseIntervalComplete, 2.5f);
  SETTING(AnimationSettings, _animationSettingsShow);
  SETTING(AnimationSettings, _animationSettingsHide);

  Sequence _sequence;
  std::string _ident;
  bool _isComplete = false;
};

}  // namespace quests_gui
