/*
 * Handles a video in two steps. Grant checks that the player may watch it, gives the request an id
 * and stores it; Complete looks it up by that id, gives the reward through Skipper and counts the
 * video. AdNotes holds the counts, and SettingsOf joins them with the fixed settings of the
 * video's type. SkippedByVideo alone decides how much of a wait a video takes away.
 */
#include "demo/rules/Ads.h"

#include <algorithm>
#include <cmath>

#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/payloads/store/AdPayloads.h"
#include "demo/rules/Messages.h"
#include "demo/rules/Outposts.h"
#include "libs/base/Text.h"

// The fake servers count the advertising videos that the player has watched. In return, they shorten waits,
// and grant attempts to repair gear for free. The client gives all other rewards itself.
namespace demo {
namespace {

using namespace payloads;

// For each type, `charges` counts the videos watched since the last refill. `ready_at` is 0 while
// more may be watched, and otherwise the time of the next refill.
struct AdNotes {
  static constexpr char Feature[] = "ads";
  struct Used {
    int32_t charges = 0;
    double ready_at = 0;
    FIELDS(charges, ready_at)
  };
  OrderedMap<AdActionType, Used> used;
  FIELDS(used)
};

// The name under which the fake servers store which videos they have allowed the player to watch. They forget
// all of them when he has watched one to its end.
constexpr const char* Granted = "grantedVideos";

// Not just a reader: it also clears a count whose refill time has come. Go through it before
// relying on `charges` or `ready_at`, as nothing else resets them.
RKAdSettings SettingsOf(RuleContext& context, AdNotes& notes, AdActionType type) {
  AdNotes::Used& used = notes.used[type];
  // Resets the count a second early, because the client's clock may be ahead.
  if (used.ready_at != 0 && used.ready_at <= context.now() + 1) used = {};
  auto settings = FromJson<RKAdSettings>(context.Data("videos")[NameOf(type)]);
  settings.charges = used.charges;
  settings.ready_at = used.ready_at;
  settings.available = used.ready_at == 0;
  return settings;
}

void TellSettings(RuleContext& context, AdNotes& notes, AdActionType type) {
  Say(context, RKSyncSingleAdSettingsCommand{.type = type, .data = SettingsOf(context, notes, type)});
}

void PrepareSync(RuleContext& context) {
  if (context.Kept(std::string(RKSyncAdSettingsCommand::COMMAND_NAME)).isNull())
    return;  // the data has no videos
  EditableNotes<AdNotes> notes(context);
  RKSyncAdSettingsCommand all;
  for (const auto& [name, written] : context.Data("videos").members()) {
    // Each name under "videos" must be an AdActionType, since there is no fallback for others.
    const AdActionType type = ParseEnum<AdActionType>(name).value();
    all.data.Set(type, SettingsOf(context, *notes, type));
  }
  // The saved message may contain videos that only another version of the game has.
  context.Change(std::string(RKSyncAdSettingsCommand::COMMAND_NAME)) = ToJsonValue(all);
  // Hands the client the requests that were granted but not completed, so that a video interrupted
  // by a lost connection can still be completed.
  context.Change(std::string(RKSyncAdRequestsCommand::COMMAND_NAME)) =
      Json::Object{{"data", Json::Object(context.Notes(Granted).members())}};
}

void Check(RuleContext& context) {
  TellSettings(context, *EditableNotes<AdNotes>(context),
               FromJson<RKCheckAdActionCommand>(context.args()).ad_type);
}

// ---- rewards: shorter waits and free repairs. If the wait is over already, nothing is sent.

class Skipper {
 public:
  Skipper(RuleContext& context, AdActionType type) : _context(context), _type(type) {}

  // Moves the start back and leaves the duration alone. With a start of 1000, a duration of 600
  // and a skip of 180, the start becomes 820 and the end 1420 instead of 1600.
  void Upgrade(const std::string& id) {
    const auto shop = Kept<RKMapCommand>(_context);
    const MapItem* item = shop.map_items.Find(id);
    const double start = item ? item->upgrade_start_time.value_or(0) : 0;
    if (double skip = item ? Before(start + item->upgrade_duration.value_or(0)) : 0)
      Say(_context, RKUpdateShopItemUpgradeTime{.map_item_id = id, .start_time = start - skip});
  }

  // An expansion stores its end, not a start and a duration, so the end itself moves forward.
  void Expansion(const std::string& mapId) {
    const auto shop = Kept<RKMapCommand>(_context);
    const payloads::Map* map = shop.maps.Find(mapId);
    const ExtendRequest work = map ? map->extend_request.value_or(ExtendRequest()) : ExtendRequest();
    if (double skip = Before(work.expire_time))
      Say(_context, RKUpdateExpandUpgradeTimeCommand{
                        .map_id = mapId, .sector_id = work.sector, .expire_time = work.expire_time - skip});
  }

  // Heroes and champions are kept in different messages with the same fields, so the caller picks
  // the message through Roster.
  template <class Roster>
  void Rest(const RKAdRequest::AdSkipRestContext& who) {
    const auto roster = Kept<Roster>(_context);
    const auto* character = roster.data.Find(who.id);
    // The character may have stopped resting, or be gone, by the time the video ends.
    if (!character || character->status != "rest") return;
    // Here the duration shrinks and the start stays. The skip is rounded up and can exceed the
    // duration by a fraction, hence the lower limit of 0.
    if (double skip = Before(character->rest_started_at + character->rest_duration))
      Say(_context,
          RKUpdateCharacterRestTimeCommand{.character_id = who.id,
                                           .character_type = who.character_type,
                                           .rest_started_at = character->rest_started_at,
                                           .rest_duration = std::max(character->rest_duration - skip, 0.0)});
  }

