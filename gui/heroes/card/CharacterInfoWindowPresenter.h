#pragma once

#include "gui/core/Presenter.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class ISceneController;
}
namespace heroes {
class Champion;
class CharacterLevelUpManager;
class EquipmentOptimisationHelper;
class Hero;
class ICharacterManager;
struct PerkSlot;
}  // namespace heroes
namespace inventory {
class IConsumableService;
class IInventoryManager;
}  // namespace inventory
namespace player {
class IFeatureManager;
}
namespace scene {
class IPhotoService;
}

namespace heroes_gui {

class CharacterInfoWindow;

// Shows the cards of several characters, one at a time. Each widget of a card has a presenter of its own.
//
//   NewPresenter<CharacterInfoWindowPresenter>()->ShowHeroes(roster.heroes(), 2);  // the third hero first
class CharacterInfoWindowPresenter final : public Presenter {
 public:
  CharacterInfoWindowPresenter(ICharacterManager& characterManager,
                               inventory::IConsumableService& consumables, scene::IPhotoService& photoService,
                               inventory::IInventoryManager& inventoryManager,
                               EquipmentOptimisationHelper& optimiser, CharacterLevelUpManager& levelUps,
                               ISceneController& scenes, player::IFeatureManager& features,
                               IRKCommandDispatcher& dispatcher);

  // The argument is true if a hero's perks or a champion's rank have changed while the card was open.
  Event<bool> onClosing;

  void ShowCharacters(std::vector<CharacterPtr> characters, size_t index);
  void ShowHeroes(const std::vector<std::shared_ptr<Hero>>& heroes, size_t index);
  void ShowChampions(const std::vector<std::shared_ptr<Champion>>& champions, size_t index);

 private:
  template <class Widget, class... Args>
  Widget& AddWidget(Args&&... args);
  void BuildHeroSet();
  void BuildChampionSet();
  void AddExperienceWidget();

  void ShowCurrent();
  void Step(bool forward);
  // Call this when the character has changed. If another window covers the card, the update waits until the
  // card is shown again.
  void Refresh();
  void FillWidgets();
  void OnHeroFired();
  void OnPerkSlotChanged(const std::shared_ptr<Hero>&, int32_t, const PerkSlot&);
  void OnChampionRankUp(const std::shared_ptr<Champion>&) { _hazardClosingAbilityChanged = true; }
  void OnClosing();

  ICharacterManager& _characterManager;
  inventory::IConsumableService& _consumables;
  scene::IPhotoService& _photoService;
  inventory::IInventoryManager& _inventoryManager;
  EquipmentOptimisationHelper& _optimiser;
  CharacterLevelUpManager& _levelUps;
  ISceneController& _scenes;
  player::IFeatureManager& _features;
  IRKCommandDispatcher& _dispatcher;

  Ref<CharacterInfoWindow> _window;
  std::vector<std::shared_ptr<ICharacterWidgetPresenter>> _widgets;
  std::vector<CharacterPtr> _characters;
  size_t _index = 0;
  CharacterPtr _current;  // null after the card has closed
  Subscription _onStatus;
  bool _hazardClosingAbilityChanged = false;
};

}  // namespace heroes_gui
