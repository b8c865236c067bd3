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

// ---- levels

// Null where there is no such level.
Json LevelData(Turn& turn, const RKCharacter& character, const std::string& class_, uint32_t level) {
  const char* dictionary = character.type == CharacterType::hero ? "classes" : "champions";
  return turn.Dictionary(dictionary)[class_]["levels"][std::to_string(level)];
}

// The highest level for the player's heroes: his own limit, and what the boot camp adds.
int64_t LevelCap(Turn& turn) {
  return turn.Kept("xclient.sync.player")["heroes_max_level"].AsWhole() + BonusOf(turn, "hero_level_cap");
}

// False when the character has earned no level. A new level ends his rest.
bool GiveLevels(Turn& turn, RKCharacter& character, const std::string& class_) {
  const uint32_t before = character.level;
  for (const int64_t cap = LevelCap(turn);; ++character.level) {
    const Json next = LevelData(turn, character, class_, character.level + 1);
    const auto goal = uint32_t(next["goal"].AsWhole());
    if (next.isNull()) character.exp = 0;
    if (!next.isNull() && character.level >= cap) character.exp = std::min(character.exp, goal - 1);
    if (next.isNull() || character.exp < goal) break;
    character.exp -= goal;
  }
  if (character.level > before && character.status == "rest") character.status = "available";
  return character.level > before;
}

// False when the hero has all his slots already.
bool GivePerkSlots(Turn& turn, RKHero& hero, size_t extra = 0) {
  const size_t before = hero.perks.size();
  const size_t due = size_t(LevelData(turn, hero, hero.class_, hero.level)["perks_count"].AsWhole()) + extra;
  for (int slot = 0; hero.perks.size() < due; ++slot) hero.perks.TryAdd(std::to_string(slot), {});
  return hero.perks.size() > before;
}

void Promote(Turn& turn, RKHero hero) {
  const bool hasRisen = GiveLevels(turn, hero, hero.class_);
  if (GivePerkSlots(turn, hero) || hasRisen) Say(turn, RKSyncSingleHeroCommand{.data = hero});
}

void Promote(Turn& turn, RKChampion champion) {
  if (GiveLevels(turn, champion, champion.class_)) Say(turn, RKSyncSingleChampionCommand{.data = champion});
}

// Gives levels that are due from the last session: the player may have left after reading a book and before
// getting its levels. The client would give them by itself, beyond the limit.
void CatchUpOnLevels(Turn& turn) {
  auto heroes = Kept<RKSyncHeroesCommand>(turn);
  for (auto& [uid, hero] : heroes.data)
    if (GiveLevels(turn, hero, hero.class_)) {
      GivePerkSlots(turn, hero);
      Change(turn, heroes);
    }
  auto champions = Kept<RKSyncChampionsCommand>(turn);
  for (auto& [uid, champion] : champions.data)
    if (GiveLevels(turn, champion, champion.class_)) Change(turn, champions);
}

RKHero NewHero(Turn& turn, const RKBuyHeroCommand& wish) {
  RKHero hero{{.uid = uint32_t(turn.NewId()), .level = 1, .status = "available"}, wish.class_};
  hero.name = wish.name;
  hero.appearance = wish.appearance;
  hero.colors = wish.colors.value_or(HeroColorData());
  GivePerkSlots(turn, hero, wish.consumable ? 1 : 0);
  return hero;
}

void Recruit(Turn& turn) {
  auto wish = FromJson<RKBuyHeroCommand>(turn.args());
  if (turn.Dictionary("classes")[wish.class_].isNull()) return turn.Refuse("There is no such class");
  Say(turn, RKHeroCreatedCommand{.data = NewHero(turn, wish)});
}

// ---- perks

// An empty record if the client hasn't reported this hero yet.
RKHero KeptHero(Turn& turn, uint32_t uid) { return Kept<RKSyncHeroesCommand>(turn).data[uid]; }

// All perks in random order, without those that he has, and without those that do the same as a perk in
// another of his slots.
std::vector<std::string> NewPerksFor(Turn& turn, uint32_t uid, uint32_t slot) {
  const Json& all = turn.Dictionary("perks");
  std::vector<std::string> perks;
  for (const auto& [name, perk] : all.members()) perks.push_back(name);
  for (const auto& [number, held] : KeptHero(turn, uid).perks)
    std::erase_if(perks, [&](const std::string& name) {
      return name == held.value ||
             (number != std::to_string(slot) && all[name]["args"] == all[held.value]["args"]);
    });
  Chance().Shuffle(std::span(perks));
  return perks;
}

