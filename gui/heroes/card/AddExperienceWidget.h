#pragma once

#include "gui/controls/ButtonLockReasons.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace data {
struct MiscItemTemplate;
}
namespace heroes {
class CharacterLevelUpManager;
}
namespace inventory {
class ConsumptionAction;
class IConsumableService;
}  // namespace inventory

namespace heroes_gui {

class AddExperienceWidgetView final : public UIElement {
 public:
  Event<> onClick;

  void SetVisible(bool isVisible) { object().SetActive(isVisible); }
  void SetLock(ButtonLockReasons reason, bool active);

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _button);
};

// Lets the player give books of experience to the character on the card. A window announces new levels.
class AddExperienceWidgetPresenter final : public ICharacterWidgetPresenter {
 public:
  AddExperienceWidgetPresenter(inventory::IConsumableService& consumableService,
                               ICharacterManager& characterManager, CharacterLevelUpManager& levelUps,
                               IRKCommandDispatcher& dispatcher, Ref<AddExperienceWidgetView> view);

  void Show(const CharacterPtr& character) override;

  // Gives the character the book, and returns whether that worked. `needToCloseWindow`: whether to close the
  // list of books.
  bool TryUseItem(const MiscItemTemplate& item, bool& needToCloseWindow);

 private:
  void OnClick();
  void ShowLevelCapWarning();
  void OnCharacterChanged(const CharacterPtr& changed);

  CharacterLevelUpManager& _levelUps;
  IRKCommandDispatcher& _dispatcher;
  Ref<inventory::ConsumptionAction> _consumption;
  Ref<AddExperienceWidgetView> _view;

  CharacterPtr _character;
  int32_t _level = 0;  // the last known level; 0 until a book is used
};

}  // namespace heroes_gui
