/*
 * Drives one card window through a list of heroes or champions. ShowCharacters opens it, and
 * ShowCurrent takes the character at _index and builds a new set of widget presenters if the
 * character type differs from the one before. Changes reported by the character manager, the
 * character's status and the widgets lead to Refresh, which hands the character to the presenters
 * through FillWidgets. _current is null before the first character and after closing, and Step and
 * FillWidgets then do nothing.
 */
#include "gui/heroes/card/CharacterInfoWindowPresenter.h"

#include "core/scenes/ISceneController.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/roster/CharacterLevelUpManager.h"
#include "game/player/IFeatureManager.h"
#include "gui/heroes/card/AddExperienceWidget.h"
#include "gui/heroes/card/CharacterInfoWindow.h"
#include "gui/heroes/card/EquipmentWidget.h"
#include "gui/heroes/card/RankDiffWidget.h"
#include "gui/heroes/champions/SkillsWidget.h"
#include "gui/heroes/stats/StatRotateController.h"
#include "gui/heroes/stats/StatsWidget.h"
#include "gui/heroes/widgets/AvatarWidgetPresenters.h"
#include "gui/heroes/widgets/NameWidget.h"
#include "gui/heroes/widgets/PerksWidget.h"
#include "gui/heroes/widgets/PreviewWidget.h"
#include "gui/heroes/widgets/SleepWidget.h"

