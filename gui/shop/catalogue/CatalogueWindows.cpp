/*
 * Runs the tabs of the furniture and surface catalogues. The tabs have to be added first; then
 * every choice goes through OnSelect, whether it comes from a click, a saved value or a changed
 * lock. OnSelect marks the tabs, saves the type and calls TellOfTab, where the window turns the
 * type's name back into its own enum and raises its event. Each window also names the setting that
 * remembers its tab.
 */
#include "gui/shop/catalogue/CatalogueWindows.h"

#include <algorithm>

#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "core/settings/ILocalUserSettings.h"
#include "engine/ui/Text.h"
#include "gui/common/locks/UnlockableFeatureComponents.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/switches/SelectedTab.h"
#include "gui/core/IGUILoader.h"
#include "gui/localisation/Texts.h"
#include "gui/shop/catalogue/Cards.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {
namespace {

// Decor, exterior and interactive share one feature, so they are gated together. The value unknown
// tells InitTypeSelector to leave the tab's gate without a feature.
FeatureType FeatureOf(ShopItemType type) {
  switch (type) {
    case ShopItemType::showcase:
      return FeatureType::showcase;
    case ShopItemType::bucket:
      return FeatureType::bucket;
    case ShopItemType::decor:
    case ShopItemType::exterior:
    case ShopItemType::interactive:
      return FeatureType::decor;
    case ShopItemType::carpet:
      return FeatureType::carpet;
    default:
      return FeatureType::unknown;
  }
}

ILocalUserSettings& Remembered() { return *LazyInjection<ILocalUserSettings>(); }

}  // namespace

// ---- MapItemTypeBtnWidget

void MapItemTypeBtnWidget::OnCreated() {
  // The type is read at the time of the click, so the listener can be added before Init has stored
  // one.
  _sortButton->AddClickListener(this, [this] { onTypeSelected.Raise(_type); });
}

void MapItemTypeBtnWidget::OnStarted() { _sortButton->AddLockHandlerStrategy(_selectedTab); }

void MapItemTypeBtnWidget::Init(std::string type, std::string badgePattern) {
  _type = std::move(type);
  object().SetName(_type);
  _title->SetText(Localized(Format("type/{0}/title", _type)));
  GUIConstants::LoadFilterIcon(_image, _type);
  _notification->SetPattern(std::move(badgePattern));
}

void MapItemTypeBtnWidget::SetSelected(int selectedIndex, int order, int maxCount) {
  _selectedTab->Select(selectedIndex, order, maxCount);
}

Transform& MapItemTypeBtnWidget::Button() const { return _sortButton->transform(); }

// ---- CatalogueWindow

Ref<MapItemTypeBtnWidget> CatalogueWindow::AddTab(std::string type, std::string badgePattern) {
  Ref<MapItemTypeBtnWidget> tab = LazyInjection<IGUILoader>()->LoadWidget<MapItemTypeBtnWidget>(_bottom);
  tab->Init(std::move(type), std::move(badgePattern));
  tab->onTypeSelected.Add(this, &CatalogueWindow::OnSelect);
  return _typeBtnWidgets.emplace_back(tab);
}

void CatalogueWindow::OnSelect(const std::string& type) {
  if (_typeBtnWidgets.empty()) return;
  // The first tab is the fallback for a type that has no tab, such as an outdated saved value. The
  // fallback's type is then saved in its place.
  int count = int(_typeBtnWidgets.size()), chosen = 0;
  for (int i = 0; i < count; ++i)
    if (_typeBtnWidgets[size_t(i)]->type() == type) chosen = i;
  // The last argument is the highest index, not the number of tabs: for three tabs it is 2.
  for (int i = 0; i < count; ++i) _typeBtnWidgets[size_t(i)]->SetSelected(chosen, i, count - 1);
  _selectedTab = _typeBtnWidgets[size_t(chosen)];
  savedTab().SetValue(_selectedTab->type());
  savedTab().Save();
  TellOfTab(_selectedTab->type());
}

