/*
 * Checks how JSON diffs are merged into objects. The first test applies each diff of a table to a
 * fresh Hero and compares the whole object; the second covers replaced records, the saved time and
 * invalid values. A prefix on a key chooses the operation: + adds, - subtracts or removes, and =
 * replaces.
 */
#include "core/utils/MergeObject.h"

#include <doctest/doctest.h>

#include "libs/base/Clock.h"

using namespace core;

namespace {

ENUM(Mood, int32_t, calm = 1, angry)

struct Place {
  int32_t x = 1, y = 2;
  FIELDS(x, y)
};
struct Hero : IUpdateTimeHolder {
  int32_t gold = 10;
  double power = 1.5;
  std::string name = "Ann";
  Mood mood = Mood::calm;
  Place place;
  std::shared_ptr<Place> home;
  std::vector<std::string> tags{"a", "b", "a"};
  std::vector<Place> path;
  OrderedMap<std::string, int32_t> prices{{"axe", 5}, {"bow", 7}};
  OrderedMap<std::string, Place> towns;
  double updated = 0;
  FIELDS(gold, power, name, mood, place, home, tags, path, prices, towns)

  std::optional<std::string> triggerFieldName() const override { return "gold"; }
  void SetUpdatedOnClient(double utc) override { updated = utc; }
};

TEST_CASE("a diff changes each kind of member in its own way") {
  // Null resets a member to zero or empty, not to its default: gold becomes 0, not 10. A text is
  // read as a number and cut to fit a whole one, "7.9" to 7. home doesn't exist at first, so "+x"
  // sets x to 5 instead of adding to the default 1, and y keeps its default. "-tags" removes only
  // the first "a".
  struct {
    const char *diff, *changed;
  } table[] = {
      {R"({"+gold": 5, "-power": 0.5})", R"({"gold": 15, "power": 1.0})"},
      {R"({"gold": "7.9", "power": "2.5", "mood": "angry"})",
       R"({"gold": 7, "power": 2.5, "mood": "angry"})"},
      {R"({"gold": null, "name": null, "mood": null})", R"({"gold": 0, "name": "", "mood": 0})"},
      {R"({"Gold": 1, "none": 2, "place": 3})", "{}"},
      {R"({"place": {"x": 5}})", R"({"place": {"x": 5, "y": 2}})"},
      {R"({"home": {"+x": 5}})", R"({"home": {"x": 5, "y": 2}})"},
      {R"({"tags": ["c"]})", R"({"tags": ["c"]})"},
      {R"({"+tags": ["c"]})", R"({"tags": ["a", "b", "a", "c"]})"},
      {R"({"-tags": "a"})", R"({"tags": ["b", "a"]})"},
      {R"({"path": [{"y": 3}]})", R"({"path": [{"x": 1, "y": 3}]})"},
      {R"({"prices": {"+axe": 1, "-bow": null, "cap": 2}})", R"({"prices": {"axe": 6, "cap": 2}})"},
      {R"({"=prices": {"cap": 2}, "towns": {"old": {"x": 4}}})",
       R"({"prices": {"cap": 2}, "towns": {"old": {"x": 4, "y": 2}}})"},
  };
  for (const auto& row : table) {
    CAPTURE(row.diff);
    Hero hero;
    Json expected = ToJsonValue(hero);
    Json changed = Json::Parse(row.changed);
    // Members that the row doesn't name keep their defaults in expected, so a diff that touches
    // too much fails the check.
    for (const auto& [key, value] : changed.members()) expected.Member(key) = value;
    MergeObjectUtility::mergeTo(Json::Parse(row.diff), hero);
    CHECK(ToJson(hero) == expected.ToText());
  }
}

TEST_CASE("a diff can replace a record, and saves the time; with an invalid value it changes nothing") {
  TheClock().SetByHand(1000);
  Hero hero;
  hero.place = {7, 8};
  MergeObject::mergeObject(hero, Json::Parse(R"({"=place": {"y": 3}})"));
  // x falls back to its default 1 instead of keeping 7.
  CHECK((hero.place.x == 1 && hero.place.y == 3));
  // These values differ from the defaults, so a failed merge that reset a member would be noticed.
  hero.gold = 500, hero.mood = Mood::angry, hero.prices = {{"cap", 1}};
  std::string before = ToJson(hero);
  for (const char* broken : {R"({"gold": "much"})", R"({"gold": 5000000000})", R"({"mood": "tired"})",
                             R"({"prices": {"cap": 5000000000}})"})
    CHECK_THROWS_AS(MergeObject::mergeObject(hero, Json::Parse(broken)), FormatError);
  CHECK_THROWS_AS(MergeObject::mergeDictionary(hero.prices, Json::Parse(R"({"cap": 5000000000})")),
                  FormatError);
  CHECK(ToJson(hero) == before);
  // The merge of place succeeded but didn't touch gold, the trigger field, so no time was saved.
  CHECK(hero.updated == 0);
  MergeObject::mergeObject(hero, Json::Parse(R"({"+gold": 1})"));
  CHECK(hero.updated == 1000);
}

}  // namespace
