#pragma once

#include "gui/shop/screen/ShopBuilderScreenBase.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace shop_gui {

// The player's own shop or outpost. It dispatches a command when furniture is added or removed.
class ShopBuilderScreen final : public ShopBuilderScreenBase {
 public:
  Ref<VisualMapItem> CreateTrialMapItem(const MapItemWrapperPtr& wrapper) override;

 protected:
  bool isSelfPlayer() const override { return true; }
  void OnBeforeMapItemWrapperResync(const MapItemWrapper& wrapper) override;
  void CreateItemTrigger(const Ref<VisualMapItem>& visual) override;
  void DestroyItemTrigger(const Ref<VisualMapItem>& visual) override;
  void CheckResource(ResourceType type) override { onCheckResource.Raise(type); }

 private:
  LazyInjection<IRKCommandDispatcher> _commandDispatcher;
};

// A shop that the player is visiting, with its owner at the counter and the owner's goods on display.
class TemporaryShopBuilderScreen final : public ShopBuilderScreenBase {
 protected:
  void CreateItemTrigger(const Ref<VisualMapItem>& visual) override;
};

}  // namespace shop_gui