// ---- ShopItemsWindow

UserLocalStringSetting& ShopItemsWindow::savedTab() const { return Remembered().furnitureSaveTab; }

void ShopItemsWindow::TellOfTab(const std::string& type) {
  // The result is used without a check. This relies on the tabs being named by NameOf from the
  // same enum, so a tab with another name must not be added here.
  onSelectType.Raise(*ParseEnum<ShopItemType>(type));
}

void ShopItemsWindow::InitTypeSelector(ShopItemType openType, std::span<const ShopItemType> types) {
  for (ShopItemType type : types) {
    Ref<MapItemTypeBtnWidget> tab =
        AddTab(NameOf(type), NotificationHelper::GetNameForMapItemType(NameOf(type)));
    // The listener is added before the feature is set, so a status change caused by SetFeature
    // isn't missed. While no tab is selected yet, the handler returns at once.
    tab->gate->onStatusChanged.Add(this, &ShopItemsWindow::OnLockStatusChanged);
    if (FeatureOf(type) != FeatureType::unknown) tab->gate->SetFeature(FeatureOf(type));
  }
  OnSelect(NameOf(openType));
}

// The argument is ignored because the event may come from any tab, and only the lock of the
// selected one matters. If that is locked, the first unlocked tab of a different feature is
// selected; tabs of the same feature are passed over.
void ShopItemsWindow::OnLockStatusChanged(bool) {
  if (!_selectedTab || !_selectedTab->gate->locked()) return;
  for (const Ref<MapItemTypeBtnWidget>& tab : _typeBtnWidgets)
    if (tab->gate->featureType() != _selectedTab->gate->featureType() && !tab->gate->locked())
      return OnSelect(tab->type());
  CustomLog::LogError("can not select not locked tab: all tabs locked");
}

void ShopItemsWindow::InitForOutpost(std::string_view mainResource) {
  _uiMode = _uiMode | UIMode::OutpostHeader | UIMode::OutpostTopBarOrder;
  // A resource name that isn't a TopBarMode adds no flag and leaves the three fixed ones.
  _topBarMode = ParseEnum<TopBarMode>(mainResource).value_or(TopBarMode{}) | TopBarMode::hard |
                TopBarMode::soft | TopBarMode::playerLevel;
  _warningMode = WarningMode::bottom_middle;
  // This is subtracted from the current offset, so a second call would move the board's edge
  // again.
  _board->SetOffsetMax(_board->offsetMax() - Vector2{0, _outpostHeaderHeight});
}

ShopItemsWindow::Elements ShopItemsWindow::GetElements() const {
  Elements cards;
  for (const Ref<ShopItemView>& card : carouselView->object().GetAllInChildren<ShopItemView>())
    if (!card->Id().empty()) cards.Set(card->Id(), &card->ButtonTransform());
  return cards;
}

// Tabs are keyed by position, so the first is "0", whereas GetElements keys its cards by item
// name.
ShopItemsWindow::Elements ShopItemsWindow::GetTabs() const {
  Elements tabs;
  for (size_t i = 0; i < _typeBtnWidgets.size(); ++i)
    tabs.Set(std::to_string(i), &_typeBtnWidgets[i]->Button());
  return tabs;
}

// ---- KitsWindow

void KitsWindow::OnStarted() {
  for (SurfaceItemType type : _tabs)
    AddTab(NameOf(type), NotificationHelper::GetNameForSurfaceItemType(NameOf(type)));
  // The tabs must exist by now, since OnSelect does nothing without them. A saved value that
  // matches no tab opens the first one.
  OnSelect(savedTab().value());
}

void KitsWindow::TellOfTab(const std::string& type) { onSelectType.Raise(*ParseEnum<SurfaceItemType>(type)); }

UserLocalStringSetting& SurfacesWindow::savedTab() const { return Remembered().surfaceSaveTab; }
UserLocalStringSetting& SectorsWindow::savedTab() const { return Remembered().windowsSaveTab; }

}  // namespace shop_gui