  void Run(uint32_t id) {
    auto runs = Kept<RKSyncDungeonRunCommand>(_context);
    RKDungeonRun* run = runs.data.Find(id);
    const double skip = run && run->started_at ? Before(run->endTime()) : 0;
    // A missing run, or one that hasn't started, also has a skip of 0, so `run` and `started_at`
    // can be used below.
    if (skip == 0) return;
    *run->started_at -= skip;
    Say(_context,
        RKDungeonRunSkipTimeCommand{.id = id, .started_at = *run->started_at, .duration = run->duration});
    // `runs` is a copy, so the new start has to be written back.
    Change(_context, runs);
  }

  void Repairs(uint32_t runId) {
    auto runs = Kept<RKSyncDungeonRunCommand>(_context);
    RKDungeonRun* run = runs.data.Find(runId);
    if (!run) return;
    // A reward value of 30 gives 3 more repairs. They add to those that the run still has.
    run->repair_count += FromJson<RKAdSettings>(_context.Data("videos")[NameOf(_type)]).rewardValue() / 10;
    // Only runs that have a limit for "repair" count it down.
    if (int32_t* videosLeft = run->ad_limits.Find("repair")) --*videosLeft;
    Change(_context, runs);
  }

 private:
  // Returns 0 if the wait is over, which the callers take as a sign to send nothing.
  double Before(double end) const { return SkippedByVideo(_context, _type, end); }

  RuleContext& _context;
  AdActionType _type;
};

// `context` is what the client sent along with its request, not the RuleContext. Which id it
// contains depends on the type.
void GiveReward(Skipper skip, AdActionType type, const Json& context) {
  switch (type) {
    case AdActionType::skip_map_item_upgrade:
      return skip.Upgrade(context["item_id"].AsText());
    case AdActionType::skip_map_extend_upgrade:
      return skip.Expansion(context["map_id"].AsText());
    case AdActionType::skip_dungeon_run_duration:
      return skip.Run(uint32_t(context["run_id"].AsWhole()));
    case AdActionType::free_repair:
      return skip.Repairs(uint32_t(context["run_id"].AsWhole()));
    case AdActionType::skip_character_recovery: {
      const auto who = FromJson<RKAdRequest::AdSkipRestContext>(context);
      return who.character_type == CharacterType::champion ? skip.Rest<RKSyncChampionsCommand>(who)
                                                           : skip.Rest<RKSyncHeroesCommand>(who);
    }
    // outpost_skip ends up here too; Complete passes it on to the outposts itself.
    default:
      return;
  }
}

// ---- requests for videos

AdActionType TypeOf(const Json& request) { return FromJson<RKAdRequest>(request).action_type; }

void Grant(RuleContext& context) {
  EditableNotes<AdNotes> notes(context);
  Json request = context.args()["request"];
  // SettingsOf clears an expired count first, so a player whose refill is due isn't refused.
  if (!SettingsOf(context, *notes, TypeOf(request)).available)
    return context.Refuse("The player has watched enough of these videos");
  request.Member("id") = Format("ad_{0}", context.NewId());
  request.Member("status") = "requested";
  // Saved at once: if the connection is lost during the video, the video still counts.
  Json granted = context.Notes(Granted);
  // Added beside earlier requests, so those can still be completed.
  granted.Member(request["id"].AsText()) = request;
  context.NoteAtOnce(Granted, granted);
  context.Say("xclient.ad_requests.requested", Json::Object{{"data", request}});
}

void Complete(RuleContext& context) {
  EditableNotes<AdNotes> notes(context);
  // Must be a copy, because the notes are emptied below while the request is still needed. As they
  // are emptied, a repeated command finds nothing and can't bring a second reward.
  const Json request = context.Notes(Granted)[context.args()["request_id"].AsText()];
  if (request.isNull()) return context.Refuse("There is no such request");
  context.Notes(Granted) = Json();
  const AdActionType type = TypeOf(request);
  // Read before the video is counted: if a refill is due, the old count is cleared first and this
  // video becomes the first of the new one.
  const RKAdSettings settings = SettingsOf(context, *notes, type);
  GiveReward(Skipper(context, type), type, request["context"]);
  if (type == AdActionType::outpost_skip)
    NoteOutpostVideo(context, request["context"]["outpost_id"].AsText());
  // With a limit of 5, the first four videos leave `ready_at` at 0. The fifth sets it, and Grant
  // refuses this type until then.
  if (AdNotes::Used& used = notes->used[type]; ++used.charges == settings.charges_limit)
    used.ready_at = context.now() + context.Data("videosRefillAfter").AsReal();
  // Comes after the count, so the client learns the new number and whether it must wait.
  TellSettings(context, *notes, type);
  Say(context, RKAdRequestCompleteCommand{.request_id = request["id"].AsText()});
}

}  // namespace

// Takes a percentage of the time left, but at least the minimum and at most the whole rest. With
// 30 percent and a minimum of 60, a rest of 1000 loses 300, one of 100 loses 60 and one of 40
// loses 40.
double SkippedByVideo(RuleContext& context, AdActionType type, double end) {
  const auto settings = FromJson<RKAdSettings>(context.Data("videos")[NameOf(type)]);
  const double left = std::max(end - context.now(), 0.0);
  // Rounding up comes last, so the result can exceed the time left by less than 1: a rest of 0.4
  // gives 1. Callers that subtract it from a duration must allow for that.
  return std::ceil(std::min(
      left, std::max<double>(settings.min_skip_value.value_or(0), left * settings.rewardValue() / 100)));
}

void RegisterAdRules(Rules& rules) {
  rules.OnStart(PrepareSync);
  rules.On("xserver.check_ad_action", Check);
  rules.On("xserver.ad_request", Grant);
  rules.On("xserver.ad_showed", Complete);
}

}  // namespace demo
