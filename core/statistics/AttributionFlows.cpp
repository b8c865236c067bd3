/*
 * Sends raw attribution texts as events, cut to an accepted length first. The install referrer
 * goes out once, which a flag in the preferences remembers, while partner errors go out on each
 * call.
 */
#include "core/statistics/AttributionFlows.h"

#include "engine/device/Preferences.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/General.h"

namespace core {
namespace {

// Keep this key as it is: under another key, installations that have already reported would report
// again.
constexpr const char* OneTimeSendKey = "AdjustInstallReferrerFlowOneTimeSendKey_wefwf";

// Cuts a text to the length that the statistics accept.
std::string Cut(std::string_view text) { return ValidateStringForUtf8(text, 10'000); }

}  // namespace

void AdjustInstallReferrerFlow::SendRawInstallReferrerOneTime(std::string_view rawData) const {
  if (ThePreferences().GetInt(OneTimeSendKey) == 1)
    return CustomLog::Log("SendRawInstallReferrer already sended");
  CreateEventWrapper().SetStringLongs("intall_referrer_raw", Cut(rawData)).Send(AnalyticRichData::Default);
  // Send returns no result, so the flag means that the event was handed over, not that it arrived.
  ThePreferences().SetInt(OneTimeSendKey, 1);
  ThePreferences().Save();
}

void AdjustPartnerRaw::SendRawPartnerError(std::string_view error) const {
  CreateEventWrapper().SetStringLongs("partner_error", Cut(error)).Send(AnalyticRichData::Default);
}

}  // namespace core
