/*
 * Declares the presenter that joins the pass's data, the quest service and the quests widget. Bind
 * comes first, because Refresh writes to the widget that Bind stores.
 */
#pragma once

#include "game/rewards/IBattlePassManager.h"
#include "gui/rewards/pass/BattlePassQuestsListWidget.h"
#include "gui/widgets/lists/Carousel.h"

namespace goals {
class IQuestService;
}

namespace rewards_gui {

// Lists today's tasks in the window of the pass, with the unfinished ones first.
class BattlePassQuestsListPresenter final : public Tracked {
 public:
  BattlePassQuestsListPresenter(IBattlePassManager& battlePassManager, goals::IQuestService& questService)
      : _battlePassManager(battlePassManager), _questService(questService) {}

  void Bind(const Ref<BattlePassQuestsListWidget>& widget);
  void Refresh();

 private:
  // Logs an error and returns none if the quest has no objective.
  std::optional<BattlePassTaskViewModel> TaskOf(const BattlePassQuestData& meta) const;

  IBattlePassManager& _battlePassManager;
  goals::IQuestService& _questService;
  Ref<BattlePassQuestsListWidget> _widget;
  // Rows are held by their base class because the list mixes open and finished ones.
  Carousel<BattlePassTaskViewModel, IBattlePassTaskItem> _tasks;
};

}  // namespace rewards_gui
