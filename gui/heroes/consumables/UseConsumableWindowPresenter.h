#pragma once

#include "gui/core/Presenter.h"
#include "gui/heroes/consumables/UseMiscCarouselViews.h"
#include "gui/widgets/lists/Carousel.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace data {
struct MiscItemTemplate;
}
namespace inventory {
class IConsumableService;
class IMiscItemsManager;
}  // namespace inventory

namespace heroes_gui {

class UseConsumableWindow;

// Lets the player choose who gets a book of experience or a healing item.
class UseConsumableWindowPresenter final : public Presenter {
 public:
  UseConsumableWindowPresenter(inventory::IMiscItemsManager& miscItemsManager,
                               inventory::IConsumableService& consumableService,
                               IRKCommandDispatcher& dispatcher)
      : _miscItemsManager(miscItemsManager), _consumableService(consumableService), _dispatcher(dispatcher) {}

  Event<> onCloseWindow;

  // `item` must be of the type `gain_exp` or `heal_character`.
  void ShowWindow(const MiscItemTemplate& item);

 private:
  void RefreshCarousel();
  void ShowCount();
  void Teach(const CharacterPtr& character);
  void Heal(const CharacterPtr& character);

  inventory::IMiscItemsManager& _miscItemsManager;
  inventory::IConsumableService& _consumableService;
  IRKCommandDispatcher& _dispatcher;

  Ref<UseConsumableWindow> _window;
  Carousel<CharacterPtr, UseMiscCarouselView> _cards;
  const MiscItemTemplate* _template = nullptr;
};

}  // namespace heroes_gui
