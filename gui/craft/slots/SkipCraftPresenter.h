#pragma once

#include <optional>

#include "gui/core/Presenter.h"

namespace craft {
class ICraftManager;
}
namespace data {
struct PriceContainer;
}
namespace commands {
class IRKCommandDispatcher;
}
namespace economy {
class IPriceService;
}

namespace craft_gui {

// Offers to finish a craft at once, for energy or hard currency, and claims the product.
class SkipCraftPresenter final : public Presenter {
 public:
  SkipCraftPresenter(ICraftManager& craftManager, economy::IPriceService& priceService,
                     IRKCommandDispatcher& dispatcher)
      : _craftManager(craftManager), _priceService(priceService), _dispatcher(dispatcher) {}

  Event<> onClosed;

  void ShowSkipCraftWindow(int32_t slotId);

 private:
  void OnSpeedUp(const PriceContainer& price);
  void OnComplete();
  void OnWindowClosed() { onClosed.Raise(); }

  ICraftManager& _craftManager;
  economy::IPriceService& _priceService;
  IRKCommandDispatcher& _dispatcher;
  std::optional<int32_t> _slotId;
};

}  // namespace craft_gui
