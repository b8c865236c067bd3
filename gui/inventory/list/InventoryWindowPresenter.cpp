/*
 * Drives a tabbed list in which the open tab's tag and the sort order decide what is fetched from
 * the data wrapper and which carousel shows it. ShowWindow loads the window and binds the
 * carousels and tab buttons first; the window's show event then chooses the saved tab, which fills
 * the first grid. Tab taps, sort changes and service events lead to ShowTab, which builds the list
 * anew from _sortItemId and _subSort. Taps on goods, reagents and consumables hand the displayed
 * list, with an index into it, to a presenter for the details.
 */
#include "gui/inventory/list/InventoryWindowPresenter.h"

#include "core/audio/AudioHelper.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/settings/ILocalUserSettings.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/switches/SortButtonFactory.h"
#include "gui/controls/switches/SortButtonView.h"
#include "gui/core/GUITriggers.h"
#include "gui/inventory/info/InventoryConsumablePresenter.h"
#include "gui/inventory/info/InventoryItemInfoPresenter.h"
#include "gui/inventory/list/InventoryWindow.h"
#include "gui/inventory/reagents/InventoryReagentPresenter.h"
#include "gui/localisation/Texts.h"
#include "gui/rewards/lootboxes/BoostersWindowPresenter.h"
#include "libs/logging/CustomLog.h"

