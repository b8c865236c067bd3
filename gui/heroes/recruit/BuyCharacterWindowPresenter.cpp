/*
 * Runs the recruit window from the choice of a class to the hired hero. When the window is shown
 * it gets the archetypes; choosing a class creates a preview hero, who feeds the 3D stage and the
 * stats and perks widgets. The same hero object is then restyled at random or handed to the
 * confirmation. After a purchase ShowAfterBuy closes the window or brings up a fresh candidate,
 * and two flags decide whether this happens at once or when the window is shown again.
 */
#include "gui/heroes/recruit/BuyCharacterWindowPresenter.h"

#include "core/scenes/ISceneController.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IFeatureManager.h"
#include "game/scene/render/ReColorPalette.h"
#include "gui/heroes/recruit/BuyCharacterSlotPresenter.h"
#include "gui/heroes/recruit/ConfirmPresenters.h"
#include "gui/heroes/stats/StatRotateController.h"
#include "gui/heroes/stats/StatsWidget.h"
#include "gui/heroes/widgets/PerksWidget.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

BuyCharacterWindowPresenter::BuyCharacterWindowPresenter(
    ICharacterManager& characterManager, IHeroClassLibrary& heroClassLibrary,
    IInventoryLibrary& inventoryItemLibrary, player::IFeatureManager& featureManager,
    ISceneController& sceneController, customisation::ICustomisationManager& customisationManager)
    : _characterManager(characterManager),
      _heroClassLibrary(heroClassLibrary),
      _inventoryItemLibrary(inventoryItemLibrary),
      _featureManager(featureManager),
      _sceneController(sceneController),
      _customisationManager(customisationManager) {}

// Call it once per presenter: each call appends widget presenters and adds a listener for unlocked
// heroes. The listeners are attached before Show, because OnShowWindow fills the window from the
// onShow event.
void BuyCharacterWindowPresenter::ShowWindow() {
  _window = LoadWindow<BuyCharacterWindow>();
  _widgets.push_back(std::make_unique<StatsWidgetPresenter>(_window->statsWidgetView));
  _widgets.push_back(std::make_unique<RunStatsWidgetPresenter>(_window->runStatsWidgetView));
  _widgets.push_back(std::make_unique<PerksWidgetPresenter>(_window->perksWidget, true));
  _window->SelectClass.Add(this, &BuyCharacterWindowPresenter::SelectClass);
  _window->RandomGenerateCharacter.Add(this, &BuyCharacterWindowPresenter::RandomGenerateCharacter);
  _window->EditCharacter.Add(this, [this] {
    if (_selectedHero) CustomLog::Log("Edit Character class " + _selectedHero->heroClass());
  });
  _window->BuyCharacter.Add(this, &BuyCharacterWindowPresenter::BuyCharacter);
  _window->onShow.Add(this, &BuyCharacterWindowPresenter::OnShowWindow);
  _window->onClosing.Add(this, [this] { _stage.Hide(); });
  _characterManager.onHeroesUnlocked.AddListener(this, [this](const std::vector<HeroPtr>&) {
    _heroWasBought = true;
    // Otherwise OnShowWindow does this when the confirmation has closed.
    if (!_isConfirming) ShowAfterBuy();
  });
  _window->Show();
}

// Scout, assault and support come first, then all other archetypes.
std::vector<BuyCharacterWindow::Archetype> BuyCharacterWindowPresenter::Archetypes() const {
  // Entering the three known ids first, with empty lists, fixes their places; ids met later follow
  // in the order of the library. Archetypes that stay empty are dropped, so with visible scout and
  // support classes but no assault, the list begins with scout, support.
  OrderedMap<std::string, std::vector<const HeroClassTemplate*>> classes;
  for (const char* known : {"scout", "assault", "support"}) classes.Set(known, {});
  for (const HeroClassTemplate* heroClass : _heroClassLibrary.entries())
    if (!heroClass->isHidden()) classes[heroClass->archtype].push_back(heroClass);
  std::vector<BuyCharacterWindow::Archetype> archetypes;
  for (const auto& [id, its] : classes)
    if (!its.empty()) archetypes.push_back({Localized(LocalizationUtils::GetArchtypeNameKey(id)), its});
  return archetypes;
}

