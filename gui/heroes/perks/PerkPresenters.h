#pragma once

#include "game/heroes/PerkSlot.h"
#include "gui/core/Presenter.h"
#include "gui/heroes/perks/PerkViewModel.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace data {
class IPerkLibrary;
}
namespace economy {
class PendingPurchases;
}
namespace player {
class IFeatureManager;
}

namespace heroes_gui {

class HeroChooseRerollPerkWindow;
class HeroReRollPerkWindow;

// Shows one of a hero's perk slots, and sells new perks for it. When they arrive, the player chooses one in
// another window, even if he has closed this one.
class HeroReRollPerkPresenter final : public Presenter {
 public:
  HeroReRollPerkPresenter(ICharacterManager& characterManager, player::IFeatureManager& featureManager,
                          economy::PendingPurchases& purchases, IRKCommandDispatcher& dispatcher);

  Event<> onChanged;  // the slot has got a new perk
  void Show(std::shared_ptr<Hero> hero, int32_t slotId);

 private:
  void Refresh();
  void OnBuyClick();
  void TryWait();
  void OnPurchaseEnded(const std::string&);
  void StopWaiting();
  void OnHeroRolledPerk(const RolledPerks& rolled);
  void ShowChoice();
  void OnSlotChanged(const std::shared_ptr<Hero>& hero, int32_t slot, const PerkSlot&);

  ICharacterManager& _characterManager;
  player::IFeatureManager& _featureManager;
  economy::PendingPurchases& _purchases;
  Ref<HeroReRollPerkWindow> _window;
  std::shared_ptr<Hero> _hero;
  int32_t _slotId = 0;
  // Set while waiting for the server's answer. Keeps this presenter alive.
  Subscription _waiting;
};

// Lets the player choose one of the new perks for a slot. If there are none, no window opens.
class HeroChooseRerollPerkPresenter final : public Presenter {
 public:
  HeroChooseRerollPerkPresenter(ICharacterManager& characterManager, IPerkLibrary& perkLibrary,
                                player::IFeatureManager& featureManager)
      : _characterManager(characterManager), _perkLibrary(perkLibrary), _featureManager(featureManager) {}

  void Show(std::shared_ptr<Hero> hero, int32_t slotId);

 private:
  void ShowOffer(const RolledPerks& rolled, bool isFirstAppear);
  void OnHeroRerolledPerksChanged(const RolledPerks& rolled);
  void OnSlotChanged(const std::shared_ptr<Hero>& hero, int32_t slot, const PerkSlot&);
  void OnPerkSelectedClick(const std::string& perkId);
  void OnRerollByHardClicked();
  void Unblock();
  void OnAcceptPerkClicked();

  ICharacterManager& _characterManager;
  IPerkLibrary& _perkLibrary;
  player::IFeatureManager& _featureManager;

  Ref<HeroChooseRerollPerkWindow> _window;
  std::shared_ptr<Hero> _hero;
  RolledPerks _rolledPerks;
  std::vector<PerkViewModel> _perksVisualData;
  std::optional<PerkViewModel> _selectedPerk;
  // Whether the accepted perk is the first in its slot; empty until the player accepts one.
  std::optional<bool> _isFirstReRoll;
};

}  // namespace heroes_gui
