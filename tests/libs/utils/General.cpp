/*
 * Covers a set of small helpers: random choice and arithmetic on collections, conversion of times
 * and texts, paths, and reading JSON. The cases share no state. Most of them pin down the edges,
 * such as an empty list, a missing key, or a path outside its base.
 */
#include "libs/utils/General.h"

#include <cstring>

#include <doctest/doctest.h>

#include "libs/utils/Collections.h"
#include "libs/utils/JsonSerializer.h"
#include "libs/utils/PathUtils.h"

namespace utils {
namespace {

using Numbers = OrderedMap<std::string, int>;

TEST_CASE("collections can be shuffled, printed and added up, and give random elements") {
  std::vector<int> list = {1, 2, 3, 4};
  // Five places, because the values 1 to 4 are used as indexes.
  std::vector<int> seen(5);
  for (int i = 0; i < 400; ++i) ++seen[GetRandomElement(list)];
  // 400 draws from four values give about 100 each, so a fair choice practically never falls to
  // 50.
  for (int value : list) CHECK(seen[value] > 50);
  CHECK(GetRandomElement(std::vector<int>()) == 0);
  Shuffle(list);
  // Sorting undoes the shuffle and shows that no element was lost or doubled.
  std::sort(list.begin(), list.end());
  CHECK(ShowAsString(list) == "[1,2,3,4]");
  CHECK(ShowAsString(list, "; ") == "1; 2; 3; 4");
  CHECK(ToPrettyString(Numbers{{"a", 1}, {"b", 2}}) == "[('a', '1'), ('b', '2')]");

  Numbers sum = {{"a", 1}};
  AddValues(sum, {{"a", 2}, {"b", 3}});
  CHECK(EqualValues(sum, Numbers{{"b", 3}, {"a", 3}}));
  CHECK_FALSE(EqualValues(sum, Numbers{{"b", 3}, {"a", 2}}));
  CHECK(ValuesSum(sum) == 6);
  // The missing "c" starts from the given default: 10 - 1 = 9. "a" falls to 3 - 3 = 0 and, with
  // the last argument set, is taken out. Without a default, as in the next call, a missing key is
  // an error.
  SubtractValues(sum, {{"a", 3}, {"c", 1}}, {10}, true);
  CHECK(sum == Numbers{{"b", 3}, {"c", 9}});
  CHECK_THROWS_AS(SubtractValues(sum, {{"x", 1}}), KeyNotFoundError);
  CHECK(GetValue(sum, "c") == 9);
  CHECK(GetValue(sum, "x") == 0);
}

TEST_CASE("times are converted, and texts trimmed and split") {
  DateTime date = DateTime::FromUnix(1.9);
  // The value in seconds loses its fraction, while the milliseconds keep it: 1.9 gives 1 and 1900.
  CHECK(ToDoubleUnixTimestamp(date) == 1);
  CHECK(ToUnixTimestampMilliseconds(date) == 1900);
  CHECK(ToUnixTimestampMilliseconds(FromUnixTimestampMilliseconds(1'700'000'000'123)) == 1'700'000'000'123);

  CHECK(ContainsIgnoreCase("Content-Type", "TYPE"));
  CHECK(TrimStart("ab.ab", "ab") == ".ab");
  CHECK(TrimEnd("ab.ab", "ab") == "ab.");
  CHECK(SplitCamelCase("shopWindowURL") == "Shop Window URL");
  CHECK(ToPrettyString(-1234567) == "-1 234 567");
  CHECK(ToPrettyString(std::vector<unsigned char>{0x0A, 0xFF}) == "0aff");
}

TEST_CASE("paths are normalised and made relative") {
  using Paths = PathUtils;
  struct Row {
    std::string result;
    const char* expected;
  };
  // "/data/z.txt" lies beside the base folder, so one step up is needed. The dot in "dir.old"
  // belongs to a folder, so it doesn't start an extension. GetExistingDirectoryName() goes up
  // until a folder exists, which relies on "/tmp" being there and "/tmp/not" not.
  const Row rows[] = {
      {Paths::Normalize("a\\\\b//c"), "a/b/c"},
      {Paths::Normalize("  "), ""},
      {Paths::MakeRelative("/data/app", "/data/app/x/y.txt"), "x/y.txt"},
      {Paths::MakeRelative("/data/app/", "/data/z.txt"), "../z.txt"},
      {Paths::MakeRelative("/data/app", "z.txt"), "z.txt"},
      {Paths::MakeFull("/data/app", "x\\y.txt"), "/data/app/x/y.txt"},
      {Paths::Combine({"a", "", "b/", "c"}), "a/b/c"},
      {Paths::Combine({}), ""},
      {Paths::ReplaceExtension("a/b.txt", ".json"), "a/b.json"},
      {Paths::ReplaceExtension("dir.old/file", "txt"), "dir.old/file.txt"},
      {Paths::ReplaceExtension("a.b.c", ""), "a.b"},
      {Paths::GetExistingDirectoryName("/tmp/not/there"), "/tmp"},
      {Paths::GetExistingDirectoryName("not/there"), ""},
  };
  for (const Row& row : rows) CHECK(row.result == row.expected);
  CHECK_THROWS_AS(Paths::MakeRelative("app", "/x"), ArgumentError);
}

TEST_CASE("the serializer reports what it couldn't read") {
  JsonSerializer json(false);
  using Levels = OrderedMap<std::string, std::vector<int32_t>>;
  CHECK(json.Serialize(Levels{{"a", {1, 2}}}) == R"({"a":[1,2]})");
  CHECK(json.Deserialize<Levels>(R"({"a":[1,2]})").At("a")[1] == 2);
  // The variant for bytes wraps the failure in an error that names the text and the wanted type;
  // the one for texts lets the JsonError through.
  CHECK_THROWS_WITH_AS(json.DeserializeBytes<Levels>("{]"),
                       "Failed to deserialize {] to object of type Dictionary<string, List<int>>",
                       SerializationException);
  CHECK_THROWS_AS(json.Deserialize<Levels>("{]"), JsonError);
  // Only the first text has a 5 at the path. A null element and a value of the wrong kind both
  // lead to the default, 7.
  for (const char* text : {R"({"a":{"b":[1,5]}})", R"({"a":{"b":[1,null]}})", R"({"a":3})"})
    CHECK(ValueOrDefault(Json::Parse(text), "a.b[1]", 7) == (strchr(text, '5') ? 5 : 7));
  for (const char* text : {"[]", "{}", R"("")", "null"}) CHECK(IsNullOrEmpty(Json::Parse(text)));
  // Zero, false and a blank text are values, so they don't count as empty.
  for (const char* text : {"[0]", R"(" ")", "0", "false"}) CHECK_FALSE(IsNullOrEmpty(Json::Parse(text)));
}

}  // namespace
}  // namespace utils
