/*
 * Keeps the player's heroes and champions in step with the server. Command handlers pass records
 * to SyncHero and SyncChampion, which find the character or create it, write the record's values
 * into it and then fire onCharacterChanged. Perk requests are held apart in _rolledPerks, and the
 * pending marks on a hero's perk slots are worked out from that list, so the marks are renewed
 * after the list or the slots change here. Levels and ranks rise one step at a time, with an event
 * for each real step. Searches return shared pointers, which are null if nothing fits, except in
 * GetChampionByClass, which throws.
 */
#include "game/heroes/roster/CharacterManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IsDeveloperBuild.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/buffs/IActionService.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/data/heroes/IChampionLibrary.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/heroes/IPerkLibrary.h"
#include "game/data/player/SlotTemplate.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/economy/ICounterService.h"
#include "game/heroes/HeroCommands.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace heroes {

namespace {

// The first character that fits, or null.
template <class T>
std::shared_ptr<T> First(const std::vector<std::shared_ptr<T>>& characters, auto fits) {
  // Passes the object and not the pointer to the test, so the list must not hold null pointers. If
  // several characters fit, the order of the list decides.
  auto found = std::ranges::find_if(characters, [&](const auto& character) { return fits(*character); });
  return found == characters.end() ? nullptr : *found;
}

void LogNotFound(uint32_t uid) { CustomLog::LogError(Format("Character with id {0} is not found", uid)); }

void LogNotFound(uint32_t uid, CharacterType type) {
  CustomLog::LogError(Format("character with id {0} {1} not found", uid, type));
}

// The lambda captures its arguments by value because it outlives this call. Slots are compared as
// int64_t, so slot -1 can't match a 32-bit unsigned id of 4294967295.
auto MatchesSlot(uint32_t heroId, int32_t slot) {
  return [=](const RolledPerks& request) {
    return request.characterId == heroId && int64_t(request.slotId) == slot;
  };
}

}  // namespace

// The lambda asks the player model for the highest level whenever it is called, so a cap that
// rises later is respected without building the strategy again.
CharacterManager::CharacterManager(buffs::IActionService& actions, IHeroClassLibrary& classes,
                                   player::IPlayerManager& player, IChampionLibrary& championLibrary,
                                   economy::IPriceService& prices, inventory::IInventoryManager& inventory,
                                   IRKCommandServer& server, economy::ICounterService& counters,
                                   ICustomisationItemsLibrary& customisationItems, IPerkLibrary& perks,
                                   IServerTimeModel& time, ISettingsDict& settings,
                                   IRKCommandDispatcher& dispatcher, town::ITownBuildingsService& buildings)
    : _actions(actions),
      _classes(classes),
      _player(player),
      _championLibrary(championLibrary),
      _prices(prices),
      _inventory(inventory),
      _server(server),
      _counters(counters),
      _customisationItems(customisationItems),
      _perks(perks),
      _time(time),
      _settings(settings),
      _dispatcher(dispatcher),
      _levelProgressStrategy(true, [this] { return _player.GetPlayer().GetMaxCharacterLevel(); }),
      _badges(*this, dispatcher, buildings) {
  // Experience that meets the level cap is reported through this event, and OnCharacterLevelCap
  // passes it on to the badges.
  _levelProgressStrategy.onEntityLevelCap.Add(this, &CharacterManager::OnCharacterLevelCap);
}

void CharacterManager::BindHandlers(Handlers& on) {
  on(&CharacterManager::OnSyncHeroesCommand);
  on(&CharacterManager::OnSyncChampionsCommand);
  on(&CharacterManager::OnSyncHeroesPerkCommand);
  on(&CharacterManager::OnSyncSingleHeroCommand);
  on(&CharacterManager::OnSyncSingleChampionCommand);
  on(&CharacterManager::OnHeroCreated);
  on(&CharacterManager::OnHeroSyncNewPerk);
  on(&CharacterManager::OnHeroRolledPerksCommand);
  on(&CharacterManager::OnRKCharacterAddExperienceCommand);
  on(&CharacterManager::OnUpdateCharacterRestTimeCommand);
  on(&CharacterManager::OnCharacterRunStarted);
  on(&CharacterManager::OnCharacterRunTimeUpdated);
  // Other builds don't bind this handler, so there the debug command can't change a character
  // through this class.
  if (IsDeveloperBuild) on(&CharacterManager::OnDebugHeroChangeState);
}