// How often the player has paid for rolls in this slot, including those of an open offer.
int32_t PaidRolls(Turn& turn, uint32_t uid, uint32_t slot, int32_t more = 0) {
  const int32_t reported = KeptHero(turn, uid).perks[std::to_string(slot)].counters.hard;
  Json& noted = turn.Notes("perk_rolls").Member(std::to_string(uid) + "/" + std::to_string(slot));
  const int32_t rolls = std::max(reported, int32_t(noted.AsWhole())) + more;
  noted = rolls;
  return rolls;
}

uint32_t RollPrice(Turn& turn, int32_t paidRolls) {
  const auto& prices = turn.Dictionary("settings")["characters"]["perk_price"].items();
  return uint32_t(prices.at(std::min(size_t(paidRolls), prices.size() - 1)).AsWhole());
}

// Ends the offer for this slot, and opens another if there is one.
void SetOffer(Turn& turn, uint32_t uid, uint32_t slot, const std::string& id = "",
              const RKRolledPerks& offer = {}) {
  auto requests = Kept<RKSyncHeroesPerkRequestsCommand>(turn);
  requests.data.RemoveIf([&](const auto& open) { return open.value.uid == uid && open.value.slot == slot; });
  if (!id.empty()) requests.data.Set(id, offer);
  Change(turn, requests);
}

// Offers new perks, and also the present one, which the player may keep.
void OfferPerks(Turn& turn, const std::string& id, uint32_t uid, uint32_t slot) {
  std::vector<std::string> perks = NewPerksFor(turn, uid, slot);
  const std::string present = KeptHero(turn, uid).perks[std::to_string(slot)].value;
  if (!present.empty()) perks.insert(perks.begin(), present);
  perks.resize(std::min(perks.size(), PerksOnOffer));
  RKRolledPerks offer{.uid = uid,
                      .slot = slot,
                      .perks = std::move(perks),
                      .next_roll_price = RollPrice(turn, PaidRolls(turn, uid, slot, 1))};
  SetOffer(turn, uid, slot, id, offer);
  Json message = ToJsonValue(offer);
  message.Member("id_request") = id;
  turn.Say("xclient.heroes.process_perk_request", message);
}

void GivePerk(Turn& turn, uint32_t uid, uint32_t slot, const std::string& perk, int32_t paidNow) {
  SetOffer(turn, uid, slot);
  Say(turn, RKHeroesNewPerkCommand{
                .uid = uid, .slot = int32_t(slot), .perk = {perk, {PaidRolls(turn, uid, slot, paidNow)}}});
}

std::optional<RKRolledPerks> OpenOffer(Turn& turn) {
  auto requests = Kept<RKSyncHeroesPerkRequestsCommand>(turn);
  if (const RKRolledPerks* offer = requests.data.Find(turn.args()["id_request"].AsText())) return *offer;
  turn.Refuse("There is no such offer");
  return std::nullopt;
}

uint32_t Number(Turn& turn, const char* key) { return uint32_t(turn.args()[key].AsWhole()); }

void BeginChoice(Turn& turn) {
  OfferPerks(turn, "perks_" + std::to_string(turn.NewId()), Number(turn, "uid"), Number(turn, "slot"));
}

void RollAgain(Turn& turn) {
  if (auto offer = OpenOffer(turn))
    OfferPerks(turn, turn.args()["id_request"].AsText(), offer->uid, offer->slot);
}

void FinishChoice(Turn& turn) {
  std::optional<RKRolledPerks> offer = OpenOffer(turn);
  if (!offer) return;
  const std::string perk = turn.args()["id_perk"].AsText();
  if (!std::ranges::count(offer->perks, perk)) return turn.Refuse("That perk isn't on offer");
  GivePerk(turn, offer->uid, offer->slot, perk, 0);
}

// Gives a random perk, for hard currency or by a consumable.
void GiveAnyPerk(Turn& turn) {
  const uint32_t uid = Number(turn, "uid"), slot = Number(turn, "slot");
  const std::vector<std::string> perks = NewPerksFor(turn, uid, slot);
  if (perks.empty()) return turn.Refuse("The hero has all perks");
  GivePerk(turn, uid, slot, perks.front(), turn.args()["consumable"].isNull() ? 1 : 0);
}

