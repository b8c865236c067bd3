/*
 * Checks how social features are read and combined, how a user's photo is chosen, and how a
 * message is fitted to a provider's limits. Most inputs are small JSON texts or plain structs, and
 * the results are compared as text. Three of the four cases also change state that outlives them:
 * the current platform, the text and sizes of the features file, and the photo rules.
 */
#include "engine/assets/Assets.h"
#include "social_sdk/api/PayloadSerializer.h"
#include "social_sdk/social/FeaturesExtensions.h"
#include "tests/social_sdk/Scripted.h"

namespace social_sdk {

namespace {

// The text is pasted in unquoted, so it can bring further fields: `1,"message":7` gives
// {"invite":{"supported":1,"message":7}}. A null pointer gives a null Json, as if that side had
// sent nothing.
Json Invite(const char* supported) {
  return supported ? Json::Parse(Format(R"({{"invite":{{"supported":{0}}}}})", supported)) : Json();
}

TEST_CASE("a feature is available on the platforms that both client and server allow") {
  struct {
    // `both` is the expected JSON of the combined platforms. Without a server value the client's
    // stands alone, but without a client value nothing is allowed, even if the server says 1.
    const char *client, *server, *both;
  } cases[] = {
      {"1", nullptr, "1"},
      {"2", nullptr, "0"},
      {"true", nullptr, "0"},
      {R"(["ios","Android","!canvas","8"])", nullptr, R"(["ios","android"])"},
      {R"(["!ios","android","!AMAZONE"])", nullptr,
       R"(["canvas","extcanvas","android","winmobile","desktop"])"},
      {R"(["ios","android"])", R"(["android","desktop"])", R"(["android"])"},
      {R"(["ios"])", "null", R"(["ios"])"},
      {nullptr, "1", "0"},
      {"[{}]", "1", "0"},                                // the client's value can't be read
      {R"(["ios"])", R"(1,"message":7)", R"(["ios"])"},  // only a part of the server's value can be read
  };
  for (const auto& one : cases) {
    // The server's value is the first argument, although the table lists the client's first.
    Features features = FeaturesExtensions::DeserializeFeatures(Invite(one.server), Invite(one.client));
    CHECK(ToJson(features.invite.supportedPlatforms) == one.both);
  }
  Features features = FeaturesExtensions::DeserializeFeatures({}, Invite(R"(["android"])"));
  CHECK(features.invite.supported());
  // The same object now answers no, so supported() looks at the current platform when it is
  // called.
  FeaturesSupported::SetCurrentPlatform(Platform::IOS);
  CHECK_FALSE(features.invite.supported());
}

TEST_CASE("the file of features needs exact names, and a bad entry doesn't affect others") {
  FindAsset<TextAsset>("features/features")->text =
      R"({"google":{},"Guest":{"photo_dimensions":["x"]},"Viber":{"photo_dimensions":[[1,2]]}})";
  CHECK(FeaturesExtensions::GetClientFeatures(ProviderType::Google).isNull());
  // Adds sizes for VZ to those from the file. The later call without arguments returns both, and
  // leaves out Guest, whose entry can't be read.
  FeaturesExtensions::GetAllPhotoDimensions(ProviderType::VZ, PhotoDimensions{{3, 4}});
  CHECK(ToJson(FeaturesExtensions::GetAllPhotoDimensions()) == R"({"Viber":[[1,2]],"VZ":[[3,4]]})");
  auto missing = FeaturesExtensions::LoadClientFeaturesAsync({}, "nothing.json");
  Pass();
  CHECK(missing.Result().errorMessage == "Features file is missing or empty!");
  CHECK_FALSE(FeaturesExtensions::isLoaded());
}

TEST_CASE("the addresses of a user's photos are corrected, and photos are chosen by size") {
  // Sizes for the small, medium and big photo, then a part of an address that means no photo, then
  // a parameter to add to addresses.
  User::photoRules() = {{{ProviderType::Google, {{0, 0}, {100, 100}, {200, 200}}}},
                        {{ProviderType::Google, {"nobody"}}},
                        {{ProviderType::Google, "v=1"}}};
  auto user = Tools::JSONDeserialize<User>(
      R"({"provider":9,"birthday":20010203,"photo":"http://s","photo_medium":"//m?a","photo_big":"b",
    "merged_users":[{"provider":9,"photo":"//nobody"}]})");
  user.OnDeserialized();
  // 20010203 is year 2001, month 2 and day 3, printed without zeros or separators.
  CHECK(user.birthday->ToString() == "200123");
  CHECK_FALSE(user.mergedUsers.at(0).AvatarUrl(1, 1));
  CHECK(*user.AvatarUrl(50, 50) == "https://s?v=1");
  // One side of 100 is enough for the medium photo. Its address already has a "?", so the
  // parameter follows "&".
  CHECK(*user.AvatarUrl(50, 100) == "https://m?a&v=1");
  CHECK(*user.AvatarUrl(200, 50) == "b?v=1");
  user.photoMedium.reset();
  // 150 would select the medium photo, which is gone, so the big one is used.
  CHECK(*user.AvatarUrl(150, 50) == "b?v=1");
  user.photo = "p=s96-c";
  CHECK(*user.AvatarUrl(300, 1) == "p=s300-c");
  user.provider = ProviderType::Guest;
  CHECK(*user.AvatarUrl(1, 1) == "b");
}

TEST_CASE("a message is cut to the provider's limits") {
  // The emoji counts as two, so the whole text is 7 long. A limit of 6 leaves 3 before the dots,
  // which would split the emoji, so only "ab" stays. Zero means no limit.
  for (auto [limit, cut] : {std::pair{0, "ab😀cde"}, {7, "ab😀cde"}, {6, "ab..."}, {3, "..."}, {2, ""}})
    CHECK(*ViralMessageNormalizer::Truncate("ab😀cde", limit) == cut);

  FakeHttp network;
  ViralMessageNormalizer normalizer(std::make_shared<PayloadSerializer>(
      &network, std::make_shared<ApiRequestSession>(), PayloadSerializerSettings{"1"}));
  ViralMessageFeatures limits{.maxPayload = 500,
                              .attachment{.maxCount = 2, .maxCaption = 4, .maxPayload = 40}};
  ViralRequestMessage message;
  message.payload = std::string(50, 'x');
  message.attachments.resize(3);
  message.attachments[0].payload = "abc";
  message.attachments[1].caption = "a long one";
  message.links.resize(1);
  // Normalize changes its argument, so the second run needs an untouched message.
  ViralRequestMessage shared = message;
  normalizer.Normalize(shared, limits);
  REQUIRE((shared.attachments.size() == 2 && shared.links.empty()));
  CHECK(shared.serializedPayload->starts_with("C"));
  CHECK(*shared.attachments[0].serializedPayload == "AYWJj");
  // The second attachment has no payload and takes the message's. Those 50 bytes need 68
  // characters in base64, more than the 40 allowed, so the "C" form is used. "abc" fits as "A" and
  // its base64.
  CHECK(*shared.attachments[1].serializedPayload == *shared.serializedPayload);
  CHECK(*shared.attachments[1].caption == "a...");

  // Only the attachment with its own payload is left, so the message's payload has to fit 500 and
  // keeps the "A" form.
  limits.attachment.maxCount = 1;
  normalizer.Normalize(message, limits);
  CHECK(message.serializedPayload->starts_with("A"));
}

}  // namespace

}  // namespace social_sdk
