/*
 * Declares the roster that other code uses through ICharacterManager and that commands change
 * through private handlers. Both sides work on the same lists of shared pointers, so a character
 * handed out earlier shows later changes, until a full sync replaces the objects. The functions
 * Find… and CharactersIn search these lists, while the functions Sync… write server records into
 * them. Open perk requests live in a list of their own, linked to heroes by id and slot.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/economy/levels/EntityLevelProgressStrategy.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/roster/CharacterBadges.h"
#include "game/inventory/consumables/ConsumptionAction.h"

namespace commands {
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands
namespace customisation {
class ICustomisationManager;
}  // namespace customisation
namespace data {
class IChampionLibrary;
class ICustomisationItemsLibrary;
class IHeroClassLibrary;
class IPerkLibrary;
class ISettingsDict;
}  // namespace data
namespace economy {
class ICounterService;
class IInventoryItemsPriceServiceExtension;
class IPriceService;
class PendingPurchases;
}  // namespace economy
namespace inventory {
class IConsumableService;
class IInventoryManager;
}  // namespace inventory
namespace payloads {
struct CharacterRunStartedCommand;
struct CharacterRunTimeUpdatedCommand;
struct RKChampion;
struct RKCharacterAddExperienceCommand;
struct RKHero;
struct RKHeroCreatedCommand;
struct RKHeroesNewPerkCommand;
struct RKHeroesRolledPerksCommand;
struct RKHeroPerk;
struct RKRolledPerks;
struct RKSyncChampionsCommand;
struct RKSyncHeroesCommand;
struct RKSyncHeroesPerkRequestsCommand;
struct RKSyncSingleChampionCommand;
struct RKSyncSingleHeroCommand;
struct RKUpdateCharacterRestTimeCommand;
}  // namespace payloads
namespace player {
class IPlayerManager;
}  // namespace player

namespace heroes {

class RandomizeNameGenerator;
struct DebugChangeHeroStatusCommand;

// CharacterManager.cpp handles the server's messages, CharacterActions.cpp the player's actions.
class CharacterManager final : public ICharacterManager, public BaseRKCommandSubscriber {
 public:
  // The services are kept as references, so they must outlive the manager.
  CharacterManager(buffs::IActionService& actions, IHeroClassLibrary& classes, player::IPlayerManager& player,
                   IChampionLibrary& championLibrary, economy::IPriceService& prices,
                   inventory::IInventoryManager& inventory, IRKCommandServer& server,
                   economy::ICounterService& counters, ICustomisationItemsLibrary& customisationItems,
                   IPerkLibrary& perks, IServerTimeModel& time, ISettingsDict& settings,
                   IRKCommandDispatcher& dispatcher, town::ITownBuildingsService& buildings);
  // Static because it registers pointers to member functions, which need no instance. A new
  // handler must be added there too, or its command won't arrive.
  static void BindHandlers(Handlers& on);
  // Empties the list of requests but doesn't touch the marks on the heroes' slots. These are
  // brought up to date the next time MarkPendingPerks runs for a hero, for example in SyncHero.
  void OnReConnect() override { _rolledPerks.clear(); }

  // Returns the live list and not a copy. Take a copy before walking through it if something in
  // the loop can sync, since a full sync clears the list.
  const Heroes& heroes() const override { return _heroes; }
  const Champions& champions() const override { return _champions; }
  // The size of the player's slot level plus the extra slots. This is the limit and not the number
  // of free places.
  int32_t heroLimit() const override;
  HeroPtr GetHero(uint32_t uid) const override;
  ChampionPtr GetChampion(uint32_t uid) const override;
  // Takes the champion's class and not his id. It logs and returns null on a miss, where
  // GetChampionByClass throws.
  ChampionPtr GetChampion(std::string_view ident) const override;
  ChampionPtr GetChampionByClass(std::string_view id) const override;
  CharacterPtr GetCharacter(uint32_t uid, CharacterType type) const override;
  std::vector<CharacterPtr> GetAllRestingCharacters() const override;
  int32_t CountCharactersReadyForDungeon() const override;
  int32_t GetCharacterCountWithLevel(int32_t level) const override;
  int32_t GetPossibleHeroCountToAffectHazard(const HazardTemplate& hazard) const override;
  bool IsPremHero(const HeroClassTemplate& heroTemplate) const override;
  bool IsPremCharacter(const Character& character) const override;

  // The hero is built but not added to the roster, so the Get… functions don't find him. AddHero
  // uses this too, and then adds him itself.
  HeroPtr CreateHeroPreview(const HeroClassTemplate& heroTemplate, HeroParameters parameters) override;
  ChampionPtr CreateChampionPreview(const ChampionTemplate& championTemplate,
                                    ChampionParameters parameters) override;

  bool BuyHero(const Hero& hero, std::string name, bool hardPrice, Delegate<bool> onFinish,
               int32_t heroIndex) override;
  void RemoveHero(uint32_t uid) override;
  void RenameHero(uint32_t uid, std::string name) override;
  void ChangeHeroAppearance(uint32_t uid, Customisations customisationItems, HeroColorData colors) override;
  void RankUpChampion(uint32_t uid) override;
  void ChangeCampionSkin(uint32_t uid, std::string skin) override;

  void ChangeHeroGear(uint32_t uid, uint32_t slot, ItemPtr newInventoryItem, bool isOptimize) override;
  void ChangeHeroGear(uint32_t heroId, Gear newInventoryItems, bool isOptimize) override;
  void LockHeroGear(uint32_t uid, uint32_t slot, ItemPtr inventoryItem, bool isLock) override;

  void SkipRestForSingleCharacterByPrice(Character& character) override;
  void SkipRestForAllCharactersByPrice() override;
  // LevelUp and RankUpIternl also call this, after a character has really risen.
  Delegate<> SkipRestForSingleCharacterUnpaid(Character& character) override;
  Delegate<> SkipRestForAllCharactersUnpaid() override;
  void AwaitSync(int64_t uid) override;

  bool CreateReRollHeroPerkRequest(int32_t slot, const Hero& hero) override;
  bool RefreshHeroPerk(std::string requestId, Delegate<> onRefused = {}) override;
  bool FinishPerkSelection(std::string requestId, std::string perkId, Delegate<> onRefused = {}) override;
  bool IsPerkUnderWay(uint32_t heroId, int32_t slot) const override;
  bool ReRollHeroPerk(int32_t slot, const Hero& hero) override;
  // A live list as well: a message about a request can reorder it, so don't keep references to its
  // entries.
  const std::vector<RolledPerks>& rolledPerks() const override { return _rolledPerks; }
  bool IsRerollPending(uint32_t heroId, int32_t slot) const override;

  // The amount is multiplied by the character's bonus unless ignoreBuff is true.
  void AddExperience(uint32_t uid, CharacterType type, int32_t exp, bool ignoreBuff) override;
  // The level is the target and not the number of levels to gain. A target at or below the current
  // level does nothing.
  void LevelUp(uint32_t uid, CharacterType type, int32_t level) override;
  void AddRankUpExp(std::string_view championIdent, int32_t rankExp) override;
  // Adds to the present number, so a negative count takes slots away.
  void AddExtraSlots(int32_t count) override;

 private:
  // The two full syncs clear their roster before they fill it, while the single ones below change
  // one character and leave the rest.
  void OnSyncHeroesCommand(const RKSyncHeroesCommand& command);
  void OnSyncChampionsCommand(const RKSyncChampionsCommand& command);
  void OnSyncHeroesPerkCommand(const RKSyncHeroesPerkRequestsCommand& command);
  void OnSyncSingleHeroCommand(const RKSyncSingleHeroCommand& command);
  void OnSyncSingleChampionCommand(const RKSyncSingleChampionCommand& command);
  void OnHeroCreated(const RKHeroCreatedCommand& command);
  void OnHeroSyncNewPerk(const RKHeroesNewPerkCommand& command);
  void OnHeroRolledPerksCommand(const RKHeroesRolledPerksCommand& command);
  void OnRKCharacterAddExperienceCommand(const RKCharacterAddExperienceCommand& command);
  void OnUpdateCharacterRestTimeCommand(const RKUpdateCharacterRestTimeCommand& command);
  void OnCharacterRunStarted(const CharacterRunStartedCommand& command);
  void OnCharacterRunTimeUpdated(const CharacterRunTimeUpdatedCommand& command);
  void OnDebugHeroChangeState(const DebugChangeHeroStatusCommand& command);
  void OnCharacterLevelCap(ILevelUpAbleEntity& entity);

  // Unlike Get…, the functions Find… log no error if there is no such character.
  HeroPtr FindHero(int64_t uid) const;
  ChampionPtr FindChampion(int64_t uid) const;
  ChampionPtr FindChampionByClass(std::string_view id) const;
  std::vector<CharacterPtr> CharactersIn(CharacterState state) const;

  // Returns null if the game's data lacks the hero's class.
  HeroPtr SyncHero(uint32_t uid, const RKHero& record);
  // Call this after FindHero has failed, because it doesn't look for duplicates. It returns null
  // for an unknown class.
  HeroPtr AddHero(uint32_t uid, const RKHero& record);
  void SyncChampion(uint32_t uid, const RKChampion& record);
  static void SyncCharacter(Character& character, const RKCharacter& record);
  // SyncHero calls this when the record lacks a name or an appearance.
  void CustomiseAtRandom(Hero& hero, const RKHero& record);
  Customisations CustomisationsOf(std::span<const std::string> idents) const;
  // The champion already has fromRank, and toRank is the last one to reach: 2 and 4 mean ranks 3
  // and 4. With realLvlUp false, the ranks cost nothing and fire no events.
  void RankUpIternl(const ChampionPtr& champion, int32_t toRank, bool realLvlUp, int32_t fromRank);
  // Fires onCharacterChanged if the status accepts the times, and does nothing more otherwise.
  void UpdateCharacterStateStartTime(const CharacterPtr& character, CharacterState state, double newStartTime,
                                     double newEndTime);

  PerkSlot PerkSlotOf(int32_t slot, const RKHeroPerk& record) const;
  void SyncRolledPerks(const std::string& requestId, const RKRolledPerks& record);
  // Const for the manager but not for the hero, whose slots it rewrites. Call it after a change to
  // his slots or to _rolledPerks.
  void MarkPendingPerks(Hero& hero) const;
  // Removes the requests for this slot but leaves the hero's mark as it is, so MarkPendingPerks
  // has to follow.
  void DropRolledPerks(uint32_t heroId, int32_t slot);
  const RolledPerks* FindRolledPerks(std::string_view requestId) const;

  void TakeHeroBack(const HeroPtr& hero);
  void PutIntoStock(const inventory::InventoryItem& item);
  void TakeFromStock(const inventory::InventoryItem& item);
  // Uses up a consumable for this action, if the player has one that is applied automatically. Returns a
  // function that gives it back, or an empty one.
  Delegate<> UseAutoConsumable(inventory::ConsumptionActionType action,
                               const inventory::ConsumptionTarget& request);
  // Takes hard currency, and returns a function that refunds it. If the player can't pay, warns him and
  // returns an empty function.
  Delegate<> TryPayHard(const PriceContainer& price);

  buffs::IActionService& _actions;
  IHeroClassLibrary& _classes;
  player::IPlayerManager& _player;
  IChampionLibrary& _championLibrary;
  economy::IPriceService& _prices;
  inventory::IInventoryManager& _inventory;
  IRKCommandServer& _server;
  economy::ICounterService& _counters;
  ICustomisationItemsLibrary& _customisationItems;
  IPerkLibrary& _perks;
  IServerTimeModel& _time;
  ISettingsDict& _settings;
  IRKCommandDispatcher& _dispatcher;
  // These services are not constructor arguments, unlike the references above.
  LazyInjection<customisation::ICustomisationManager> _customisation;
  LazyInjection<inventory::IConsumableService> _consumables;
  LazyInjection<economy::IInventoryItemsPriceServiceExtension> _shortages;
  LazyInjection<economy::PendingPurchases> _purchases;
  LazyInjection<RandomizeNameGenerator> _names;

  Heroes _heroes;
  Champions _champions;
  // Holds one entry for each request id. A slot is pending as long as an entry names its hero and
  // slot.
  std::vector<RolledPerks> _rolledPerks;
  // Set by each full sync of the heroes and changed by AddExtraSlots in between.
  int32_t _extraSlots = 0;
  economy::DefaultEntityLevelProgressStrategy _levelProgressStrategy;
  // Declared last, so it is built after the lists and destroyed before them. It receives the
  // manager in its constructor, and this order means that the lists already exist then.
  CharacterBadges _badges;
};

}  // namespace heroes
