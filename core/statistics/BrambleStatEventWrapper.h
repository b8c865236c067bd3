#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "core/statistics/TavrekStatEvent.h"
#include "libs/base/Clock.h"

namespace analytics {
class ValidatedAnalyticsEvent;
}

namespace core {

// An event for the statistics. Its setters can be chained, and Send completes it:
//
//   StatHelper::CreateStandardEvent(TavrekStatEvent::merge_failed).SetReason("denied").Send(AnalyticRichData::Default);
//
// Errors in statistics never disturb the game: an invalid value, or a second value for the same key, is
// logged and left out.
class BrambleStatEventWrapper {
 public:
  using SendCallback = std::function<void(BrambleStatEventWrapper&, AnalyticRichData)>;
  BrambleStatEventWrapper(TavrekStatEvent type, SendCallback sendCallback);

  // Texts of up to 500 bytes, or 10,000 with SetStringLongs. Longer texts are logged and left out. SetString
  // is for texts that rarely repeat: SetStringPD and SetStringDict use a dictionary.
  BrambleStatEventWrapper& SetString(std::string_view key, std::string_view value);
  BrambleStatEventWrapper& SetStringPD(std::string_view key, std::string_view value);
  BrambleStatEventWrapper& SetStringDict(std::string_view key, std::string_view value);
  BrambleStatEventWrapper& SetStringLongs(std::string_view key, std::string_view value);
  BrambleStatEventWrapper& SetReason(std::string_view value);

  // Whole numbers: signed 16 bits, unsigned 16 bits, unsigned 32 bits, signed 64 bits, unsigned 64 bits.
  BrambleStatEventWrapper& SetInt(std::string_view key, int32_t value);
  BrambleStatEventWrapper& SetUInt(std::string_view key, int32_t value);
  BrambleStatEventWrapper& SetUInt32(std::string_view key, uint32_t value);
  BrambleStatEventWrapper& SetLong(std::string_view key, int64_t value);
  BrambleStatEventWrapper& SetULong(std::string_view key, int64_t value);

  // Values with fixed keys.
  BrambleStatEventWrapper& SetUID(std::string_view uid);
  BrambleStatEventWrapper& SetInitKey(uint32_t key);
  BrambleStatEventWrapper& SetLevel(int64_t level);
  BrambleStatEventWrapper& SetSoftCurrency(int64_t amount);
  BrambleStatEventWrapper& SetHardCurrency(int64_t amount);
  BrambleStatEventWrapper& SetPartner(std::string_view value);
  BrambleStatEventWrapper& SetRegDate(const DateTime& value);
  BrambleStatEventWrapper& SetVisits(int32_t value);
  BrambleStatEventWrapper& SetSite(std::string_view site);
  BrambleStatEventWrapper& SetProvider(std::string_view provider);
  BrambleStatEventWrapper& SetDeviceId(std::string_view deviceId);

  // Call this after all values are set. A second call does nothing.
  void Send(AnalyticRichData level);

  analytics::ValidatedAnalyticsEvent& event() const { return *_event; }

 private:
  SendCallback _sendCallback;
  std::shared_ptr<analytics::ValidatedAnalyticsEvent> _event;
};

}  // namespace core
