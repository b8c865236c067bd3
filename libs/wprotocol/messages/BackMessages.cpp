/*
 * Builds, writes and reads the first exchange with a back end. The constructor checks its input
 * and turns the extra data into JSON text once, so Write only joins finished texts: the auth
 * string, a blank and the extra data in Base64. Read undoes this, and the two must change
 * together.
 */
#include "libs/wprotocol/messages/BackMessages.h"

#include "libs/base/Base64.h"
#include "libs/base/Json.h"
#include "libs/base/Random.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"
#include "libs/wprotocol/packages/WPackageBuilder.h"

namespace wprotocol {
namespace {

// A random number for this run of the program. It is odd, so never 0.
struct InstanceId {
  uint64_t value = Chance().Bits() | 1;
};

}  // namespace

AuthMessage::AuthMessage(std::string authString, std::string_view buildVersion, bool mainConnection,
                         const OrderedMap<std::string, std::string>& additionalExtraData)
    : AuthString(std::move(authString)) {
  if (AuthString.empty()) throw ArgumentMissingError("authString can not be null or emprty!");
  if (buildVersion.empty()) throw ArgumentMissingError("buildVersion can not be null or emprty!");
  Json::Object extra{{"instance", std::to_string(ResettableSingleton<InstanceId>().value)},
                     {"main", mainConnection ? "1" : "0"},
                     {"version", buildVersion}};
  // The three fixed entries are already in the object, so an extra key such as "main" raises an
  // error instead of replacing one.
  for (const auto& [key, value] : additionalExtraData) {
    if (!extra.TryAdd(key, value))
      throw Error("Attempt to override exist extra data with key " + key + ". Exist data " +
                  extra.At(key).AsText() + " new data " + value);
  }
  Extra = Json(std::move(extra)).ToText();
}

void AuthMessage::Write(WPackageBuilder& package) const {
  package.SetBody(AuthString + " " + ToBase64(Extra), WSupportedFormats::Raw);
}

void AuthMessage::Read(const MessageData& data) {
  std::string_view body = data.Body();
  size_t blank = body.rfind(' ');  // the auth string may contain blanks, the rest can't
  // "a b e30=" splits at the last blank into "a b" and "e30=", which decodes to "{}". Without a
  // blank, `extra` stays unset and the check below fails.
  std::optional<std::string> extra;
  if (blank != std::string_view::npos) extra = FromBase64(body.substr(blank + 1));
  // Both fields are set after this check, so a failed Read leaves the message unchanged.
  if (!extra) throw MessageMappingException("Parse AuthMessage failed");
  AuthString = body.substr(0, blank);
  Extra = std::move(*extra);
}

void AckMessage::Write(WPackageBuilder& package) const { package.SetBody(message, WSupportedFormats::Raw); }

void AckMessage::Read(const MessageData& data) {
  if (data.Body().empty()) throw MessageMappingException("Parse AckMessage failed");
  message = data.Body();
}

}  // namespace wprotocol
