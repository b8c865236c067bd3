/*
 * Builds a single statistics event through chained setters and hands it to a callback when it is
 * complete. Nearly all the work goes through Set, which calls the matching setter of the validated
 * event and keeps its errors away from the caller. Copies of a wrapper share one event, so a value
 * set through one copy appears in the others. The callback given to the constructor decides what
 * sending means.
 */
#include "core/statistics/BrambleStatEventWrapper.h"

#include <utility>

#include "libs/analytics/ValidatedAnalyticsEvent.h"

namespace core {

using analytics::IntPostfixTypeLimit, analytics::LongPostfixTypeLimit, analytics::StringPostfixTypeLimit;
using Event = analytics::ValidatedAnalyticsEvent;

namespace {

// Params and Values are deduced separately, so a value may differ in type from the setter's
// parameter and is converted in the call.
template <class... Params, class... Values>
BrambleStatEventWrapper& Set(BrambleStatEventWrapper& wrapper, void (Event::*setter)(Params...),
                             const Values&... values) {
  // Each value is guarded by itself, so one that is rejected doesn't stop the rest of the chain.
  CatchAndLog("a value of the statistics", [&] { (wrapper.event().*setter)(values...); });
  return wrapper;
}

BrambleStatEventWrapper& SetText(BrambleStatEventWrapper& wrapper, std::string_view key,
                                 std::string_view value, StringPostfixTypeLimit limit) {
  return Set(wrapper, &Event::AddStringParameter, key, value, limit, false);
}

}  // namespace

BrambleStatEventWrapper::BrambleStatEventWrapper(TavrekStatEvent type, SendCallback sendCallback)
    : _sendCallback(std::move(sendCallback)), _event(std::make_shared<Event>(NameOf(type))) {}

// The callback is taken out before it is called, which makes a second Send do nothing. It also
// means that a copy which the callback keeps, for example in a queue, holds the event but no
// callback. A copy made before Send still has its own callback and could send the same event
// again.
void BrambleStatEventWrapper::Send(AnalyticRichData level) {
  if (SendCallback send = std::exchange(_sendCallback, nullptr))
    CatchAndLog("an event of the statistics", [&] { send(*this, level); });
}

BrambleStatEventWrapper& BrambleStatEventWrapper::SetString(std::string_view key, std::string_view value) {
  return SetText(*this, key, value, StringPostfixTypeLimit::String);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetStringPD(std::string_view key, std::string_view value) {
  return SetText(*this, key, value, StringPostfixTypeLimit::Pd16);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetStringDict(std::string_view key,
                                                                std::string_view value) {
  return SetText(*this, key, value, StringPostfixTypeLimit::Dict);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetStringLongs(std::string_view key,
                                                                 std::string_view value) {
  return SetText(*this, key, value, StringPostfixTypeLimit::LongString);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetReason(std::string_view value) {
  return SetText(*this, "reason", value, StringPostfixTypeLimit::Td16);
}

// The limit is checked by the event, not by the parameter's type: 40000 fits into int32_t but not
// into signed 16 bits.
BrambleStatEventWrapper& BrambleStatEventWrapper::SetInt(std::string_view key, int32_t value) {
  return Set(*this, &Event::AddIntParameter, key, value, IntPostfixTypeLimit::i16, false);
}
// The parameter is wider than the 16 bits allowed, so that a value such as 70000 reaches the check
// and is rejected. A uint16_t would silently turn it into 4464.
BrambleStatEventWrapper& BrambleStatEventWrapper::SetUInt(std::string_view key, int32_t value) {
  return Set(*this, &Event::AddIntParameter, key, value, IntPostfixTypeLimit::ui16, false);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetUInt32(std::string_view key, uint32_t value) {
  return Set(*this, &Event::AddUInt32Parameter, key, value, false);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetLong(std::string_view key, int64_t value) {
  return Set(*this, &Event::AddLongParameter, key, value, LongPostfixTypeLimit::i64, false);
}
// The parameter is signed, so values above the maximum of int64_t can't be passed, although the
// limit is that of unsigned 64 bits.
BrambleStatEventWrapper& BrambleStatEventWrapper::SetULong(std::string_view key, int64_t value) {
  return Set(*this, &Event::AddLongParameter, key, value, LongPostfixTypeLimit::ui64, false);
}

BrambleStatEventWrapper& BrambleStatEventWrapper::SetUID(std::string_view uid) {
  return Set(*this, &Event::SetUid, uid);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetInitKey(uint32_t key) {
  return SetUInt32("init_session_key", key);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetLevel(int64_t level) {
  return Set(*this, &Event::SetLevel, level);
}
// The amount goes in twice, as the parameter soft_balance and as the event's own currency value.
// Both are guarded separately, so either can be left out without the other.
BrambleStatEventWrapper& BrambleStatEventWrapper::SetSoftCurrency(int64_t amount) {
  return Set(SetLong("soft_balance", amount), &Event::SetSoftCurrency, amount);
}
// Works like SetSoftCurrency, with the parameter hard_balance.
BrambleStatEventWrapper& BrambleStatEventWrapper::SetHardCurrency(int64_t amount) {
  return Set(SetLong("hard_balance", amount), &Event::SetHardCurrency, amount);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetPartner(std::string_view value) {
  return Set(*this, &Event::SetPartner, value);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetRegDate(const DateTime& value) {
  return Set(*this, &Event::SetRegDate, value);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetVisits(int32_t value) {
  return Set(*this, &Event::SetVisits, value);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetSite(std::string_view site) {
  return Set(*this, &Event::SetSite, site);
}
// Provider names go through the dictionary, because few different ones are expected to repeat
// often.
BrambleStatEventWrapper& BrambleStatEventWrapper::SetProvider(std::string_view provider) {
  return SetStringPD("provider", provider);
}
BrambleStatEventWrapper& BrambleStatEventWrapper::SetDeviceId(std::string_view deviceId) {
  return SetString("device_id", deviceId);
}

}  // namespace core
