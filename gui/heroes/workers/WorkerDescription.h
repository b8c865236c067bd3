#pragma once

#include "gui/heroes/widgets/WidgetForward.h"

namespace goals {
class IGoal;
}
namespace player {
class Worker;
}

namespace heroes_gui {

// The bonus that a worker's level gives to his crafts, such as "+6%".
std::string WorkerBonusText(const player::Worker& worker, int32_t level);

// A worker's name and profession, and his progress to the next level, which updates itself. Used in his cell
// of the roster and in his window.
class WorkerDescription final : public UIElement {
 public:
  void Init(const player::Worker& worker);
  void Dispose();

 private:
  void Created() override;
  void Destroyed() override { Dispose(); }
  void Refresh();
  void ShowTooltip();

  AUTHORED(RawImage, _workerIcon);
  AUTHORED(Text, _workerName);
  AUTHORED(Text, _workerLevel);
  AUTHORED(Text, _profession);
  OPTIONAL(Text, _updateValue);  // the worker's bonus
  AUTHORED(CustomProgressBar, _workerExp);
  AUTHORED(Text, _levelCapText);
  OPTIONAL(SceneObject, _expIcon);
  OPTIONAL(ButtonProxy, _buttonExp);

  Ref<const player::Worker> _worker;
  std::shared_ptr<goals::IGoal> _goal;  // null if there is none
  Subscription _onGoal, _onBuilding;
  Color _defaultLevelColor;
};

}  // namespace heroes_gui
