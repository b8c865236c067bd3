/*
 * Keeps the badges for level caps, free perk slots and the boot camp in step with the roster by
 * sending commands to the dispatcher. Apart from Restore, a character at the cap gets his badge
 * once per level, which the record saved on the device ensures. The boot camp's badge is worked
 * out anew from the whole roster after a sync, a change of that building or a character reaching
 * the cap. Dispose and Restore form a pair for a dismissal that the server may refuse.
 */
#include "game/heroes/roster/CharacterBadges.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/utils/PreferredRecords.h"
#include "game/heroes/ICharacterManager.h"
#include "game/town/ITownBuildingsService.h"

namespace heroes {

namespace {

using town::ITownBuilding;

constexpr std::string_view SavedCapsKey = "Characters_SavedCapsNotifications";

bool IsChampion(const Character& character) { return character.characterType() == CharacterType::champion; }

std::string CapKey(const Character& character) {
  return IsChampion(character) ? character.template_().name : character.id();
}

}  // namespace

std::string LevelCapBadgeOf(const Character& character) {
  return IsChampion(character) ? NotificationHelper::GetNameForChampionLevelCap(character.template_().name)
                               : NotificationHelper::GetNameForLevelCapHero(character.uid());
}

CharacterManagerSavedCapsNotifications::CharacterManagerSavedCapsNotifications()
    : _savedCapsNotifications(ReadPreferred<OrderedMap<std::string, int32_t>>(SavedCapsKey)) {}

bool CharacterManagerSavedCapsNotifications::HasNotification(const std::string& heroId, int32_t level) const {
  const int32_t* shown = _savedCapsNotifications.Find(heroId);
  // The level must match exactly. A badge shown at 20 doesn't count at 25, so reaching a higher
  // cap shows a new one.
  return shown && *shown == level;
}

void CharacterManagerSavedCapsNotifications::ReportCapNotification(const std::string& heroId, int32_t level) {
  if (HasNotification(heroId, level)) return;
  // This replaces the older level, so there is one entry for each character.
  _savedCapsNotifications.Set(heroId, level);
  SavePreferred(SavedCapsKey, _savedCapsNotifications);
}

CharacterBadges::CharacterBadges(const ICharacterManager& roster, IRKCommandDispatcher& dispatcher,
                                 town::ITownBuildingsService& buildings)
    : _roster(roster), _dispatcher(dispatcher), _buildings(buildings) {
  buildings.buildingChangeState.Add(this, &CharacterBadges::OnBuildingChanged);
  for (auto* event : {&buildings.buildingLevelUp, &buildings.buildingLevelDown})
    event->Add(this, [this](const std::string& building, int32_t) { OnBuildingChanged(building); });
  dispatcher.onSyncReady.Add(this, &CharacterBadges::TryRefreshBootCampCapNotification);
}

// ---- the level cap

void CharacterBadges::OnCharacterLevelCap(const Character& character) {
  // Do this before the early return: the boot camp may need its badge even if this character's own
  // was shown before.
  TryRefreshBootCampCapNotification();
  if (_savedCapsNotifications.HasNotification(CapKey(character), character.level())) return;
  ShowLevelCap(character);
  _savedCapsNotifications.ReportCapNotification(CapKey(character), character.level());
}

void CharacterBadges::ShowLevelCap(const Character& character) {
  _dispatcher.DispatchCommand(NewNotificationCommand{.pattern = LevelCapBadgeOf(character),
                                                     .checkFunc = GameNotificationCheckFunc::Characters});
}

// ---- the boot camp

bool CharacterBadges::IsAnybodyAtCap() const {
  // A champion who is still locked doesn't count, even at his cap.
  return std::ranges::any_of(_roster.heroes(), [&](auto& hero) { return _roster.IsCharacterAtCap(*hero); }) ||
         std::ranges::any_of(std::vector(_roster.champions()), [&](auto& champion) {
           return champion->status().state != CharacterState::Lock && _roster.IsCharacterAtCap(*champion);
         });
}

void CharacterBadges::TryRefreshBootCampCapNotification() {
  std::string pattern = NotificationHelper::GetNameForBuilding(ITownBuilding::BOOT_CAMP_NAME);
  constexpr auto check = GameNotificationCheckFunc::Building;
  Ref<ITownBuilding> bootCamp = _buildings.TryGetBuilding(ITownBuilding::BOOT_CAMP_NAME);
  // A missing boot camp or one at its highest level can't raise the cap, so no new badge is made,
  // whoever has reached it.
  if (bootCamp && !bootCamp->IsMaxLevel() && IsAnybodyAtCap())
    _dispatcher.DispatchCommand(
        NewNotificationCommand{.pattern = pattern, .checkFunc = check, .forceAddingToActive = true});
  else
    _dispatcher.DispatchCommand(UpdateNotificationCommand{.pattern = pattern, .checkFunc = check});
}

// A new level of the boot camp can raise the level cap, so remove the badges of characters below it.
void CharacterBadges::OnBuildingChanged(const std::string& buildingId) {
  if (buildingId != ITownBuilding::BOOT_CAMP_NAME) return;
  // If the cap rises from 20 to 25, a character at 20 can take experience again and loses the
  // badge.
  for (const CharacterPtr& character : _roster.GetAllCharacters())
    if (!character->cantTakeExp()) Dispose(LevelCapBadgeOf(*character));
  TryRefreshBootCampCapNotification();
}

// ---- perks

void CharacterBadges::SyncHeroPerkNotifications(const Hero& hero) {
  std::string pattern = NotificationHelper::GetNameForPerkHero(hero.uid());
  // With no empty slot left, an older badge is removed.
  if (std::ranges::none_of(hero.perks(), &PerkSlot::isEmpty)) return Dispose(pattern);
  _dispatcher.DispatchCommand(NewNotificationCommand{.pattern = pattern,
                                                     .checkFunc = GameNotificationCheckFunc::HasFreePerkSlot,
                                                     .forceAddingToActive = true});
}

// ---- badges of a dismissed hero

void CharacterBadges::Dispose(const Hero& hero) {
  // The badge for better gear is removed here too, although this class doesn't show it.
  Dispose(LevelCapBadgeOf(hero));
  Dispose(NotificationHelper::GetNameForPerkHero(hero.uid()));
  Dispose(NotificationHelper::GetNameForBetterEquipHero(hero.uid()));
}

void CharacterBadges::Restore(const Hero& hero) {
  // ShowLevelCap is called directly, because OnCharacterLevelCap would find this level in the
  // record and show nothing.
  if (hero.cantTakeExp()) ShowLevelCap(hero);
  SyncHeroPerkNotifications(hero);
  TryRefreshBootCampCapNotification();
}

void CharacterBadges::Dispose(std::string pattern) {
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = std::move(pattern)});
}

}  // namespace heroes
