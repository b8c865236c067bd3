/*
 * Runs the two views of a tower's panel: the slots with their locks, and the choice of a defender
 * for a tapped slot. Clicks leave as events, and neither view changes the battle itself. The
 * choice raises onRemoveHero and onAddHero, and the slots change when the owner calls
 * RemoveDefender and AddDefender. Both views read a GameState: InitDefenders must run before
 * AddDefender or RemoveDefender, which use it unchecked, and InitHeroes before Show, which
 * otherwise leaves the candidates as they are.
 */
#include "gui/towndefence/tower/TowerControlGroups.h"

#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/data/town/TownDefenceTemplate.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/towndefence/battle/TownDefendersHelper.h"
#include "gui/towndefence/tower/TownDefenceHeroWidget.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "libs/logging/CustomLog.h"

namespace towndefence_gui {

// ---- TowerControlSlotButton

void TowerControlSlotButton::Created() {
  // Keeps the sprite that the image starts with, so that SetDefender can put it back when the slot
  // is emptied.
  _defaultSprite = _image->sprite();
  _button->AddClickListener(this, [this] { onClick.Raise(*this); });
}

void TowerControlSlotButton::SetDefender(DefenderPtr defender) {
  _defender = std::move(defender);
  if (_defender)
    TownDefendersHelper::LoadTypeIcon(_image, _defender->characterType);
  else
    GOUtils::SetIcon(_image, _defaultSprite);
}

void TowerControlSlotButton::SetLocked(bool isLocked) { _button->SetLock(ButtonLockReasons::none, isLocked); }

// ---- TowerControlMainGroup

void TowerControlMainGroup::SetShown(bool isShown) { CanvasGroupExtension::Show(_canvasGroup, isShown); }

void TowerControlMainGroup::InitDefenders(Ref<const GameState> state, const TownDefenceTower& tower) {
  _state = std::move(state);
  // A negative limit is raised to 0 first, because its conversion to size_t would give a huge
  // count.
  MakeAsMany(_slotButtons, size_t(std::max(tower.heroLimit(), 0)));
  for (int32_t number = 0; const Ref<TowerControlSlotButton>& slot : _slotButtons) {
    // Slots beyond the limit are switched off. With a limit of 1 and two slots, 0 < 1 keeps the
    // first and 1 < 1 turns off the second.
    slot->object().SetActive(number++ < tower.heroLimit());
    slot->onClick.Add(this, &TowerControlMainGroup::OnSlotClick);
  }
  for (const DefenderPtr& defender : tower.defenders())
    if (defender->source == TowerDefender::SourceType::Hero) AddDefender(defender);
}

void TowerControlMainGroup::OnSlotClick(TowerControlSlotButton& slot) {
  // Remembered so that a defender who joins later lands in the tapped slot.
  _activeSlot = &slot;
  onSlotClick.Raise(slot);
}

void TowerControlMainGroup::AddDefender(const DefenderPtr& defender) {
  // Without a free slot the defender isn't shown. An empty active slot is itself one of the free
  // ones, so this check doesn't get in its way.
  auto free = std::ranges::find_if(_slotButtons, [](const auto& slot) { return !slot->defender(); });
  if (free != _slotButtons.end())
    (_activeSlot && !_activeSlot->defender() ? _activeSlot : *free)->SetDefender(defender);
  CheckSlots();
}

void TowerControlMainGroup::RemoveDefender(const DefenderPtr& defender) {
  for (const Ref<TowerControlSlotButton>& slot : _slotButtons)
    if (slot->defender() == defender) slot->SetDefender(nullptr);
  CheckSlots();
}

// Empty slots are locked while nobody is available. Characters who leave other towers become available, too,
// so this is checked in each frame.
void TowerControlMainGroup::LateFrame() {
  // The two sides are equal when the flag is out of date: it is true though the reserve is empty,
  // or false though somebody is there. So the locks are set again when that changes, not in each
  // frame.
  if (_state && _hasReserve == _state->heroes.empty()) CheckSlots();
}

void TowerControlMainGroup::CheckSlots() {
  _hasReserve = !_state->heroes.empty();
  // An occupied slot stays unlocked even without a reserve, so that its defender can still be
  // removed.
  for (const Ref<TowerControlSlotButton>& slot : _slotButtons)
    slot->SetLocked(!_hasReserve && !slot->defender());
}

// ---- TowerControlSelectGroup

void TowerControlSelectGroup::Created() {
  _removeButton->AddClickListener(this, &TowerControlSelectGroup::OnRemoveClick);
  _radialBackButton->AddClickListener(this, &TowerControlSelectGroup::DeselectHero);
  _currentDefenderWidget->onClick.Add(this, &TowerControlSelectGroup::DeselectHero);
  for (const Ref<TownDefenceHeroWidget>& widget : _heroes)
    widget->onClick.Add(this, [this, widget] { OnCandidateClick(widget); });
}

// The candidates are picked here and not again while the group is open. The defender must be
// stored before SetRemoveButtonState, which draws him.
void TowerControlSelectGroup::Show(DefenderPtr currentDefender) {
  _currentDefender = std::move(currentDefender);
  _isActive = true;
  _showAnimation->Init();
  CanvasGroupExtension::Show(_canvasGroup, true);
  CanvasGroupExtension::Show(_removeGroup, _currentDefender != nullptr);
  RefreshHeroes();
  SetRemoveButtonState(false);
}

void TowerControlSelectGroup::Hide() {
  _isActive = false;
  CanvasGroupExtension::Show(_canvasGroup, false);
}

// Widget i belongs to types[i]. If a type is missing in the reserve, its widget is hidden and the
// others keep their places.
void TowerControlSelectGroup::RefreshHeroes() {
  constexpr Type types[] = {Type::player, Type::hero, Type::champion, Type::worker, Type::town_character};
  for (size_t i = 0; _state && i < std::min(std::size(types), _heroes.size()); ++i) {
    TownDefenceHeroWidget& widget = *_heroes[i];
    auto first = std::ranges::find(_state->heroes, types[i], &TowerHero::characterType);
    widget.SetActive(first != _state->heroes.end());
    if (first == _state->heroes.end()) continue;
    const TowerHero& hero = **first;
    widget.SetSelected(false);
    widget.SetCharacter(hero, hero.template_->attack_radius);
    widget.SetCooldown(hero.IsCoolingDown(_state->currentTime), hero.cooldownDuration, hero.cooldownEndTime);
  }
}

void TowerControlSelectGroup::Frame() {
  if (!_isActive || !_state) return;
  for (const Ref<TownDefenceHeroWidget>& widget : _heroes) widget->UpdateCooldown(_state->currentTime);
}

void TowerControlSelectGroup::OnHeroCooldownFinished(uint32_t id, Type type) {
  // Id and type must both match. The zeros also end the countdown in UpdateCooldown, as soon as
  // the battle time is above 0.
  for (const Ref<TownDefenceHeroWidget>& widget : _heroes)
    if (widget->character().Is(id, type)) widget->SetCooldown(false, 0, 0);
}

void TowerControlSelectGroup::OnCandidateClick(const Ref<TownDefenceHeroWidget>& widget) {
  if (!_isActive) return;
  const SiegeCharacter& candidate = widget->character();
  // This is the second tap. The old defender is removed before the new one is added, so that his
  // slot can be free when AddDefender looks for one.
  if (widget == _selectedHero) {
    RemoveDefender();
    onAddHero.Raise(candidate.id, candidate.characterType);
    return Close();
  }
  // A pending removal and a selected candidate exclude each other, so one confirming tap can't
  // mean two things. OnRemoveClick does the same in the other direction.
  SetRemoveButtonState(false);
  DeselectHero();
  ExplainCandidate(widget);
  _selectedHero = widget;
  // Comes after the tooltip is opened: if that closes an earlier tooltip of the same widget, its
  // onHide clears the highlight first and this line sets it again.
  widget->SetSelected(true);
  onPreviewHero.Raise(candidate.characterType, widget->attackRadius());
}

// Closing the tooltip removes only the highlight. The tap that closes it may be the second one on the hero,
// which puts the `_selectedHero` into the slot.
void TowerControlSelectGroup::ExplainCandidate(const Ref<TownDefenceHeroWidget>& widget) {
  using Helper = TownDefendersHelper;
  const Type type = widget->character().characterType;
  TooltipDefenderData row(Helper::GetTooltipIcon(type), Localized(Helper::GetTypeTitleKey(type)),
                          Localized(Helper::GetTypeDescriptionKey(type)));
  Delegate<> unmark(widget.get(), [widget] { widget->SetSelected(false); });
  if (!Tooltip::ShowTooltip(&widget->object(), {row}, {.canReopen = true, .onHide = unmark}))
    CustomLog::LogError("Can't open tooltip");
}

void TowerControlSelectGroup::OnRemoveClick() {
  if (!_isActive) return;
  if (_confirmRemove) {
    RemoveDefender();
    return Close();
  }
  DeselectHero();
  SetRemoveButtonState(true);
}

void TowerControlSelectGroup::RemoveDefender() {
  // For an empty slot nothing is raised, so choosing a candidate there is a plain addition.
  if (_currentDefender) onRemoveHero.Raise(_currentDefender->id, _currentDefender->characterType);
}

// The first tap on the remove button asks for a confirmation (`isArmed`), the second removes the defender. In
// between, he is shown on the button instead of in the middle.
void TowerControlSelectGroup::SetRemoveButtonState(bool isArmed) {
  _confirmRemove = isArmed;
  _removeButton->transform().SetLocalScale(isArmed ? Vector3(0.9f, 0.9f, 1) : Vector3::One());
  _imageTransform->SetAnchoredPosition({0, isArmed ? 3.0f : 17.0f});
  // With a current defender, exactly one of the two widgets is visible; for an empty slot, neither
  // is. Below, the visible one gets his data.
  _currentDefenderWidget->SetActive(_currentDefender && !isArmed);
  _removeDefender->SetActive(_currentDefender && isArmed);
  if (_currentDefender)
    (isArmed ? _removeDefender : _currentDefenderWidget)
        ->SetCharacter(*_currentDefender, _currentDefender->attack_radius);
}

void TowerControlSelectGroup::DeselectHero() {
  // The member is cleared before the widget is touched, and a call without a selection does
  // nothing.
  if (Ref<TownDefenceHeroWidget> widget = std::exchange(_selectedHero, nullptr)) widget->SetSelected(false);
}

// Doesn't hide the group itself. The listener of onClose has to call Hide, and until then
// _isActive stays true.
void TowerControlSelectGroup::Close() {
  DeselectHero();
  onPreviewHero.Raise(std::nullopt, 0);
  onClose.Raise();
}

}  // namespace towndefence_gui