// ---- finding characters

HeroPtr CharacterManager::FindHero(int64_t uid) const {
  return First(heroes(), [&](const Hero& hero) { return hero.uid() == uid; });
}

// Takes int64_t, so that both the 32-bit ids of GetChampion and the wider ones of AwaitSync can be
// looked up without being cut.
ChampionPtr CharacterManager::FindChampion(int64_t uid) const {
  return First(_champions, [&](const Champion& champion) { return champion.uid() == uid; });
}

ChampionPtr CharacterManager::FindChampionByClass(std::string_view id) const {
  return First(_champions, [&](const Champion& champion) { return champion.archtype() == id; });
}

// A miss is logged here and gives null, so callers must check the result. Use FindHero where a
// missing hero is normal, as during a sync.
HeroPtr CharacterManager::GetHero(uint32_t uid) const {
  HeroPtr hero = FindHero(uid);
  if (!hero) CustomLog::LogError(Format("No hero with id {0}", uid));
  return hero;
}

ChampionPtr CharacterManager::GetChampion(uint32_t uid) const {
  ChampionPtr champion = FindChampion(uid);
  if (!champion) CustomLog::LogError(Format("No chamption with id {0}", uid));
  return champion;
}

ChampionPtr CharacterManager::GetChampion(std::string_view ident) const {
  ChampionPtr champion = FindChampionByClass(ident);
  if (!champion) CustomLog::LogError(Format("No champion with ident {0}", ident));
  return champion;
}

// Unlike GetChampion, this throws KeyNotFoundError on a miss and never returns null, so callers
// can use the result without a check.
ChampionPtr CharacterManager::GetChampionByClass(std::string_view id) const {
  if (ChampionPtr champion = FindChampionByClass(id)) return champion;
  throw KeyNotFoundError(Format("No champion with archtype {0}", id));
}

// A miss is logged by GetHero or GetChampion, and a type other than hero or champion is logged
// here. Callers that log a null result as well, such as AddExperience, leave two errors for one
// miss.
CharacterPtr CharacterManager::GetCharacter(uint32_t uid, CharacterType type) const {
  if (type == CharacterType::hero) return GetHero(uid);
  if (type == CharacterType::champion) return GetChampion(uid);
  CustomLog::LogError(Format("unexpected CharacterType {0}", type));
  return nullptr;
}

// Builds a new list with champions first, then heroes, and strikes out those in other states. As
// the result is a copy that shares ownership, callers may change states or the roster while they
// walk through it.
std::vector<CharacterPtr> CharacterManager::CharactersIn(CharacterState state) const {
  std::vector<CharacterPtr> found(_champions.begin(), _champions.end());
  found.insert(found.end(), heroes().begin(), heroes().end());
  std::erase_if(found, [&](const CharacterPtr& character) { return character->status().state != state; });
  return found;
}

std::vector<CharacterPtr> CharacterManager::GetAllRestingCharacters() const {
  return CharactersIn(CharacterState::Resting);
}

int32_t CharacterManager::CountCharactersReadyForDungeon() const {
  return int32_t(CharactersIn(CharacterState::Ready).size());
}

// Counts heroes at this level or above; champions are left out. With heroes at levels 3, 5 and 7,
// asking for level 5 gives 2.
int32_t CharacterManager::GetCharacterCountWithLevel(int32_t level) const {
  return int32_t(
      std::ranges::count_if(heroes(), [&](const HeroPtr& hero) { return hero->level() >= level; }));
}

int32_t CharacterManager::GetPossibleHeroCountToAffectHazard(const HazardTemplate& hazard) const {
  // Resting heroes count too, since the test rules out just those who are in a dungeon now.
  return int32_t(std::ranges::count_if(Heroes(heroes()), [&](const HeroPtr& hero) {
    return hero->status().state != CharacterState::InDungeon && hero->CanAffectHazard(hazard);
  }));
}

