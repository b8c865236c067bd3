/*
 * Checks what the social SDK keeps on the device, namely ids, encrypted tokens and settings, and
 * two of its tools, the log and the comparison of JSON. Preferences, device, settings asset and
 * log settings are shared by the whole process, so the cases first write the values that they
 * depend on. ResetRun stands for a new start, after which stored ids and tokens must still be
 * found.
 */
#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/device/Preferences.h"
#include "libs/base/Base64.h"
#include "libs/base/ResettableSingleton.h"
#include "social_sdk/common/KinswaySettings.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/device/DeviceHelper.h"
#include "social_sdk/session/AccessTokens.h"
#include "tests/social_sdk/Scripted.h"

namespace social_sdk {

namespace {

TEST_CASE("a device also sends its earlier ids, and ignores damaged ones") {
  // The stored list breaks off inside a string, so it can't be parsed, and the ids must start
  // again from an empty list.
  ThePreferences().SetText("Kinsway.Device.Ids", "[\"cut o");
  for (const char* id : {"old", "new", "old"}) {
    ResetRun();
    TheDevice().deviceId = id;
    CHECK(DeviceHelper::deviceId() == id);
  }
  // Three starts with two different ids leave two entries: the return of "old" adds no duplicate.
  CHECK(Join(DeviceHelper::cachedDeviceIds(), ",") == "old,new");
  // The backend recognises guests by this hash, so it must never change.
  CHECK(DeviceHelper::deviceIdObfuscated() ==
        "0e8f873cda2dfa730693f75a72c45cddcb38e46819286214e9cc84cd36be5928");
  CHECK(DeviceHelper::cachedDeviceIdsObfuscated().at(0) == DeviceHelper::deviceIdObfuscated());
}

TEST_CASE("a stored token is encrypted, and used only for the permissions that it was made for") {
  using Permissions = std::vector<std::string>;
  PreferencesCachedAccessTokenGateway tokens;
  tokens.SaveAccessToken("mail", "SECRET", Permissions{"read", "write"});
  tokens.SaveAccessToken("bare", "SECRET", std::nullopt);
  ResetRun();
  // Asking for fewer permissions than were saved is fine, but one that wasn't saved refuses the
  // token. A token saved without a list is found only without a list; even an empty one doesn't
  // match.
  CHECK(tokens.LoadAccessToken("mail", Permissions{"write"}).value() == "SECRET");
  CHECK_FALSE(tokens.LoadAccessToken("mail", Permissions{"read", "erase"}));
  CHECK(tokens.LoadAccessToken("bare", std::nullopt));
  CHECK_FALSE(tokens.LoadAccessToken("bare", Permissions()));

  std::string sealed = FromBase64(ThePreferences().GetText("mail")).value();
  CHECK(sealed.find("SECRET") == std::string::npos);
  using std::filesystem::perms;
  for (const std::string& file : FileRoot(TheDevice().persistentFolder).Files(""))
    CHECK((std::filesystem::status(file).permissions() == (perms::owner_read | perms::owner_write)));
  // One changed bit must make the token unreadable instead of giving back a damaged text.
  sealed.back() ^= 1;
  ThePreferences().SetText("mail", ToBase64(sealed));
  CHECK_FALSE(tokens.LoadAccessToken("mail", std::nullopt));
}

TEST_CASE("missing settings have defaults, and each backend has its own entry") {
  // A reference into the asset, so each assignment below changes what the settings are read from.
  // The failure on the broken text must not be remembered, or the later texts would have no
  // effect.
  std::string& file = FindAsset<TextAsset>("KinswaySettings")->text;
  file = "{";
  CHECK_THROWS_AS(KinswaySettings::config(), JsonError);
  SUBCASE("only comments") {
    file = "// nothing\n";
    CHECK_FALSE(KinswaySettings::config().apple.GetConfigData());
  }
  SUBCASE("entries") {
    // The indexes count from 0: production uses entry 1, the one with "b", and development asks
    // for entry 2, which doesn't exist. The blank subdomain must count as missing.
    file =
        R"({"General":{"ProductionSubdomain":"  "},"Apple":{"ProdConfigIndex":1,"DevConfigIndex":2,"ConfigData":[{},{"ClientId":"b"}]}})";
    CHECK(KinswaySettings::config().apple.GetConfigData()->clientId == "b");
    KinswaySettings::SetIsDev(true);
    CHECK_THROWS_AS(KinswaySettings::config().apple.GetConfigData(), OutOfRangeError);
  }
  CHECK(KinswaySettings::config().general.productionSubdomain() == "kinsway");
}

TEST_CASE("the log masks secrets, and can be switched off") {
  HeardLog log;
  Log::Trace("{0} {1}", ProviderType::Guest, Json::Parse(R"({"access_token":"SECRET"})"));
  // Lets the failed assertion be written to the log, where its braces must stay as they are,
  // instead of being thrown.
  Log::settings().shouldThrow = false;
  Log::Assert(false, "{braces}");
  Log::settings().SetLogsEnabled(false);
  Log::Warning("no"), Log::Error("no"), Log::Exception(IoError("no")), Log::Debug(1);
  CHECK(log.text ==
        "[Kinsway►] Guest {\"access_token\":***}\n[Kinsway►] Error: Assertion failed! {braces}\n");
}

TEST_CASE("a comparison of JSON says what differs") {
  // An empty error stands for a match. Without `strict`, a number equals its text, even 1.5 and
  // "1.50"; with it, the types must agree as well. The third row shows that the comparison goes on
  // after a difference and collects them all.
  struct {
    const char *source, *target;
    bool strict;
    const char* error;
  } cases[] = {
      {R"({"a":1.5,"b":[{"c":1}]})", R"({"b":[{"c":"1"}],"a":"1.50"})", false, ""},
      {R"({"a":1.5})", R"({"a":"1.5"})", true, "Key a: Float 1.5 != String 1.5\n"},
      {R"({"a":{},"b":1,"c":[1,2]})", R"({"c":[1,3],"d":0})", false,
       "Key a not found\nValue not found for a key b\nKey c[1]: 2 != 3\nThe following keys are not present "
       "in the source:\nd\n"},
      {"[1]", "[1,2]", false, "Target array's count = 2, but source array's = 1'"},
  };
  for (const auto& one : cases) {
    std::string error;
    CHECK(Tools::JSONDeepCompare(Json::Parse(one.source), Json::Parse(one.target), error, one.strict) ==
          !*one.error);
    CHECK(error == one.error);
  }
}

}  // namespace

}  // namespace social_sdk
