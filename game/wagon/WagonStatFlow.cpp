/*
 * Builds the wagon game's analytics events and sends them. GamePrepare stores the round's level,
 * stage, id and start time, and Prepare copies these into the events of the round, together with
 * the current score and stars. PrepareOrder adds a customer's order on top of that. GamePrepare
 * must therefore come first in a round, or the events carry the values of the previous one.
 * OpenBriefing and LoadBegin don't use Prepare, so they need no round.
 */
#include "game/wagon/WagonStatFlow.h"

#include <algorithm>
#include <utility>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "game/wagon/IWagonGameFacade.h"
#include "game/wagon/WagonGameData.h"
#include "game/wagon/customers/WagonCustomerModel.h"
#include "game/wagon/simulation/WagonGameLoop.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace wagon {

void WagonStatFlow::Send(BrambleStatEventWrapper event) {
  event.Send(AnalyticRichData::DefaultWithSessionData);
}

BrambleStatEventWrapper WagonStatFlow::Prepare(Ident reason) const {
  BrambleStatEventWrapper event = CreateEventWrapper();
  event.SetReason(reason).SetULong("wg_uid", _wg_uid);
  if (!_stage.empty()) event.SetStringPD("wg_stage", _stage);
  // Milliseconds since the stored start: 12.5 seconds are sent as 12500.
  event.SetStringPD("wg_level", _level)
      .SetUInt32("wg_clock_ms", uint32_t((TheClock().realTime() - _gameStartedTime) * 1000));

  const WagonGameData* wagonData = _facade->wagonGameData();
  // The product of both values, so 2 and 30 give 60. Without an event the field is still sent, as
  // 0.
  event.SetUInt32("wg_extra_time",
                  wagonData ? wagonData->extra_time.current * wagonData->extra_time.value : 0);
  const WagonGameLoop* loop = _facade->wagonGameLoop();
  // Outside a round there is no score, so the event goes out without the points and star fields.
  if (!loop) return event;
  event.SetUInt32("wg_points_score", loop->gameState().score);
  const std::vector<int32_t>& range = loop->levelConfig().gameplay.score_range;
  // Star fields are numbered from 1 and stop at three. A range of {100, 200} fills the fields for
  // stars 1 and 2, and leaves out the third.
  for (size_t i = 0; i < std::min<size_t>(range.size(), 3); ++i)
    event.SetUInt32(Format("wg_pts_required_star_{0}", i + 1), range[i]);
  event.SetUInt32("wg_stars_aquired", _facade->CalculateStarsAquired());
  return event;
}

// ---- the round

void WagonStatFlow::OpenBriefing() const { Send(CreateEventWrapper().SetReason("open_briefing")); }

void WagonStatFlow::LoadBegin() const { Send(CreateEventWrapper().SetReason("load_begin")); }

void WagonStatFlow::GamePrepare(const WagonSessionConfig& config, const WagonGameData* wagonData) {
  _level = config.level;
  _stage = wagonData ? wagonData->difficulty_stage : "";
  _wg_uid = config.id;
  // GameStart sets this again, so events sent between the two calls measure from the preparation,
  // and later ones from the start of play.
  _gameStartedTime = TheClock().realTime();
  Send(Prepare("game_prepare"));
}

void WagonStatFlow::GameStart() {
  _gameStartedTime = TheClock().realTime();
  // Without this reset, the first stars of a new round would go unreported if the last round had
  // ended with as many.
  _starsAquired = 0;
  Send(Prepare("game_start"));
}

void WagonStatFlow::CheckStarAquire() {
  int32_t stars = _facade->CalculateStarsAquired();
  // Stores the new count in any case, but reports only a rise. Going from 1 star to 3 sends a
  // single event, and a fall sends none.
  if (std::exchange(_starsAquired, stars) < stars) StarAquire();
}

// ---- customers

BrambleStatEventWrapper WagonStatFlow::PrepareOrder(Ident reason, const WagonCustomerModel& model,
                                                    double timeRemain,
                                                    const ProductState* productState) const {
  BrambleStatEventWrapper event = Prepare(reason);
  event.SetUInt32("wg_customer_uid", model.uid)
      .SetUInt32("wg_customer_timer_total", ToUint32(model.waitTime))
      .SetUInt32("wg_customer_timer_left", ToUint32(timeRemain))
      .SetUInt32("wg_customer_items_needed", uint32_t(model.products.size()));
  // A null `productState` means that nothing has been served yet: the count is left out, and no
  // item shows as done. Otherwise it needs an entry for each product, since it is read by the
  // product's index.
  if (productState)
    event.SetUInt32("wg_customer_items_aquired", uint32_t(std::ranges::count(*productState, true)));
  // Both item fields are filled for any order. Products {a, b} with the state {true, false} give
  // "done" and "b", and a single product leaves "none" in the second. A third product would show
  // only in the counts.
  for (size_t i = 0; i < 2; ++i) {
    Ident item = "none";
    if (i < model.products.size())
      item = productState && (*productState)[i] ? Ident("done") : model.products[i];
    event.SetStringPD(Format("wg_customer_item_{0}", i + 1), item);
  }
  return event;
}

void WagonStatFlow::CustomerSpawn(uint32_t customerUID) const {
  Send(Prepare("customer_spawn").SetUInt32("wg_customer_uid", customerUID));
}

void WagonStatFlow::CustomerTimerStart(const WagonCustomerModel& model) const {
  // The timer has just begun, so the time left equals the whole waiting time.
  Send(PrepareOrder("customer_timer_start", model, model.waitTime, nullptr));
}

void WagonStatFlow::CustomerOrderProgress(const WagonCustomerModel& model, double timeRemain,
                                          const ProductState& productState, Ident ident) const {
  Send(PrepareOrder("customer_order_progress", model, timeRemain, &productState)
           .SetStringPD("customer_item_get", ident));
}

void WagonStatFlow::CustomerOrderComplete(const WagonCustomerModel& model, double timeRemain) const {
  // The caller passes no state for a finished order, so one is made with all products served.
  ProductState all(model.products.size(), true);
  Send(PrepareOrder("customer_order_complete", model, timeRemain, &all));
}

void WagonStatFlow::CustomerTimerExpired(const WagonCustomerModel& model,
                                         const ProductState& productState) const {
  Send(PrepareOrder("customer_timer_expired", model, 0, &productState));
}

void WagonStatFlow::CustomerLeave(const WagonCustomerModel& model) const {
  // Uses Prepare, not PrepareOrder, so the order's items and timer aren't repeated here.
  Send(Prepare("customer_leave")
           .SetUInt32("wg_customer_uid", model.uid)
           .SetUInt32("wg_points_awarded", model.score));
}

// ---- the player and the furniture

void WagonStatFlow::SendItem(Ident reason, Ident item, Ident furniture) const {
  Send(Prepare(reason).SetStringPD("wg_item_id", item).SetStringPD("wg_furniture_id", furniture));
}

void WagonStatFlow::SendMove(Ident reason, int32_t move, Ident furniture) const {
  Send(Prepare(reason).SetUInt32("wg_move_number", move).SetStringPD("wg_furniture_id", furniture));
}

// The field is unsigned, so a negative limit is sent as 0. Without the clamp, -1 would become
// 4294967295.
void WagonStatFlow::SendCharges(Ident reason, Ident furniture, int32_t count, int32_t limit) const {
  Send(Prepare(reason)
           .SetStringPD("wg_furniture_id", furniture)
           .SetUInt32("wg_dispenser_charges_count", count)
           .SetUInt32("wg_dispenser_charges_limit", std::max(limit, 0)));
}

}  // namespace wagon
