#pragma once

#include <optional>

#include "gui/customers/TappedBubbles.h"

namespace engine {
class Text;
}
namespace gui {
class CustomProgressBar;
}

namespace craft_gui {

// The bubble over a workbench. Shows how long the bench must cool down, and is animated when it is ready.
class WorkBenchBubbleWidget final : public customers_gui::TappedBubble<customers::IWorkbenchBubble> {
 public:
  static constexpr std::string_view ShowCompleteState = "workbench_bubble_scale_show",
                                    HideCompleteState = "workbench_bubble_scale_hide";

  void SetComplete(bool complete) override;
  void SetProgress(float progress, double secondsLeft) override;

 private:
  void OnShowAnimationFinished() override;

  AUTHORED(Text, _time);
  AUTHORED(SceneObject, _completeGO);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(GUIAnimationSetter, _completeStateAnimations);
  AUTHORED(GUIAnimationSetter, _flowAnimation);

  std::optional<Vector3> _initPosition;
  bool _isComplete = false;
};

}  // namespace craft_gui
