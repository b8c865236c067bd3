#pragma once

#include <set>

#include "gui/core/Presenter.h"
#include "gui/heroes/roster/CharacterUniversalCarouselView.h"
#include "gui/heroes/roster/CharacterWindow.h"
#include "gui/widgets/lists/Carousel.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace gui {
class INotificationManager;
}
namespace heroes {
class BetterEquipmentCharactersNotificationsService;
}
namespace inventory {
class IConsumableService;
}
namespace player {
class IFeatureManager;
class IWorkerService;
struct Feature;
}  // namespace player
namespace town {
class ITownBuildingsService;
}

namespace heroes_gui {

// Lists the player's characters, and opens their windows.
//
//   NewPresenter<CharacterWindowPresenter>()->ShowWindow();
class CharacterWindowPresenter final : public Presenter {
 public:
  CharacterWindowPresenter(ICharacterManager& characterManager, player::IWorkerService& workerService,
                           player::IFeatureManager& featureManager,
                           town::ITownBuildingsService& buildingsService,
                           INotificationManager& notificationManager,
                           inventory::IConsumableService& consumables, IRKCommandDispatcher& dispatcher,
                           BetterEquipmentCharactersNotificationsService& betterEquipment);

  Event<const std::shared_ptr<Hero>&> onHeroPick;

  // If `testMode` is true, a tap on a hero raises onHeroPick and closes the window. Taps on other cells do
  // nothing then.
  void ShowWindow(bool testMode = false);

 private:
  using Cell = CharacterCarouselWrapper;
  using Cells = std::vector<Cell>;

  void OnShow();
  void OnHeroesUnlocked(const std::vector<std::shared_ptr<Hero>>& heroes);
  void OnCharacterChanged(const CharacterPtr& character);
  void OnFeatureStatusChanged(const player::Feature& feature);
  void CalculateLimits();

  void ShowTab(CharacterWindow::Tab tab);
  Cells HeroCells() const;
  Cells ChampionCells() const;
  Cells WorkerCells() const;
  void AddHealAllButton(Cells& cells) const;
  void InitItemCell(CharacterUniversalCarouselView& view, const Cell& cell);

  void Click(const Cell& cell);
  void Pick(const Cell& cell);
  void OpenCard(const Cell& cell);
  void OpenWorker(const Cell& cell);
  // If the cell has a badge because its character can't gain levels until a building is upgraded, removes the
  // badge, shows a warning and returns true.
  bool WarnOfLevelCap(const Cell& cell);

  ICharacterManager& _characterManager;
  player::IWorkerService& _workerService;
  player::IFeatureManager& _featureManager;
  town::ITownBuildingsService& _buildingsService;
  INotificationManager& _notificationManager;
  inventory::IConsumableService& _consumables;
  IRKCommandDispatcher& _dispatcher;
  BetterEquipmentCharactersNotificationsService& _betterEquipment;

  Ref<CharacterWindow> _window;
  Carousel<Cell, CharacterUniversalCarouselView> _cells;
  CharacterWindow::Tab _currentSelectedTab = CharacterWindow::Tab::Character;
  std::set<uint32_t> _newHeroes;  // the heroes who have joined since the window opened
};

}  // namespace heroes_gui
