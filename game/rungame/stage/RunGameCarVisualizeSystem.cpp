/*
 * Seats a figure in the car for each hero who joins the team while a slot is free, and changes its
 * gear along with the hero's. The slots and the map of heroes both go by uid, so they have to
 * change together. Experience events are only noted down, and Update announces them later. Create
 * finds the car before it adds the listeners, because their handlers use it.
 */
#include "game/rungame/stage/RunGameCarVisualizeSystem.h"

#include "game/heroes/ICharacterManager.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/rungame/Announce.h"
#include "game/rungame/road/RoadViews.h"
#include "game/rungame/stage/RunGameUnitView.h"
#include "game/scene/CharacterLooks.h"
#include "game/scene/characters/AnimationRelays.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

// A free slot has occupant 0, so searching for uid 0 gives the first empty seat, which is how
// GetEmptySlot works. The pointer leads into `slots` and holds only until that vector is resized.
RunGameCarView::Slot* RunGameCarView::SlotOf(uint32_t uid) {
  const auto found = std::ranges::find(slots, uid, &Slot::occupant);
  return found == slots.end() ? nullptr : &*found;
}

void RunGameCarVisualizeSystem::Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
                                       const RunGameSettingsTemplate&) {
  _car = state.root->object().GetInChildren<RunGameCarView>();
  _team->onHeroAdded.AddListener(this, &RunGameCarVisualizeSystem::OnHeroAdded);
  _team->onHeroRemoved.AddListener(this, &RunGameCarVisualizeSystem::OnHeroRemoved);
  _characters->onCharacterExperienceReceived.AddListener(this,
                                                         &RunGameCarVisualizeSystem::OnExperienceReceived);
  // Heroes who are already in the pending team are seated by the same handler as those who join
  // later.
  for (const HeroPtr& hero : _team->pendingTeam()) OnHeroAdded(hero);
}

// The heroes' figures are destroyed with the scene.
void RunGameCarVisualizeSystem::Clear(RunGameState&) {
  // Each rider holds its hero, so the item listeners can be removed here without asking the team.
  for (const auto& [uid, rider] : std::exchange(_heroes, {})) StopListeningTo(*rider.hero);
  _team->onHeroAdded.RemoveListener(this, &RunGameCarVisualizeSystem::OnHeroAdded);
  _team->onHeroRemoved.RemoveListener(this, &RunGameCarVisualizeSystem::OnHeroRemoved);
  _characters->onCharacterExperienceReceived.RemoveListener(this,
                                                            &RunGameCarVisualizeSystem::OnExperienceReceived);
}

// ---- the seats

void RunGameCarVisualizeSystem::OnHeroAdded(const HeroPtr& hero) {
  if (_heroes.Contains(hero->uid()))
    return CustomLog::LogError(Format("Hero with id {0}already created!", hero->uid()));
  // The seat is found before the figure is made, so with a full car nothing is created and the
  // hero isn't listened to.
  RunGameCarView::Slot* slot = _car->GetEmptySlot();
  if (!slot) return CustomLog::LogError("Unable to visualise car hero, all slots are occupied");

  Ref<SceneObject> figure =
      PlaceScenery(std::string("RunGame/Units/") + RunGameCustomisableUnitView::TemplateName, *slot->position,
                   &slot->position->object());
  const HeroData rider{figure->Get<RunGameCustomisableUnitView>(), hero};
  const scene::CharacterLooks looks = hero->looks();
  rider.view->rotateToTarget = false;
  // Init has to come before Seat and GetAnimator, since both reach into the view that it builds.
  rider.view->Init(looks.customisations, looks.inventory, looks.mainColor);
  Seat(rider, *slot);
  _heroes.Set(hero->uid(), rider);
  _car->subAnimators->Add(rider.view->GetAnimator());
  hero->onInventoryItemEquiped.Add(this, &RunGameCarVisualizeSystem::OnItemEquipped);
  hero->onInventoryItemRemoved.Add(this, &RunGameCarVisualizeSystem::OnItemRemoved);
}

// If the driver leaves, the hero at the front of the map takes over the first slot. With uids 5, 7
// and 9 in slots 0, 1 and 2, removing 5 moves 7 to slot 0 and leaves slot 1 free for the next
// hero.
void RunGameCarVisualizeSystem::OnHeroRemoved(const HeroPtr& hero) {
  if (RunGameCarView::Slot* slot = _car->SlotOf(hero->uid())) slot->occupant = 0;
  if (const HeroData* rider = _heroes.Find(hero->uid())) {
    _car->subAnimators->Remove(rider->view->GetAnimator());
    rider->view->object().Destroy();
    StopListeningTo(*rider->hero);
    _heroes.Remove(hero->uid());
  }
  if (_heroes.empty() || _car->slots.front().occupant != 0) return;
  const auto& [uid, driver] = _heroes.front();
  // The old seat is freed first. After Seat, SlotOf would find the front slot for this uid and
  // clear that one instead.
  _car->SlotOf(uid)->occupant = 0;
  Seat(driver, _car->slots.front());
}

void RunGameCarVisualizeSystem::Seat(const HeroData& rider, RunGameCarView::Slot& slot) {
  rider.view->object().SetParent(&slot.position->object(), Keep::local);
  if (!slot.animation.empty()) rider.view->SetAnimationTrigger(slot.animation);
  slot.occupant = rider.hero->uid();
}

// ---- the heroes' gear

void RunGameCarVisualizeSystem::StopListeningTo(heroes::Hero& hero) {
  hero.onInventoryItemEquiped.Remove(this, &RunGameCarVisualizeSystem::OnItemEquipped);
  hero.onInventoryItemRemoved.Remove(this, &RunGameCarVisualizeSystem::OnItemRemoved);
}

void RunGameCarVisualizeSystem::OnItemEquipped(uint32_t uid, uint32_t, const ItemPtr& item) {
  if (const HeroData* rider = _heroes.Find(uid); rider && item)
    rider->view->EquipInventoryItem({&item->template_(), item->rarity()});
}

void RunGameCarVisualizeSystem::OnItemRemoved(uint32_t uid, uint32_t, const ItemPtr& item) {
  if (const HeroData* rider = _heroes.Find(uid); rider && item)
    rider->view->RemoveInventoryItem(item->ident());
}

// ---- the heroes' experience

void RunGameCarVisualizeSystem::OnExperienceReceived(const heroes::CharacterPtr& character, int64_t amount) {
  if (character->characterType() != CharacterType::hero) return;
  _experienceToShow = amount;
  _heroesWithExperienceGain.push_back(character->uid());
}

// Waits until there is an amount to show and the encounter has spawned. The exchange sets the
// amount back to 0, so one gain is announced once. Heroes who have no figure by then are left out
// of the anchors.
void RunGameCarVisualizeSystem::Update(RunGameState& state) {
  if (_experienceToShow <= 0 || !state.encounter || state.encounter->state != EncounterState::Spawned) return;
  RKRunGameShowExpOnCarCommand command{.experienceAmount = std::exchange(_experienceToShow, 0)};
  for (const auto& [uid, rider] : _heroes)
    if (std::ranges::count(_heroesWithExperienceGain, uid))
      command.anchors.push_back(rider.view->bubblePosition);
  _heroesWithExperienceGain.clear();
  Announce(std::move(command));
}

}  // namespace rungame
