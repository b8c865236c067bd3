#pragma once

#include "gui/heroes/widgets/WidgetForward.h"

namespace goals {
class IGoal;
}
namespace player {
class Worker;
}

namespace heroes_gui {

// The crafting bonus that the worker has at this level, for example "+6%".
std::string WorkerBonusText(const player::Worker& worker, int32_t level);

// A worker's name, profession, level and experience. The widget updates itself when his level or experience
// changes.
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
  OPTIONAL(Text, _updateValue);  // the worker's crafting bonus, for example "+6%"
  AUTHORED(CustomProgressBar, _workerExp);
  AUTHORED(Text, _levelCapText);
  OPTIONAL(SceneObject, _expIcon);
  OPTIONAL(ButtonProxy, _buttonExp);

  Ref<const player::Worker> _worker;
  std::shared_ptr<goals::IGoal> _goal;  // the worker's next level; may be null
  Subscription _onGoal, _onBuilding;
  Color _defaultLevelColor;
};

}  // namespace heroes_gui
