#pragma once

#include "gui/shop/screen/ShopBuilderScreenBase.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace shop_gui {

// The player's own shop, or an outpost of his. It tells others of the furniture that comes and goes.
class ShopBuilderScreen final : public ShopBuilderScreenBase {
 protected:
  bool isSelfPlayer() const override { return true; }
  void CreateItemTrigger(const Ref<VisualMapItem>& visual) override;
  void DestroyItemTrigger(const Ref<VisualMapItem>& visual) override;
  void CheckResource(ResourceType type) override { onCheckResource.Raise(type); }

 private:
  LazyInjection<IRKCommandDispatcher> _commandDispatcher;
};

// A shop that he visits.
class TemporaryShopBuilderScreen final : public ShopBuilderScreenBase {};

}  // namespace shop_gui