// A class is premium if it costs hard currency and can't be bought for soft currency. A hard price
// of 500 with no soft price, or a free one, gives true; 500 hard and 1000 soft gives false.
bool CharacterManager::IsPremHero(const HeroClassTemplate& heroTemplate) const {
  const PriceContainer *hard = heroTemplate.firstHardPrice(), *soft = heroTemplate.firstPrice();
  return hard && !hard->IsFree() && (!soft || soft->IsFree());
}

bool CharacterManager::IsPremCharacter(const Character& character) const {
  // The cast gives null for a champion, so champions are never premium.
  auto* hero = dynamic_cast<const Hero*>(&character);
  return hero && IsPremHero(hero->template_());
}

int32_t CharacterManager::heroLimit() const {
  const SlotLevel* slots = _player.heroSlot();
  // Adds in double, so that two large numbers can't overflow int32_t before the conversion.
  // Without a slot level the base is 0: size 10 and 2 extra slots give 12, no slot level and 2
  // extra give 2.
  return ToInt32(double(slots ? slots->size : 0) + _extraSlots);
}

void CharacterManager::AddExtraSlots(int32_t count) {
  _extraSlots = ToInt32(double(_extraSlots) + count);
  // Fires after the new sum is stored, so a listener that calls heroLimit gets the new limit.
  onHeroLimitsChanged.Shoot();
}

// ---- making characters

Customisations CharacterManager::CustomisationsOf(std::span<const std::string> idents) const {
  Customisations items;
  // Idents that the library doesn't know are skipped without a log entry, so the result can be
  // shorter than the input.
  for (const std::string& ident : idents)
    if (const CustomisationItemTemplate* template_ = _customisationItems[ident])
      items.push_back(std::make_shared<customisation::CustomisationItem>(template_));
  return items;
}

HeroPtr CharacterManager::CreateHeroPreview(const HeroClassTemplate& heroTemplate,
                                            HeroParameters parameters) {
  // The looks must be ready before the parameters are moved into the hero below, because they are
  // chosen from parameters.skin. Without a skin the hero gets random looks, so two previews from
  // the same parameters may differ.
  Customisations looks =
      parameters.skin.empty()
          ? _customisation->GetRandomCustomisationFor(customisation::CustomizationObjectType::heroes)
          : CustomisationsOf(parameters.skin);
  return std::make_shared<Hero>(heroTemplate, std::move(parameters), std::move(looks),
                                _settings.template_().characters.power_scale_mods.hero);
}

ChampionPtr CharacterManager::CreateChampionPreview(const ChampionTemplate& championTemplate,
                                                    ChampionParameters parameters) {
  // The default skin is written into the parameters themselves, so the champion's own data and the
  // customisation made from it below name the same skin.
  if (parameters.skin.empty()) parameters.skin = championTemplate.default_skin;
  auto champion =
      std::make_shared<Champion>(championTemplate, parameters, CustomisationsOf({&parameters.skin, 1}),
                                 _settings.template_().characters.power_scale_mods.champion);
  // Replays the ranks from 1 up to the given one, so that the champion gets the updates of each
  // milestone. With rank 3 it goes through 1, 2 and 3. The false means that no rank experience is
  // taken, no rank-up event fires and no rest is skipped.
  RankUpIternl(champion, parameters.rank, false, 0);
  return champion;
}

// ---- syncs

void CharacterManager::OnSyncHeroesCommand(const RKSyncHeroesCommand& command) {
  // Replaces the number, including what AddExtraSlots has added since the last sync.
  _extraSlots = command.heroes_slots_extra_value;
  // With the list empty, SyncHero builds new Hero objects instead of updating old ones. Pointers
  // that other code still holds stay valid, but they no longer belong to the roster.
  _heroes.clear();
  for (const auto& [uid, record] : command.data) SyncHero(uid, record);
  // Fires when the whole list is in place. The onCharacterChanged events from the loop come
  // earlier, while later heroes are still missing from the roster. Listeners get a copy of the
  // list.
  onHeroesUnlocked.Shoot(Heroes(heroes()));
  _badges.TryRefreshBootCampCapNotification();
}

void CharacterManager::OnSyncChampionsCommand(const RKSyncChampionsCommand& command) {
  // As with heroes, a full sync starts from nothing, so SyncChampion takes its path for new
  // champions and ranks them up without rank-up events.
  _champions.clear();
  for (const auto& [uid, record] : command.data) SyncChampion(uid, record);
  onChampionsUnlocked.Shoot(Champions(_champions));
  _badges.TryRefreshBootCampCapNotification();
}

