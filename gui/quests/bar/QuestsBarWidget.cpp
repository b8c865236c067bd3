/*
 * Sets up the quest part of the HUD when the element starts: one presenter for the cards of the
 * top quests, one for the cards that pop up, and the button that opens the whole list.
 */
#include "gui/quests/bar/QuestsBarWidget.h"

#include "game/goals/quests/display/IQuestActivityPendingService.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/IGUILoader.h"
#include "gui/quests/bar/QuestsSideBarPresenter.h"
#include "gui/quests/bar/QuestsSideBarService.h"
#include "gui/quests/bar/ShopWindowActivityController.h"
#include "gui/quests/list/QuestsWindowPresenter.h"

namespace quests_gui {

void QuestsBarWidget::Initialize() {
  _questsButton->AddClickListener(this, [] { NewPresenter<QuestsWindowPresenter>()->ShowWindow(); });
  _sideBar = IoCUtility::InstantiateWithDependencies<QuestsSideBarPresenter>(TheGame::ioc());
  // The button's object is handed over because the side bar hides it while there are no quests.
  _sideBar->Init(_questsSideBarLocation, _shopWindowActivityController, &_questsButton->object(), _container);
  _popupQuestPresenter = IoCUtility::InstantiateWithDependencies<PopupQuestPresenter>(TheGame::ioc());
  _popupQuestPresenter->Init(_popupsSideBarLocation, _shopWindowActivityController, _popupQuestWidgetOptions);
}

}  // namespace quests_gui
