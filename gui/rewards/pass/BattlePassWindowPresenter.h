#pragma once

#include <memory>

#include "game/rewards/IBattlePassManager.h"
#include "gui/core/Presenter.h"

namespace goals {
class IQuestService;
}

namespace rewards_gui {

class BattlePassDaysListPresenter;
class BattlePassHeaderPresenter;
class BattlePassQuestsListPresenter;
class BattlePassWindow;

// Opens the window of the battle pass and keeps it up to date. When the pass ends, the window closes.
class BattlePassWindowPresenter final : public Presenter {
 public:
  BattlePassWindowPresenter(IBattlePassManager& battlePassManager, goals::IQuestService& quests);
  // If `asMessage`, the window waits in the queue of popups. Otherwise it opens at once.
  void Show(bool asMessage);

 private:
  void OnBattlePassChanged();

  IBattlePassManager& _battlePassManager;
  goals::IQuestService& _quests;
  Ref<BattlePassWindow> _window;
  std::shared_ptr<BattlePassHeaderPresenter> _battleHeaderPresenter;
  std::shared_ptr<BattlePassDaysListPresenter> _battleDayListPresenter;
  std::shared_ptr<BattlePassQuestsListPresenter> _battleQuestsListPresenter;
  uint32_t _battlePassId = 0;
};

}  // namespace rewards_gui
