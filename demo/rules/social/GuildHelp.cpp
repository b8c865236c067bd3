/*
 * Keeps one list of help requests, the player's own and those of other members, and lets time run
 * on it at each report of the client. GoOn drops ended requests, lets one member help with each of
 * the player's, and then lets others ask. Ask and LetMatesAsk add requests through Put, and help
 * in either direction goes through Shorten. The times of the player's own requests come from the
 * shop as the client reported it, which Measure reads.
 */
#include <algorithm>

#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "demo/rules/Ads.h"
#include "demo/rules/Player.h"
#include "demo/rules/social/Guilds.h"
#include "libs/base/Text.h"

// The other members of the player's guild ask for help regularly. They also help the player.
namespace demo {
namespace {

struct HelpNotes {
  static constexpr char Feature[] = "guildHelp";
  std::vector<GuildHelpRequest> requests;
  // Numbers the requests and selects the next wish from the settings.
  int32_t made = 0;
  double nextWish = 0;
  FIELDS(requests, made, nextWish)
};

const Json& Settings(RuleContext& context) { return context.Data("guildHelp"); }
const Json& Limits(RuleContext& context) { return context.Dictionary("guild")["help_request_settings"]; }

// The caller must have set start_time and duration, from which the end is derived. The counts of
// free and video helps always start from the limits.
void Put(RuleContext& context, HelpNotes& notes, GuildHelpRequest request) {
  request.hkey = Format("help_{0}", ++notes.made);
  request.request_time = context.now();
  request.end_time = request.start_time + double(request.duration);
  request.free_helps_left = Limits(context)["free_helps_per_request"].AsWhole();
  request.ad_helps_left = Limits(context)["ad_helps_per_request"].AsWhole();
  Say(context, RKGuildGetHelpRequestCommand{.data = request});
  notes.requests.push_back(std::move(request));
}

void Shorten(RuleContext& context, GuildHelpRequest& request, int64_t helper, DealHelpType deal) {
  // Except for videos, help takes off a share of the whole duration, not of the time left. With a
  // duration of 1000 and a share of 0.1, each help saves 100 seconds.
  double seconds = deal == DealHelpType::deal_ad
                       ? SkippedByVideo(context, AdActionType::guild_help, request.end_time)
                       : double(request.duration) * Settings(context)["shortens"][NameOf(deal)].AsReal();
  // Start and end move back together, so the duration stays the same and progress appears further
  // along.
  request.start_time -= seconds;
  request.end_time -= seconds;
  if (!request.helpers) request.helpers.emplace();
  ++(*request.helpers)[helper];
  // Creates the entry if the helper is new. LetAMateHelp relies on it to find who has helped
  // already.
  DetailHelp& given = request.detail_helpers[helper];
  if (deal == DealHelpType::deal_free) {
    ++given.deal_free;
    --request.free_helps_left;
  }
  if (deal == DealHelpType::deal_ad) {
    ++given.deal_ad;
    --request.ad_helps_left;
  }
  Say(context, RKGuildHelpRequestUpdateCommand{.data = {{request.hkey, request}}});
}

// ---- the player's own requests

// Copies the work's times from the reported shop into the request. Returns false if the work isn't under way.
bool Measure(RuleContext& context, GuildHelpRequest& request) {
  // Overwrites the request's times even when it returns false, so callers that may need the old
  // ones pass a copy.
  const auto shop = Kept<RKMapCommand>(context);
  if (request.type == HelpRequestType::map_extend) {
    const payloads::Map* map = shop.maps.Find(request.ident);
    if (!map || !map->extend_request) return false;
    const Json& times = context.Dictionary("maps")[request.ident]["shop_extension_settings"]["upgrade_time"];
    // The time depends on how many sectors are open already. The shop has only the end of the
    // work, so the start is counted back: an end at 5000 and a duration of 1200 give 3800.
    request.duration = times[map->opened_sectors.size()].AsWhole();
    request.start_time = map->extend_request->expire_time - double(request.duration);
  } else {
    const MapItem* item = shop.map_items.Find(request.ident);
    if (!item) return false;
    request.item_name = item->name;
    request.level = item->level + 1;
    // An item that isn't being upgraded has no times. The zeros put its end in the past, so the
    // result is false.
    request.duration = int64_t(item->upgrade_duration.value_or(0));
    request.start_time = item->upgrade_start_time.value_or(0);
  }
  request.end_time = request.start_time + double(request.duration);
  return request.end_time > context.now();
}

void Ask(RuleContext& context) {
  // The shop shows the new work only once the client has reported it, so the request waits for the
  // next report. By then the player must still be in a guild, and he can have one request of each
  // type.
  context.AfterNextReport([request = FromJson<GuildHelpRequest>(context.args())](RuleContext& later) mutable {
    request.user_id = PlayerId(later);
    EditableNotes<HelpNotes> notes(later);
    auto isSuch = [&](const GuildHelpRequest& known) {
      return known.user_id == request.user_id && known.type == request.type;
    };
    if (OwnGuild(later) && Measure(later, request) && std::ranges::none_of(notes->requests, isSuch))
      Put(later, *notes, request);
  });
}

// Lets one other member help the player. After the client's next report, the next member helps.
void LetAMateHelp(RuleContext& context, GuildHelpRequest& request) {
  std::vector<int64_t> mates = Mates(context);
  // Each member helps at most once with a request, in the order of the guild's list.
  std::erase_if(mates, [&](int64_t mate) { return request.detail_helpers.Contains(mate); });
  if (mates.empty() || request.free_helps_left < 1) return;
  // The player may have watched a video to shorten the work.
  if (GuildHelpRequest reported = request; Measure(context, reported) && reported.end_time < request.end_time)
    request = std::move(reported);
  Shorten(context, request, mates.front(), DealHelpType::deal_free);
  if (request.type == HelpRequestType::map_extend)
    Say(context, RKUpdateExpandRequestTimeCommand{.map_id = request.ident, .expire_time = request.end_time});
  else
    Say(context, RKUpdateShopItemUpgradeTime{.map_item_id = request.ident, .start_time = request.start_time});
  Post(context, 'l', mates.front(),
       Format("help_{0}|{1}|{2}", request.type, request.user_id, request.item_name));
}

// ---- other members' requests for help

void LetMatesAsk(RuleContext& context, HelpNotes& notes) {
  if (context.now() < notes.nextWish) return;
  // Set before the loop, so a full board also waits for the next interval.
  notes.nextWish = context.now() + Settings(context)["wishesEvery"].AsReal();
  const Json::Array& wishes = Settings(context)["wishes"].items();
  for (int64_t mate : Mates(context)) {
    // The limit covers the whole list, the player's requests included.
    if (std::ssize(notes.requests) >= Settings(context)["atOnce"].AsWhole()) return;
    if (std::ranges::count(notes.requests, mate, &GuildHelpRequest::user_id) > 0) continue;
    auto wish = FromJson<GuildHelpRequest>(wishes[size_t(notes.made) % wishes.size()]);
    wish.user_id = mate;
    // The work looks as if a fifth of it were done: a duration of 1000 started 200 seconds ago and
    // has 800 left.
    wish.start_time = context.now() - double(wish.duration) / 5;
    Put(context, notes, wish);
  }
}

void DropEnded(RuleContext& context, HelpNotes& notes) {
  // Takes each request by value, because Measure changes it and the kept one must retain its
  // times. The player's requests end with the work in his shop, the others at their own end time.
  std::erase_if(notes.requests, [&](GuildHelpRequest request) {
    bool runs =
        request.user_id == PlayerId(context) ? Measure(context, request) : request.end_time > context.now();
    if (!runs) Say(context, RKGuildHelpRequestDeleteCommand{.data = request});
    return !runs;
  });
}

void List(RuleContext& context) {
  EditableNotes<HelpNotes> notes(context);
  DropEnded(context, *notes);
  LetMatesAsk(context, *notes);
  Say(context, RKGuildGetHelpRequestListCommand{.data = notes->requests});
}

void Help(RuleContext& context) {
  EditableNotes<HelpNotes> notes(context);
  const auto help = FromJson<RKGuildHelpRequestApplyCommand>(context.args());
  auto request = std::ranges::find(notes->requests, help.hkey, &GuildHelpRequest::hkey);
  if (request == notes->requests.end()) return context.Refuse("There is no such request for help");
  // The limit applies to each request separately: deal_free counts the player's free helps for
  // this one.
  if (const DetailHelp* given = request->detail_helpers.Find(PlayerId(context));
      help.is_free && given && given->deal_free >= Limits(context)["free_helps_per_user"].AsWhole())
    return context.Refuse("The player has helped already");
  Shorten(context, *request, PlayerId(context), help.deal_type);
  CountDeed(context, "guild_helps");
  // The help may have finished the work. The client then gets the update first and the deletion
  // after it. `request` mustn't be used after this.
  DropEnded(context, *notes);
}

void GoOn(RuleContext& context) {
  if (context.Notes(HelpNotes::Feature).isNull()) return;
  EditableNotes<HelpNotes> notes(context);
  // Ended requests go first, so that nobody helps with finished work and their places are free for
  // new wishes.
  DropEnded(context, *notes);
  for (GuildHelpRequest& request : notes->requests)
    if (request.user_id == PlayerId(context)) LetAMateHelp(context, request);
  LetMatesAsk(context, *notes);
}

}  // namespace

// The player's own requests are dropped too. `made` goes on, so that keys aren't used again.
void LeaveHelpBoard(RuleContext& context) {
  EditableNotes<HelpNotes> notes(context);
  // Without `nextWish`, the player's next guild would ask for help at once.
  *notes = {.made = notes->made, .nextWish = notes->nextWish};
}

void RegisterGuildHelpRules(Rules& rules) {
  rules.OnReport(GoOn);
  rules.On("xserver.guild_help_request", Ask);
  rules.On("xserver.guild_help_requests_list", List);
  rules.On("xserver.guild_help_request_apply", Help);
}

}  // namespace demo