// Updates or adds this one hero and leaves the others alone. It doesn't fire onHeroesUnlocked,
// even if the hero is new.
void CharacterManager::OnSyncSingleHeroCommand(const RKSyncSingleHeroCommand& command) {
  SyncHero(command.data.uid, command.data);
}

void CharacterManager::OnSyncSingleChampionCommand(const RKSyncSingleChampionCommand& command) {
  SyncChampion(command.data.uid, command.data);
}

void CharacterManager::OnHeroCreated(const RKHeroCreatedCommand& command) {
  _counters.AddCounter(economy::CounterConstants::HiredHeroes, 1);
  _dispatcher.DispatchCommand(HeroHireTransactionCompleteTrigger());
  // SyncHero returns null for a class that the game's data lacks, and then no hero is announced as
  // unlocked.
  if (HeroPtr hero = SyncHero(command.data.uid, command.data)) onHeroesUnlocked.Shoot({hero});
  _badges.TryRefreshBootCampCapNotification();
}

// Adds the hero to the roster. If he is already there, updates everything but his name, looks and gear.
HeroPtr CharacterManager::SyncHero(uint32_t uid, const RKHero& record) {
  HeroPtr hero = FindHero(uid);
  if (!hero) hero = AddHero(uid, record);
  if (!hero) return nullptr;

  std::vector<PerkSlot> perks;
  for (const auto& [key, perk] : record.perks) {
    // The record's keys are slot numbers as text. A key that can't be parsed costs the hero this
    // one perk, and the rest of the sync goes on.
    if (std::optional<int32_t> slot = ParseNumber<int32_t>(key))
      perks.push_back(PerkSlotOf(*slot, perk));
    else
      CustomLog::LogError(Format("Perk slot {0} of hero {1} is not a number", key, uid));
  }
  hero->SetPerks(std::move(perks));
  // The slots built above carry no pending mark, and SetPerks has replaced the old ones. Without
  // this call, a slot with an open request would look free after a sync.
  MarkPendingPerks(*hero);
  SyncCharacter(*hero, record);
  // One missing part is enough: a hero with a name but no appearance goes through
  // CustomiseAtRandom as well.
  if (record.name.empty() || record.appearance.empty()) CustomiseAtRandom(*hero, record);

  // Events and badges come last, when perks, level and state all match the record.
  onCharacterChanged.Shoot(hero);
  _dispatcher.DispatchCommand(HeroLevelChangedTrigger());
  _badges.SyncHeroPerkNotifications(*hero);
  _badges.TryRefreshBootCampCapNotification();
  return hero;
}

HeroPtr CharacterManager::AddHero(uint32_t uid, const RKHero& record) {
  const HeroClassTemplate* template_ = _classes[record.class_];
  if (!template_) return nullptr;
  Gear gear;
  // Worn items that the inventory can't build are left out, and the hero is still created.
  for (const auto& [slot, worn] : record.gear)
    if (ItemPtr item = _inventory.CreateItemPreview(worn)) gear.Set(slot, std::move(item));
  HeroPtr hero = CreateHeroPreview(*template_, {.uid = uid,
                                                .name = record.name,
                                                .skin = record.appearance,
                                                .colors = record.colors,
                                                .inventory = gear});
  // Locks are set on the finished hero, since the gear passed to CreateHeroPreview holds just
  // items. The record stores the lock as a number, and any value but 0 means locked.
  for (const auto& [slot, worn] : record.gear) hero->LockGear(slot, worn.locked != 0);
  // Adds without looking for a duplicate. SyncHero calls this after FindHero has found nothing,
  // which keeps ids unique in the roster.
  _heroes.push_back(hero);
  return hero;
}

