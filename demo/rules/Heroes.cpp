#include "demo/rules/Heroes.h"

#include <algorithm>

#include "core/commands/payloads/heroes/HeroActionPayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/rules/Messages.h"
#include "demo/rules/Player.h"
#include "libs/base/Numbers.h"
#include "libs/base/Random.h"

namespace demo {

namespace {

using namespace payloads;

constexpr size_t PerksOnOffer = 3;

// Returns null if there is no such level.
Json LevelData(RuleContext& context, const RKCharacter& character, const std::string& class_,
               uint32_t level) {
  const char* dictionary = character.type == CharacterType::hero ? "classes" : "champions";
  return context.Dictionary(dictionary)[class_]["levels"][std::to_string(level)];
}

// The highest level that the player's heroes can reach: the player's limit plus the boot camp's bonus.
int64_t LevelCap(RuleContext& context) {
  return context.Kept("xclient.sync.player")["heroes_max_level"].AsWhole() +
         BonusOf(context, "hero_level_cap");
}

// Gives the levels that the character's experience has earned. Returns false if there are none. A new level
// ends his rest after a dungeon run.
bool GiveLevels(RuleContext& context, RKCharacter& character, const std::string& class_) {
  const uint32_t before = character.level;
  for (const int64_t cap = LevelCap(context);; ++character.level) {
    const Json next = LevelData(context, character, class_, character.level + 1);
    const auto goal = uint32_t(next["goal"].AsWhole());
    if (next.isNull()) character.exp = 0;
    if (!next.isNull() && character.level >= cap) character.exp = std::min(character.exp, goal - 1);
    if (next.isNull() || character.exp < goal) break;
    character.exp -= goal;
  }
  if (character.level > before && character.status == "rest") character.status = "available";
  return character.level > before;
}

// Gives the hero his level's perk slots and `extra` more. Returns false if he already has them.
bool GivePerkSlots(RuleContext& context, RKHero& hero, size_t extra = 0) {
  const size_t before = hero.perks.size();
  const size_t due =
      size_t(LevelData(context, hero, hero.class_, hero.level)["perks_count"].AsWhole()) + extra;
  for (int slot = 0; hero.perks.size() < due; ++slot) hero.perks.TryAdd(std::to_string(slot), {});
  return hero.perks.size() > before;
}

void Promote(RuleContext& context, RKHero hero) {
  const bool hasRisen = GiveLevels(context, hero, hero.class_);
  if (GivePerkSlots(context, hero) || hasRisen) Say(context, RKSyncSingleHeroCommand{.data = hero});
}

void Promote(RuleContext& context, RKChampion champion) {
  if (GiveLevels(context, champion, champion.class_))
    Say(context, RKSyncSingleChampionCommand{.data = champion});
}

// Gives levels that were earned at the end of the last session but not given yet. Otherwise the client would
// give them itself, and ignore LevelCap.
void CatchUpOnLevels(RuleContext& context) {
  auto heroes = Kept<RKSyncHeroesCommand>(context);
  for (auto& [uid, hero] : heroes.data)
    if (GiveLevels(context, hero, hero.class_)) {
      GivePerkSlots(context, hero);
      Change(context, heroes);
    }
  auto champions = Kept<RKSyncChampionsCommand>(context);
  for (auto& [uid, champion] : champions.data)
    if (GiveLevels(context, champion, champion.class_)) Change(context, champions);
}

RKHero NewHero(RuleContext& context, const RKBuyHeroCommand& wish) {
  RKHero hero{{.uid = uint32_t(context.NewId()), .level = 1, .status = "available"}, wish.class_};
  hero.name = wish.name;
  hero.appearance = wish.appearance;
  hero.colors = wish.colors.value_or(HeroColorData());
  GivePerkSlots(context, hero, wish.consumable ? 1 : 0);
  return hero;
}

void Recruit(RuleContext& context) {
  auto wish = FromJson<RKBuyHeroCommand>(context.args());
  if (context.Dictionary("classes")[wish.class_].isNull()) return context.Refuse("There is no such class");
  Say(context, RKHeroCreatedCommand{.data = NewHero(context, wish)});
}

// Returns an empty record if the client hasn't reported this hero yet.
RKHero KeptHero(RuleContext& context, uint32_t uid) { return Kept<RKSyncHeroesCommand>(context).data[uid]; }

// The perks that the hero can get in this slot, in random order: none that he has, and none with the effect
// of a perk in another slot.
std::vector<std::string> NewPerksFor(RuleContext& context, uint32_t uid, uint32_t slot) {
  const Json& all = context.Dictionary("perks");
  std::vector<std::string> perks;
  for (const auto& [name, perk] : all.members()) perks.push_back(name);
  for (const auto& [number, held] : KeptHero(context, uid).perks)
    std::erase_if(perks, [&](const std::string& name) {
      return name == held.value ||
             (number != std::to_string(slot) && all[name]["args"] == all[held.value]["args"]);
    });
  Chance().Shuffle(std::span(perks));
  return perks;
}

// Adds `more` to how often the player has paid for random perks in this slot, and returns the sum.
int32_t PaidRolls(RuleContext& context, uint32_t uid, uint32_t slot, int32_t more = 0) {
  const int32_t reported = KeptHero(context, uid).perks[std::to_string(slot)].counters.hard;
  Json& noted = context.Notes("perk_rolls").Member(std::to_string(uid) + "/" + std::to_string(slot));
  const int32_t rolls = std::max(reported, int32_t(noted.AsWhole())) + more;
  noted = rolls;
  return rolls;
}

uint32_t RollPrice(RuleContext& context, int32_t paidRolls) {
  const auto& prices = context.Dictionary("settings")["characters"]["perk_price"].items();
  return uint32_t(prices.at(std::min(size_t(paidRolls), prices.size() - 1)).AsWhole());
}

// Removes the perks on offer for this slot, or replaces them if `id` isn't empty.
void SetOffer(RuleContext& context, uint32_t uid, uint32_t slot, const std::string& id = "",
              const RKRolledPerks& offer = {}) {
  auto requests = Kept<RKSyncHeroesPerkRequestsCommand>(context);
  requests.data.RemoveIf([&](const auto& open) { return open.value.uid == uid && open.value.slot == slot; });
  if (!id.empty()) requests.data.Set(id, offer);
  Change(context, requests);
}

// Offers new perks for the slot, and also its current one, which the player may keep.
void OfferPerks(RuleContext& context, const std::string& id, uint32_t uid, uint32_t slot) {
  std::vector<std::string> perks = NewPerksFor(context, uid, slot);
  const std::string present = KeptHero(context, uid).perks[std::to_string(slot)].value;
  if (!present.empty()) perks.insert(perks.begin(), present);
  perks.resize(std::min(perks.size(), PerksOnOffer));
  RKRolledPerks offer{.uid = uid,
                      .slot = slot,
                      .perks = std::move(perks),
                      .next_roll_price = RollPrice(context, PaidRolls(context, uid, slot, 1))};
  SetOffer(context, uid, slot, id, offer);
  Json message = ToJsonValue(offer);
  message.Member("id_request") = id;
  context.Say("xclient.heroes.process_perk_request", message);
}

void GivePerk(RuleContext& context, uint32_t uid, uint32_t slot, const std::string& perk, int32_t paidNow) {
  SetOffer(context, uid, slot);
  Say(context,
      RKHeroesNewPerkCommand{
          .uid = uid, .slot = int32_t(slot), .perk = {perk, {PaidRolls(context, uid, slot, paidNow)}}});
}

std::optional<RKRolledPerks> OpenOffer(RuleContext& context) {
  auto requests = Kept<RKSyncHeroesPerkRequestsCommand>(context);
  if (const RKRolledPerks* offer = requests.data.Find(context.args()["id_request"].AsText())) return *offer;
  context.Refuse("There is no such offer");
  return std::nullopt;
}

uint32_t Number(RuleContext& context, const char* key) { return uint32_t(context.args()[key].AsWhole()); }

void BeginChoice(RuleContext& context) {
  OfferPerks(context, "perks_" + std::to_string(context.NewId()), Number(context, "uid"),
             Number(context, "slot"));
}

void RollAgain(RuleContext& context) {
  if (auto offer = OpenOffer(context))
    OfferPerks(context, context.args()["id_request"].AsText(), offer->uid, offer->slot);
}

void FinishChoice(RuleContext& context) {
  std::optional<RKRolledPerks> offer = OpenOffer(context);
  if (!offer) return;
  const std::string perk = context.args()["id_perk"].AsText();
  if (!std::ranges::count(offer->perks, perk)) return context.Refuse("That perk isn't on offer");
  GivePerk(context, offer->uid, offer->slot, perk, 0);
}

// Replaces a perk by a random one, for hard currency or a consumable.
void GiveAnyPerk(RuleContext& context) {
  const uint32_t uid = Number(context, "uid"), slot = Number(context, "slot");
  const std::vector<std::string> perks = NewPerksFor(context, uid, slot);
  if (perks.empty()) return context.Refuse("The hero has all perks");
  GivePerk(context, uid, slot, perks.front(), context.args()["consumable"].isNull() ? 1 : 0);
}

// Sends a character's new experience, and computes his level here. The client's next report may still contain
// his old level.
template <class Record>
void AddExperience(RuleContext& context, Record character, int32_t value) {
  Say(context, RKCharacterAddExperienceCommand{.type = character.type, .uid = character.uid, .value = value});
  character.exp = ToUint32(double(character.exp) + value);
  Promote(context, std::move(character));
}

// Creates the heroes among the developer menu's rewards: the client can't create heroes.
void GiveRewardedHeroes(RuleContext& context) {
  for (const Json& reward : context.args()["data"].items()) {
    if (reward["type"].AsText() != "hero") continue;
    auto wish = FromJson<RKBuyHeroCommand>(context.Fill(context.Data("rewardedHero")));
    wish.class_ = reward["item"].AsText();
    Say(context, RKHeroCreatedCommand{.data = NewHero(context, wish)});
  }
}

void GiveExperienceToHeroes(RuleContext& context) {
  auto wish = FromJson<RKDevPrepareHeroExpJobCommand>(context.args());
  for (const auto& [uid, hero] : Kept<RKSyncHeroesCommand>(context).data)
    if (wish.mode == RKDevPrepareHeroExpJobCommand::Mode::all || std::ranges::count(wish.ids, uid))
      AddExperience(context, hero, wish.value);
}

void GiveRankExperience(RuleContext& context) {
  auto champions = Kept<RKSyncChampionsCommand>(context);
  RKChampion* champion = champions.data.Find(Number(context, "uid"));
  if (!champion) return context.Refuse("There is no such champion");
  champion->rank_exp += Number(context, "value");
  Say(context, RKSyncSingleChampionCommand{.data = *champion});
}

void GivePerks(RuleContext& context) {
  auto wish = FromJson<RK_Dev_AddCharacterPerks>(context.args());
  RKHero hero = KeptHero(context, wish.ident);
  if (hero.class_.empty()) return context.Refuse("There is no such hero");
  for (size_t slot = 0; slot < wish.perks.size(); ++slot)
    hero.perks[std::to_string(slot)].value = wish.perks[slot];
  Say(context, RKSyncSingleHeroCommand{.data = hero});
}

void GiveBuff(RuleContext& context) {
  auto buff = FromJson<RKBuff>(context.args());
  buff.start_time = context.now();
  Say(context, RKGameSyncBuffsCommand{.data = {{buff.uid, buff}}});
}

}  // namespace

void PromoteCharacters(RuleContext& context) {
  for (const auto& [uid, hero] : Kept<RKSyncHeroesCommand>(context).data) Promote(context, hero);
  for (const auto& [uid, champion] : Kept<RKSyncChampionsCommand>(context).data) Promote(context, champion);
}

void FillHeroSlots(RuleContext& context, const Json& candidates) {
  const std::string level = context.Kept("xclient.sync.player")["current_slots"]["heroes"].ToText();
  const auto room = size_t(context.Dictionary("slots")["heroes"]["levels"][level]["size"].AsWhole());
  auto heroes = Kept<RKSyncHeroesCommand>(context);
  for (const Json& candidate : candidates.items()) {
    if (heroes.data.size() >= room) break;
    RKHero hero =
        NewHero(context, {.class_ = context.Dictionary("classes").members().front().key,
                          .name = candidate["name"].AsText(),
                          .appearance = FromJson<std::vector<std::string>>(candidate["customisation"]),
                          .colors = HeroColorData{candidate["color"]["main"].AsText()}});
    heroes.data.Set(hero.uid, hero);
  }
  Change(context, heroes);
}

void GiveHeroExperience(RuleContext& context, uint32_t uid, int32_t value) {
  const auto heroes = Kept<RKSyncHeroesCommand>(context);
  if (const RKHero* hero = heroes.data.Find(uid)) AddExperience(context, *hero, value);
}

// Gear, names, healing and ranks need no rules: the client reports them.
void RegisterHeroRules(Rules& rules) {
  rules.OnStart(CatchUpOnLevels);
  rules.On("xserver.create_hero", Recruit);
  // The client itself adds the experience from these two commands.
  for (const char* command : {"xserver.add_character_exp", "xserver.dev_character_receive_exp"})
    rules.On(command, [](RuleContext& context) { context.AfterNextReport(PromoteCharacters); });
  rules.On("xserver.create_heroes_perk_request", BeginChoice);
  rules.On("xserver.process_heroes_perk_request", RollAgain);
  rules.On("xserver.finish_heroes_perk_request", FinishChoice);
  rules.On("xserver.hero_roll_perk", GiveAnyPerk);
  rules.On("xserver.hero_set_perk", GiveAnyPerk);
  rules.On("xserver.dev_proccess_rewards", GiveRewardedHeroes);
  rules.On("xserver.dev_prepare_hero_exp_job", GiveExperienceToHeroes);
  rules.On("xserver.dev_champion_receive_rank_exp", GiveRankExperience);
  rules.On("xserver.dev_hero_gain_perk", GivePerks);
  rules.On("xserver.dev_add_buff", GiveBuff);
}

}  // namespace demo
