#pragma once

#include "engine/ui/UIElement.h"
#include "gui/quests/bar/PopupQuestPresenter.h"

namespace gui {
class ButtonProxy;
}

namespace quests_gui {

class QuestsSideBarPresenter;

// Shows the three most important quests in the HUD, and a button that opens the list of all quests. When a
// task of the battle pass has made progress, a card with this task slides in.
class QuestsBarWidget final : public UIElement {
 public:
  bool isInitialized() const { return bool(_sideBar); }

 private:
  void Started() override { Initialize(); }
  void Initialize();

  AUTHORED(SceneObject, _questsSideBarLocation);
  AUTHORED(SceneObject, _popupsSideBarLocation);
  AUTHORED(ShopWindowActivityController, _shopWindowActivityController);
  SETTING(PopupQuestWidgetOptions, _popupQuestWidgetOptions);
  AUTHORED(ButtonProxy, _questsButton);
  AUTHORED(SceneObject, _container);
  std::shared_ptr<QuestsSideBarPresenter> _sideBar;
  std::shared_ptr<PopupQuestPresenter> _popupQuestPresenter;
};

}  // namespace quests_gui
