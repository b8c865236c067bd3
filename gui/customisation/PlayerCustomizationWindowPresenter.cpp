/*
 * Connects the wardrobe's window to the service that holds what the avatar is trying on. Selecting
 * a tab builds the list of items for its slot, and the sub-tab then decides whether the grid shows
 * those items or the colours for the chosen one. A click on a cell changes the try-on state, and
 * the colour tab is updated from that state. The selected tab and sub-tab are shared by these
 * steps, so they have to be stored before the grid is filled.
 */
#include "gui/customisation/PlayerCustomizationWindowPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/customisation/preview/PlayerPreviewCustomizationService.h"
#include "game/player/IFeatureManager.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/core/IGUIManager.h"
#include "gui/customisation/CustomizationHelpers.h"
#include "libs/logging/CustomLog.h"

namespace customisation_gui {
namespace {

using Slot = CustomisationSlot;
using scene::CameraPositions;

constexpr std::array ClothesTabs{Slot::Torso, Slot::Hat,     Slot::Hands,
                                 Slot::Feet,  Slot::Glasses, Slot::Accessory};
constexpr std::array AppearanceTabs{Slot::Gender, Slot::SkinColor, Slot::Hair, Slot::HairColor, Slot::Shave};
// Slots that may stay bare. Their tabs start with a cell for wearing nothing; the other slots can
// only swap one item for another.
constexpr std::array CanEmptySlots{Slot::Accessory, Slot::Hat, Slot::Glasses, Slot::Shave, Slot::Hair};
constexpr std::string_view Male = "male", Female = "female", BareHands = "default_hands";

CameraPositions CameraFor(Slot slot) {
  switch (slot) {
    case Slot::HairColor:
    case Slot::Hair:
    case Slot::Shave:
    case Slot::Hat:
    case Slot::Glasses:
      return CameraPositions::Head;
    case Slot::Feet:
      return CameraPositions::Legs;
    case Slot::Hands:
      return CameraPositions::Arms;
    default:
      return CameraPositions::Far;
  }
}

void MoveCamera(CameraPositions position) {
  scene::CameraManager::instance()->uIPreview()->SetCameraToPosition(position);
}

// "Nothing" is a real item with a reserved ident, not a null pointer, so it can have a cell in the
// grid like other items.
bool IsEmpty(const CustomisationItem& item) { return item.ident() == CustomisationItem::Empty; }

}  // namespace

PlayerCustomizationWindowPresenter::PlayerCustomizationWindowPresenter(
    PlayerPreviewCustomizationService& tryOn)
    : _tryOn(tryOn), _avatarCustomizationsList(tryOn.allItems()) {}

// The order matters: the grid and the handlers must be ready before Init, which selects the first
// tab and so runs OnSelectTab. The shave tab can be hidden only after Init has created the tabs.
void PlayerCustomizationWindowPresenter::Show(CustomisationCategory state) {
  _window = _guiManager->LoadWindow<PlayerCustomizationWindow>();
  _cells.emplace();
  _cells->Init(_window->carouselView, {this, &PlayerCustomizationWindowPresenter::Fill});
  _cells->On(&PlayerCustomizationItemView::onSelect,
             {this, &PlayerCustomizationWindowPresenter::OnCellSelected});
  _window->onSelectTab.Add(this, &PlayerCustomizationWindowPresenter::OnSelectTab);
  _window->onSelectSubTab.Add(this, &PlayerCustomizationWindowPresenter::OnSelectSubTab);
  _window->onSelectGender.Add(this, &PlayerCustomizationWindowPresenter::SelectGender);
  _window->onRotateHeadType.Add(this, &PlayerCustomizationWindowPresenter::RotateHead);
  _window->onClosing.Add(this, [] { MoveCamera(CameraPositions::Default); });

  Item gender = ChosenIn(Slot::Gender);
  // Without a chosen gender, the window starts as male.
  bool isMale = !gender || gender->ident() == Male;
  using Tabs = std::span<const Slot>;
  _window->Init(state == CustomisationCategory::Clothes ? Tabs(ClothesTabs) : Tabs(AppearanceTabs), isMale);
  _window->SetTabVisualState(Slot::Shave, isMale);
  _window->SetTitleIcon(state);
  _window->SetHead(ChosenIn(Slot::Head).get());
  _window->Show();
}

// ---- items

PlayerCustomizationWindowPresenter::Item PlayerCustomizationWindowPresenter::ChosenIn(Slot slot) const {
  for (const Item& item : _tryOn.choosedItems())
    if (item->slot() == slot) return item;
  return nullptr;
}

PlayerCustomizationWindowPresenter::Item PlayerCustomizationWindowPresenter::Listed(
    std::string_view ident) const {
  return FindItem(_avatarCustomizationsList, ident);
}

// Copies the pointers, not the items, so a colour set on an item through one list is seen through
// the other too.
CustomisationItems PlayerCustomizationWindowPresenter::ListedFor(Slot slot) const {
  CustomisationItems items = _avatarCustomizationsList;
  std::erase_if(items, [slot](const Item& item) { return item->slot() != slot; });
  return items;
}

// Drops items with a price while buying is locked, and hidden items unless the player owns them.
// The stable sort keeps the given order for equal weights: A(2), B(1), C(1) becomes B, C, A.
CustomisationItems PlayerCustomizationWindowPresenter::Available(CustomisationItems items) const {
  bool canBuy = _featureManager->IsFeatureUnlocked(FeatureType::buy_customisation);
  std::erase_if(items, [&](const Item& item) {
    return (!canBuy && !item->price().IsFree()) ||
           (item->client().hidden && !_customisationManager->IsItemBought(item->ident()));
  });
  std::ranges::stable_sort(items, {}, [](const Item& item) { return item->client().sort_weight; });
  return items;
}

// ---- tabs and cells

void PlayerCustomizationWindowPresenter::OnSelectTab(Slot slot) {
  _selectedTab = slot;
  _selectedCustomizationsList = Available(ListedFor(slot));
  // Added after sorting, so the empty cell comes first whatever the weights are.
  if (std::ranges::count(CanEmptySlots, slot) > 0)
    _selectedCustomizationsList.insert(_selectedCustomizationsList.begin(),
                                       CustomisationItem::CreateEmptyItem());
  _window->SetTitle(CustomizationItemLocalizationHelper::GetLocalizedSlotName(slot));
  _window->ChangeTabView(slot != Slot::Gender);
  MoveCamera(CameraFor(slot));
  // Raises onSelectSubTab, and OnSelectSubTab then reads _selectedTab and
  // _selectedCustomizationsList, so both must be set by now. One item that can be recoloured is
  // enough to show the sub-tabs.
  _window->InitSubTabs(std::ranges::any_of(_selectedCustomizationsList, &CustomisationItem::canRecolor));
  Item chosen = ChosenIn(slot);
  // Opening a tab is not a choice by the player, hence `false`. The call brings the colour tab in
  // line with the item already worn.
  ShowChoice(chosen ? chosen->ident() : CustomisationItem::Empty, false);
}

void PlayerCustomizationWindowPresenter::OnSelectSubTab(SubTypes type) {
  _selectedSubType = type;
  if (type == SubTypes::Model) return _cells->Show(_selectedCustomizationsList, _selectedTab, type);
  Item chosen = ChosenIn(_selectedTab);
  // With nothing chosen there are no colours to offer, and the list holds just the empty one.
  CustomisationItems colors = chosen ? _tryOn.GetPossibleColorsForItem(*chosen) : CustomisationItems();
  colors.insert(colors.begin(), CustomisationItem::CreateEmptyItem());
  _cells->Show(Available(std::move(colors)), _selectedTab, type);
}

void PlayerCustomizationWindowPresenter::Fill(PlayerCustomizationItemView& cell, const Item& item) {
  cell.object().SetName(std::string(item->ident()));
  Item chosen = ChosenIn(_selectedTab);
  bool isBought = _customisationManager->IsItemBought(item->ident());
  if (_selectedSubType == SubTypes::Model) {
    // If the slot is bare, the empty cell is the selected one.
    bool isSelected = item->ident() == (chosen ? chosen->ident() : CustomisationItem::Empty);
    // The default hands look like the empty cell but remain a normal item: choosing them puts on
    // "default_hands", as the hands slot has no empty item.
    if (IsEmpty(*item) || item->ident() == BareHands) return cell.InitAsEmptyItem(isSelected);
    return cell.Init(*item, isBought, isSelected);
  }
  if (!chosen) return CustomLog::LogError("recolor item not selected");
  if (IsEmpty(*item)) return cell.InitAsEmptyColor(chosen->color.empty());
  // An item stores its colour as the ident of a colour item, so the two idents are compared.
  cell.Init(*item, isBought, chosen->color == item->ident());
}

// ---- trying on

void PlayerCustomizationWindowPresenter::OnCellSelected(const Item& item) {
  _dispatcher->DispatchCommand(DisposeNotificationCommand{.pattern = item->badgeKey()});
  // Updates the marks on existing cells instead of showing the list again. Positions without a
  // cell are skipped.
  for (size_t i = 0; i < _cells->items().size(); ++i)
    if (auto cell = _cells->CellOf(int(i))) cell->SetSelected(_cells->items()[i] == item);
  if (_selectedSubType == SubTypes::Color) return ChooseColor(IsEmpty(*item) ? nullptr : item);
  // Clears the slot before the new item goes on. For the empty cell this is all that happens to
  // the avatar, because ShowChoice then only disables the colour tab.
  TakeOff(_selectedTab);
  ShowChoice(item->ident(), true);
}

void PlayerCustomizationWindowPresenter::ShowChoice(std::string_view ident, bool changeLastUse) {
  if (ident == CustomisationItem::Empty) return _window->colorTab->SetDisabledState();
  Item item = Listed(ident);
  if (!item) return CustomLog::LogError(Format("can not find item with ident {0}", ident));
  // Must come before the lookup below, which expects to find the item among the chosen ones.
  _tryOn.SetPreviewItem(item, changeLastUse);
  // Takes the colour from the chosen items, because `item` may still have a colour that the player has
  // removed at the checkout.
  ShowColorOf(*FindItem(_tryOn.choosedItems(), ident));
}

// Null removes the colour. It is set twice: on the listed item, so that it returns when the item
// is chosen again, and on the worn one, which may be a separate copy.
void PlayerCustomizationWindowPresenter::ChooseColor(const Item& color) {
  Item item = ChosenIn(_selectedTab);
  if (!item) return;
  if (Item listed = Listed(item->ident())) listed->SetColor(color);
  _tryOn.SetCustomisationColorForItem(item, color);
  ShowColorOf(*item);
}

// The colour tab has three states: disabled if the item can't be recoloured, empty if it has no
// colour or an unknown one, and otherwise a swatch of its colour.
void PlayerCustomizationWindowPresenter::ShowColorOf(const CustomisationItem& item) {
  if (!item.canRecolor()) return _window->colorTab->SetDisabledState();
  Item color = item.color.empty() ? nullptr : _customisationManager->GetColor(item.color);
  if (!color) return _window->colorTab->SetEmptyColor();
  _window->colorTab->UpdateColor(CustomizationIconHelper::GetColor(*color));
}

void PlayerCustomizationWindowPresenter::TakeOff(Slot slot) {
  if (Item chosen = ChosenIn(slot)) _tryOn.UnSetPreviewItem(chosen, true);
}

void PlayerCustomizationWindowPresenter::RotateHead(bool isLeft) {
  CustomisationItems heads = ListedFor(Slot::Head);
  if (heads.empty()) return;
  // Adding size - 1 steps back without going below zero, which an unsigned index can't do. With 4
  // heads, left from 0 gives (0 + 3) % 4 = 3, and right from 3 gives (3 + 1) % 4 = 0.
  _selectedHeadIndex = (_selectedHeadIndex + (isLeft ? heads.size() - 1 : 1)) % heads.size();
  _window->SetHead(heads[_selectedHeadIndex].get());
  TakeOff(Slot::Head);
  _tryOn.SetPreviewItem(heads[_selectedHeadIndex], true);
}

// Shaving styles are for the male avatar, so a switch to female takes off the chosen one as well
// as hiding its tab.
void PlayerCustomizationWindowPresenter::SelectGender(bool isMale) {
  if (Item gender = Listed(isMale ? Male : Female)) _tryOn.SetPreviewItem(gender, true);
  if (Item other = Listed(isMale ? Female : Male)) _tryOn.UnSetPreviewItem(other, true);
  if (!isMale) TakeOff(Slot::Shave);
  _window->SetTabVisualState(Slot::Shave, isMale);
}

}  // namespace customisation_gui
