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

using Self = CharacterInfoWindowPresenter;

namespace {

// Stands between his gear, which may need more lines, and his stats, which have the room above.
struct GearFitter final : ICharacterWidgetPresenter {
  explicit GearFitter(Ref<CharacterInfoWindow> window) : _window(std::move(window)) {}
  void Show(const CharacterPtr&) override { _window->FitGear(); }
  Ref<CharacterInfoWindow> _window;
};

}  // namespace

Self::CharacterInfoWindowPresenter(ICharacterManager& characterManager,
                                   inventory::IConsumableService& consumables,
                                   scene::IPhotoService& photoService,
                                   inventory::IInventoryManager& inventoryManager,
                                   EquipmentOptimisationHelper& optimiser, CharacterLevelUpManager& levelUps,
                                   ISceneController& scenes, player::IFeatureManager& features,
                                   IRKCommandDispatcher& dispatcher)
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

void Self::ShowHeroes(const std::vector<HeroPtr>& heroes, size_t index) {
  ShowCharacters({heroes.begin(), heroes.end()}, index);
}

void Self::ShowChampions(const std::vector<ChampionPtr>& champions, size_t index) {
  ShowCharacters({champions.begin(), champions.end()}, index);
}

void Self::ShowCharacters(std::vector<CharacterPtr> characters, size_t index) {
  if (index >= characters.size()) throw ArgumentError("There is no such character in the list", "index");
  _characters = std::move(characters);
  _index = index;
  _window = LoadWindow<CharacterInfoWindow>();
  _window->ShowArrows(_characters.size() > 1);
  _window->onScroll.Add(this, &Self::Step);
  // Also when a window above it has closed, which may have changed him, and had the stage.
  _window->onShow.Add(this, &Self::FillWidgets);
  _window->onClosing.Add(this, &Self::OnClosing);
  guiManager().showMessageFlagChanged.Add(this, [this](bool) { Refresh(); });
  _characterManager.onCharacterChanged.AddListener(this, [this](const CharacterPtr& changed) {
    if (changed == _current) Refresh();
  });
  _characterManager.onHeroPerkSlotChanged.AddListener(this, &Self::OnPerkSlotChanged);
  _characterManager.onChampionRankUp.AddListener(this, &Self::OnChampionRankUp);
  ShowCurrent();
  _window->Show();
}

void Self::OnClosing() {
  _onStatus = {};
  _current.reset();
  _widgets.clear();
  onClosing.Raise(std::exchange(_hazardClosingAbilityChanged, false));
}

// ---- the widgets

template <class Widget, class... Args>
Widget& Self::AddWidget(Args&&... args) {
  auto widget = std::make_shared<Widget>(std::forward<Args>(args)...);
  _widgets.push_back(widget);
  return *widget;
}

void Self::BuildHeroSet() {
  _window->SetHeroMode();
  AddWidget<PreviewPresenter>(_window->previewWidget);
  auto& avatar =
      AddWidget<HeroAvatarWidgetPresenter>(_photoService, _characterManager, _window->avatarWidget);
  avatar.onHeroFired.Add(this, &Self::OnHeroFired);
  avatar.onHeroChanged.Add(this, &Self::Refresh);
  AddWidget<CharacterNameWidgetPresenter>(_window->nameWidget);
  AddWidget<EquipmentWidgetPresenter>(_characterManager, _inventoryManager, _optimiser, _dispatcher,
                                      _window->equipmentWidget)
      .onHeroChanged.Add(this, &Self::Refresh);
  AddWidget<GearFitter>(_window);
  AddWidget<StatsWidgetPresenter>(_window->statsWidget);
  AddExperienceWidget();
  AddWidget<PerksWidgetPresenter>(_window->perksWidget, false);
  AddWidget<SleepWidgetPresenter>(_window->sleepWidget)
      .onEndTimer.Add(this, &Self::Refresh);  // greys the perks
  AddWidget<RunStatsWidgetPresenter>(_window->runnerStatsWidget);
}

void Self::BuildChampionSet() {
  _window->SetChampionMode();
  AddWidget<PreviewPresenter>(_window->previewWidget);
  AddWidget<ChampionAvatarWidgetPresenter>(_photoService, _window->avatarWidget);
  AddWidget<SleepWidgetPresenter>(_window->sleepWidget).onEndTimer.Add(this, &Self::Refresh);
  AddWidget<CharacterNameWidgetPresenter>(_window->nameWidget);
  AddWidget<StatsWidgetPresenter>(_window->statsWidget);
  AddWidget<RankDiffWidgetPresenter>(_characterManager, _window->rankDiffWidget)
      .onChampionUpgrade.Add(this, &Self::Refresh);
  AddWidget<SkillsWidgetPresenter>(_window->skillsWidget);
  AddExperienceWidget();
}

void Self::AddExperienceWidget() {
  AddWidget<AddExperienceWidgetPresenter>(_consumables, _characterManager, _levelUps, _dispatcher,
                                          _window->addExpWidget);
}

// ---- who is shown

void Self::ShowCurrent() {
  CharacterPtr character = _characters[_index];
  if (!_current || _current->characterType() != character->characterType()) {
    _widgets.clear();
    if (character->characterType() == CharacterType::hero)
      BuildHeroSet();
    else
      BuildChampionSet();
  }
  _current = character;
  _onStatus = character->status().OnChangeStatus.Add([this] { Refresh(); });
  _window->statsRotateController->ShowPages(
      character->characterType() == CharacterType::hero && _features.IsFeatureUnlocked(FeatureType::runner),
      _scenes.ActiveScene() == SceneType::runScene);
  Refresh();
  _levelUps.TryShowLevelUp(character);
}

void Self::Step(bool forward) {
  if (!_current) return;
  if (forward)
    _index = _index + 1 < _characters.size() ? _index + 1 : 0;
  else
    _index = (_index > 0 ? _index : _characters.size()) - 1;
  ShowCurrent();
}

void Self::Refresh() {
  if (_window && _window->isShowed() && !guiManager().currentMessage()) FillWidgets();
}

void Self::FillWidgets() {
  CharacterPtr character = _current;
  if (!character) return;
  for (const auto& widget : std::vector(_widgets)) widget->Show(character);
}

void Self::OnHeroFired() {
  _characters.erase(_characters.begin() + ptrdiff_t(_index));
  if (_characters.empty()) return _window->Close();
  _window->ShowArrows(_characters.size() > 1);
  Step(true);
}

void Self::OnPerkSlotChanged(const HeroPtr&, int32_t, const PerkSlot&) {
  _hazardClosingAbilityChanged = true;
  Refresh();
}

}  // namespace heroes_gui
