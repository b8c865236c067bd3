#include "core/statistics/BrambleStatEventWrapper.h"

#include <utility>

#include "libs/analytics/ValidatedAnalyticsEvent.h"

namespace core {

using analytics::IntPostfixTypeLimit, analytics::LongPostfixTypeLimit, analytics::StringPostfixTypeLimit;
using Event = analytics::ValidatedAnalyticsEvent;
using Wrapper = BrambleStatEventWrapper;

namespace {

template <class... Params, class... Values>
Wrapper& Set(Wrapper& wrapper, void (Event::*setter)(Params...), const Values&... values) {
  Guarded("a value of the statistics", [&] { (wrapper.event().*setter)(values...); });
  return wrapper;
}

Wrapper& SetText(Wrapper& wrapper, std::string_view key, std::string_view value,
                 StringPostfixTypeLimit limit) {
  return Set(wrapper, &Event::AddStringParameter, key, value, limit, false);
}

}  // namespace

Wrapper::BrambleStatEventWrapper(TavrekStatEvent type, SendCallback sendCallback)
    : _sendCallback(std::move(sendCallback)), _event(std::make_shared<Event>(NameOf(type))) {}

void Wrapper::Send(AnalyticRichData level) {
  if (SendCallback send = std::exchange(_sendCallback, nullptr))
    Guarded("an event of the statistics", [&] { send(*this, level); });
}

Wrapper& Wrapper::SetString(std::string_view key, std::string_view value) {
  return SetText(*this, key, value, StringPostfixTypeLimit::String);
}
Wrapper& Wrapper::SetStringPD(std::string_view key, std::string_view value) {
  return SetText(*this, key, value, StringPostfixTypeLimit::Pd16);
}
Wrapper& Wrapper::SetStringDict(std::string_view key, std::string_view value) {
  return SetText(*this, key, value, StringPostfixTypeLimit::Dict);
}
Wrapper& Wrapper::SetStringLongs(std::string_view key, std::string_view value) {
  return SetText(*this, key, value, StringPostfixTypeLimit::LongString);
}
Wrapper& Wrapper::SetReason(std::string_view value) {
  return SetText(*this, "reason", value, StringPostfixTypeLimit::Td16);
}

Wrapper& Wrapper::SetInt(std::string_view key, int32_t value) {
  return Set(*this, &Event::AddIntParameter, key, value, IntPostfixTypeLimit::i16, false);
}
Wrapper& Wrapper::SetUInt(std::string_view key, int32_t value) {
  return Set(*this, &Event::AddIntParameter, key, value, IntPostfixTypeLimit::ui16, false);
}
Wrapper& Wrapper::SetUInt32(std::string_view key, uint32_t value) {
  return Set(*this, &Event::AddUInt32Parameter, key, value, false);
}
Wrapper& Wrapper::SetLong(std::string_view key, int64_t value) {
  return Set(*this, &Event::AddLongParameter, key, value, LongPostfixTypeLimit::i64, false);
}
Wrapper& Wrapper::SetULong(std::string_view key, int64_t value) {
  return Set(*this, &Event::AddLongParameter, key, value, LongPostfixTypeLimit::ui64, false);
}

Wrapper& Wrapper::SetUID(std::string_view uid) { return Set(*this, &Event::SetUid, uid); }
Wrapper& Wrapper::SetInitKey(uint32_t key) { return SetUInt32("init_session_key", key); }
Wrapper& Wrapper::SetLevel(int64_t level) { return Set(*this, &Event::SetLevel, level); }
Wrapper& Wrapper::SetSoftCurrency(int64_t amount) {
  return Set(SetLong("soft_balance", amount), &Event::SetSoftCurrency, amount);
}
Wrapper& Wrapper::SetHardCurrency(int64_t amount) {
  return Set(SetLong("hard_balance", amount), &Event::SetHardCurrency, amount);
}
Wrapper& Wrapper::SetPartner(std::string_view value) { return Set(*this, &Event::SetPartner, value); }
Wrapper& Wrapper::SetRegDate(const DateTime& value) { return Set(*this, &Event::SetRegDate, value); }
Wrapper& Wrapper::SetVisits(int32_t value) { return Set(*this, &Event::SetVisits, value); }
Wrapper& Wrapper::SetSite(std::string_view site) { return Set(*this, &Event::SetSite, site); }
Wrapper& Wrapper::SetProvider(std::string_view provider) { return SetStringPD("provider", provider); }
Wrapper& Wrapper::SetDeviceId(std::string_view deviceId) { return SetString("device_id", deviceId); }

}  // namespace core