void CharacterManager::SyncChampion(uint32_t uid, const RKChampion& record) {
  ChampionPtr champion = FindChampion(uid);
  if (champion) {
    // Goes through the ranks between the held one and the record's, with events: from rank 2 to 4
    // it does 3 and 4. If the record's rank is the same or lower, the loop doesn't run and the
    // champion keeps his rank.
    RankUpIternl(champion, record.rank, true, champion->rank());
    // Ranking up has just taken the milestone goals from the rank experience. The server's number
    // wins if the two still differ.
    if (champion->rankExp() != record.rank_exp) champion->SetRankExp(record.rank_exp);
  } else if (const ChampionTemplate* template_ = _championLibrary[record.class_]) {
    champion = CreateChampionPreview(
        *template_, {.uid = uid, .rank = record.rank, .rankExp = record.rank_exp, .skin = record.skin});
    _champions.push_back(champion);
  } else {
    // The class is not in the library, so there is no champion to sync or to announce.
    return;
  }
  SyncCharacter(*champion, record);
  onCharacterChanged.Shoot(champion);
  _badges.TryRefreshBootCampCapNotification();
}

// Sets values instead of adding to them, so experience and levels gained locally since the last
// message give way to the server's numbers.
void CharacterManager::SyncCharacter(Character& character, const RKCharacter& record) {
  character.SetExp(ToInt32(record.exp));
  character.SetLevel(ToInt32(record.level));
  character.SyncMarkers(record);
  character.SyncCharacterState(record);
}

// ---- perks

PerkSlot CharacterManager::PerkSlotOf(int32_t slot, const RKHeroPerk& record) const {
  // An empty value means a slot without a perk, which is kept with a null perk. The pending mark
  // isn't set here, so callers run MarkPendingPerks once the slot is on the hero.
  return {.slot = slot,
          .perk = record.value.empty() ? nullptr : _perks[record.value],
          .hardReRolls = record.counters.hard};
}

bool CharacterManager::IsRerollPending(uint32_t heroId, int32_t slot) const {
  return std::ranges::any_of(_rolledPerks, MatchesSlot(heroId, slot));
}

// Works out the mark of each slot anew from _rolledPerks, so it clears old marks as well as
// setting new ones. It edits a copy of the slots and then hands that back to the hero.
void CharacterManager::MarkPendingPerks(Hero& hero) const {
  std::vector<PerkSlot> perks = hero.perks();
  for (PerkSlot& slot : perks) slot.pending = IsRerollPending(hero.uid(), slot.slot);
  hero.SetPerks(std::move(perks));
}

void CharacterManager::DropRolledPerks(uint32_t heroId, int32_t slot) {
  std::erase_if(_rolledPerks, MatchesSlot(heroId, slot));
}

void CharacterManager::OnSyncHeroesPerkCommand(const RKSyncHeroesPerkRequestsCommand& command) {
  // Adds or replaces the requests in the message. Requests that the message doesn't name stay in
  // the list, which is emptied in OnReConnect.
  for (const auto& [requestId, record] : command.data) SyncRolledPerks(requestId, record);
}

void CharacterManager::OnHeroRolledPerksCommand(const RKHeroesRolledPerksCommand& command) {
  // Puts the fields into the record type of the full sync, so that both messages take the same
  // path.
  SyncRolledPerks(command.id_request, {.uid = command.uid,
                                       .slot = command.slot,
                                       .perks = command.perks,
                                       .next_roll_price = command.next_roll_price,
                                       .first_roll_price = command.first_roll_price});
}

void CharacterManager::SyncRolledPerks(const std::string& requestId, const RKRolledPerks& record) {
  const RolledPerks request{.requestId = requestId,
                            .characterId = record.uid,
                            .slotId = record.slot,
                            .perks = record.perks,
                            .nextRollPrice = ToInt32(record.next_roll_price),
                            .firstRollPrice = ToInt32(record.first_roll_price)};
  // Removes the older entry first, so a request id occurs once in the list however often the
  // server sends it. The renewed request moves to the end.
  std::erase_if(_rolledPerks, [&](const RolledPerks& held) { return held.requestId == requestId; });
  _rolledPerks.push_back(request);
  // The hero may not be in the roster yet, which is no error here: SyncHero marks his slots when
  // he arrives.
  if (HeroPtr hero = FindHero(record.uid)) MarkPendingPerks(*hero);
  onHeroRolledPerksChanged.Shoot(request);
}

