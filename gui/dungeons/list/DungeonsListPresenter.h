#pragma once

#include "game/dungeons/list/DungeonListItemData.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/list/DungeonItemView.h"
#include "gui/dungeons/list/DungeonRoomsGroupContainerItemView.h"
#include "gui/dungeons/list/DungeonsListWindow.h"
#include "gui/widgets/lists/Carousel.h"

namespace dungeons_gui {

// Lets the player choose the place in a dungeon to which he sends heroes, and mark favourites.
class DungeonsListPresenter final : public Presenter {
 public:
  DungeonsListPresenter(DungeonsRoomGroupService& roomGroups, IDungeonManager& dungeons,
                        IRKCommandDispatcher& dispatcher)
      : _roomGroups(roomGroups), _dungeons(dungeons), _dispatcher(dispatcher) {}

  // Raised when the player chooses a place that isn't locked.
  Event<const DungeonListItemData&> onGroupSelect;

  void OpenDungeonsList();

 private:
  // What one dungeon's card shows.
  struct Card {
    std::vector<DungeonListItemData> groups;
    std::optional<DungeonListItemData> boss;
  };

  void InitData();
  void OnSelectTab(DungeonsListWindow::Tab tab);
  void InitDungeonGroupCell(DungeonRoomsGroupContainerItemView& view, const Card& card);
  void InitRoomCell(DungeonItemView& view, const DungeonListItemData& item);

  void OnInfoClick(const Card& card);
  void OnCellClick(const DungeonListItemData& item);
  void WarnOfLock();
  void OnToggleBookmark(const DungeonListItemData& item);

  DungeonsRoomGroupService& _roomGroups;
  IDungeonManager& _dungeons;
  IRKCommandDispatcher& _dispatcher;

  Ref<DungeonsListWindow> _window;
  std::vector<DungeonListItemData> _dungeonsListRawData;
  std::vector<Card> _cards;
  Carousel<Card, DungeonRoomsGroupContainerItemView> _list;
  Carousel<DungeonListItemData, DungeonItemView> _bookmarks;
};

}  // namespace dungeons_gui
