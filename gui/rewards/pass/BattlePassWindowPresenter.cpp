/*
 * Opens the window of the current pass and keeps it up to date. Show binds three presenters, for
 * the header, the days and the quests, and then subscribes to changes of the pass and of quests.
 * Every such event leads to OnBattlePassChanged, which refreshes all three or closes the window if
 * its pass is no longer current.
 */
#include "gui/rewards/pass/BattlePassWindowPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/goals/quests/IQuestService.h"
#include "gui/rewards/pass/BattlePassDaysListPresenter.h"
#include "gui/rewards/pass/BattlePassHeaderPresenter.h"
#include "gui/rewards/pass/BattlePassQuestsListPresenter.h"
#include "gui/rewards/pass/BattlePassWindow.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

BattlePassWindowPresenter::BattlePassWindowPresenter(IBattlePassManager& battlePassManager,
                                                     goals::IQuestService& quests)
    : _battlePassManager(battlePassManager),
      _quests(quests),
      _battleHeaderPresenter(IoCHelper::Instantiate<BattlePassHeaderPresenter>(TheGame::ioc())),
      _battleDayListPresenter(IoCHelper::Instantiate<BattlePassDaysListPresenter>(TheGame::ioc())),
      _battleQuestsListPresenter(IoCHelper::Instantiate<BattlePassQuestsListPresenter>(TheGame::ioc())) {}

void BattlePassWindowPresenter::Show(bool asMessage) {
  BattlePassPtr pass = _battlePassManager.current();
  // The days presenter needs a current pass, so nothing is opened or bound without one.
  if (!pass) return CustomLog::LogError("BattlePassManager.current == null");
  // Remembered so that a later event can tell whether another pass has taken this one's place.
  _battlePassId = pass->id;
  _window = asMessage ? EnqueueMessageWindow<BattlePassWindow>(MessagePriority::battle_pass)
                      : LoadWindow<BattlePassWindow>();
  _battleHeaderPresenter->Bind(_window->battlePassHeaderWidget, *pass);
  _battleDayListPresenter->Bind(_window);
  _battleQuestsListPresenter->Bind(_window->battlePassQuestsListWidget);
  // Subscribing comes after the three Bind calls, because a refresh uses the widgets that they
  // store.
  _battlePassManager.battlePassChanged.AddListener(this, [this](const auto&) { OnBattlePassChanged(); });
  // `battlePassChanged` isn't raised for progress in the pass's quests, or for their coins.
  for (auto* event : {&_quests.onQuestProgressChanged, &_quests.onQuestStatusChanged})
    event->Add(this, [this](const goals::QuestPtr&) { OnBattlePassChanged(); });
  // This event carries a string instead of a quest, so it can't join the loop above.
  _quests.onQuestCompleted.Add(this, [this](const std::string&) { OnBattlePassChanged(); });
  // A window that was enqueued as a message isn't shown from here.
  if (!asMessage) _window->Show();
}

// `battlePassChanged` may report a change of another pass, so this function reads the current pass.
void BattlePassWindowPresenter::OnBattlePassChanged() {
  // Events can still arrive while the window is closing, and must not refresh it or close it
  // again.
  if (!_window || _window->isClosing()) return;
  BattlePassPtr pass = _battlePassManager.current();
  if (!pass || pass->id != _battlePassId) return _window->Close();
  _battleDayListPresenter->Refresh();
  _battleQuestsListPresenter->Refresh();
  _battleHeaderPresenter->Refresh(*pass);
}

}  // namespace rewards_gui
