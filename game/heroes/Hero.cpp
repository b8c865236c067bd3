/*
 * Builds a hero from his parameters and handles his gear and its locks. Character keeps the items
 * and stats, while the list of locked slots is kept here. A gear change passes through
 * ReplaceItem, which sets the lock, swaps the item and then raises the events.
 */
#include "game/heroes/Hero.h"

#include <algorithm>

#include "game/buffs/RequestBuffs.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/scene/CharacterLooks.h"

namespace heroes {

Hero::Hero(const HeroClassTemplate& template_, HeroParameters parameters, Customisations customisations,
           double statToPowerKoef)
    : Character(template_, parameters.uid, parameters.level, parameters.exp, std::move(customisations),
                statToPowerKoef, std::move(parameters.inventory)),
      _colors(std::move(parameters.colors)) {
  Rename(std::move(parameters.name));
  SetPerks(std::move(parameters.perks));
}

scene::CharacterLooks Hero::looks() const {
  scene::CharacterLooks looks = Character::looks();
  looks.mainColor = _colors.main;
  return looks;
}

// Returns 0 if the class has no data for his level.
int32_t Hero::tier() const {
  const CharacterLevel* data = GetByLevel(level());
  return data ? data->tier : 0;
}

void Hero::ReplaceItem(uint32_t slot, ItemPtr item) {
  LockGear(slot, item && item->isLocked());  // the slot takes over the new item's lock
  // Wear comes first, so listeners already find the new item in the slot. Swapping raises both
  // events, the removal first; filling an empty slot raises only onInventoryItemEquiped.
  if (ItemPtr old = Wear(slot, item)) onInventoryItemRemoved.Raise(uid(), slot, old);
  if (item) onInventoryItemEquiped.Raise(uid(), slot, item);
}

// An empty slot isn't locked, even if _lockedGears contains it: its item may have been destroyed.
bool Hero::IsGearLocked(uint32_t slot) const {
  return GetItemInSlot(slot) && std::ranges::count(_lockedGears, slot) > 0;
}

void Hero::LockGear(uint32_t slot, bool isLock) {
  // Erasing first keeps each slot in the list at most once, even if it is locked twice.
  std::erase(_lockedGears, slot);
  if (isLock) _lockedGears.push_back(slot);
}

void Hero::CheckForModifiation(ModFunction function) { buffs::RequestBuffs(*this, function); }

}  // namespace heroes
