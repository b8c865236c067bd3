#pragma once

#include <memory>

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "game/data/ResourceType.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Namespaces.h"

namespace commands {
class Timer;
}
namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine
namespace inventory {
class IStockService;
}

// The content of the buttons below a selected piece of furniture. The window handles the clicks.
namespace gui {

class ButtonProxy;
class CustomProgressBar;
class Grayscaler;

// Shows how full a bin or a showcase is, and only the icon of a chest. In templates it is `refillGauge`.
class RefillButtonViewContainer final : public UIElement {
 public:
  void InitBucket(const shop::MapItemWrapper& mapItem);
  void InitChest(const shop::MapItemWrapper& mapItem);
  // `stockService` belongs to the shop or outpost where the showcase is.
  void InitShowcase(shop::MapItemWrapperPtr mapItem, const Ref<inventory::IStockService>& stockService);
  void Init(ResourceType resourceType, int64_t currentValue, int64_t maxValue);
  void UpdateView(int64_t currentValue, int64_t maxValue);

  OPTIONAL(ButtonProxy, refillButton);

 private:
  void InitShowCase();
  void OnChangeResource(ResourceType type, int64_t value);
  void Forget();
  void ShowAvailable(bool isAvailable);

  AUTHORED(Image, _icon);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(CanvasGroup, _imageCanvasGroup);
  OPTIONAL(Text, _title);
  AUTHORED(CustomProgressBar, _progress);
  AUTHORED(Text, _progressCount);

  Ref<inventory::IStockService> _stockService;
  shop::MapItemWrapperPtr _mapItem;
  std::optional<ResourceType> _resourceType;
  int64_t _maxValue = 0;
};

// Offers an upgrade of a piece of furniture, or shows its progress. In templates it is `upgradeButton`.
class UpgradeMapItemButton final : public UIElement {
 public:
  // Must be called whenever the state of the upgrade has changed.
  void Init(shop::MapItemWrapperPtr wrapper);

 private:
  void UpdateProgress(float);

  AUTHORED(SceneObject, _upgradeAvailable);
  AUTHORED(SceneObject, _upgradeInProgress);
  // During an upgrade a child of `_inProgressIconAnchor`, otherwise of `_iconAnchor`.
  AUTHORED(RectTransform, _icon);
  AUTHORED(SceneObject, _iconAnchor);
  AUTHORED(SceneObject, _inProgressIconAnchor);
  AUTHORED(CustomProgressBar, _progress);

  shop::MapItemWrapperPtr _wrapper;
  std::shared_ptr<Timer> _timer;
};

}  // namespace gui