void BuyCharacterWindowPresenter::OnShowWindow() {
  // Init runs again each time the window is shown. The class widget ignores an archetype that it
  // already shows, so the hero and his random looks survive a cancelled confirmation.
  _window->Init(Archetypes());
  if (std::exchange(_isConfirming, false)) ShowAfterBuy();
}

// ---- preview of a hero

void BuyCharacterWindowPresenter::SelectClass(const HeroClassTemplate& heroClass) {
  CustomLog::Log("Select class " + heroClass.name);
  // Must come first: the 3D preview and the widgets below read _selectedHero.
  _selectedHero = _characterManager.CreateHeroPreview(heroClass);
  _window->FillingClassDescription(heroClass, _characterManager.IsPremHero(heroClass));
  PreviewCharacterIn3D();
  for (const auto& widget : _widgets) widget->Show(_selectedHero);
  _window->statRotateController->ShowPages(_featureManager.IsFeatureUnlocked(FeatureType::runner),
                                           _sceneController.ActiveScene() == SceneType::runScene);
}

void BuyCharacterWindowPresenter::PreviewCharacterIn3D() {
  const auto& client = _selectedHero->template_().client;
  scene::CharacterPreviewViewModel::Gear items;
  // Names that the item library doesn't know are left out of the preview.
  for (const std::string& name : client.preview_items)
    if (const InventoryItemTemplate* item = _inventoryItemLibrary[name]) items.push_back({item});
  PreviewCharacterPresenter& preview = _stage.Show({_selectedHero->looks(), std::move(items)});
  if (!client.preview_animation_key.empty()) preview.SetAnimationKey(client.preview_animation_key, true);
}

void BuyCharacterWindowPresenter::RandomGenerateCharacter() {
  if (!_selectedHero) return;
  CustomLog::Log("Random Generate Character class " + _selectedHero->heroClass());
  constexpr auto Wardrobe = customisation::CustomizationObjectType::heroes;
  // The hero is changed in place, so the confirmation receives him with these looks.
  _selectedHero->SetCustomisations(_customisationManager.GetRandomCustomisationFor(Wardrobe));
  const auto* color = _customisationManager.GetRandomColorFor(Wardrobe);
  // There may be no colour to pick; the name is then left empty.
  _selectedHero->SetColors({.main = color ? color->name : ""});
  PreviewCharacterIn3D();
}

// ---- hiring

bool BuyCharacterWindowPresenter::isRosterFull() const {
  return _characterManager.heroCount() >= _characterManager.heroLimit();
}

void BuyCharacterWindowPresenter::BuyCharacter() {
  // The roster is checked first, as no hero can be hired until another slot is bought.
  if (isRosterFull()) return NewPresenter<BuyCharacterSlotPresenter>()->ShowWindow();
  if (!_selectedHero) return;
  CustomLog::Log("Buy character class " + _selectedHero->heroClass());
  NewPresenter<ConfirmBuyingCharacterPresenter>()->ShowWindow(_selectedHero);
  // Set only once the confirmation has opened, so that an exception there doesn't leave later
  // unlocks waiting for it.
  _isConfirming = true;
}

void BuyCharacterWindowPresenter::ShowAfterBuy() {
  // Cleared even if the method returns early, so that one purchase is handled once.
  const bool wasBought = std::exchange(_heroWasBought, false);
  if (isRosterFull()) return _window->CloseWith({});
  if (!wasBought || !_selectedHero) return;
  // The previous object was handed to the confirmation; the player now sees a new candidate of the
  // same class.
  _selectedHero = _characterManager.CreateHeroPreview(_selectedHero->template_());
  PreviewCharacterIn3D();
}

}  // namespace heroes_gui
