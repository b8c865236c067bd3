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

int32_t Hero::tier() const {
  const CharacterLevel* data = GetByLevel(level());
  return data ? data->tier : 0;
}

void Hero::ReplaceItem(uint32_t slot, ItemPtr item) {
  LockGear(slot, item && item->isLocked());  // the lock belongs to the item
  if (ItemPtr old = Wear(slot, item)) onInventoryItemRemoved.Raise(uid(), slot, old);
  if (item) onInventoryItemEquiped.Raise(uid(), slot, item);
}

// Also checks that there is an item in the slot: when gear breaks for good, the slot's lock remains.
bool Hero::IsGearLocked(uint32_t slot) const {
  return GetItemInSlot(slot) && std::ranges::count(_lockedGears, slot) > 0;
}

void Hero::LockGear(uint32_t slot, bool isLock) {
  std::erase(_lockedGears, slot);
  if (isLock) _lockedGears.push_back(slot);
}

void Hero::CheckForModifiation(ModFunction function) { buffs::RequestBuffs(*this, function); }

}  // namespace heroes
