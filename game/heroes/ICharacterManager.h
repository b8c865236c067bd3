#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "game/heroes/Champion.h"
#include "game/heroes/Hero.h"

namespace heroes {

using CharacterPtr = std::shared_ptr<Character>;
using HeroPtr = std::shared_ptr<Hero>;
using ChampionPtr = std::shared_ptr<Champion>;

// The player's heroes and champions, and everything that he does with them. Each connect replaces them all by
// new objects. For an unknown uid, most functions log an error and return null or change nothing.
class ICharacterManager {
 public:
  using Heroes = std::vector<HeroPtr>;
  using Champions = std::vector<ChampionPtr>;
  virtual ~ICharacterManager() = default;

  // Raised with all heroes or champions when the server has sent them. After a hire, onHeroesUnlocked is
  // raised with the new hero only.
  TavrekEventWrapper<const Heroes&> onHeroesUnlocked;
  TavrekEventWrapper<const Champions&> onChampionsUnlocked;
  TavrekEventWrapper<const HeroPtr&> onHeroRemoved;
  TavrekEventWrapper<> onHeroLimitsChanged;  // when a reward has raised the limit
  // Raised when the server has sent the character, when he enters a dungeon, when his run or rest has new
  // times, and when a refused change is undone.
  TavrekEventWrapper<const CharacterPtr&> onCharacterChanged;
  // Raised with the amount when the server has given experience to a character.
  TavrekEventWrapper<const CharacterPtr&, int64_t> onCharacterExperienceReceived;
  // Raised once for each level or rank gained.
  TavrekEventWrapper<const HeroPtr&> onHeroLevelChanged;
  TavrekEventWrapper<const ChampionPtr&> onChampionLevelChanged, onChampionRankUp;
  TavrekEventWrapper<const RolledPerks&> onHeroRolledPerksChanged;
  // Raised with the slot's number and old perk.
  TavrekEventWrapper<const HeroPtr&, int32_t, const PerkSlot&> onHeroPerkSlotChanged;

  // ---- the roster. Listeners may change it: copy heroes() or champions() before a loop that calls
  // listeners.

  virtual const Heroes& heroes() const = 0;
  virtual const Champions& champions() const = 0;
  std::vector<CharacterPtr> GetAllCharacters() const {  // heroes first
    std::vector<CharacterPtr> all(heroes().begin(), heroes().end());
    all.insert(all.end(), champions().begin(), champions().end());
    return all;
  }
  // The heroes of this class or archetype.
  Heroes GetHeroes(std::string_view tag) const {
    Heroes found = heroes();
    std::erase_if(found,
                  [&](const HeroPtr& hero) { return hero->heroClass() != tag && hero->archtype() != tag; });
    return found;
  }
  int32_t heroCount() const { return int32_t(heroes().size()); }
  virtual int32_t heroLimit() const = 0;

  virtual HeroPtr GetHero(uint32_t uid) const = 0;
  virtual ChampionPtr GetChampion(uint32_t uid) const = 0;
  virtual ChampionPtr GetChampion(std::string_view ident) const = 0;
  virtual ChampionPtr GetChampionByClass(std::string_view id) const = 0;  // throws if there is none
  virtual CharacterPtr GetCharacter(uint32_t uid, CharacterType type) const = 0;

  virtual std::vector<CharacterPtr> GetAllRestingCharacters() const = 0;  // champions first
  virtual int32_t CountCharactersReadyForDungeon() const = 0;
  // Counts the heroes of at least this level, without champions.
  virtual int32_t GetCharacterCountWithLevel(int32_t level) const = 0;
  // Counts the heroes who have a perk against this hazard and aren't in a dungeon.
  virtual int32_t GetPossibleHeroCountToAffectHazard(const HazardTemplate& hazard) const = 0;

  bool IsCharacterAtCap(const Character& character) const { return character.cantTakeExp(); }
  // Whether heroes of this class can be hired only for hard currency.
  virtual bool IsPremHero(const HeroClassTemplate& heroTemplate) const = 0;
  virtual bool IsPremCharacter(const Character& character) const = 0;

  // ---- previews: characters who aren't in the roster

