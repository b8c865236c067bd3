/*
 * Connects one tower of the battle with its bubbles on the screen. Events of the tower lead to
 * UpdateTower, which passes fresh numbers to the main bubble. A tap on the bubble or the tower
 * opens the panel, whose choices become calls to the game. The panel's slots aren't changed at
 * that point: they follow when the tower reports the added or removed hero. The bubble members may
 * be null, so handlers check them before use.
 */
#include "gui/towndefence/tower/TownDefenceTowerPresenter.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/input/RaycastForwarder.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/scene/camera/CameraManager.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/TownDefenceGame.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/field/TowerView.h"
#include "gui/towndefence/bubbles/SiegeBubbles.h"
#include "gui/towndefence/tower/DragButtonWithBar.h"
#include "gui/towndefence/tower/TowerControlGroups.h"
#include "gui/towndefence/tower/TownDefenceTowerControlBubbleWidget.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "libs/base/Numbers.h"

namespace towndefence_gui {

namespace {

using Bubble = TownDefenceTowerBubbleWidget;

// Rounding up keeps small remainders visible: 0.2 hit points show as 1, and only 0 or less shows
// as 0 or less.
int32_t RoundedUp(float value) { return ToInt32(std::ceil(value)); }

// The maximum is set before the bubble is handed out, because SetHp and SetStrength calculate with
// it.
Ref<Bubble> BubbleOver(const TownDefenceTower& tower, IBubbleManager& bubbleManager) {
  Ref<Bubble> bubble = bubbleManager.AddNewBubble<Bubble>(SiegeBubbleOver(tower.view->transform()));
  bubble->InitIdent(tower.ident);
  bubble->SetMaxHp(tower.maxHp());
  return bubble;
}

}  // namespace

// Members are initialised in the order of their declaration. GetStrength reads _tower, and the
// delegates need _mainBubble, so both must be declared before _strength, _hp and _production.
TownDefenceTowerPresenter::TownDefenceTowerPresenter(IBubbleManager& bubbleManager, TownDefenceGame& game,
                                                     TownDefenceTower& tower)
    : _bubbleManager(bubbleManager),
      _game(&game),
      _tower(&tower),
      _mainBubble(BubbleOver(tower, bubbleManager)),
      _strength(GetStrength(), {_mainBubble.get(), &Bubble::SetStrength}),
      _hp(RoundedUp(tower.hp()), {_mainBubble.get(), &Bubble::SetHp}),
      _production(tower.productionSpeed(), {_mainBubble.get(), &Bubble::SetProductionSpeed}) {
  tower.onDamageTaken.Add(this, &TownDefenceTowerPresenter::OnDamageTaken);
  tower.onDestroyed.Add(this, &TownDefenceTowerPresenter::OnDestroyed);
  tower.onAddSupplies.Add(this, &TownDefenceTowerPresenter::UpdateTower);
  tower.onHeroAdd.Add(this, &TownDefenceTowerPresenter::OnHeroAdded);
  tower.onHeroRemoved.Add(this, &TownDefenceTowerPresenter::OnHeroRemoved);
  _mainBubble->onClick.Add(this, &TownDefenceTowerPresenter::OnMainBubbleClick);
  const Ref<RaycastForwarder> touches = RaycastForwarder::instance();
  // The panel can close on the press, and the release of the same tap may then click the tower.
  // _hasJustClosed stops that click from opening the panel again, and the next press clears it.
  // For one press, this must run before the panel's own handler, or the flag would be lost at
  // once.
  touches->OnClickDown.Add(this,
                           [this](Vector2, const Ref<SceneObject>&, RouterType) { _hasJustClosed = false; });
  // Taps on a tower without a building are handled here. Buildings report their taps themselves.
  touches->OnClick.Add(this, [this](const Ref<SceneObject>& touched, RouterType) {
    if (_mainBubble && touched == &_tower->view->object()) OnMainBubbleClick();
  });
}

// ---- the bubble

TowerStrength TownDefenceTowerPresenter::GetStrength() const {
  // The sums are rounded, not the single values: two supplies of 1.4 give 2.8 and so 3, not 4.
  // Defenders of another source count in neither sum.
  float supplies = 0, characters = 0;
  for (const DefenderPtr& defender : _tower->defenders()) {
    if (defender->source == TowerDefender::SourceType::Supply) supplies += defender->strength;
    if (defender->source == TowerDefender::SourceType::Hero) characters += defender->strength;
  }
  return {RoundedUp(supplies), RoundedUp(characters), ToInt32(_tower->maxSupplies())};
}

void TownDefenceTowerPresenter::UpdateTower() {
  _hp.UpdateValue(RoundedUp(_tower->hp()));
  _strength.UpdateValue(GetStrength());
  _production.UpdateValue(_tower->productionSpeed());
  // The characters' bars are refreshed directly, because the three tracked values don't tell how
  // strong a single defender is.
  if (_mainBubble) _mainBubble->RefreshSlots(_tower->defenders());
}

// Closes this tower's panel when another tower is selected.
void TownDefenceTowerPresenter::SelectTower(const Ref<TownDefenceTower>& tower) {
  // Null means that no tower is selected. Then the dimming ends and an open panel stays.
  const bool isAnother = tower && tower != _tower;
  if (_mainBubble) _mainBubble->SetDimmed(isAnother);
  if (isAnother) _bubbleManager.DeleteBubble(std::exchange(_controlBubble, nullptr));
}

// ---- the panel

void TownDefenceTowerPresenter::OnMainBubbleClick() {
  // Allows one panel at a time, and none once the main bubble is gone.
  if (!_mainBubble || _controlBubble || _hasJustClosed) return;
  _controlBubble = _bubbleManager.AddNewBubble<TownDefenceTowerControlBubbleWidget>(
      SiegeBubbleOver(_tower->view->transform()));
  InitSupplyButton();
  _controlBubble->mainGroup().InitDefenders(&_game->state(), *_tower);

  TowerControlSelectGroup& choice = _controlBubble->selectGroup();
  choice.InitHeroes(&_game->state());
  choice.onAddHero.Add(this, &TownDefenceTowerPresenter::AddHero);
  choice.onRemoveHero.Add(this,
                          [this](uint32_t id, Type type) { _game->ExtractHero(id, type, *_tower, true); });
  choice.onPreviewHero.Add(
      this, [this](std::optional<Type> type, float radius) { onPreviewHero.Raise(type, radius); });
  // The panel raises onClick when it closes, not when a part of it is tapped. Clearing the
  // reference lets a later tap create a new panel.
  _controlBubble->onClick.Add(this, [this] {
    _controlBubble = nullptr;
    _hasJustClosed = true;
    onSelectTower.Raise(nullptr);
  });

  // Passes this presenter's own tower, which SelectTower doesn't treat as another one. Its panel
  // therefore stays open, while those of other towers close if the listener forwards the call to
  // them.
  onSelectTower.Raise(_tower);
  if (!_mainBubble->IsCenterAtScreen())
    scene::CameraManager::instance()->MoveToPoint({_tower->positionCached.x, _tower->positionCached.z},
                                                  _controlBubble->cameraMoveDuration);
}

void TownDefenceTowerPresenter::InitSupplyButton() {
  DragButtonWithBar& button = _controlBubble->mainGroup().addSupply();
  const float share = LazyInjection<ISettingsDict>()->template_().town_denence.supply_click_count;
  // The first number is the portion for a tap: a share of 0.25 and a maximum of 40 give 10. The
  // two functions are asked later, when the amounts may have changed, and return 0 if their object
  // is null.
  button.Init(
      ToInt32(share * _tower->maxSupplies()),
      [game = _game] { return game ? ToInt32(game->state().supplies) : 0; },
      [self = Ref(this)] {
        TowerStrength strength = self ? self->GetStrength() : TowerStrength();
        // Supplies are rounded up here, so the free space is never overstated: 44.2 of 60 counts
        // as 45 and leaves 15.
        return strength.maxSupplies - strength.supplies;
      });
  button.onAdd.Add(this, [this](int32_t count) {
    // The panel may outlast the tower for a moment, so an amount chosen too late is dropped.
    if (_tower->stands()) _game->AddTowerSupplies(*_tower, count);
  });
  button.onAddPreview.Add(_mainBubble.get(), &Bubble::PreviewSupplies);
}

void TownDefenceTowerPresenter::AddHero(uint32_t id, Type type) {
  // The hero is looked up again, because he may have left the reserve since the candidates were
  // drawn. In that case nothing happens.
  const auto& reserve = _game->state().heroes;
  auto hero = std::ranges::find_if(reserve, [&](const auto& it) { return it->Is(id, type); });
  if (hero != reserve.end()) _game->AddHero(*hero, *_tower);
}

void TownDefenceTowerPresenter::OnHeroCooldownFinished(uint32_t id, Type type) {
  if (_controlBubble) _controlBubble->selectGroup().OnHeroCooldownFinished(id, type);
}

// ---- events of the tower

void TownDefenceTowerPresenter::OnHeroAdded(const DefenderPtr& defender) {
  // This also runs for heroes chosen in this panel, and it is what fills their slot.
  if (_controlBubble) _controlBubble->mainGroup().AddDefender(defender);
  UpdateTower();
}

void TownDefenceTowerPresenter::OnHeroRemoved(const DefenderPtr& defender) {
  if (_controlBubble) _controlBubble->mainGroup().RemoveDefender(defender);
  UpdateTower();
}

void TownDefenceTowerPresenter::OnDamageTaken(bool onHp) {
  UpdateTower();
  // One indicator serves repeated hits. Its click handler is added only on creation, so it isn't
  // added again with each hit.
  if (!_damageIndicator) {
    _damageIndicator = _bubbleManager.AddNewBubble<TownDefenceDamageBubbleWidget>(
        SiegeBubbleOver(_tower->view->transform()));
    _damageIndicator->onClick.Add(this, [this] {
      // The damage indicator covers the main bubble, so it passes taps on.
      if (_mainBubble && _mainBubble->IsCenterAtScreen()) OnMainBubbleClick();
    });
  }
  _damageIndicator->TakeDamage(onHp);
}

void TownDefenceTowerPresenter::OnDestroyed() {
  // Listeners are told before the bubbles go.
  onTowerDestroyed.Raise(*_tower);
  DeleteBubbles();
}

// Doesn't use the bubble manager, because that may already be destroyed when the game ends.
void TownDefenceTowerPresenter::DeleteBubbles() {
  // Each member is cleared before its bubble hides, so code that runs meanwhile already finds
  // null. Later updates and taps then skip the bubbles.
  if (auto bubble = std::exchange(_mainBubble, nullptr)) bubble->Hide();
  if (auto bubble = std::exchange(_controlBubble, nullptr)) bubble->Hide(true);
  if (auto bubble = std::exchange(_damageIndicator, nullptr)) bubble->Hide();
}

}  // namespace towndefence_gui
