/*
 * Checks when the run game begins and which badge it shows, after a complete start through
 * StartupFixture. One object, Features, answers for the chat, the features and the run game, and
 * writes the calls that matter into a single text. Badge commands sent through the dispatcher end
 * up in the same text, which Begun() hands out and clears. Later events are played by shooting the
 * object's signals by hand, so the order of StartGame(), Begun() and Shoot() decides what a check
 * sees.
 */
#include "core/start/FeatureStarter.h"

#include <doctest/doctest.h>

#include <set>

#include "core/commands/badges/NotificationCommands.h"
#include "game/chat/IChatManager.h"
#include "game/player/IFeatureManager.h"
#include "tests/core/start/StartupFixture.h"
#include "tests/support/ExpectErrors.h"
#include "tests/support/NoRun.h"

using namespace core;
using data::FeatureType;

namespace {

// Features that wait for the player's state, and a chat that always fails.
struct Features final : chat::IChatManager, player::IFeatureManager, rungame::NoRun {
  void StartChat() override { throw IoError("nobody talks"); }
  using Text = const std::string&;
  void TryReStartChatIfInfoEmpty() override {}
  const OrderedMap<payloads::ChannelType, std::string>& channels() const override {
    throw NotImplementedError("");
  }
  const std::vector<chat::ChatMessagePtr>& messages() const override { throw NotImplementedError(""); }
  void LoadGlobalHistory() override {}
  void LoadClanHistory() override {}
  void SetMessageViewed(Text) override {}
  void SendMessage(Text, Text) override {}
  int32_t GetMessageLengthLimit() const override { return 0; }
  bool CheckBan(Text) const override { return false; }
  double GetBanEndTime(Text) const override { return 0; }
  void MuteUser(int64_t) override {}
  bool CheckReportsOverlimited() const override { return false; }
  bool ReportMessage(Text, payloads::BanType) override { return false; }

  bool IsFeatureUnlocked(FeatureType type) const override { return unlocked.contains(type); }
  bool IsFeatureUnlockedForceImmediateCheck(FeatureType type) const override {
    return IsFeatureUnlocked(type);
  }
  const OrderedMap<FeatureType, player::Feature>& GetFeatures() const override {
    throw NotImplementedError("");
  }
  void InitRunSession() override { begun += "run "; }
  bool isBossAvailable() const override { return isBossThere; }
  void StartGame(rungame::GameVisualMode mode) override { begun += "start:" + NameOf(mode) + " "; }

  std::set<FeatureType> unlocked;
  bool isBossThere = true;
  std::string begun;
};

// The same Features object is shared under five interfaces, so whatever a test sets in unlocked or
// members is seen by each part that asks. A new badge is noted with a plus before its pattern, a
// removed one with a minus.
struct Fixture : StartupFixture, Tracked {
  Fixture() {
    Share<chat::IChatManager>(&features);
    Share<player::IFeatureManager>(&features);
    Share<rungame::IRunGameFacadeManager>(&features);
    Share<rungame::IRunGameCharacterManager>(&features);
    Share<rungame::IRunGameManager>(&features);
    dispatcher().AddHandler(this, &Fixture::OnBadge);
    dispatcher().AddHandler(this, &Fixture::OnNoBadge);
  }
  void OnBadge(const commands::NewNotificationCommand& command) { features.begun += "+" + command.pattern; }
  void OnNoBadge(const commands::DisposeNotificationCommand& command) {
    features.begun += "-" + command.pattern;
  }
  // Empties the text as it returns it, so a check sees only what has happened since the one
  // before.
  std::string Begun() { return std::exchange(features.begun, ""); }
  Features features;
};

TEST_CASE_FIXTURE(Fixture, "the run game starts once: with the sync, or when it is unlocked") {
  ExpectErrors expected("nobody talks");
  SUBCASE("unlocked") {
    features.unlocked = {FeatureType::runner};
    StartGame();
    CHECK(Begun() == "run ");
  }
  SUBCASE("its servers can't be reached") {
    features.unlocked = {FeatureType::runner};
    // The feature is unlocked, but without this server no session begins. The unlock that is shot
    // at the end of the test doesn't begin one either.
    login.data.backends.Remove("Runner");
    StartGame();
    CHECK(Begun() == "");
  }
  SUBCASE("locked") {
    StartGame();
    CHECK(Begun() == "");
    // News about another feature must not begin the run game.
    features.onFeatureStatusChanged.Shoot({FeatureType::chat, true});
    CHECK(Begun() == "");
    features.onFeatureStatusChanged.Shoot({FeatureType::runner, true});
    CHECK(Begun() == "run ");
  }
  // Runs after each subcase: a second unlock must not begin a second session.
  features.onFeatureStatusChanged.Shoot({FeatureType::runner, true});
  CHECK(Begun() == "");
  CHECK(controller().inGame());  // though the chat failed
}

TEST_CASE_FIXTURE(
    Fixture,
    "the run game goes on if there is a team; otherwise a badge shows whether the boss is available") {
  ExpectErrors expected("nobody talks");
  // Stays empty for the subcase without a boss, where neither a start nor a badge command is
  // expected.
  const char* begun = "";
  SUBCASE("a team") {
    // One default member is enough to count as a team, and the run game then goes on in the mode
    // LogicOnly.
    features.members.emplace_back();
    begun = "start:LogicOnly ";
  }
  SUBCASE("a boss") {
    features.unlocked = {FeatureType::runner_boss};
    begun = "+run_game.global.boss_available";
  }
  SUBCASE("the boss is locked") { begun = "-run_game.global.boss_available"; }
  // The boss is as locked here as in the subcase above, but since none is available, not even the
  // command that removes the badge is sent.
  SUBCASE("no boss") { features.isBossThere = false; }
  StartGame();
  // Drops what the start itself has noted, so that only the effect of onReadyToStart is compared.
  Begun();
  features.onReadyToStart.Shoot();
  CHECK(Begun() == begun);
}

}  // namespace
