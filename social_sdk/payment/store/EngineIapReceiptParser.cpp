/*
 * Unpacks JSON that is nested as text inside JSON, one layer on iOS and three on Android, and
 * rearranges the parts for the backend.
 */
#include "social_sdk/payment/store/EngineIapReceiptParser.h"

#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {

// Ignores the case of `key`: some stores write "Payload", others "payload".
const Json& MemberOf(const Json& object, std::string_view key) {
  // If two names differ only in case, the first in the object's order wins.
  for (const auto& [name, value] : object.members())
    if (EqualsIgnoreCase(name, key)) return value;
  return object[key];
}

Json Unpack(const Json& text, std::string_view what) {
  try {
    return Json::Parse(text.AsText());
  } catch (const JsonError&) {
    // Names the unreadable part and drops the parser's own message, which might quote the receipt.
    throw FormatError(Format("The store's receipt has no readable {0}", what));
  }
}

}  // namespace

Json EngineIapReceiptParser::Parse(const std::string& receipt) {
  bool isIos = KinswayEngineUtils::GetPlatformIsIos();
  if (!isIos && !KinswayEngineUtils::GetPlatformIsAndroid()) {
    Log::Error("{0}.{1} can't parse at platform {2}. Return null", "EngineIapReceiptParser", "Parse",
               KinswayEngineUtils::GetPlatform());
    return {};
  }
  Json whole = Unpack(receipt, "content");
  if (isIos)
    return Json::Object{{"receipt_data", MemberOf(whole, "Payload")},
                        {"transaction", MemberOf(whole, "TransactionId")}};
  Json payload = Unpack(MemberOf(whole, "Payload"), "payload");
  // Each entry of the list is again a JSON text. The item type comes from the first entry alone.
  Json details = Unpack(MemberOf(payload, "SkuDetails")[0], "product");
  // The purchase stays unparsed text, because Google Play's signature covers its exact characters.
  return Json::Object{{"purchase", Json::Object{{"originalJson", MemberOf(payload, "Json")},
                                                {"itemType", MemberOf(details, "ItemType")},
                                                {"signature", MemberOf(payload, "Signature")}}}};
}

}  // namespace social_sdk
