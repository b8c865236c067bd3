/*
 * Keeps a running stock of what the player's outposts produce, in notes that hold the amount,
 * speed and limit of each store. Count is the heart of it: it first grows the stores for the time
 * since the last count, at the speeds noted then, and only afterwards lets SetPace work out new
 * speeds and limits from the furniture. So a rule that alters an outpost saves its change and then
 * counts, and one that tells or takes the stock counts first.
 */
#include "demo/rules/Outposts.h"

#include <algorithm>
#include <cmath>

#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/payloads/town/OutpostPayloads.h"
#include "demo/rules/Messages.h"
#include "game/data/town/OutpostTemplate.h"

// The fake servers count what outposts produce, also while the player is away. It depends on the furniture
// that the client reports.
namespace demo {
namespace {

using namespace data;
using namespace payloads;

struct Stores {
  static constexpr char Feature[] = "outposts";

  struct Store {
    // `speed` is in units per hour, and `limit` caps `amount`, which keeps its fraction between
    // counts.
    double amount = 0, speed = 0, limit = 0;
    FIELDS(amount, speed, limit)
  };
  // By outpost id, then by resource name.
  OrderedMap<std::string, OrderedMap<std::string, Store>> outposts;
  double countedAt = 0;
  FIELDS(outposts, countedAt)
};

// At speed 120, 90 seconds add 90 * 120 / 3600 = 3 units. An amount above the limit is cut down to
// it even if `seconds` is 0.
void Grow(Stores& stores, double seconds) {
  for (auto& [id, resources] : stores.outposts)
    for (auto& [name, store] : resources)
      store.amount = std::min(store.amount + seconds * store.speed / 3600, store.limit);
}

// Sets how fast an outpost produces and how much it stores, by the furniture that the client has reported.
void SetPace(RuleContext& context, Stores& stores, const std::string& id, bool isWorked) {
  double prestige = 0;
  // Prestige adds up over all furniture placed in this outpost, but the last piece that has a
  // capacity decides the limits alone.
  Json capacity;
  for (const auto& [itemId, item] : Kept<RKMapCommand>(context).map_items) {
    if (!item.placement || item.placement->map_id != id) continue;
    const Json& levels = context.Dictionary("map_items")[item.name]["levels"];
    int32_t number = item.level;
    // In the version that saved the shop, this furniture may have had more levels.
    while (number > 1 && levels[std::to_string(number)].isNull()) --number;
    const Json& level = levels[std::to_string(number)];
    if (!level["prestige"].isNull()) prestige += level["prestige"].AsReal();
    if (!level["capacity"].isNull()) capacity = level["capacity"];
  }
  for (const auto& [name, speed] : FromJson<OutpostTemplate>(context.Dictionary("outposts")[id]).resources) {
    // A new store starts at zero. Without work it keeps its stock at speed 0, but a resource
    // without a capacity gets limit 0, so the next Grow empties it.
    Stores::Store& store = stores.outposts[id][name];
    store.speed = isWorked ? speed.SpeedAt(prestige) : 0;
    store.limit = capacity[name].isNull() ? 0 : capacity[name].AsReal();
  }
}

// Counts the production up to now, then sets its new speed.
void Count(RuleContext& context) {
  if (context.Kept(std::string(RKOutpostsSync::COMMAND_NAME)).isNull()) return;  // the data has no outposts
  const auto all = Kept<RKOutpostsSync>(context).outposts.value();
  auto isOpen = [](const auto& outpost) { return outpost.value.status == "open"; };
  if (std::ranges::none_of(all, isOpen)) return;

  EditableNotes<Stores> stores(context);
  // The exchange sets `countedAt` to now and yields the old time, so that no second counts twice.
  // If the clock has gone back, nothing is added or lost.
  Grow(*stores, std::max(context.now() - std::exchange(stores->countedAt, context.now()), 0.0));
  for (const auto& outpost : all)
    if (isOpen(outpost)) SetPace(context, *stores, outpost.key, outpost.value.is_worked == 1);
}

void Tell(RuleContext& context) {
  Count(context);
  RKOutpostResRecalc recalc;
  const auto stores = FromKept<Stores>(Stores::Feature, context.Notes(Stores::Feature));
  for (const auto& [id, resources] : stores.outposts)
    for (const auto& [name, store] : resources) recalc.outposts[id].Set(name, store.amount);
  if (!recalc.outposts.empty()) Say(context, recalc);
}

// The edit must be saved before Count: the time up to now still grows at the old noted speed, and
// SetPace then sees the new state.
template <class Edit>
void ChangeOutpost(RuleContext& context, const std::string& id, Edit edit) {
  auto sync = Kept<RKOutpostsSync>(context);
  edit(sync.outposts.value().At(id));
  Change(context, sync);
  Count(context);
}

// Takes whole units only, so 12.7 leaves 0.7. Counting first includes what was produced up to this
// moment.
void Claim(RuleContext& context) {
  Count(context);
  EditableNotes<Stores> stores(context);
  for (auto& [name, store] : stores->outposts[FromJson<RKClaimOutpostResources>(context.args()).outpost_id])
    store.amount -= std::floor(store.amount);
}

void ChangeWorking(RuleContext& context) {
  const auto news = FromJson<RKOutpostChangeBlockCounter>(context.args());
  ChangeOutpost(context, news.outpost_id,
                [&](OutpostResInfo& outpost) { outpost.is_worked = news.is_worked; });
  Say(context, RKOutpostChangeWorking{.outposts_id = news.outpost_id, .is_worked = news.is_worked});
}

// Adds an hour's production regardless of the limit; the Grow behind Tell then applies it. The
// block ends this edit before Tell opens the same notes again.
void SkipHour(RuleContext& context) {
  {
    EditableNotes<Stores> stores(context);
    for (auto& [name, store] : stores->outposts[FromJson<RK_Dev_OutpostSkipHour>(context.args()).outpost_id])
      store.amount += store.speed;
  }
  Tell(context);
}

}  // namespace

void OpenOutpost(RuleContext& context, const std::string& id) {
  ChangeOutpost(context, id, [](OutpostResInfo& outpost) {
    outpost.status = "open";
    outpost.is_worked = 1;
  });
  Say(context, Kept<RKOutpostsSync>(context));
}

void NoteOutpostVideo(RuleContext& context, const std::string& id) {
  ChangeOutpost(context, id, [&](OutpostResInfo& outpost) { outpost.last_advertisement = context.now(); });
}

void RegisterOutpostRules(Rules& rules) {
  rules.OnStart(Tell);
  // A report can change the furniture, so the time before it is counted at the old pace.
  rules.OnReport(Count);
  rules.On("xserver.claim_outpost_resources", Claim);
  rules.On("xserver.outpost_change_working", ChangeWorking);
  rules.On("xserver.dev_outpost_skip_hour", SkipHour);
}

}  // namespace demo