void CharacterManager::OnHeroSyncNewPerk(const RKHeroesNewPerkCommand& command) {
  // Must come before MarkPendingPerks, or the slot would stay pending although its new perk is
  // here. The request is dropped even if the hero turns out to be missing.
  DropRolledPerks(command.uid, command.slot);
  HeroPtr hero = FindHero(command.uid);
  if (!hero) return CustomLog::LogError("Hero not found for new perk " + ToJson(command.perk));
  const PerkTemplate* previous = hero->SyncPerkSlot(PerkSlotOf(command.slot, command.perk));
  MarkPendingPerks(*hero);
  // The hero already holds the new perk, so the event carries the former one, which a listener
  // couldn't read from him any more.
  onHeroPerkSlotChanged.Shoot(hero, command.slot, {.slot = command.slot, .perk = previous});
  _dispatcher.DispatchCommand(HeroAddPerkTrigger());
  _badges.SyncHeroPerkNotifications(*hero);
}

// ---- levels and ranks

void CharacterManager::AddExperience(uint32_t uid, CharacterType type, int32_t exp, bool ignoreBuff) {
  CharacterPtr character = GetCharacter(uid, type);
  if (!character) return LogNotFound(uid, type);
  // With an expBonus of 1.5, 100 experience counts as 150; with ignoreBuff it stays 100.
  _levelProgressStrategy.AddExperience(*character, ignoreBuff ? exp : ToInt32(character->expBonus() * exp));
}

void CharacterManager::OnCharacterLevelCap(ILevelUpAbleEntity& entity) {
  // The downcast holds because AddExperience and LevelUp give the strategy Character objects. An
  // entity of another type must not be passed to this strategy.
  _badges.OnCharacterLevelCap(static_cast<Character&>(entity));
}

void CharacterManager::OnRKCharacterAddExperienceCommand(const RKCharacterAddExperienceCommand& command) {
  CharacterPtr character = GetCharacter(command.uid, command.type);
  if (!character)
    return CustomLog::LogError(Format("Character not found for experience change{0}", command.uid));
  CustomLog::Log(Format("Experience add for character[{0}] {1}", command.uid, command.value));
  // The value is added as the server sent it, without the character's bonus.
  AddExperience(command.uid, command.type, command.value, true);
  onCharacterExperienceReceived.Shoot(character, command.value);
  _badges.TryRefreshBootCampCapNotification();
}

void CharacterManager::LevelUp(uint32_t uid, CharacterType type, int32_t level) {
  CharacterPtr character = GetCharacter(uid, type);
  if (!character) return LogNotFound(uid, type);
  const int32_t from = character->level();
  // Listeners may also raise the character's level, so each step checks it again.
  for (int32_t step = from; step < level && character->level() < level; ++step) {
    if (!_levelProgressStrategy.TryLevelUp(*character)) {
      CustomLog::LogError(Format("character {0} cant upgrade to level {1}", uid, character->level() + 1));
      // A failed try still uses up a step, so the loop ends. From level 3 to 5 there are at most
      // two tries, and two errors if both fail.
      continue;
    }
    // GetCharacter returns null for other types, so what isn't a champion here is a hero and the
    // static casts are valid.
    if (type == CharacterType::champion)
      onChampionLevelChanged.Shoot(std::static_pointer_cast<Champion>(character));
    else
      onHeroLevelChanged.Shoot(std::static_pointer_cast<Hero>(character));
    _badges.TryRefreshBootCampCapNotification();
  }
  // Compares with the level at the start, so the rest is skipped once, however many levels were
  // gained, and not at all if every try failed.
  if (character->level() > from) SkipRestForSingleCharacterUnpaid(*character);
}

void CharacterManager::RankUpIternl(const ChampionPtr& champion, int32_t toRank, bool realLvlUp,
                                    int32_t fromRank) {
  bool hasRisen = false;
  // Starts with the rank after fromRank. Negative values count as 0, so the first rank tried is
  // never below 1.
  for (int32_t rank = std::max(fromRank, 0) + 1; rank <= toRank; ++rank) {
    if (!champion->TryRank(rank)) {
      CustomLog::LogError("RankUp failed");
      // Ranks reached before the failure are kept, but the rank experience is lost and higher
      // ranks aren't tried.
      champion->SetRankExp(0);
      break;
    }
    // A rank that TryRank accepts must have milestone data, as the pointer is used directly.
    const MilestoneData& milestone = *champion->GetRankMilestoneData(rank);
    _actions.HandleSelfUpdates(*champion, milestone.update_self);
    // Previews stop here: they get the milestone's updates but pay nothing and fire no event.
    if (!realLvlUp) continue;
    hasRisen = true;
    // Pays for this rank and leaves the rest for the next. With 250 experience and goals of 100
    // and 120, two ranks leave 30.
    champion->ChangeRankExp(-milestone.goal);
    onChampionRankUp.Shoot(champion);
    _badges.TryRefreshBootCampCapNotification();
  }
  if (hasRisen) SkipRestForSingleCharacterUnpaid(*champion);
}

