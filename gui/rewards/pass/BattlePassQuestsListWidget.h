/*
 * Declares the view model of a task, the two kinds of row that show it, and the widget around
 * them. The presenter picks a row's prefab by isCompleted, and the carousel's rows are then filled
 * through the virtual SetModel.
 */
#pragma once

#include "core/commands/payloads/quests/QuestPayloads.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
#include "gui/widgets/timers/TimeLeft.h"

namespace engine {
class Text;
}
namespace goals {
class IGoal;
}
namespace gui {
class CustomProgressBar;
class ScrollRectCarouselView;
}  // namespace gui
namespace quests_gui {
class QuestIconWidget;
}

namespace rewards_gui {

// What a row needs to draw itself. The objective and client data are held by value, so a finished
// task can be shown without its quest.
struct BattlePassTaskViewModel {
  bool isCompleted = false;
  std::shared_ptr<goals::IGoal> goal;  // null if the task is complete
  QuestObjective questObjective;
  QuestData::ClientData clientData;
};

// A row in the list of today's tasks.
class IBattlePassTaskItem : public BaseScrollElement {
 public:
  // Overrides call this version for the title and icon, after they have checked that the task
  // suits the row.
  virtual void SetModel(const BattlePassTaskViewModel& viewModel);

 private:
  AUTHORED(Text, _title);
  AUTHORED(quests_gui::QuestIconWidget, _icon);
};

// The row of an open task. Its model needs a goal for the progress bar.
class BattlePassTaskItem final : public IBattlePassTaskItem {
 public:
  // The prefab at this path must carry this class, since the presenter selects the row by path
  // alone.
  static constexpr const char* LoadPath = "Views/CarouselItems/BattlePassTaskViewItem";
  void SetModel(const BattlePassTaskViewModel& viewModel) override;

 private:
  AUTHORED(CustomProgressBar, _progressBar);
};

class BattlePassTaskDoneItem final : public IBattlePassTaskItem {
 public:
  static constexpr const char* LoadPath = "Views/CarouselItems/BattlePassTaskDoneViewItem";
  void SetModel(const BattlePassTaskViewModel& viewModel) override;
};

// Today's tasks, how many are done, and the time that is left for them.
class BattlePassQuestsListWidget final : public UIElement {
 public:
  static constexpr std::string_view BattlePassTitle = "gui/window/battle_pass/title_daily_quests";

  // Public because the presenter attaches its carousel to it.
  AUTHORED(ScrollRectCarouselView, carouselView);
  void SetTittle(int32_t completedQuests, int32_t totalQuests);
  void BindTimer(const std::shared_ptr<Timer>& dayTimer);

 private:
  void SetTimerText(double duration);

  AUTHORED(Text, _title);
  AUTHORED(Text, _timeValue);
  TimeLeft _dayTimer;
};

}  // namespace rewards_gui
