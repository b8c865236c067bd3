/*
 * Collects the dungeons' places when the window opens and feeds them to two carousels: one card
 * for each dungeon, and single cells for favourite places. The selected tab decides which carousel
 * is shown and filled. Clicks in the cells come back here and end as onGroupSelect, as a warning,
 * or as changed marks in the dungeon manager. `_dungeonsListRawData` keeps the places as a flat
 * list for the bookmarks, while `_cards` holds them grouped by dungeon.
 */
#include "gui/dungeons/list/DungeonsListPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/dungeons/list/DungeonsRoomGroupService.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/controls/SetShown.h"
#include "gui/core/GUITriggers.h"
#include "gui/dungeons/DungeonLevel.h"
#include "gui/dungeons/milestones/DungeonMilestonePresenter.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

using Tab = DungeonsListWindow::Tab;

void DungeonsListPresenter::OpenDungeonsList() {
  _window = LoadWindow<DungeonsListWindow>();
  InitData();
  _list.Init(_window->carouselView, {this, &DungeonsListPresenter::InitDungeonGroupCell});
  _list.On(&DungeonRoomsGroupContainerItemView::onInfoClick, {this, &DungeonsListPresenter::OnInfoClick});
  _bookmarks.Init(_window->bookmarksCarouselView, {this, &DungeonsListPresenter::InitRoomCell});
  _window->onSelectTab.Add(this, &DungeonsListPresenter::OnSelectTab);
  // Also called when a window above the list has closed, where the player may have collected reagents.
  _window->onShow.Add(this, [this] {
    _list.Refill();
    _bookmarks.Refill();
  });
  _window->Show();
  // Selects the saved tab, which comes back through onSelectTab and gives a carousel its first
  // data. The carousels and the handler must be set up before this.
  _window->Init();
}

void DungeonsListPresenter::InitData() {
  _dungeonsListRawData = _roomGroups.ConstructRoomsGroupList();
  // Items without a dungeon must go first, because cards are matched by dungeon and
  // InitDungeonGroupCell dereferences it.
  std::erase_if(_dungeonsListRawData, [](const DungeonListItemData& item) { return !item.dungeon(); });
  auto cardOf = [this](const DungeonListItemData& item) {
    return std::ranges::find(_cards, item.dungeon(),
                             [](const Card& card) { return card.groups.front().dungeon(); });
  };
  // Cards keep the order in which their dungeons first appear: places A1, B1, A2 give the cards A
  // (A1, A2) and B (B1). A new card gets its item at once, since `groups.front()` is read without
  // a check.
  for (const DungeonListItemData& item : _dungeonsListRawData) {
    auto card = cardOf(item);
    (card == _cards.end() ? _cards.emplace_back() : *card).groups.push_back(item);
  }
  // A boss is added only to a dungeon that already has a card, and the first one found for it
  // stays.
  for (const DungeonListItemData& boss : _roomGroups.ConstructBoosRoomsGroupList())
    if (auto card = cardOf(boss); card != _cards.end() && !card->boss) card->boss = boss;
}

void DungeonsListPresenter::OnSelectTab(Tab tab) {
  if (tab != Tab::Dungeons && tab != Tab::Bookmarks)
    return CustomLog::LogError(Format("Unexpected tab {0}", tab));
  SetShown(_window->carouselView, tab == Tab::Dungeons);
  SetShown(_window->bookmarksCarouselView, tab == Tab::Bookmarks);
  if (tab == Tab::Dungeons) {
    _window->ShowEmptyBookmarks(false);
    return _list.Show(_cards);
  }
  // Collected anew at each selection of the tab. A place that is unmarked while the tab is open
  // stays in the carousel until the tab is selected again.
  std::vector<DungeonListItemData> favorites;
  std::ranges::copy_if(_dungeonsListRawData, std::back_inserter(favorites), &DungeonListItemData::favorite);
  _window->ShowEmptyBookmarks(favorites.empty());
  _bookmarks.Show(std::move(favorites));
}

void DungeonsListPresenter::InitDungeonGroupCell(DungeonRoomsGroupContainerItemView& view, const Card& card) {
  const DungeonListItemData& first = card.groups.front();
  view.Init(first.dungeonLocalizeName(), DungeonLevel::Of(*first.dungeon()), first.localizedRequirement());
  // With 2 places the boss is at index 3 and index 2 stays hidden; with 5 places it is at index 5,
  // so 6 cards are needed.
  const size_t bossPosition = std::max(card.groups.size(), DungeonRoomsGroupContainerItemView::BossPosition);
  view.MakeChildViews(bossPosition + 1);
  // Covers all small cards, not just those up to the boss: a view that showed a larger dungeon
  // before can have more, and these must be hidden.
  for (size_t i = 0; i < view.childViews().size(); ++i) {
    DungeonItemView& cell = *view.childViews()[i];
    const bool isBoss = i == bossPosition;
    const DungeonListItemData* item = i < card.groups.size() ? &card.groups[i]
                                      : isBoss && card.boss  ? &*card.boss
                                                             : nullptr;
    // The boss's cell stays visible even without boss data; InitBoss then gets null.
    cell.object().SetActive(item || isBoss);
    if (item)
      InitRoomCell(cell, *item);
    else
      cell.Reset();
    if (!isBoss) continue;
    cell.InitBoss(card.groups, item);
    cell.onClick.Add(this, &DungeonsListPresenter::WarnOfLock);
  }
}

void DungeonsListPresenter::InitRoomCell(DungeonItemView& view, const DungeonListItemData& item) {
  view.Init(item);
  // Both handlers hold their own copy of the item, so they don't depend on the lifetime of the
  // reference passed in.
  view.onClick.Add(this, [this, item] { OnCellClick(item); });
  view.onToggle.Add(this, [this, item] { OnToggleBookmark(item); });
}

void DungeonsListPresenter::OnInfoClick(const Card& card) {
  NewPresenter<DungeonMilestonePresenter>()->ShowDungeonMilestoneInfo(card.groups.front());
}

void DungeonsListPresenter::OnCellClick(const DungeonListItemData& item) {
  if (item.opened())
    onGroupSelect.Raise(item);
  else
    WarnOfLock();
}

void DungeonsListPresenter::WarnOfLock() {
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(ButtonLockReasons::feature_lock));
}

// A place with several rooms is a favourite if any of them is marked, so all its rooms get the same mark.
void DungeonsListPresenter::OnToggleBookmark(const DungeonListItemData& item) {
  // Only rooms whose mark differs are toggled. If one of three rooms is marked, the place is a
  // favourite, so the new mark is false and only that room changes.
  const bool favorite = !item.favorite();
  for (const RoomPtr& room : item.rooms())
    if (room->favorite() != favorite) _dungeons.ToggleFavoriteRoom(room->dungeon(), room->ident());
}

}  // namespace dungeons_gui
