/*
 * Checks the requirements that lock parts of the game, and the markers, features and modifiers
 * around them. Most tests send player data or markers through the server and then ask a service.
 * An instant check sees a change at once, whereas registered checks and feature states are renewed
 * as time passes, so those tests need a Frame of more than a second.
 */
#include <doctest/doctest.h>

#include "game/player/IFeatureManager.h"
#include "game/player/markers/IABTestsPlayerService.h"
#include "game/player/markers/IInspectModifiersService.h"
#include "game/player/markers/IPlayerMarkerService.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/requirements/IRequirementStateUpdateManger.h"
#include "game/player/requirements/RequirementCheckResult.h"
#include "tests/game/player/FakeTown.h"
#include "tests/game/player/ShoplessPlayer.h"
#include "tests/support/ExpectErrors.h"

using namespace player;
using enum RequirementType;

namespace {

struct Fixture : ShoplessPlayer {
  IRequirementService& requirements() { return Get<IRequirementService>(); }
  // The marker is put into or taken out of the group "g", the same one for all tests here.
  void Mark(const char* marker, const char* how = "add") {
    server->Say(Format("xclient.markers.{0}", how), Format(R"({{"marker": "{0}", "group": "g"}})", marker));
  }
  static std::vector<Requirement> Marked(const char* name) { return {{marker, 1, "", name}}; }
};

TEST_CASE_FIXTURE(Fixture, "each type of requirement checks its own part of the game") {
  // The level is set directly and before Sync, so no level-up event is involved.
  AddFakeTown(ioc).smithyLevel = 2;
  Sync(
      {{"player", R"({"level": 5})"},
       {"workers", R"({"data": {"smith": {"level": 3}}})"},
       {"counters", R"({"counters": {"sold": {"s": "5000000000"}}})"},
       {"markers", R"({"data": {"g": {"markers": ["met"]}}})"},
       {"blueprints", R"({"data": {"bread_knife": {"ident": "bread_knife", "level": 2, "status": "purchased"},
                                    "cap": {"ident": "cap", "level": 1, "status": "purchased"},
                                    "broom": {"ident": "broom", "level": 1, "status": "purchased"},
                                    "fire_axe": {"ident": "fire_axe", "level": 1, "status": "unlocked"}}})"}});
  // Each row has one requirement that is met and one that isn't. Something unknown fails even
  // where a level of 0 would do: the tailor isn't below level 9, and the inn isn't at level 0. A
  // blueprint that is "unlocked" but not purchased counts as closed. The 7 for "blade" can't be a
  // count, as three blueprints are purchased. The counter of 5000000000 needs 64 bits, which the
  // comparison with INT32_MAX shows.
  struct {
    Requirement holds, fails;
  } cases[] = {
      {{player_level, 5, ""}, {player_level, 4, ""}},
      {{player_level, 5, ">="}, {player_level, 5, ">"}},
      {{player_level, 5, "<="}, {player_level, 5, "<"}},
      {{player_level, 6, "!="}, {player_level, 6, "=="}},
      {{building_level, 2, "", "smithy"}, {building_level, 0, "", "inn"}},
      {{building_available, 0, "", "smithy"}, {building_available, 0, "", "inn"}},
      {{worker_level, 3, "", "smith"}, {worker_level, 9, "<", "tailor"}},
      {{bp_status_open, 0, "", "bread_knife"}, {bp_status_open, 0, "", "fire_axe"}},
      {{bp_status_closed, 0, "", "fire_axe"}, {bp_status_closed, 0, "", "bread_knife"}},
      {{bp_level, 2, "", "bread_knife"}, {bp_level, 9, "<", "machete"}},
      {{bp_opened_with_tier, 2, ""}, {bp_opened_with_tier, 3, ">="}},
      {{bp_max_opened_tier, 2, ""}, {bp_max_opened_tier, 3, ""}},
      {{bp_opened_with_subtype, 7, "", "blade"}, {bp_opened_with_subtype, 0, "", "bow"}},
      {{bp_opened_with_type_n_tier, 2, "", "weapon"}, {bp_opened_with_type_n_tier, 2, "", "armor"}},
      {{counter, INT32_MAX, ">", "sold"}, {counter, 0, ">", "bought"}},
      {{marker, 1, "", "met"}, {marker, 1, "", "left"}},
      {{marker, 0, "", "left"}, {marker, 0, "", "met"}},
      {{in_guild, 0, ">"}, {in_guild, 1, "<"}},
      {{quest_status_not_active, 0, "", "unheard"}, {quest_status_active, 0, "", "unheard"}},
  };
  for (const auto& [holds, fails] : cases) {
    CAPTURE(holds.ToString());
    CHECK(requirements().InstantCheckRequirement(holds));
    CHECK_FALSE(requirements().InstantCheckRequirement(fails));
  }
  // Drops the complaints about unknown names, so that the text below contains just those of the
  // next checks.
  TakeComplaints();

  CHECK_FALSE(requirements().InstantCheckRequirement({segments}));
  CHECK_FALSE(requirements().InstantCheckRequirement({player_level, 5, "=>"}));
  // The list fails at its first requirement and the second isn't looked at. Otherwise the unknown
  // type would be reported twice.
  CHECK_FALSE(
      requirements().InstantCheckRequirements(std::vector<Requirement>{{player_level, 4}, {segments}}));
  CHECK(TakeComplaints() ==
        "Unknown Requirement type for reqs:: segments\nUnknown Requirement action:: =>\n");
}

TEST_CASE_FIXTURE(Fixture,
                  "checks of requirements report each change within a second, even if a listener fails") {
  ExpectErrors expected("a listener");
  Sync();
  std::vector<std::shared_ptr<RequirementCheckResult>> results;
  std::vector<Subscription> listening;
  std::string heard;
  for (const char* name : {"fails ", "leaves ", "dropped ", "last "}) {
    // The test holds the results itself, because a check ends when its last owner lets it go.
    results.push_back(requirements().CheckRequirements(Marked("a"), true));
    listening.push_back(results.back()->onUpdatedResult.Add([&, name](RequirementCheckResult& result) {
      heard += name;
      // The first listener throws, and the later ones must still be called.
      if (&result == results[0].get()) throw IoError("a listener");
      if (&result != results[1].get()) return;
      // The second listener removes its own check and destroys the third while the results are
      // being reported. The loop over them has to survive both, and "dropped" must not be heard.
      Get<IRequirementStateUpdateManger>().UnRegister(result);
      results[2].reset();
    }));
  }
  Mark("a");
  // A marker alone reports nothing; the check waits for time to pass.
  CHECK(heard == "");
  Frame(1.1);
  // Nothing has changed since the last report, so this frame adds no text.
  Frame(1.1);
  CHECK(std::exchange(heard, "") == "fails leaves last ");
  Mark("a", "remove");
  Frame(1.1);
  CHECK(heard == "fails last ");
}

TEST_CASE_FIXTURE(Fixture,
                  "a feature opens when one of its lists of requirements is met, and reports that once") {
  // The outer list holds alternatives and each inner list must be met as a whole. So "decor", with
  // one empty alternative, is open, while "guild", with none at all, stays closed. "chat" isn't in
  // the data and is closed too.
  SetDictionary("feature_unlock", R"({
    "city": {"reqs": [[{"type": "marker", "item": "a", "goal": 1}], [{"type": "marker", "item": "b", "goal": 1}]]},
    "guild": {"reqs": []}, "decor": {"reqs": [[]]}})");
  Sync();
  auto& features = Get<IFeatureManager>();
  std::string heard;
  Subscription listening = features.onFeatureStatusChanged.AddListener(
      [&](const Feature& feature) { heard += Format("{0}:{1} ", feature.type, feature.status); });
  CHECK(features.IsFeatureUnlocked(FeatureType::decor));
  CHECK_FALSE(features.IsFeatureUnlocked(FeatureType::guild));
  CHECK_FALSE(features.IsFeatureUnlockedForceImmediateCheck(FeatureType::chat));

