#pragma once

#include <deque>

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "game/goals/quests/display/QuestInfo.h"

namespace goals {
class IQuestActivityPendingService;
}
namespace gui {
class IGUILoader;
}

namespace quests_gui {

class QuestItemSideBarWidget;
class QuestsSideBarService;
class ShopWindowActivityController;

struct PopupQuestWidgetOptions {
  float MoveToShowTime = 0.6f, DelayToShowTime = 1.1f, MoveToHideTime = 0.3f;  // seconds
  FIELDS(MoveToShowTime, DelayToShowTime, MoveToHideTime)
};

// Lets tasks of the battle pass that have made progress slide in from the side, one after the other. A task
// whose animation is interrupted is shown again.
class PopupQuestPresenter final : public Tracked {
 public:
  PopupQuestPresenter(IGUILoader& guiLoader, QuestsSideBarService& questsSideBarService,
                      IQuestActivityPendingService& questActivityPendingService)
      : _guiLoader(guiLoader),
        _questsSideBarService(questsSideBarService),
        _questActivityPendingService(questActivityPendingService) {}

  void Init(const Ref<SceneObject>& sideQuestsAnchor,
            const Ref<ShopWindowActivityController>& shopWindowActivityController,
            const PopupQuestWidgetOptions& popupAnimOptions);

 private:
  void OnPopupQuestUpdate(const QuestInfo& questInfo);
  void OnSyncUpdated();
  void Enqueue(const QuestInfo& questInfo);
  void TakeOnePending();
  void Schedule();
  void ShowAfter(float delay);
  void ShowNext();
  void MarkViewed();
  void OnEnded();
  void HidePopupWidget();

  IGUILoader& _guiLoader;
  QuestsSideBarService& _questsSideBarService;
  IQuestActivityPendingService& _questActivityPendingService;
  Ref<ShopWindowActivityController> _shopWindowActivityController;
  Ref<SceneObject> _sideQuestAnchor;
  PopupQuestWidgetOptions _popupAnimOptions;
  Ref<QuestItemSideBarWidget> _popupWidgetToReuse;
  std::deque<QuestInfo> _questsToShow;
  Sequence _sequence;
};

}  // namespace quests_gui