namespace inventory_gui {

using Data = InventoryDataWrapper;

InventoryWindowPresenter::InventoryWindowPresenter(IInventoryManager& inventoryManager,
                                                   IBoosterService& boosterService,
                                                   player::IFeatureManager& featureManager,
                                                   player::IResourceService& resourceService,
                                                   player::IResourceLimitService& resourceLimitService,
                                                   IRKCommandDispatcher& dispatcher)
    : _inventoryManager(inventoryManager),
      _resourceService(resourceService),
      _resourceLimitService(resourceLimitService),
      _dispatcher(dispatcher),
      _data(IoCUtility::InstantiateWithDependencies<Data>(TheGame::ioc())),
      _lockStateIsAvalable(featureManager.IsFeatureUnlocked(FeatureType::item_lock)) {
  // Added here and not in ShowWindow, so the event can arrive while there is no window yet.
  // OnBoostersChanged checks for that.
  boosterService.onBoosterUpdated.AddListener(this, &InventoryWindowPresenter::OnBoostersChanged);
}

void InventoryWindowPresenter::ShowWindow() {
  _window = LoadWindow<InventoryWindow>();
  InitGrids();
  InitSortPanel();
  _window->onSortClick.Add(this, &InventoryWindowPresenter::ChangeSubSort);
  // Also raised when the player gets a consumable back because the server has refused its use.
  LazyInjection<inventory::IMiscItemsManager>()->onChangeItems.Add(
      this, [this](const inventory::IMiscItemsManager::Stack&, int32_t change, inventory::ItemSource) {
        // Only a gain rebuilds the list: a change of 1 does, a change of 0 or -1 does not.
        if (change > 0) RefreshView();
      });
  // Also raised when a window above has closed, where the player may have used or sold items.
  _window->onShow.Add(this, [this] { ClickSortButton(_data->savedTag()); });
  // This comes last because the handler above chooses a tab, which needs the bound carousels and
  // the finished tab buttons.
  _window->Show();
}

// Ties each carousel to its grid, its cell initialiser and its tap handlers. No items are passed
// yet, as ShowTab supplies them.
void InventoryWindowPresenter::InitGrids() {
  _goods.Init(_window->inventoryCarouselView, {this, &InventoryWindowPresenter::InitInventoryItemCell});
  _goods.On(&InventoryItemView::onSelectionButtonClicked,
            {this, &InventoryWindowPresenter::InventoryItemClick});
  _goods.On(&InventoryItemView::onLockClicked, {this, &InventoryWindowPresenter::LockClick});

  _reagents.Init(_window->reagentCarouselView, {this, &InventoryWindowPresenter::InitReagentsItemCell});
  _reagents.On(&ReagentItemView::onSelectionButtonClicked,
               {this, &InventoryWindowPresenter::ReagentItemClick});

  _miscItems.Init(_window->miscCarouselView, {this, &InventoryWindowPresenter::InitMiscsItemCell});
  _miscItems.On(&ConsumableItemView::onClick, {this, &InventoryWindowPresenter::MiscItemClick});
  // The info button and the card itself lead to the same details, so both events share a handler.
  _miscItems.On(&ConsumableItemView::onClickInfoButton, {this, &InventoryWindowPresenter::MiscItemClick});

  _lootBoxes.Init(_window->lootBoxCarouselView,
                  [](LootBoxCarouselView& cell, const LootboxViewModel& entry) { cell.Init(entry); });
  _lootBoxes.On(&LootBoxCarouselView::onClick, {this, &InventoryWindowPresenter::LootBoxClick});
}

// ---- tabs and their sort orders

void InventoryWindowPresenter::InitSortPanel() {
  SortButtonFactory tabs{.parent = _window->sortButtonsParent,
                         .templatePath = SortButtonView::InventoryTap,
                         .clickSortButton = {this, &InventoryWindowPresenter::ClickSortButton}};
  // ClickSortButton takes a tab's position in Data::Tabs as the index of its button, so the
  // elements have to be added in that same order.
  for (const Data::Tab& tab : Data::Tabs) {
    tabs.sortElements.emplace_back(tab.tag);
    tabs.iconsPath.TryAdd(tab.tag, tab.icon);
    tabs.localizedKeys.TryAdd(tab.tag, tab.titleKey);
  }
  _sortButtonList = tabs.Create();
}

// Opens a tab, both on a tap and each time the window is shown. The tag is saved so that the next
// show event returns to it, and the order stored for this tab replaces that of the previous one
// before ShowTab reads both.
void InventoryWindowPresenter::ClickSortButton(const std::string& tag) {
  _sortItemId = tag;
  _data->SaveTag(tag);
  // With four tabs and the second one chosen, chosen is 1 and last is 3, so the buttons get (1, 0,
  // 3) to (1, 3, 3). A tag that is not found gives 4, which matches no button.
  int chosen = int(std::ranges::find(Data::Tabs, tag, &Data::Tab::tag) - Data::Tabs.begin());
  int last = int(_sortButtonList.size()) - 1;
  for (int i = 0; i <= last; ++i) _sortButtonList[size_t(i)]->SetSelected(chosen, i, last);
  _subSort = _data->GetDefaultSortForTag(tag);
  ShowTab();
}

// Steps to the order that follows the current one and stores it under the open tab's tag, where
// ClickSortButton looks when the player comes back to the tab.
void InventoryWindowPresenter::ChangeSubSort() {
  _subSort = Data::GetNextSortForTag(_sortItemId, _subSort);
  _data->SetDefaultSortForTag(_sortItemId, _subSort);
  ShowTab();
}

// Rebuilds the open tab completely. _sortItemId and _subSort must both be set before the call,
// since the list, the grid and both texts depend on them.
void InventoryWindowPresenter::ShowTab() {
  auto show = [this](auto& carousel, const Ref<ScrollRectCarouselView>& grid, auto list) {
    // Emptiness has to be read before the next line moves the list into the carousel.
    _window->ShowGrid(grid, list.empty());
    carousel.Show(std::move(list), _subSort);
  };
  // A tag that matches none of the three tested here ends at the loot boxes.
  if (_sortItemId == Data::InventoryItemsTag)
    show(_goods, _window->inventoryCarouselView, _data->inventoryItemList(_subSort));
  else if (_sortItemId == Data::ReagentsItemsTag)
    show(_reagents, _window->reagentCarouselView, _data->reagentsItemList(_subSort));
  else if (_sortItemId == Data::BoostItemsTag)
    show(_miscItems, _window->miscCarouselView, _data->miscItemsList(_subSort));
  else
    show(_lootBoxes, _window->lootBoxCarouselView, _data->lootBoxList(_subSort));
  _window->SetSortNameText(Localized(Format(SORT_LOCAL_KEY_PATTERN, _subSort)));
  _window->SetInventorySizeText(_data->LocalizedItemSizeText(_sortItemId));
}

void InventoryWindowPresenter::OnBoostersChanged() {
  if (_window && _sortItemId == Data::LootBoxesItemsTag) ShowTab();
}

// Does nothing on other tabs, because opening the consumables tab fetches a new list anyway.
void InventoryWindowPresenter::RefreshView() {
  if (_window && _sortItemId == Data::BoostItemsTag) ShowTab();
}

// ---- cells

void InventoryWindowPresenter::InitInventoryItemCell(InventoryItemView& cell, const Stack& stack) {
  const InventoryItem& item = *stack->item;
  cell.Init(item, Localized(item.template_().client.title), stack->count, item.softPrice());
  if (!_lockStateIsAvalable) return;
  // Reached only if the lock feature was already unlocked when this presenter was created.
  // Otherwise the lock stays as Init left it.
  cell.SetAvailableLockState(true, true);
  cell.SetLockState(item.isLocked(), true);
}

void InventoryWindowPresenter::InitReagentsItemCell(ReagentItemView& cell,
                                                    const ReagentItemViewModel& entry) {
  if (entry.type() == ReagentItemViewModel::Type::reagent)
    return cell.InitFromReagent(entry.ident, entry.count(), _data->reagentLimit());
  // An entry that is not a reagent must hold a resource pointer, or std::get throws. Its limit
  // depends on the resource type, while all reagents here share one limit from the data wrapper.
  ResourceType type = std::get<const player::Resource*>(entry.model)->type();
  cell.InitFromResource(_resourceService.GetResource(type), entry.count(),
                        _resourceLimitService.GetResourceLimit(type));
}

void InventoryWindowPresenter::InitMiscsItemCell(ConsumableItemView& cell,
                                                 const ConsumableItemViewModel& entry) {
  // Whatever is not a consumable must be a resource, and that is drawn without the entry's count.
  if (auto* consumable = std::get_if<const MiscItemTemplate*>(&entry.model))
    cell.InitFromConsumable(**consumable, entry.count);
  else
    cell.InitFromResource(*std::get<const player::Resource*>(entry.model));
}

// ---- taps

void InventoryWindowPresenter::InventoryItemClick(const Stack& stack) {
  CustomLog::Log("Select " + stack->item->ident());
  // Stacks are shared pointers, so this finds the very same stack object and not one with equal
  // contents. The index belongs to the carousel's own list, which is therefore the one passed on.
  int index = _goods.Find([&](const Stack& other) { return other == stack; });
  NewPresenter<InventoryItemInfoPresenter>()->ShowWindow(_goods.items(), index);
  // Unlike taps on reagents and consumables, this one closes the list once the details are open.
  _window->Close();
}

void InventoryWindowPresenter::LockClick(const Stack& stack) {
  const InventoryItem& item = *stack->item;
  Ref<InventoryItemView> cell =
      _goods.CellOf(_goods.Find([&](const Stack& other) { return other == stack; }));
  // The cell tells which state is wanted, and the item is asked again after the call. If the cell
  // says locked but the item stays unlocked, the card goes back to unlocked.
  _inventoryManager.SetLock(item, cell->isLockOn());
  // The item may have been sold meanwhile, so the card shows its real state.
  cell->SetLockState(item.isLocked(), false);
}

void InventoryWindowPresenter::ReagentItemClick(const ReagentItemViewModel& entry) {
  // Entries are matched by the model they refer to, and their other fields are ignored.
  int index = _reagents.Find([&](const ReagentItemViewModel& other) { return other.model == entry.model; });
  NewPresenter<InventoryReagentPresenter>()->ShowWindow(_reagents.items(), index);
}

void InventoryWindowPresenter::MiscItemClick(const ConsumableItemViewModel& entry) {
  int index =
      _miscItems.Find([&](const ConsumableItemViewModel& other) { return other.model == entry.model; });
  auto info = NewPresenter<InventoryConsumablePresenter>();
  // The list stays open under the details, so it needs this event to follow changes made there.
  info->refreshView.Add(this, &InventoryWindowPresenter::RefreshView);
  info->ShowWindow(_miscItems.items(), index);
}

void InventoryWindowPresenter::LootBoxClick(const LootboxViewModel& entry) {
  // With a boxCount of 1 the tap opens the window for this kind of box. With 0 it only plays the
  // locked sound and sends a warning.
  if (entry.boxCount > 0)
    return NewPresenter<rewards_gui::BoostersWindowPresenter>()->ShowWindow(entry.template_->ident);
  AudioHelper::PlayGUISound(GUISound::click_locked);
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::no_boosters));
}

}  // namespace inventory_gui
