#pragma once

#include <map>
#include <memory>

#include "game/buffs/IModifyAgent.h"
#include "game/data/CharacterType.h"
#include "game/data/ILevelUpAbleEntity.h"
#include "game/data/heroes/CharacterTemplate.h"
#include "game/economy/values/ModValue.h"
#include "game/heroes/CharacterStatus.h"
#include "game/heroes/PerkSlot.h"
#include "game/heroes/skills/SkillContainer.h"

namespace customisation {
class CustomisationItem;
}  // namespace customisation
namespace data {
struct HazardTemplate;
}  // namespace data
namespace inventory {
class InventoryItem;
}  // namespace inventory
namespace payloads {
struct RKCharacter;
}  // namespace payloads
namespace scene {
struct CharacterLooks;
}  // namespace scene

namespace heroes {

using ItemPtr = std::shared_ptr<inventory::InventoryItem>;
using Gear = OrderedMap<uint32_t, ItemPtr>;  // by slot
using Customisations = std::vector<std::shared_ptr<customisation::CustomisationItem>>;

struct CharacterMarkers {
  bool injured = false;
};

// A hero or a champion. The stats of his level, ranks and gear are added up. Buffs change this sum, and
// skills multiply the result. A reconnect replaces all objects, so compare characters by uid and type.
class Character : public buffs::IModifyAgent, public ISkillTarget, public ILevelUpAbleEntity, public Tracked {
 public:
  Character(const Character&) = delete;

  // ---- identity

  uint32_t uid() const { return _uid; }
  virtual CharacterType characterType() const = 0;
  const CharacterTemplate& template_() const { return _template; }
  virtual const std::string& heroClass() const = 0;
  virtual const std::string& archtype() const = 0;
  const std::string& class_() const { return _template.class_; }
  const std::string& name() const { return _name; }  // empty for champions, who have a title instead
  void Rename(std::string newName) { _name = std::move(newName); }

  const Customisations& customisationItems() const { return _customisations; }
  void SetCustomisations(Customisations items) { _customisations = std::move(items); }
  bool isFemale() const;
  // What the character looks like in previews and portraits.
  virtual scene::CharacterLooks looks() const;

  // ---- stats

  // `Stats::primary` stands for the character's main stat.
  int32_t GetStat(Stats stat) const;
  int32_t GetStatValue(Stats stat) const { return GetStat(stat); }
  int32_t combat() const { return GetStat(Stats::combat); }
  int32_t perception() const { return GetStat(Stats::perception); }
  int32_t wits() const { return GetStat(Stats::wits); }
  int32_t luck() const { return GetStat(Stats::luck); }
  int32_t stamina() const { return GetStat(Stats::stamina); }
  Stats mainStat() const { return _template.main_stat; }
  virtual int32_t power() const = 0;
  double GetMultiplierFor(Stats stat) const;
  // The stat at this level, without gear, buffs or other bonuses. INT32_MAX if the level doesn't exist.
  int32_t GetRawStat(Stats stat, int32_t level) const;
  void RefreshStatsAfterBuff() { RefreshStats(); }
  void PrintStats() const;

  SkillContainer& skills() { return _skills; }
  const SkillContainer& skills() const { return _skills; }

  // ---- levels

  const CharacterLevel* GetByLevel(int32_t level) const { return _template.GetByLevel(level); }  // or null
  bool isMaxLevel() const { return !_levels.TryGetLevelAfter(_level); }
  int32_t expToNextLevel() const;  // INT32_MAX at the last level
  double expBonus() const { return _expBonus.value(); }
  bool isCappedLevel() const;  // whether the player's level cap forbids the next level
  // Whether at most one point of experience is missing to the next level.
  bool ExpIsFull() const { return !isMaxLevel() && int64_t(expToNextLevel()) - _exp < 2; }
  bool cantTakeExp() const { return ExpIsFull() && isCappedLevel(); }
  // Whether the character has enough experience for the next level, but the server hasn't raised his level
  // yet. Experience that he gains now would be lost.
  bool isLevelDue() const { return _exp >= expToNextLevel(); }

