/*
 * Keeps the run game going on the server's side. The state has two homes: the notes of type Run
 * hold the team and its place on the road, and the kept Meta message holds the stash, the ways to
 * the outposts, the fast travel offer and the gains of an absence. WelcomeBack brings both up to
 * date when a session starts, InitSession sends the road, and then StartEncounter and
 * FinishEncounter alternate for each battle. Functions that take a Meta work on the caller's copy,
 * which is lost unless the caller stores it with Change.
 */
#include <cmath>

#include "core/commands/payloads/games/RunGamePayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/rules/Heroes.h"
#include "demo/rules/Messages.h"
#include "demo/rules/Outposts.h"
#include "demo/rules/Rewards.h"
#include "libs/base/Numbers.h"

// The fake servers save the run game's road, heroes and rewards. They accept the client's results of battles.
namespace demo {
namespace {

using namespace data;
using namespace payloads;
using Meta = RKRunGameSyncMetaCommand;

struct Run {
  static constexpr const char* Feature = "runGame";
  RKRunGameInitedCommand session;
  // Encounters won in the current segment of the road: since the last defeat, and the most in a row.
  uint32_t position = 0, passed = 0;
  // Set by StartEncounter. FinishEncounter has no other way to tell a boss from an ordinary
  // encounter.
  bool fightsBoss = false;
  // Server times. The absence is counted from `lastSeen`, and the wait for the next free fast
  // travel from `lastFastTravel`.
  double lastSeen = 0, lastFastTravel = 0;
  FIELDS(session, position, passed, fightsBoss, lastSeen, lastFastTravel)
};

// The numbers in demo/town/rungame/run.json.
struct Plan {
  std::vector<Segment> segments;
  int32_t segmentsInRegion = 1;
  double difficultyGrowth = 1, rewardGrowth = 1;
  // Amounts for the first segment. They are multiplied by rewardGrowth once for every segment
  // passed.
  std::vector<Reward> perEnemy, perBoss;
  int32_t experience = 0;
  std::vector<int64_t> fastTravelPrices;
  double fastTravelFreeAfter = 0;
  // An absence shorter than awayAtLeast brings nothing, and one longer than awayAtMost brings no
  // more than awayAtMost does.
  double awayAtLeast = 0, awayAtMost = 0, awaySecondsPerBattle = 1, awayEnemiesPerVictory = 1;
  FIELDS(segments, segmentsInRegion, difficultyGrowth, rewardGrowth, perEnemy, perBoss, experience,
         fastTravelPrices, fastTravelFreeAfter, awayAtLeast, awayAtMost, awaySecondsPerBattle,
         awayEnemiesPerVictory)
};

Plan PlanOf(RuleContext& context) {
  return FromJson<Plan>(KeepWorth(context, context.Fill(context.Data("runGame"))));
}

// Builds a segment of an endless road by repeating those in the plan. With 3 planned segments,
// number 7 uses the one at index 1, but has the id "8". The plan needs at least one segment.
Segment SegmentAt(const Plan& plan, uint32_t number) {
  Segment segment = plan.segments.at(number % plan.segments.size());
  segment.id = std::to_string(number + 1);
  // With 5 segments in a region, numbers 0 to 4 are in region "1", and number 5 begins region "2".
  segment.region = std::to_string(int32_t(number) / plan.segmentsInRegion + 1);
  // Grows with the number, not with the repeated index, so a repeated segment is harder than
  // before. If difficultyGrowth is 2, number 3 turns a difficulty of 10 into 80.
  const double growth = std::pow(plan.difficultyGrowth, number);
  auto harden = [growth](EncounterInfo& info) { info.difficulty = ToUint32(info.difficulty * growth); };
  std::ranges::for_each(segment.encounters, harden);
  harden(segment.boss);
  segment.difficulty = segment.boss.difficulty;
  return segment;
}

void SendRoad(RuleContext& context, const Run& run) {
  const Plan plan = PlanOf(context);
  const uint32_t number = run.session.segments_passed;
  // The client gets the following segment along with the current one. Position and record belong
  // to the current one alone.
  RKRunGameSegmentCommand road{.current = SegmentAt(plan, number), .order = {SegmentAt(plan, number + 1)}};
  road.current.current_encounter_pos = run.position;
  road.current.encounters_passed = run.passed;
  Say(context, road);
}

// Moves the player forward on the roads to the outposts. Each road begins where the previous road ends.
void AdvanceToOutposts(RuleContext& context, Meta& meta, int32_t segmentsPassed) {
  std::vector<std::string> reached;
  for (auto& [id, way] : meta.progress) {
    if (!way.complete) {
      // Roads use up the passed segments in turn. With goals of 3 and 5 and 4 segments passed, the
      // first road is complete and the second stands at 1. What remains may be negative, but the
      // lower bound keeps a road from moving back. The bounds require that `current` isn't above
      // the goal.
      way.current = std::clamp(segmentsPassed, way.current, way.req.goal);
      way.complete = way.claimed = way.current == way.req.goal;
      if (way.complete) reached.push_back(id);
    }
    // Complete roads are subtracted, too, because `segmentsPassed` counts from the start of the
    // first road.
    segmentsPassed -= way.req.goal;
  }
  Say(context, RKRunnerGameMetaUpdateProgress{.progress = meta.progress});
  // Outposts open after the progress has been sent, so the client knows that the road is complete
  // before it hears of the claim.
  for (const std::string& id : reached) {
    for (const Reward& reward : meta.progress.At(id).rewards)
      if (reward.type == RewardType::outpost_open) OpenOutpost(context, reward.item);
    Say(context, RKRunnerGameMetaProgressionClaim{.id = id});
  }
}

// Marks the team's heroes as busy in the run game, and those who have left the team as available.
void MarkParty(RuleContext& context) {
  const std::vector<uint32_t> team = EditableNotes<Run>(context)->session.team;
  for (auto [uid, hero] : Kept<RKSyncHeroesCommand>(context).data) {
    const bool runs = std::ranges::count(team, uid) > 0;
    // Skips heroes whose status already fits. A hero outside the team with a status other than
    // "on_runner" also keeps it, so one who is busy elsewhere isn't made available.
    if (runs == (hero.status == "on_runner")) continue;
    hero.status = runs ? "on_runner" : "available";
    Say(context, RKSyncSingleHeroCommand{.data = hero});
  }
}

void InitSession(RuleContext& context) {
  if (context.Notes(Run::Feature).isNull()) {
    EditableNotes<Run> first(context);
    first->session.team = FromJson<std::vector<uint32_t>>(context.Data("runTeam"));
    // Without this, the absence would be counted from 0, and the next WelcomeBack would pay for
    // the longest one that the plan allows.
    first->lastSeen = context.now();
  }
  const Run run = *EditableNotes<Run>(context);
  Say(context, run.session);
  SendRoad(context, run);
  auto meta = Kept<Meta>(context);
  // Needed even if no segment was just won: WelcomeBack may have set roads back to 0 or reopened
  // them, and this computes them again from the segments passed.
  AdvanceToOutposts(context, meta, int32_t(run.session.segments_passed));
  Change(context, meta);
  context.AfterNextReport(MarkParty);
}

void ChangeParty(RuleContext& context) {
  const auto wish = FromJson<RKRunGameChangePartyCommand>(context.args());
  EditableNotes<Run> run(context);
  run->session.team = wish.team;
  run->lastSeen = context.now();
  Say(context, RKRunGamePartyChangedCommand{.team = wish.team});
  context.AfterNextReport(MarkParty);
}

void UseAbility(RuleContext& context) {
  const auto use = FromJson<RKRunGameUseAbility>(context.args());
  // The cooldown comes from the dictionary, not from the client. It is noted with the server's
  // time in the session, which InitSession sends, so a running cooldown survives a reconnect.
  const auto cooldown = float(context.Dictionary("runner")["abilities"][use.ability]["cooldown"].AsReal());
  EditableNotes<Run>(context)->session.abilities[use.hero_id].Set(use.ability, {context.now(), cooldown});
}

// Multiplies the rewards and merges them into the stash. A reward whose type hash is already there
// raises that entry's count, and otherwise gets a new entry unless its count has become 0.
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

// Notes whether the player fights a boss. During that fight the client doesn't count encounters, so the next
// part of the road can be sent now.
void StartEncounter(RuleContext& context) {
  EditableNotes<Run> run(context);
  run->fightsBoss = FromJson<RKRunGameStartEncounterCommand>(context.args()).is_boss != 0;
  if (run->fightsBoss) SendRoad(context, *run);
}

void FinishEncounter(RuleContext& context) {
  const auto battle = FromJson<RKRunGameFinishEncounterCommand>(context.args());
  const Plan plan = PlanOf(context);
  EditableNotes<Run> run(context);
  RKRunGameInitedCommand& session = run->session;
  run->lastSeen = context.now();
  // Comes before the check for a defeat, so a lost battle uses up a charge, too.
  if (battle.in_fast_travel_mode) session.fast_travel_charge = std::max(session.fast_travel_charge - 1, 0);
  // A defeat pays nothing and starts the segment again, but keeps the record: position 4 with 5
  // passed becomes position 0 with 5 passed.
  if (!battle.result) {
    run->position = 0;
    return;
  }

  auto meta = Kept<Meta>(context);
  // Computed before segments_passed rises, so a boss pays at the rate of the segment that he
  // guards. With a rewardGrowth of 2 and 3 segments passed, everything is worth 8 times as much.
  const double worth = std::pow(plan.rewardGrowth, session.segments_passed);
  ++meta.encounters_finish;
  if (run->fightsBoss) {
    AddTo(meta.stash, plan.perBoss, worth);
    ++meta.segments_finish;
    run->position = run->passed = 0;
    // The increment comes first, so the roads already count the segment that was just won.
    AdvanceToOutposts(context, meta, int32_t(++session.segments_passed));
  } else {
    // An empty list means all enemies: the client doesn't list those that were run over outside the screen.
    const std::vector<EncounterInfo> encounters = SegmentAt(plan, session.segments_passed).encounters;
    // The position can run past the last encounter as long as the player doesn't beat the boss.
    // With 4 encounters, position 5 is fought against the enemies at index 1.
    const size_t all = encounters.at(run->position % encounters.size()).enemies.size();
    const size_t listed = battle.killed_enemies.size();
    AddTo(meta.stash, plan.perEnemy, worth * double(listed > 0 ? listed : all));
    // The record rises only when the position exceeds it: from position 2 with 5 passed, a victory
    // leads to position 3 and still 5 passed.
    run->passed = std::max(run->passed, ++run->position);
  }
  Change(context, meta);
  Say(context, RKRunGameRewardsStash{.data = meta.stash});
  // Every hero of the team gets the full amount; it isn't divided among them.
  for (uint32_t uid : session.team) GiveHeroExperience(context, uid, ToInt32(plan.experience * worth));
}

void ClaimStash(RuleContext& context) {
  auto meta = Kept<Meta>(context);
  meta.stash.clear();
  Change(context, meta);
}

// ---- fast travel. The first one is free, and each further one costs more.

void OfferFastTravel(const Plan& plan, RKFastTravel& offer, int32_t bought) {
  offer.count = bought;
  // The number of purchases selects the price, and the last price holds for all further ones. With
  // prices of 0, 10 and 20, the second fast travel costs 10, and the sixth 20. The list must not
  // be empty.
  const int64_t price = plan.fastTravelPrices.at(std::min(size_t(bought), plan.fastTravelPrices.size() - 1));
  offer.current_price = {PriceContainer::FromResource(price, ResourceType::hard)};
}

// Makes fast travel free again after a while, also for a player who stays in the game.
void OfferItFreeAgain(RuleContext& context) {
  const Plan plan = PlanOf(context);
  auto meta = Kept<Meta>(context);
  if (!meta.fast_travel) return;
  RKFastTravel& offer = *meta.fast_travel;
  // A count of 0 means that the offer is free already, so it isn't sent again after every battle.
  if (offer.count == 0 ||
      context.now() - EditableNotes<Run>(context)->lastFastTravel < plan.fastTravelFreeAfter)
    return;
  OfferFastTravel(plan, offer, 0);
  Change(context, meta);
  Say(context, RKRunUpdateFastTravelCommand{.fast_travel = offer});
}

void BuyFastTravel(RuleContext& context) {
  auto meta = Kept<Meta>(context);
  RKFastTravel& offer = meta.fast_travel.value();
  EditableNotes<Run> run(context);
  // Replaces what is left of an earlier purchase instead of adding to it. FinishEncounter then
  // takes away one charge per battle in fast travel.
  run->session.fast_travel_charge = offer.encounters_count;
  run->session.fast_travel_data.buff = offer.current_buff;
  run->lastFastTravel = context.now();
  OfferFastTravel(PlanOf(context), offer, offer.count + 1);
  Change(context, meta);
  Say(context, RKRunUpdateFastTravelCommand{.fast_travel = offer});
}

// ---- the player's absence. The team stays in its segment, and wins two of three battles.

void PassTime(const Plan& plan, const Run& run, Meta& meta, double seconds) {
  // If the player was away for 1000 seconds, awayAtMost is 600 and a battle takes 20, the team
  // fights 30 battles and wins 20.
  const int32_t battles = ToInt32(std::min(seconds, plan.awayAtMost) / plan.awaySecondsPerBattle);
  // The division rounds the defeats down, so 5 battles bring 4 wins.
  const int32_t wins = battles - battles / 3;
  const double worth = wins * std::pow(plan.rewardGrowth, run.session.segments_passed);
  // Adds to what an earlier absence has left, if the player hasn't cleared it yet.
  RKOfflineStash stash = meta.offline_stash.value_or(RKOfflineStash());
  RKOfflineStats stats = meta.offline_stats.value_or(RKOfflineStats());
  // The player claims these rewards from `meta.stash`. The offline stash only shows them.
  AddTo(meta.stash, plan.perEnemy, worth * plan.awayEnemiesPerVictory);
  AddTo(stash.rewards, plan.perEnemy, worth * plan.awayEnemiesPerVictory);
  AddTo(meta.offline_ad_rewards, plan.perEnemy, worth * plan.awayEnemiesPerVictory / 2);
  // Only noted here. The heroes get it in ClearOfflineStash.
  stash.hero_exp += ToInt32(plan.experience * worth);
  stats.count += battles;
  stats.success += wins;
  // The whole absence, even where the battles were limited by awayAtMost.
  stats.time_pass += seconds;
  meta.offline_stash = stash;
  meta.offline_stats = stats;
}

void WelcomeBack(RuleContext& context) {
  if (context.Notes(Run::Feature).isNull()) return;
  const Plan plan = PlanOf(context);
  auto meta = Kept<Meta>(context);
  // A road's new length in the data also applies to players who are on it. Their position is computed from
  // the segments that they have passed.
  const auto written = FromJson<Meta>(context.Written(std::string(Meta::COMMAND_NAME)));
  for (auto& [id, way] : meta.progress)
    if (const auto* road = written.progress.Find(id); road && road->req.goal != way.req.goal) {
      way.req = road->req;
      // The old value could exceed a shortened goal, such as 8 on a road of now 5, which
      // std::clamp in AdvanceToOutposts doesn't allow. InitSession fills the road again.
      way.current = 0;
    }
  // If the connection was lost before the client heard that the player has reached an outpost, he reaches it
  // again.
  if (const Json heard = context.Kept("town.outposts"); !heard.isNull())
    for (auto& [id, way] : meta.progress)
      way.complete = way.claimed = std::ranges::count(heard["reached"].items(), Json(id)) > 0;
  EditableNotes<Run> run(context);
  // Takes the old time and sets the new one in one step, so no absence is paid twice. One that is
  // too short for a reward is dropped, not added to the next.
  const double away = context.now() - std::exchange(run->lastSeen, context.now());
  if (!run->session.team.empty() && away >= plan.awayAtLeast) PassTime(plan, *run, meta, away);
  if (context.now() - run->lastFastTravel >= plan.fastTravelFreeAfter)
    OfferFastTravel(plan, meta.fast_travel.value(), 0);
  Change(context, meta);
}

void ClearOfflineStash(RuleContext& context) {
  auto meta = Kept<Meta>(context);
  // Must be read before the reset below. The experience goes to the team as it is now, even if
  // another team earned it.
  const int32_t experience = meta.offline_stash ? meta.offline_stash->hero_exp : 0;
  meta.offline_stash.reset();
  meta.offline_stats.reset();
  meta.offline_ad_rewards.clear();
  Change(context, meta);
  const std::vector<uint32_t> team = EditableNotes<Run>(context)->session.team;
  if (experience > 0)
    for (uint32_t uid : team) GiveHeroExperience(context, uid, experience);
}

// ---- the developer menu. A new position takes effect at the next connect.

void SimulateOffline(RuleContext& context) {
  auto meta = Kept<Meta>(context);
  // Doesn't check awayAtLeast, so short times count here, too. The results are sent at once below,
  // because no new session delivers them.
  PassTime(PlanOf(context), *EditableNotes<Run>(context), meta, context.args()["pass"].AsReal());
  Change(context, meta);
  Say(context, RKRunGameOfflineStashCommand{.offline_stash = meta.offline_stash});
  Say(context, RKRunGameOfflineStatsMetaCommand{.offline_stats = meta.offline_stats});
  Say(context, RKRunGameRewardsStash{.data = meta.stash});
  Say(context, RKUpdateAdRewardsCommand{.offline_ad_rewards = meta.offline_ad_rewards});
}

void SetPosition(RuleContext& context) {
  const auto wish = FromJson<RK_Dev_RunGameSetPosition>(context.args());
  EditableNotes<Run> run(context);
  // A missing segment or encounter counts as 0, which is why this function also serves the reset.
  run->session.segments_passed = wish.segment.value_or(0);
  run->position = run->passed = wish.encounter.value_or(0);
}

void SetProgress(RuleContext& context) {
  auto meta = Kept<Meta>(context);
  // Moves the roads without changing segments_passed. A value below the present progress has no
  // effect, since roads don't move back.
  AdvanceToOutposts(context, meta, int32_t(context.args()["value"].AsWhole()));
  Change(context, meta);
}

}  // namespace

void RegisterRunGameRules(Rules& rules) {
  rules.OnStart(WelcomeBack);
  rules.On("xserver.init_run_session", InitSession);
  rules.On("xserver.change_party", ChangeParty);
  rules.On("xserver.use_ability", UseAbility);
  rules.On("xserver.start_encounter", StartEncounter);
  rules.On("xserver.finish_encounter", FinishEncounter);
  // A rule of its own, so that it also runs after a defeat, where FinishEncounter returns early.
  rules.On("xserver.finish_encounter", OfferItFreeAgain);
  rules.On("xserver.runner_claim_stash", ClaimStash);
  rules.On("xserver.runner_clear_offline_stash", ClearOfflineStash);
  rules.On("xserver.runner_try_buy_fast_travel", BuyFastTravel);
  rules.On("xserver.finish_fast_travel",
           [](RuleContext& context) { EditableNotes<Run>(context)->session.fast_travel_charge = 0; });

  rules.On("xserver.dev_runner_offline", SimulateOffline);
  rules.On("xserver.dev_runner_set_position", SetPosition);
  rules.On("xserver.runner_reset", SetPosition);
  rules.On("xserver.dev_runner_set_progress", SetProgress);
}

}  // namespace demo