  Mark("a");
  Mark("b");
  CHECK(features.IsFeatureUnlockedForceImmediateCheck(FeatureType::city));
  // The forced check calculates a fresh answer but leaves the stored state alone until the next
  // renewal.
  CHECK_FALSE(features.IsFeatureUnlocked(FeatureType::city));
  Frame(1.1);
  // Marker b still meets the second list, so the feature stays open and the change from one list
  // to the other isn't reported.
  Mark("a", "remove");
  Frame(1.1);
  CHECK(features.IsFeatureUnlocked(FeatureType::city));
  CHECK(heard == "city:True ");
}

TEST_CASE_FIXTURE(Fixture, "markers of a removed group stay until the next connect") {
  Sync(
      {{"markers", R"({"data": {"ui_ab": {"markers": ["force_close_full_screen_offer_after_purchase"]}}})"}});
  CHECK(Get<IABTestsPlayerService>().IsFeatureEnabled(ABTestFeature::ForceCloseFullScreenOffer));
  auto& markers = Get<IPlayerMarkerService>();
  Mark("m");
  CHECK(markers.HasMarker("g", "m"));

  server->Say("xclient.markers.group_remove", R"({"group": "g"})");
  // The group is already gone, so removing its marker fails with a complaint.
  Mark("m", "remove");
  CHECK(TakeComplaints() == "No player marker group found g\n");
  CHECK_FALSE(markers.HasMarker("g", "m"));
  // A look-up by the marker's name alone still finds it, although the look-up by group doesn't.
  CHECK(markers.HasMarker("m"));
  Sync();
  CHECK_FALSE(markers.HasMarker("m"));
}

TEST_CASE_FIXTURE(Fixture, "a talent's modifier is read from two fixed-point numbers") {
  // A modifier must have exactly two numbers, so "odd" is left out with a complaint.
  Sync({{"inspect_modifiers", R"({"data": {"bp_talents_energy:blade": [100, 50], "odd": [1, 2, 3]}})"}});
  auto& modifiers = Get<IInspectModifiersService>();
  auto talent = modifiers.TryGetModifierValue(InspectModifiers::Energy, "blade");
  // Both numbers are thousandths: 100 adds 0.1 and 50 adds 5 percent, in this order, so (10 + 0.1)
  // * 1.05 = 10.605.
  CHECK(talent.value().GetModifiedValue(10.0) == doctest::Approx(10.605));
  // With a whole number the same result loses its fraction and is 10 again.
  CHECK(talent.value().GetModifiedValue(10) == 10);
  CHECK_FALSE(modifiers.TryGetModifierValue("odd"));
  CHECK(TakeComplaints() == "Key: odd has wrong inspect modifier data!\n");
}

}  // namespace
