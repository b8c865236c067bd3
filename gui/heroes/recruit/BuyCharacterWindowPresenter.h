/*
 * Declares the presenter that links the recruit window with the managers of heroes, items,
 * features and customisation. It keeps one preview hero at a time, from whom the 3D stage and the
 * widgets are updated. Two flags carry the state of a purchase across the confirmation window.
 */
#pragma once

#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/core/Presenter.h"
#include "gui/heroes/recruit/BuyCharacterWindow.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace core {
class ISceneController;
}
namespace customisation {
class ICustomisationManager;
}
namespace data {
class IHeroClassLibrary;
class IInventoryLibrary;
}  // namespace data
namespace player {
class IFeatureManager;
}

namespace heroes_gui {

// Lets the player look at candidates of each class, and hire one.
class BuyCharacterWindowPresenter final : public Presenter {
 public:
  BuyCharacterWindowPresenter(ICharacterManager& characterManager, IHeroClassLibrary& heroClassLibrary,
                              IInventoryLibrary& inventoryItemLibrary,
                              player::IFeatureManager& featureManager, ISceneController& sceneController,
                              customisation::ICustomisationManager& customisationManager);

  void ShowWindow();

 private:
  std::vector<BuyCharacterWindow::Archetype> Archetypes() const;
  void OnShowWindow();
  void SelectClass(const HeroClassTemplate& heroClass);
  void PreviewCharacterIn3D();
  void RandomGenerateCharacter();
  void BuyCharacter();
  void ShowAfterBuy();
  bool isRosterFull() const;

  ICharacterManager& _characterManager;
  IHeroClassLibrary& _heroClassLibrary;
  IInventoryLibrary& _inventoryItemLibrary;
  player::IFeatureManager& _featureManager;
  ISceneController& _sceneController;
  customisation::ICustomisationManager& _customisationManager;

  Ref<BuyCharacterWindow> _window;
  std::vector<std::unique_ptr<ICharacterWidgetPresenter>> _widgets;
  CharacterStage _stage;
  // Null until a class is selected; shared with the confirmation while the player decides.
  std::shared_ptr<Hero> _selectedHero;
  // _isConfirming holds back ShowAfterBuy until the window is shown again; _heroWasBought tells it
  // whether heroes were unlocked in the meantime.
  bool _isConfirming = false, _heroWasBought = false;
};

}  // namespace heroes_gui
