#include <cmath>

#include "core/commands/payloads/games/RunGamePayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/rules/Heroes.h"
#include "demo/rules/Messages.h"
#include "demo/rules/Outposts.h"
#include "demo/rules/Rewards.h"
#include "libs/base/Numbers.h"

// The town keeps the run's road, party and rewards. It trusts the client on how a battle has ended.
namespace demo {
namespace {

using namespace data;
using namespace payloads;
using Meta = RKRunGameSyncMetaCommand;

struct Run {
  static constexpr const char* Feature = "runGame";
  RKRunGameInitedCommand session;
  uint32_t position = 0, passed = 0;  // in the current segment
  bool fightsBoss = false;
  double lastSeen = 0, lastFastTravel = 0;
  FIELDS(session, position, passed, fightsBoss, lastSeen, lastFastTravel)
};

// The numbers in demo/town/rungame/run.json.
struct Plan {
  std::vector<Segment> segments;
  int32_t segmentsInRegion = 1;
  double difficultyGrowth = 1, rewardGrowth = 1;
  std::vector<Reward> perEnemy, perBoss;
  int32_t experience = 0;
  std::vector<int64_t> fastTravelPrices;
  double fastTravelFreeAfter = 0;
  double awayAtLeast = 0, awayAtMost = 0, awaySecondsPerBattle = 1, awayEnemiesPerVictory = 1;
  FIELDS(segments, segmentsInRegion, difficultyGrowth, rewardGrowth, perEnemy, perBoss, experience,
         fastTravelPrices, fastTravelFreeAfter, awayAtLeast, awayAtMost, awaySecondsPerBattle,
         awayEnemiesPerVictory)
};

Plan PlanOf(Turn& turn) { return FromJson<Plan>(KeepWorth(turn, turn.Fill(turn.Data("runGame")))); }

// ---- the road

Segment SegmentAt(const Plan& plan, uint32_t number) {
  Segment segment = plan.segments.at(number % plan.segments.size());
  segment.id = std::to_string(number + 1);
  segment.region = std::to_string(int32_t(number) / plan.segmentsInRegion + 1);
  const double growth = std::pow(plan.difficultyGrowth, number);
  auto harden = [growth](EncounterInfo& info) { info.difficulty = ToUint32(info.difficulty * growth); };
  std::ranges::for_each(segment.encounters, harden);
  harden(segment.boss);
  segment.difficulty = segment.boss.difficulty;
  return segment;
}

void SendRoad(Turn& turn, const Run& run) {
  const Plan plan = PlanOf(turn);
  const uint32_t number = run.session.segments_passed;
  RKRunGameSegmentCommand road{.current = SegmentAt(plan, number), .order = {SegmentAt(plan, number + 1)}};
  road.current.current_encounter_pos = run.position;
  road.current.encounters_passed = run.passed;
  Say(turn, road);
}

// Each road begins where the one before it ends.
void AdvanceToOutposts(Turn& turn, Meta& meta, int32_t segmentsPassed) {
  std::vector<std::string> reached;
  for (auto& [id, way] : meta.progress) {
    if (!way.complete) {
      way.current = std::clamp(segmentsPassed, way.current, way.req.goal);
      way.complete = way.claimed = way.current == way.req.goal;
      if (way.complete) reached.push_back(id);
    }
    segmentsPassed -= way.req.goal;
  }
  Say(turn, RKRunnerGameMetaUpdateProgress{.progress = meta.progress});
  for (const std::string& id : reached) {
    for (const Reward& reward : meta.progress.At(id).rewards)
      if (reward.type == RewardType::outpost_open) OpenOutpost(turn, reward.item);
    Say(turn, RKRunnerGameMetaProgressionClaim{.id = id});
  }
}

// ---- the party

// Marks the heroes of the party as being on the run, and nobody else.
void MarkParty(Turn& turn) {
  const std::vector<uint32_t> team = Noted<Run>(turn)->session.team;
  for (auto [uid, hero] : Kept<RKSyncHeroesCommand>(turn).data) {
    const bool runs = std::ranges::count(team, uid) > 0;
    if (runs == (hero.status == "on_runner")) continue;
    hero.status = runs ? "on_runner" : "available";
    Say(turn, RKSyncSingleHeroCommand{.data = hero});
  }
}

void InitSession(Turn& turn) {
  if (turn.Notes(Run::Feature).isNull()) {
    Noted<Run> first(turn);
    first->session.team = FromJson<std::vector<uint32_t>>(turn.Data("runTeam"));
    first->lastSeen = turn.now();
  }
  const Run run = *Noted<Run>(turn);
  Say(turn, run.session);
  SendRoad(turn, run);
  auto meta = Kept<Meta>(turn);
  AdvanceToOutposts(turn, meta, int32_t(run.session.segments_passed));
  Change(turn, meta);
  turn.AfterNextReport(MarkParty);
}

void ChangeParty(Turn& turn) {
  const auto wish = FromJson<RKRunGameChangePartyCommand>(turn.args());
  Noted<Run> run(turn);
  run->session.team = wish.team;
  run->lastSeen = turn.now();
  Say(turn, RKRunGamePartyChangedCommand{.team = wish.team});
  turn.AfterNextReport(MarkParty);
}

void UseAbility(Turn& turn) {
  const auto use = FromJson<RKRunGameUseAbility>(turn.args());
  const auto cooldown = float(turn.Dictionary("runner")["abilities"][use.ability]["cooldown"].AsReal());
  Noted<Run>(turn)->session.abilities[use.hero_id].Set(use.ability, {turn.now(), cooldown});
}

// ---- battles

void AddTo(std::vector<Reward>& stash, const std::vector<Reward>& rewards, double times) {
  for (Reward reward : rewards) {
    reward.count = ToInt32(reward.count * times);
    const auto same = std::ranges::find(stash, reward.GetTypeHash(), &Reward::GetTypeHash);
    if (same != stash.end())
      same->AddCount(reward.count);
    else if (reward.count > 0)
      stash.push_back(reward);
  }
}

// Notes whether the boss is fought. Meanwhile the client counts nothing, so this is the time to send it the
// road behind him.
void StartEncounter(Turn& turn) {
  Noted<Run> run(turn);
  run->fightsBoss = FromJson<RKRunGameStartEncounterCommand>(turn.args()).is_boss != 0;
  if (run->fightsBoss) SendRoad(turn, *run);
}

void FinishEncounter(Turn& turn) {
  const auto battle = FromJson<RKRunGameFinishEncounterCommand>(turn.args());
  const Plan plan = PlanOf(turn);
  Noted<Run> run(turn);
  RKRunGameInitedCommand& session = run->session;
  run->lastSeen = turn.now();
  if (battle.in_fast_travel_mode) session.fast_travel_charge = std::max(session.fast_travel_charge - 1, 0);
  if (!battle.result) {
    run->position = 0;
    return;
  }

  auto meta = Kept<Meta>(turn);
  const double worth = std::pow(plan.rewardGrowth, session.segments_passed);
  ++meta.encounters_finish;
  if (run->fightsBoss) {
    AddTo(meta.stash, plan.perBoss, worth);
    ++meta.segments_finish;
    run->position = run->passed = 0;
    AdvanceToOutposts(turn, meta, int32_t(++session.segments_passed));
  } else {
    // No list means all enemies: those that were run over out of sight aren't listed.
    const std::vector<EncounterInfo> encounters = SegmentAt(plan, session.segments_passed).encounters;
    const size_t all = encounters.at(run->position % encounters.size()).enemies.size();
    const size_t listed = battle.killed_enemies.size();
    AddTo(meta.stash, plan.perEnemy, worth * double(listed > 0 ? listed : all));
    run->passed = std::max(run->passed, ++run->position);
  }
  Change(turn, meta);
  Say(turn, RKRunGameRewardsStash{.data = meta.stash});
  for (uint32_t uid : session.team) GiveHeroExperience(turn, uid, ToInt32(plan.experience * worth));
}

void ClaimStash(Turn& turn) {
  auto meta = Kept<Meta>(turn);
  meta.stash.clear();
  Change(turn, meta);
}

// ---- fast travel: the first is free, each further one dearer

void OfferFastTravel(const Plan& plan, RKFastTravel& offer, int32_t bought) {
  offer.count = bought;
  const int64_t price = plan.fastTravelPrices.at(std::min(size_t(bought), plan.fastTravelPrices.size() - 1));
  offer.current_price = {PriceContainer::FromResource(price, ResourceType::hard)};
}

// Makes fast travel free again after a while, also for a player who stays in the game.
void OfferItFreeAgain(Turn& turn) {
  const Plan plan = PlanOf(turn);
  auto meta = Kept<Meta>(turn);
  if (!meta.fast_travel) return;
  RKFastTravel& offer = *meta.fast_travel;
  if (offer.count == 0 || turn.now() - Noted<Run>(turn)->lastFastTravel < plan.fastTravelFreeAfter) return;
  OfferFastTravel(plan, offer, 0);
  Change(turn, meta);
  Say(turn, RKRunUpdateFastTravelCommand{.fast_travel = offer});
}

void BuyFastTravel(Turn& turn) {
  auto meta = Kept<Meta>(turn);
  RKFastTravel& offer = meta.fast_travel.value();
  Noted<Run> run(turn);
  run->session.fast_travel_charge = offer.encounters_count;
  run->session.fast_travel_data.buff = offer.current_buff;
  run->lastFastTravel = turn.now();
  OfferFastTravel(PlanOf(turn), offer, offer.count + 1);
  Change(turn, meta);
  Say(turn, RKRunUpdateFastTravelCommand{.fast_travel = offer});
}

// ---- while the player is away the team stays in its segment, and wins two battles of three

void PassTime(const Plan& plan, const Run& run, Meta& meta, double seconds) {
  const int32_t battles = ToInt32(std::min(seconds, plan.awayAtMost) / plan.awaySecondsPerBattle);
  const int32_t wins = battles - battles / 3;
  const double worth = wins * std::pow(plan.rewardGrowth, run.session.segments_passed);
  RKOfflineStash stash = meta.offline_stash.value_or(RKOfflineStash());
  RKOfflineStats stats = meta.offline_stats.value_or(RKOfflineStats());
  // The offline stash only reports these rewards: they are claimed with all the others.
  AddTo(meta.stash, plan.perEnemy, worth * plan.awayEnemiesPerVictory);
  AddTo(stash.rewards, plan.perEnemy, worth * plan.awayEnemiesPerVictory);
  AddTo(meta.offline_ad_rewards, plan.perEnemy, worth * plan.awayEnemiesPerVictory / 2);
  stash.hero_exp += ToInt32(plan.experience * worth);
  stats.count += battles;
  stats.success += wins;
  stats.time_pass += seconds;
  meta.offline_stash = stash;
  meta.offline_stats = stats;
}

void WelcomeBack(Turn& turn) {
  if (turn.Notes(Run::Feature).isNull()) return;
  const Plan plan = PlanOf(turn);
  auto meta = Kept<Meta>(turn);
  // If the data has changed the length of a road, that also holds for players who are on it. The session says
  // how far they are.
  const auto written = FromJson<Meta>(turn.Written(std::string(Meta::COMMAND_NAME)));
  for (auto& [id, way] : meta.progress)
    if (const auto* road = written.progress.Find(id); road && road->req.goal != way.req.goal) {
      way.req = road->req;
      way.current = 0;
    }
  // If the connection was lost before the client got the news of an outpost, the player reaches it once more.
  if (const Json heard = turn.Kept("town.outposts"); !heard.isNull())
    for (auto& [id, way] : meta.progress)
      way.complete = way.claimed = std::ranges::count(heard["reached"].items(), Json(id)) > 0;
  Noted<Run> run(turn);
  const double away = turn.now() - std::exchange(run->lastSeen, turn.now());
  if (!run->session.team.empty() && away >= plan.awayAtLeast) PassTime(plan, *run, meta, away);
  if (turn.now() - run->lastFastTravel >= plan.fastTravelFreeAfter)
    OfferFastTravel(plan, meta.fast_travel.value(), 0);
  Change(turn, meta);
}

void ClearOfflineStash(Turn& turn) {
  auto meta = Kept<Meta>(turn);
  const int32_t experience = meta.offline_stash ? meta.offline_stash->hero_exp : 0;
  meta.offline_stash.reset();
  meta.offline_stats.reset();
  meta.offline_ad_rewards.clear();
  Change(turn, meta);
  const std::vector<uint32_t> team = Noted<Run>(turn)->session.team;
  if (experience > 0)
    for (uint32_t uid : team) GiveHeroExperience(turn, uid, experience);
}

// ---- for developers. A new position takes effect with the next connect.

void SimulateOffline(Turn& turn) {
  auto meta = Kept<Meta>(turn);
  PassTime(PlanOf(turn), *Noted<Run>(turn), meta, turn.args()["pass"].AsReal());
  Change(turn, meta);
  Say(turn, RKRunGameOfflineStashCommand{.offline_stash = meta.offline_stash});
  Say(turn, RKRunGameOfflineStatsMetaCommand{.offline_stats = meta.offline_stats});
  Say(turn, RKRunGameRewardsStash{.data = meta.stash});
  Say(turn, RKUpdateAdRewardsCommand{.offline_ad_rewards = meta.offline_ad_rewards});
}

void SetPosition(Turn& turn) {
  const auto wish = FromJson<RK_Dev_RunGameSetPosition>(turn.args());
  Noted<Run> run(turn);
  run->session.segments_passed = wish.segment.value_or(0);
  run->position = run->passed = wish.encounter.value_or(0);
}

void SetProgress(Turn& turn) {
  auto meta = Kept<Meta>(turn);
  AdvanceToOutposts(turn, meta, int32_t(turn.args()["value"].AsWhole()));
  Change(turn, meta);
}

}  // namespace

void ListRunGameRules(Rules& rules) {
  rules.OnStart(WelcomeBack);
  rules.On("xserver.init_run_session", InitSession);
  rules.On("xserver.change_party", ChangeParty);
  rules.On("xserver.use_ability", UseAbility);
  rules.On("xserver.start_encounter", StartEncounter);
  rules.On("xserver.finish_encounter", FinishEncounter);
  rules.On("xserver.finish_encounter", OfferItFreeAgain);
  rules.On("xserver.runner_claim_stash", ClaimStash);
  rules.On("xserver.runner_clear_offline_stash", ClearOfflineStash);
  rules.On("xserver.runner_try_buy_fast_travel", BuyFastTravel);
  rules.On("xserver.finish_fast_travel",
           [](Turn& turn) { Noted<Run>(turn)->session.fast_travel_charge = 0; });

  rules.On("xserver.dev_runner_offline", SimulateOffline);
  rules.On("xserver.dev_runner_set_position", SetPosition);
  rules.On("xserver.runner_reset", SetPosition);
  rules.On("xserver.dev_runner_set_progress", SetProgress);
}

}  // namespace demo