namespace heroes_gui {

namespace {

// Makes the window high enough for all of the hero's gear.
struct GearFitter final : ICharacterWidgetPresenter {
  explicit GearFitter(Ref<CharacterInfoWindow> window) : _window(std::move(window)) {}
  // Ignores the character, because it measures the gear that is already in the window.
  void Show(const CharacterPtr&) override { _window->FitGear(); }
  Ref<CharacterInfoWindow> _window;
};

}  // namespace

CharacterInfoWindowPresenter::CharacterInfoWindowPresenter(
    ICharacterManager& characterManager, inventory::IConsumableService& consumables,
    scene::IPhotoService& photoService, inventory::IInventoryManager& inventoryManager,
    EquipmentOptimisationHelper& optimiser, CharacterLevelUpManager& levelUps, ISceneController& scenes,
    player::IFeatureManager& features, IRKCommandDispatcher& dispatcher)
    : _characterManager(characterManager),
      _consumables(consumables),
      _photoService(photoService),
      _inventoryManager(inventoryManager),
      _optimiser(optimiser),
      _levelUps(levelUps),
      _scenes(scenes),
      _features(features),
      _dispatcher(dispatcher) {}

// ---- opening and closing

void CharacterInfoWindowPresenter::ShowHeroes(const std::vector<HeroPtr>& heroes, size_t index) {
  ShowCharacters({heroes.begin(), heroes.end()}, index);
}

void CharacterInfoWindowPresenter::ShowChampions(const std::vector<ChampionPtr>& champions, size_t index) {
  ShowCharacters({champions.begin(), champions.end()}, index);
}

// Works on a list of its own, so OnHeroFired can remove an entry without touching the caller's
// vector.
void CharacterInfoWindowPresenter::ShowCharacters(std::vector<CharacterPtr> characters, size_t index) {
  // Checked before anything is changed. An empty list fails here too, since index 0 is not below
  // size 0.
  if (index >= characters.size()) throw ArgumentError("There is no such character in the list", "index");
  _characters = std::move(characters);
  _index = index;
  _window = LoadWindow<CharacterInfoWindow>();
  _window->ShowArrows(_characters.size() > 1);
  _window->onScroll.Add(this, &CharacterInfoWindowPresenter::Step);
  // onShow is also raised when a window above has closed. That window may have changed the character.
  _window->onShow.Add(this, &CharacterInfoWindowPresenter::FillWidgets);
  _window->onClosing.Add(this, &CharacterInfoWindowPresenter::OnClosing);
  // Refresh does nothing while a message is up, so the card catches up when that state changes.
  guiManager().showMessageFlagChanged.Add(this, [this](bool) { Refresh(); });
  _characterManager.onCharacterChanged.AddListener(this, [this](const CharacterPtr& changed) {
    // The manager reports changes of other characters too, and those don't concern this card.
    if (changed == _current) Refresh();
  });
  _characterManager.onHeroPerkSlotChanged.AddListener(this, &CharacterInfoWindowPresenter::OnPerkSlotChanged);
  _characterManager.onChampionRankUp.AddListener(this, &CharacterInfoWindowPresenter::OnChampionRankUp);
  // Builds the widgets before the window is shown, so that onShow finds them ready to fill.
  ShowCurrent();
  _window->Show();
}

void CharacterInfoWindowPresenter::OnClosing() {
  _onStatus = {};
  // Without a current character, a late Refresh or scroll has no effect.
  _current.reset();
  _widgets.clear();
  // Tells listeners whether a perk slot changed while the window was open, and resets the flag for
  // the next opening.
  onClosing.Raise(std::exchange(_hazardClosingAbilityChanged, false));
}

// ---- widgets

template <class Widget, class... Args>
Widget& CharacterInfoWindowPresenter::AddWidget(Args&&... args) {
  auto widget = std::make_shared<Widget>(std::forward<Args>(args)...);
  _widgets.push_back(widget);
  // The reference stays valid when _widgets grows, since the vector moves the shared pointers and
  // not the presenters. It lasts until _widgets is cleared.
  return *widget;
}

void CharacterInfoWindowPresenter::BuildHeroSet() {
  _window->SetHeroMode();
  AddWidget<PreviewPresenter>(_window->previewWidget);
  auto& avatar =
      AddWidget<HeroAvatarWidgetPresenter>(_photoService, _characterManager, _window->avatarWidget);
  avatar.onHeroFired.Add(this, &CharacterInfoWindowPresenter::OnHeroFired);
  avatar.onHeroChanged.Add(this, &CharacterInfoWindowPresenter::Refresh);
  AddWidget<CharacterNameWidgetPresenter>(_window->nameWidget);
  AddWidget<EquipmentWidgetPresenter>(_characterManager, _inventoryManager, _optimiser, _dispatcher,
                                      _window->equipmentWidget)
      .onHeroChanged.Add(this, &CharacterInfoWindowPresenter::Refresh);
  // Has to come after the equipment presenter. FillWidgets goes through the widgets in the order
  // they were added, and the gear must be filled in before it is measured.
  AddWidget<GearFitter>(_window);
  AddWidget<StatsWidgetPresenter>(_window->statsWidget);
  AddExperienceWidget();
  AddWidget<PerksWidgetPresenter>(_window->perksWidget, false);
  AddWidget<SleepWidgetPresenter>(_window->sleepWidget)
      .onEndTimer.Add(this, &CharacterInfoWindowPresenter::Refresh);
  AddWidget<RunStatsWidgetPresenter>(_window->runnerStatsWidget);
}

// Adds no presenters for equipment and perks, whose widgets SetChampionMode hides. Without a
// GearFitter, the window keeps the fixed champion height.
void CharacterInfoWindowPresenter::BuildChampionSet() {
  _window->SetChampionMode();
  AddWidget<PreviewPresenter>(_window->previewWidget);
  AddWidget<ChampionAvatarWidgetPresenter>(_photoService, _window->avatarWidget);
  AddWidget<SleepWidgetPresenter>(_window->sleepWidget)
      .onEndTimer.Add(this, &CharacterInfoWindowPresenter::Refresh);
  AddWidget<CharacterNameWidgetPresenter>(_window->nameWidget);
  AddWidget<StatsWidgetPresenter>(_window->statsWidget);
  AddWidget<RankDiffWidgetPresenter>(_characterManager, _window->rankDiffWidget)
      .onChampionUpgrade.Add(this, &CharacterInfoWindowPresenter::Refresh);
  AddWidget<SkillsWidgetPresenter>(_window->skillsWidget);
  AddExperienceWidget();
}

void CharacterInfoWindowPresenter::AddExperienceWidget() {
  AddWidget<AddExperienceWidgetPresenter>(_consumables, _characterManager, _levelUps, _dispatcher,
                                          _window->addExpWidget);
}

// ---- the current character

void CharacterInfoWindowPresenter::ShowCurrent() {
  CharacterPtr character = _characters[_index];
  // Scrolling between characters of the same type keeps the presenters and just shows them another
  // character.
  if (!_current || _current->characterType() != character->characterType()) {
    // The old presenters are let go before new ones are made, because both sets use some of the
    // same views, such as previewWidget.
    _widgets.clear();
    if (character->characterType() == CharacterType::hero)
      BuildHeroSet();
    else
      BuildChampionSet();
  }
  _current = character;
  // Replaces the subscription to the previous character's status, so the card follows just the one
  // it shows.
  _onStatus = character->status().OnChangeStatus.Add([this] { Refresh(); });
  _window->statsRotateController->ShowPages(
      character->characterType() == CharacterType::hero && _features.IsFeatureUnlocked(FeatureType::runner),
      _scenes.ActiveScene() == SceneType::runScene);
  Refresh();
  _levelUps.TryShowLevelUp(character);
}

void CharacterInfoWindowPresenter::Step(bool forward) {
  if (!_current) return;
  // Wraps around at both ends. With three characters, a step forward from index 2 gives 0, and a
  // step back from 0 gives 3 - 1 = 2. The test for 0 comes before the subtraction because the
  // index is unsigned.
  if (forward)
    _index = _index + 1 < _characters.size() ? _index + 1 : 0;
  else
    _index = (_index > 0 ? _index : _characters.size()) - 1;
  ShowCurrent();
}

void CharacterInfoWindowPresenter::Refresh() {
  // Skips a window that is not on show or has a message over it. onShow and showMessageFlagChanged
  // bring it up to date later.
  if (_window && _window->isShowed() && !guiManager().currentMessage()) FillWidgets();
}

void CharacterInfoWindowPresenter::FillWidgets() {
  // A widget's Show may set off events that reset _current or clear _widgets. The local pointer
  // and the copy of the vector keep the character and the presenters alive until the loop ends.
  CharacterPtr character = _current;
  if (!character) return;
  for (const auto& widget : std::vector(_widgets)) widget->Show(character);
}

void CharacterInfoWindowPresenter::OnHeroFired() {
  _characters.erase(_characters.begin() + ptrdiff_t(_index));
  // Step needs at least one character left, so the window closes when the last hero is gone.
  if (_characters.empty()) return _window->Close();
  _window->ShowArrows(_characters.size() > 1);
  Step(true);
}

void CharacterInfoWindowPresenter::OnPerkSlotChanged(const HeroPtr&, int32_t, const PerkSlot&) {
  // Stays set until OnClosing reports it, however often the slots change.
  _hazardClosingAbilityChanged = true;
  Refresh();
}

}  // namespace heroes_gui