void CharacterManager::AddRankUpExp(std::string_view championIdent, int32_t rankExp) {
  // Changes the experience alone. The rank itself doesn't rise here, even if the milestone's goal
  // is reached.
  if (ChampionPtr champion = FindChampionByClass(championIdent)) return champion->ChangeRankExp(rankExp);
  CustomLog::LogError(Format("User doesnt have champion with ident {0}", championIdent));
}

// ---- dungeon runs and rests

void CharacterManager::OnCharacterRunStarted(const CharacterRunStartedCommand& command) {
  for (const CharacterShortInfo& member : command.characters) {
    // A member who isn't in the roster is logged and passed over, so the others still enter the
    // dungeon.
    if (CharacterPtr character = GetCharacter(member.uid, member.type)) {
      character->status().SetInDungeonStatus(command.runId, command.runStartTime, command.runEndAt);
      onCharacterChanged.Shoot(character);
    } else {
      LogNotFound(member.uid);
    }
  }
}

void CharacterManager::OnCharacterRunTimeUpdated(const CharacterRunTimeUpdatedCommand& command) {
  // Works on a copy of the list, so listeners of onCharacterChanged may change the roster
  // meanwhile. Characters in other runs keep their times.
  for (const CharacterPtr& character : CharactersIn(CharacterState::InDungeon))
    if (character->status().runId == command.runId)
      UpdateCharacterStateStartTime(character, CharacterState::InDungeon, command.runStartTime,
                                    command.runEndTime);
}

void CharacterManager::OnUpdateCharacterRestTimeCommand(const RKUpdateCharacterRestTimeCommand& command) {
  // The message gives a start and a duration, while the status needs an end: a rest begun at 1000
  // that lasts 300 ends at 1300.
  if (CharacterPtr character = GetCharacter(command.character_id, command.character_type))
    UpdateCharacterStateStartTime(character, CharacterState::Resting, command.rest_started_at,
                                  command.rest_started_at + command.rest_duration);
}

void CharacterManager::UpdateCharacterStateStartTime(const CharacterPtr& character, CharacterState state,
                                                     double newStartTime, double newEndTime) {
  CharacterStatus& status = character->status();
  // Read before the update overwrites it, for the log below. A positive delta means that the state
  // now ends earlier: from 1300 to 1000 gives 300.
  const double oldEndTime = status.stateEndTime;
  // If the status refuses the new times, nobody is told of a change.
  if (!status.UpdateStateStartTime(state, newStartTime, newEndTime)) return;
  CustomLog::LogDebug(Format("Character state delta: {0}", oldEndTime - newEndTime));
  character->UpdateCharacterState(true);
  onCharacterChanged.Shoot(character);
}

void CharacterManager::AwaitSync(int64_t uid) {
  // The id comes without a type, so heroes are searched first and a champion with the same id
  // would not be reached. An unknown id is ignored without a log entry.
  CharacterPtr character = FindHero(uid);
  if (!character) character = FindChampion(uid);
  if (character) character->status().AwaitSync();
}

void CharacterManager::OnDebugHeroChangeState(const DebugChangeHeroStatusCommand& command) {
  CharacterPtr character = GetCharacter(command.characterId, command.characterType);
  if (!character) return LogNotFound(command.characterId);
  CharacterStatus& status = character->status();
  status.state = command.state;
  // The time span starts now: at time 500 with a duration of 60, the state ends at 560.
  status.UpdateStateStartTime(command.state, _time.GetTime(), _time.GetTime() + command.durationTime);
}

}  // namespace heroes
