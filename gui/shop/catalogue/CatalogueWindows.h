#pragma once

#include <span>

#include "core/settings/ILocalUserSettings.h"
#include "game/data/shop/ShopEnums.h"
#include "game/goals/ITutorialTabWrapper.h"
#include "gui/shop/design/DesignWindows.h"

namespace engine {
class Image;
}
namespace gui {
class NotificationView;
class ScrollRectCarouselView;
class SelectedTab;
}  // namespace gui

namespace shop_gui {

// A tab of a catalogue. Its type is the name of a kind of furniture or surface.
class MapItemTypeBtnWidget final : public GUIView {
 public:
  Event<const std::string&> onTypeSelected;
  AUTHORED(UnlockableFeatureProxyButton, gate);

  void Init(std::string type, std::string badgePattern);
  void SetSelected(int selectedIndex, int order, int maxCount);
  const std::string& type() const { return _type; }
  Transform& Button() const;

 private:
  void OnCreated() override;
  void OnStarted() override;

  AUTHORED(Image, _image);
  AUTHORED(Text, _title);
  AUTHORED(ButtonProxy, _sortButton);
  AUTHORED(SelectedTab, _selectedTab);
  AUTHORED(NotificationView, _notification);
  std::string _type;
};

// A grid of cards above a row of tabs. The last selected tab is saved on the device.
class CatalogueWindow : public GUIDialog {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);
  TopBarMode uiTopBarMode() const override { return DesignTopBar; }

  // Selects the tab for `type`, or the first tab if there is none for it.
  void OnSelect(const std::string& type);
  void OnReopen() { OnSelect(_selectedTab ? _selectedTab->type() : ""); }

 protected:
  Ref<MapItemTypeBtnWidget> AddTab(std::string type, std::string badgePattern);
  virtual UserLocalStringSetting& savedTab() const = 0;
  virtual void TellOfTab(const std::string& type) = 0;

  std::vector<Ref<MapItemTypeBtnWidget>> _typeBtnWidgets;
  Ref<MapItemTypeBtnWidget> _selectedTab;

 private:
  AUTHORED(SceneObject, _bottom);
};

// The furniture that is available for a shop or an outpost.
class ShopItemsWindow final : public CatalogueWindow,
                              public goals::ITutorialElementsWrapper,
                              public goals::ITutorialTabWrapper {
 public:
  Event<ShopItemType> onSelectType;

  UIMode uiMode() const override { return _uiMode; }
  TopBarMode uiTopBarMode() const override { return _topBarMode; }
  WarningMode warningMode() const override { return _warningMode; }

  void InitTypeSelector(ShopItemType openType, std::span<const ShopItemType> types);
  void InitForOutpost(std::string_view mainResource);
  Elements GetElements() const override;
  Elements GetTabs() const override;

 private:
  UserLocalStringSetting& savedTab() const override;
  void TellOfTab(const std::string& type) override;
  void OnLockStatusChanged(bool);

  AUTHORED(RectTransform, _board);
  SETTING(float, _outpostHeaderHeight, 110);

  UIMode _uiMode = UIMode::Blur | UIMode::CameraLock | UIMode::Design;
  TopBarMode _topBarMode = DesignTopBar;
  WarningMode _warningMode = WarningMode::top_middle;
};

// A catalogue with two tabs of kits: designs for floors, walls or windows.
class KitsWindow : public CatalogueWindow {
 public:
  Event<SurfaceItemType> onSelectType;
  UIMode uiMode() const override { return UIMode::Blur | UIMode::CameraLock | UIMode::Surface; }

 protected:
  KitsWindow(SurfaceItemType first, SurfaceItemType second) : _tabs{first, second} {}

 private:
  void OnStarted() override;
  void TellOfTab(const std::string& type) override;
  SurfaceItemType _tabs[2];
};

class SurfacesWindow final : public KitsWindow {
 public:
  SurfacesWindow() : KitsWindow(SurfaceItemType::Floor, SurfaceItemType::Wall) {}

 private:
  UserLocalStringSetting& savedTab() const override;
};

class SectorsWindow final : public KitsWindow {
 public:
  SectorsWindow() : KitsWindow(SurfaceItemType::Section, SurfaceItemType::Window) {}

 private:
  UserLocalStringSetting& savedTab() const override;
};

}  // namespace shop_gui
