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

// When a task of the battle pass has made progress, shows this task in a card that slides in from the side.
// Several tasks are shown one after the other. If the animation is interrupted, the task is shown again
// later.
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
