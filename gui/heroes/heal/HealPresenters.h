#pragma once

#include "gui/core/Presenter.h"
#include "gui/heroes/cells/Countdown.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace ads {
class AdActionSkipRestTime;
}
namespace inventory {
class ConsumptionAction;
class IConsumableService;
}  // namespace inventory

namespace heroes_gui {

class HealAllCharactersWindow;
class HealSingleCharacterWindow;

// The ident of the first consumable that can be used for `action`; empty if there is none.
std::string FirstItemOf(const inventory::ConsumptionAction& action);

// Offers to end a character's rest for a consumable or gems, or to shorten it for a video ad.
class HealSingleCharacterPresenter final : public Presenter {
 public:
  HealSingleCharacterPresenter(ICharacterManager& service, inventory::IConsumableService& consumableService);

  Event<> onClosing;

  void Show(CharacterPtr character);

 private:
  void FollowRest();
  void Refresh();
  void Consume();
  void OnRestChanged();

  ICharacterManager& _service;
  Ref<inventory::ConsumptionAction> _context;
  Ref<HealSingleCharacterWindow> _window;
  CharacterPtr _character;
  Countdown _rest;
  std::shared_ptr<ads::AdActionSkipRestTime> _ad;
};

// Offers to heal all resting characters. Those whose rest ends meanwhile are removed.
class HealAllCharactersWindowPresenter final : public Presenter {
 public:
  HealAllCharactersWindowPresenter(ICharacterManager& service,
                                   inventory::IConsumableService& consumableService);

  Event<> onUse;  // the player has paid with the consumable, not with gems
  bool wasHealed() const { return _wasHealed; }

  // If no character is resting, no window is shown, and `onClosing` is called at once.
  void Show(Delegate<> onClosing = {});

 private:
  void Refresh();
  void Consume();
  void ConsumeHard();

  ICharacterManager& _service;
  Ref<inventory::ConsumptionAction> _context;
  Ref<HealAllCharactersWindow> _window;
  std::vector<CharacterPtr> _characters;
  Countdown _allTimer;
  bool _wasHealed = false;
};

}  // namespace heroes_gui
