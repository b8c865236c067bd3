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

// The town counts the videos, shortens waits for them, and notes how often a repair was tried. The client
// takes all other rewards by itself.
namespace demo {
namespace {

using namespace payloads;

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

// The note with all requests, by their ids, that were granted since a video was last watched. The player may
// have given some up.
constexpr const char* Granted = "grantedVideos";

RKAdSettings SettingsOf(Turn& turn, AdNotes& notes, AdActionType type) {
  AdNotes::Used& used = notes.used[type];
  if (used.ready_at != 0 && used.ready_at <= turn.now() + 1) used = {};  // the client's clock may be ahead
  auto settings = FromJson<RKAdSettings>(turn.Data("videos")[NameOf(type)]);
  settings.charges = used.charges;
  settings.ready_at = used.ready_at;
  settings.available = used.ready_at == 0;
  return settings;
}

void TellSettings(Turn& turn, AdNotes& notes, AdActionType type) {
  Say(turn, RKSyncSingleAdSettingsCommand{.type = type, .data = SettingsOf(turn, notes, type)});
}

void PrepareSync(Turn& turn) {
  if (turn.Kept(std::string(RKSyncAdSettingsCommand::COMMAND_NAME)).isNull())
    return;  // this town has no videos
  Noted<AdNotes> notes(turn);
  RKSyncAdSettingsCommand all;
  for (const auto& [name, written] : turn.Data("videos").members()) {
    const AdActionType type = ParseEnum<AdActionType>(name).value();
    all.data.Set(type, SettingsOf(turn, *notes, type));
  }
  // Videos that another version has kept are left out.
  turn.Change(std::string(RKSyncAdSettingsCommand::COMMAND_NAME)) = ToJsonValue(all);
  turn.Change(std::string(RKSyncAdRequestsCommand::COMMAND_NAME)) =
      Json::Object{{"data", Json::Object(turn.Notes(Granted).members())}};
}

void Check(Turn& turn) {
  TellSettings(turn, *Noted<AdNotes>(turn), FromJson<RKCheckAdActionCommand>(turn.args()).ad_type);
}

// ---- waits. Something that has ended meanwhile needs no skip.

class Skipper {
 public:
  Skipper(Turn& turn, AdActionType type) : _turn(turn), _type(type) {}

  void Upgrade(const std::string& id) {
    const auto shop = Kept<RKMapCommand>(_turn);
    const MapItem* item = shop.map_items.Find(id);
    const double start = item ? item->upgrade_start_time.value_or(0) : 0;
    if (double skip = item ? Before(start + item->upgrade_duration.value_or(0)) : 0)
      Say(_turn, RKUpdateShopItemUpgradeTime{.map_item_id = id, .start_time = start - skip});
  }

  void Expansion(const std::string& mapId) {
    const auto shop = Kept<RKMapCommand>(_turn);
    const payloads::Map* map = shop.maps.Find(mapId);
    const ExtendRequest work = map ? map->extend_request.value_or(ExtendRequest()) : ExtendRequest();
    if (double skip = Before(work.expire_time))
      Say(_turn, RKUpdateExpandUpgradeTimeCommand{
                     .map_id = mapId, .sector_id = work.sector, .expire_time = work.expire_time - skip});
  }

  template <class Roster>
  void Rest(const RKAdRequest::AdSkipRestContext& who) {
    const auto roster = Kept<Roster>(_turn);
    const auto* character = roster.data.Find(who.id);
    if (!character || character->status != "rest") return;
    if (double skip = Before(character->rest_started_at + character->rest_duration))
      Say(_turn,
          RKUpdateCharacterRestTimeCommand{.character_id = who.id,
                                           .character_type = who.character_type,
                                           .rest_started_at = character->rest_started_at,
                                           .rest_duration = std::max(character->rest_duration - skip, 0.0)});
  }

  void Run(uint32_t id) {
    auto runs = Kept<RKSyncDungeonRunCommand>(_turn);
    RKDungeonRun* run = runs.data.Find(id);
    const double skip = run && run->started_at ? Before(run->endTime()) : 0;
    if (skip == 0) return;
    *run->started_at -= skip;
    Say(_turn,
        RKDungeonRunSkipTimeCommand{.id = id, .started_at = *run->started_at, .duration = run->duration});
    Change(_turn, runs);
  }

  void Repairs(uint32_t runId) {
    auto runs = Kept<RKSyncDungeonRunCommand>(_turn);
    RKDungeonRun* run = runs.data.Find(runId);
    if (!run) return;
    run->repair_count += FromJson<RKAdSettings>(_turn.Data("videos")[NameOf(_type)]).rewardValue() / 10;
    if (int32_t* videosLeft = run->ad_limits.Find("repair")) --*videosLeft;
    Change(_turn, runs);
  }

 private:
  double Before(double end) const { return SkippedByVideo(_turn, _type, end); }

  Turn& _turn;
  AdActionType _type;
};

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
    default:
      return;
  }
}

// ---- one video

AdActionType TypeOf(const Json& request) { return FromJson<RKAdRequest>(request).action_type; }

void Grant(Turn& turn) {
  Noted<AdNotes> notes(turn);
  Json request = turn.args()["request"];
  if (!SettingsOf(turn, *notes, TypeOf(request)).available)
    return turn.Refuse("The player has watched enough of these videos");
  request.Member("id") = Format("ad_{0}", turn.NewId());
  request.Member("status") = "requested";
  // Saved at once: the video may end when the connection is lost, and still counts.
  Json granted = turn.Notes(Granted);
  granted.Member(request["id"].AsText()) = request;
  turn.NoteAtOnce(Granted, granted);
  turn.Say("xclient.ad_requests.requested", Json::Object{{"data", request}});
}

void Complete(Turn& turn) {
  Noted<AdNotes> notes(turn);
  const Json request = turn.Notes(Granted)[turn.args()["request_id"].AsText()];
  if (request.isNull()) return turn.Refuse("There is no such request");
  turn.Notes(Granted) = Json();
  const AdActionType type = TypeOf(request);
  const RKAdSettings settings = SettingsOf(turn, *notes, type);
  GiveReward(Skipper(turn, type), type, request["context"]);
  if (type == AdActionType::outpost_skip) NoteOutpostVideo(turn, request["context"]["outpost_id"].AsText());
  if (AdNotes::Used& used = notes->used[type]; ++used.charges == settings.charges_limit)
    used.ready_at = turn.now() + turn.Data("videosRefillAfter").AsReal();
  TellSettings(turn, *notes, type);
  Say(turn, RKAdRequestCompleteCommand{.request_id = request["id"].AsText()});
}

}  // namespace

double SkippedByVideo(Turn& turn, AdActionType type, double end) {
  const auto settings = FromJson<RKAdSettings>(turn.Data("videos")[NameOf(type)]);
  const double left = std::max(end - turn.now(), 0.0);
  return std::ceil(std::min(
      left, std::max<double>(settings.min_skip_value.value_or(0), left * settings.rewardValue() / 100)));
}

void ListAdRules(Rules& rules) {
  rules.OnStart(PrepareSync);
  rules.On("xserver.check_ad_action", Check);
  rules.On("xserver.ad_request", Grant);
  rules.On("xserver.ad_showed", Complete);
}

}  // namespace demo
