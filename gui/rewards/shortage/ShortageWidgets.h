#pragma once

#include "core/container/LazyInjection.h"
#include "engine/ui/UIElement.h"
#include "game/data/FeatureType.h"
#include "game/data/PriceContainer.h"

namespace economy {
class IRefillService;
}
namespace engine {
class Image;
class RichText;
}  // namespace engine
namespace gui {
class ButtonProxy;
class BuyButton;
}  // namespace gui

namespace rewards_gui {

// Shows what the player lacks: its icon, its name, and "3 / 8" if he has 3 and needs 8.
class ShortageWidget : public UIElement {
 protected:
  void ShowCount(int64_t owned, int64_t needed);

  AUTHORED(Image, _icon);
  AUTHORED(RichText, _count);
  AUTHORED(RichText, _item);
};

class ItemWidgetView final : public ShortageWidget {
 public:
  void Init(const PriceContainer& price, int64_t countByPlayer);
  const std::string& itemIdent() const { return _itemIdent; }

 private:
  std::string _itemIdent;
};

class ReagentWidgetView final : public ShortageWidget {
 public:
  void Init(const PriceContainer& price, int64_t countByPlayer);
};

// Shows a missing resource, and a way to get more of it: a refill, more storage, or a factory that the town
// doesn't have yet.
class MissingResourceWidgetView final : public ShortageWidget {
 public:
  void Init(const PriceContainer& price);

 private:
  void Created() override;
  void OnChanged(ResourceType type, int64_t);
  void Refresh();
  void UpdateBuyButtonsState(bool isFactoryActive);

  AUTHORED(BuyButton, _guildCoinsBuyButton);
  AUTHORED(BuyButton, _hardBuyButton);
  OPTIONAL(ButtonProxy, _goToDesignButton);
  AUTHORED(RichText, _errorMessage);
  AUTHORED(SceneObject, _lockedFactoryGroup);
  AUTHORED(RichText, _requirementText);
  AUTHORED(RichText, _requirementTitle);
  LazyInjection<economy::IRefillService> _refillService;
  std::optional<PriceContainer> _price;
  ResourceType _resourceType = ResourceType::defaultValue;
};

}  // namespace rewards_gui
