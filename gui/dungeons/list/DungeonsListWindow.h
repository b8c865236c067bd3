#pragma once

#include "core/container/LazyInjection.h"
#include "game/goals/ITutorialElementsWrapper.h"
#include "gui/core/GUIDialog.h"
#include "gui/dungeons/DungeonForward.h"
namespace gui {
class ArchetypeWidget;
}

namespace dungeons_gui {

// Shows all dungeons with their places, or, on the second tab, only the player's favourite places. The
// selected tab is saved on the device.
class DungeonsListWindow final : public GUIDialog, public goals::ITutorialElementsWrapper {
 public:
  MEMBER_ENUM(Tab, int32_t, Dungeons = 0, Bookmarks)

  Event<Tab> onSelectTab;

  // Selects the tab that was open the last time.
  void Init();
  void ShowEmptyBookmarks(bool isEmpty) { _emptyBookmarksGroup->SetActive(isEmpty); }

  // For the tutorial: the buttons on the first tab's cards, numbered from 0.
  Elements GetElements() const override;

  AUTHORED(ScrollRectCarouselView, carouselView);
  AUTHORED(ScrollRectCarouselView, bookmarksCarouselView);

 private:
  void OnCreated() override;
  void SelectTab(int index);

  AUTHORED(ArchetypeWidget, _tabs);
  AUTHORED(SceneObject, _emptyBookmarksGroup);
  LazyInjection<ILocalUserSettings> _settings;
};

}  // namespace dungeons_gui