  std::string sourceIdent() const final;
  int32_t experience() const final { return _exp; }
  int32_t level() const final { return _level; }
  std::string id() const final { return std::to_string(_uid); }
  const LevelList& levels() const final { return _levels; }
  void SetExp(int32_t exp) final { _exp = exp; }
  void SetLevel(int32_t level, bool force = false) final;

  // ---- gear and perks, which only heroes have

  const Gear& inventory() const { return _inventory; }
  ItemPtr GetItemInSlot(uint32_t slot) const;  // or null
  // Removes gear that broke in a dungeon and wasn't repaired. Raises no event. The hero's stats change only
  // at the next RefreshStats.
  void DestroyInSlotAfterDungeon(uint32_t slot) { _inventory.Remove(slot); }

  const std::vector<PerkSlot>& perks() const { return _perks; }  // sorted by slot
  const PerkSlot* FindPerkSlot(int32_t slot) const;
  void SetPerks(std::vector<PerkSlot> perks);
  // Replaces the slot's perk, and returns the old one.
  const PerkTemplate* SyncPerkSlot(const PerkSlot& perkSlot);
  bool CanAffectHazard(const HazardTemplate& hazard) const;

  // ---- the character's state

  // Ends a rest whose time is over, and calls the listeners. They may change the roster: loop over a copy.
  CharacterStatus& status() const;
  double stateEndTime() const { return status().stateEndTime; }
  // Ends a rest whose time is over, and calls the listeners. `forceUpdateCall` also
  // calls them during a rest or a dungeon run.
  void UpdateCharacterState(bool forceUpdateCall) const;
  const CharacterMarkers& markers() const { return _markers; }
  void SyncCharacterState(const RKCharacter& data);
  void SyncMarkers(const RKCharacter& data);

  // ---- for buffs and skills

  void ModifySelf(ModFunction function, int32_t value, const Args& args) final;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) final;
  void ModFunctionUpdated(ModFunction function) final;
  bool CheckSkillCondition(const SkillCondition& condition) const final;
  void ExecuteSkillEffect(const SkillEffect& skillEffect) final;
  void RemoveSkillEffect(const SkillEffect& skillEffect) final;

 protected:
  Character(const CharacterTemplate& template_, uint32_t uid, int32_t level, int32_t exp,
            Customisations customisations, double statToPowerKoef, Gear gear = {});

  // Recalculates the buffs of this kind, and passes the result to ModifyBuff.
  virtual void CheckForModifiation(ModFunction function) = 0;
  int32_t PowerOf(double stats) const;
  // Puts the item into the slot and returns the one that was there. Null empties the slot.
  ItemPtr Wear(uint32_t slot, ItemPtr item);

 private:
  using StatValue = economy::LazyModValue<int32_t>;
  struct Multiplier {
    double factor;
    Stats mask;
    const SkillEffect* effect;
  };

  void RefreshStats();
  void AskForStatsUpdate(Stats stat);
  StatValue* StatOf(ModFunction function);

  const CharacterTemplate& _template;
  const LevelList _levels;
  const uint32_t _uid;
  const double _statToPowerKoef;
  int32_t _level, _exp;
  std::string _name;
  Customisations _customisations;
  Gear _inventory;
  std::vector<PerkSlot> _perks;
  CharacterMarkers _markers;
  mutable CharacterStatus _status;

  economy::ModValue<double> _expBonus;
  std::map<Stats, StatValue> _stats;
  std::map<Stats, int32_t> _selfUpdatesStats;
  // Sorted by factor. Otherwise rounding would make the stats depend on the order in which skills were added.
  std::vector<Multiplier> _statMultipliers;
  SkillContainer _skills;
};

}  // namespace heroes