  virtual HeroPtr CreateHeroPreview(const HeroClassTemplate& heroTemplate,
                                    HeroParameters parameters = {}) = 0;
  virtual ChampionPtr CreateChampionPreview(const ChampionTemplate& championTemplate,
                                            ChampionParameters parameters = {}) = 0;

  // ---- hiring and changing characters. These functions also inform the server.

  // Hires a hero with the class and looks of `hero`, for hard currency if `hardPrice` is true. Otherwise the
  // price depends on `heroIndex`, the number of heroes of this class that the player has. Returns false if he
  // has no room, can't pay or is already hiring. Otherwise `onFinish` gets whether the server has agreed.
  virtual bool BuyHero(const Hero& hero, std::string name, bool hardPrice, Delegate<bool> onFinish,
                       int32_t heroIndex) = 0;
  // The hero's gear goes back into the player's stock.
  virtual void RemoveHero(uint32_t uid) = 0;
  virtual void RenameHero(uint32_t uid, std::string name) = 0;
  virtual void ChangeHeroAppearance(uint32_t uid, Customisations customisationItems,
                                    HeroColorData colors) = 0;

  // Rank 1 unlocks the champion.
  virtual void RankUpChampion(uint32_t uid) = 0;
  virtual void ChangeCampionSkin(uint32_t uid, std::string skin) = 0;

  // ---- gear. It comes from the player's stock, and goes back there.

  // Null empties the slot. `isOptimize` tells the server that the game has chosen the gear, not the player.
  virtual void ChangeHeroGear(uint32_t uid, uint32_t slot, ItemPtr newInventoryItem,
                              bool isOptimize = false) = 0;
  // Changes the slots in order. Throws if the tier of an item is too high for the hero. By then, the earlier
  // slots have already been changed.
  virtual void ChangeHeroGear(uint32_t heroId, Gear newInventoryItems, bool isOptimize) = 0;
  virtual void LockHeroGear(uint32_t uid, uint32_t slot, ItemPtr inventoryItem, bool isLock) = 0;

  // ---- rest

  virtual void SkipRestForSingleCharacterByPrice(Character& character) = 0;
  virtual void SkipRestForAllCharactersByPrice() = 0;
  // The functions …Unpaid end the rest without telling the server. They return a function that undoes this,
  // or an empty one if no character was resting.
  virtual Delegate<> SkipRestForSingleCharacterUnpaid(Character& character) = 0;
  virtual Delegate<> SkipRestForAllCharactersUnpaid() = 0;
  // Call this after a character's dungeon run. Sets `awaitSync` in his status until he is ready again.
  virtual void AwaitSync(int64_t uid) = 0;

  // ---- perks. If a request returns false, nothing was paid or sent.

  // CreateReRollHeroPerkRequest asks the server for perks to choose from, RefreshHeroPerk for other ones.
  // Each offer raises onHeroRolledPerksChanged. FinishPerkSelection takes one of the perks. When the server
  // has agreed, onHeroPerkSlotChanged is raised.
  virtual bool CreateReRollHeroPerkRequest(int32_t slot, const Hero& hero) = 0;
  virtual bool RefreshHeroPerk(std::string requestId, Delegate<> onRefused = {}) = 0;
  virtual bool FinishPerkSelection(std::string requestId, std::string perkId, Delegate<> onRefused = {}) = 0;
  // Whether the server still has to answer a request about the perk in this slot. Until it has answered, no
  // other request for the slot is possible.
  virtual bool IsPerkUnderWay(uint32_t heroId, int32_t slot) const = 0;
  // Gives the slot a random perk. The player can't choose it.
  virtual bool ReRollHeroPerk(int32_t slot, const Hero& hero) = 0;
  virtual const std::vector<RolledPerks>& rolledPerks() const = 0;
  virtual bool IsRerollPending(uint32_t heroId, int32_t slot) const = 0;

  // ---- experience, levels and rewards. These functions send nothing to the server.

  // Adds experience without raising the character's level.
  virtual void AddExperience(uint32_t uid, CharacterType type, int32_t exp, bool ignoreBuff) = 0;
  virtual void LevelUp(uint32_t uid, CharacterType type, int32_t level) = 0;
  virtual void AddRankUpExp(std::string_view championIdent, int32_t rankExp) = 0;
  virtual void AddExtraSlots(int32_t count) = 0;
};

}  // namespace heroes
