#pragma once

#include "gui/heroes/widgets/WidgetForward.h"

namespace goals {
class IGoal;
}
namespace player {
class Worker;
}

namespace heroes_gui {

// What a worker's level gives to his crafts: "+6%".
std::string WorkerBonusText(const player::Worker& worker, int32_t level);

// Who a worker is, and how far it is to his next level, which is kept up to date. It is part of his cell in
// the roster and of his window.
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
  std::shared_ptr<goals::IGoal> _goal;  // or null
  Subscription _onGoal, _onBuilding;
  Color _defaultLevelColor;
};

}  // namespace heroes_gui