// ---- for developers

// Doesn't wait for a report: the next one may leave before the client gets the experience.
template <class Record>
void AddExperience(Turn& turn, Record character, int32_t value) {
  Say(turn, RKCharacterAddExperienceCommand{.type = character.type, .uid = character.uid, .value = value});
  character.exp = ToUint32(double(character.exp) + value);
  Promote(turn, std::move(character));
}

// A hero is the only reward that the client can't hand out by itself.
void GiveRewardedHeroes(Turn& turn) {
  for (const Json& reward : turn.args()["data"].items()) {
    if (reward["type"].AsText() != "hero") continue;
    auto wish = FromJson<RKBuyHeroCommand>(turn.Fill(turn.Data("rewardedHero")));
    wish.class_ = reward["item"].AsText();
    Say(turn, RKHeroCreatedCommand{.data = NewHero(turn, wish)});
  }
}

void GiveExperienceToHeroes(Turn& turn) {
  auto wish = FromJson<RKDevPrepareHeroExpJobCommand>(turn.args());
  for (const auto& [uid, hero] : Kept<RKSyncHeroesCommand>(turn).data)
    if (wish.mode == RKDevPrepareHeroExpJobCommand::Mode::all || std::ranges::count(wish.ids, uid))
      AddExperience(turn, hero, wish.value);
}

void GiveRankExperience(Turn& turn) {
  auto champions = Kept<RKSyncChampionsCommand>(turn);
  RKChampion* champion = champions.data.Find(Number(turn, "uid"));
  if (!champion) return turn.Refuse("There is no such champion");
  champion->rank_exp += Number(turn, "value");
  Say(turn, RKSyncSingleChampionCommand{.data = *champion});
}

void GivePerks(Turn& turn) {
  auto wish = FromJson<RK_Dev_AddCharacterPerks>(turn.args());
  RKHero hero = KeptHero(turn, wish.ident);
  if (hero.class_.empty()) return turn.Refuse("There is no such hero");
  for (size_t slot = 0; slot < wish.perks.size(); ++slot)
    hero.perks[std::to_string(slot)].value = wish.perks[slot];
  Say(turn, RKSyncSingleHeroCommand{.data = hero});
}

void GiveBuff(Turn& turn) {
  auto buff = FromJson<RKBuff>(turn.args());
  buff.start_time = turn.now();
  Say(turn, RKGameSyncBuffsCommand{.data = {{buff.uid, buff}}});
}

}  // namespace

void PromoteCharacters(Turn& turn) {
  for (const auto& [uid, hero] : Kept<RKSyncHeroesCommand>(turn).data) Promote(turn, hero);
  for (const auto& [uid, champion] : Kept<RKSyncChampionsCommand>(turn).data) Promote(turn, champion);
}

void FillHeroSlots(Turn& turn, const Json& candidates) {
  const std::string level = turn.Kept("xclient.sync.player")["current_slots"]["heroes"].ToText();
  const auto room = size_t(turn.Dictionary("slots")["heroes"]["levels"][level]["size"].AsWhole());
  auto heroes = Kept<RKSyncHeroesCommand>(turn);
  for (const Json& candidate : candidates.items()) {
    if (heroes.data.size() >= room) break;
    RKHero hero = NewHero(turn, {.class_ = turn.Dictionary("classes").members().front().key,
                                 .name = candidate["name"].AsText(),
                                 .appearance = FromJson<std::vector<std::string>>(candidate["customisation"]),
                                 .colors = HeroColorData{candidate["color"]["main"].AsText()}});
    heroes.data.Set(hero.uid, hero);
  }
  Change(turn, heroes);
}

void GiveHeroExperience(Turn& turn, uint32_t uid, int32_t value) {
  const auto heroes = Kept<RKSyncHeroesCommand>(turn);
  if (const RKHero* hero = heroes.data.Find(uid)) AddExperience(turn, *hero, value);
}

// Gear, names, healing and ranks need no rules: the client reports them.
void ListHeroRules(Rules& rules) {
  rules.OnStart(CatchUpOnLevels);
  rules.On("xserver.create_hero", Recruit);
  // With both commands the client adds the experience itself.
  for (const char* command : {"xserver.add_character_exp", "xserver.dev_character_receive_exp"})
    rules.On(command, [](Turn& turn) { turn.AfterNextReport(PromoteCharacters); });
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
