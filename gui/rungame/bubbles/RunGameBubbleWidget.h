#pragma once

#include <memory>
#include <optional>

#include "engine/ui/UIElement.h"
#include "game/rungame/RunGameEnums.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace gui {
class IBubbleManager;
}
namespace rungame {
class RunGameTimerComponent;
}

namespace rungame_gui {

// A bubble's content for one type of event, for example a critical hit.
class RunGameBubbleView : public UIElement {
 public:
  float showTime() const { return _showTime; }
  RunGameBubbleWidgetType bubbleWidgetType() const { return _bubbleWidgetType; }
  virtual void Init() {}

 private:
  SETTING(float, _showTime, 1);
  SETTING(RunGameBubbleWidgetType, _bubbleWidgetType, RunGameBubbleWidgetType::Crit);
};

class RunGameCritBubbleView final : public RunGameBubbleView {
 public:
  void Init() override;

 private:
  AUTHORED(GUIAnimationSetter, _animation);
  AUTHORED(GUIAnimationSetter, _colorAnimation);
};

// A bubble that tells what has just happened to a unit. It doesn't disappear while the run game is paused.
class RunGameBubbleWidget final : public UIBubble {
 public:
  Event<RunGameBubbleWidget&> onTimerEnded;

  void Init(std::shared_ptr<RunGameTimerComponent> timer, RunGameBubbleWidgetType type);
  float GetShowTime(RunGameBubbleWidgetType type) const;

 private:
  Ref<RunGameBubbleView> ViewOf(RunGameBubbleWidgetType type) const;

  AUTHORED_LIST(RunGameBubbleView, _runGameBubbleViews, 1);
  std::shared_ptr<RunGameTimerComponent> _timerComponent;
};

// Shows bubbles for a battle's events, and removes them when their time is over.
class RunGameBubbleVisualizer final : public Tracked {
 public:
  RunGameBubbleVisualizer(IBubbleManager& bubbleManager, IRKCommandDispatcher& commandDispatcher)
      : _bubbleManager(bubbleManager), _commandDispatcher(commandDispatcher) {}

  // `showTime`: the seconds until the bubble disappears, by default those of its template.
  void Show(const BubbleParameters& bubbleParams, RunGameBubbleWidgetType type,
            std::optional<float> showTime);
  void Clear();

 private:
  void OnTimerEnded(RunGameBubbleWidget& widget);

  IBubbleManager& _bubbleManager;
  IRKCommandDispatcher& _commandDispatcher;
  std::vector<Ref<RunGameBubbleWidget>> _bubbleWidgets;
};

}  // namespace rungame_gui
