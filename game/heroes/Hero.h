#pragma once

#include "core/commands/payloads/heroes/HeroColorData.h"
#include "game/heroes/Character.h"

namespace heroes {

// The data of one hero, besides his class.
struct HeroParameters {
  uint32_t uid = 0;
  int32_t level = 1, exp = 0;
  std::string name;
  std::vector<std::string> skin;  // idents of customisation items; empty: chosen at random
  HeroColorData colors;
  Gear inventory;
  std::vector<PerkSlot> perks;
};

// A hero whom the player has hired. The player gives him gear and perks.
class Hero final : public Character {
 public:
  Hero(const HeroClassTemplate& template_, HeroParameters parameters, Customisations customisations,
       double statToPowerKoef);

  // Raised with the hero's uid, the slot and the item, after his stats have changed.
  Event<uint32_t, uint32_t, const ItemPtr&> onInventoryItemRemoved, onInventoryItemEquiped;

  const HeroClassTemplate& template_() const {
    return static_cast<const HeroClassTemplate&>(Character::template_());
  }
  CharacterType characterType() const override { return CharacterType::hero; }
  ModTargetType modTargetType() const override { return ModTargetType::hero; }
  const std::string& heroClass() const override { return template_().name; }
  const std::string& archtype() const override { return template_().archtype; }
  int32_t power() const override { return PowerOf(GetStat(mainStat())); }

  const HeroColorData& colors() const { return _colors; }
  void SetColors(HeroColorData colors) { _colors = std::move(colors); }
  scene::CharacterLooks looks() const override;

  // The highest tier of gear that the hero may wear.
  int32_t tier() const;
  // These two functions don't change the player's stock. If `item` is null, the slot becomes empty.
  void ReplaceItem(uint32_t slot, ItemPtr item);
  void RemoveItem(uint32_t slot) { ReplaceItem(slot, nullptr); }

  // The slots that keep their gear when the best gear is chosen automatically.
  const std::vector<uint32_t>& lockedGears() const { return _lockedGears; }
  bool IsGearLocked(uint32_t slot) const;
  void LockGear(uint32_t slot, bool isLock);

 private:
  void CheckForModifiation(ModFunction function) override;

  HeroColorData _colors;
  std::vector<uint32_t> _lockedGears;
};

}  // namespace heroes
