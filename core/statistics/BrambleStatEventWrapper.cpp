#include "core/statistics/BrambleStatEventWrapper.h"

#include <utility>

#include "libs/analytics/ValidatedAnalyticsEvent.h"

namespace core {

using analytics::IntPostfixTypeLimit, analytics::LongPostfixTypeLimit, analytics::StringPostfixTypeLimit;
using Wrapper = BrambleStatEventWrapper;

BrambleStatEventWrapper::BrambleStatEventWrapper(TavrekStatEvent type, SendCallback sendCallback)
    : _sendCallback(std::move(sendCallback)),
      _event(std::make_shared<analytics::ValidatedAnalyticsEvent>(NameOf(type))) {}

void BrambleStatEventWrapper::Send(AnalyticRichData level) {
  if (SendCallback send = std::exchange(_sendCallback, nullptr)) send(*this, level);
}

Wrapper& Wrapper::SetString(std::string_view key, std::string_view value) {
  return _event->AddStringParameter(key, value, StringPostfixTypeLimit::String), *this;
}
Wrapper& Wrapper::SetStringPD(std::string_view key, std::string_view value) {
  return _event->AddStringParameter(key, value, StringPostfixTypeLimit::Pd16), *this;
}
Wrapper& Wrapper::SetStringDict(std::string_view key, std::string_view value) {
  return _event->AddStringParameter(key, value, StringPostfixTypeLimit::Dict), *this;
}
Wrapper& Wrapper::SetStringLongs(std::string_view key, std::string_view value) {
  return _event->AddStringParameter(key, value, StringPostfixTypeLimit::LongString), *this;
}
Wrapper& Wrapper::SetReason(std::string_view value) {
  return _event->AddStringParameter("reason", value, StringPostfixTypeLimit::Td16), *this;
}

Wrapper& Wrapper::SetInt(std::string_view key, int32_t value) {
  return _event->AddIntParameter(key, value, IntPostfixTypeLimit::i16), *this;
}
Wrapper& Wrapper::SetUInt(std::string_view key, int32_t value) {
  return _event->AddIntParameter(key, value, IntPostfixTypeLimit::ui16), *this;
}
Wrapper& Wrapper::SetUInt32(std::string_view key, uint32_t value) {
  return _event->AddUInt32Parameter(key, value), *this;
}
Wrapper& Wrapper::SetLong(std::string_view key, int64_t value) {
  return _event->AddLongParameter(key, value, LongPostfixTypeLimit::i64), *this;
}
Wrapper& Wrapper::SetULong(std::string_view key, int64_t value) {
  return _event->AddLongParameter(key, value, LongPostfixTypeLimit::ui64), *this;
}

Wrapper& Wrapper::SetUID(std::string_view uid) { return _event->SetUid(uid), *this; }
Wrapper& Wrapper::SetInitKey(uint32_t key) { return SetUInt32("init_session_key", key); }
Wrapper& Wrapper::SetLevel(int64_t level) { return _event->SetLevel(level), *this; }
Wrapper& Wrapper::SetSoftCurrency(int64_t amount) {
  return SetLong("soft_balance", amount), _event->SetSoftCurrency(amount), *this;
}
Wrapper& Wrapper::SetHardCurrency(int64_t amount) {
  return SetLong("hard_balance", amount), _event->SetHardCurrency(amount), *this;
}
Wrapper& Wrapper::SetPartner(std::string_view value) { return _event->SetPartner(value), *this; }
Wrapper& Wrapper::SetRegDate(const DateTime& value) { return _event->SetRegDate(value), *this; }
Wrapper& Wrapper::SetVisits(int32_t value) { return _event->SetVisits(value), *this; }
Wrapper& Wrapper::SetSite(std::string_view site) { return _event->SetSite(site), *this; }
Wrapper& Wrapper::SetProvider(std::string_view provider) { return SetStringPD("provider", provider); }
Wrapper& Wrapper::SetDeviceId(std::string_view deviceId) { return SetString("device_id", deviceId); }

}  // namespace core
