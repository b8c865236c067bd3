/*
 * Checks how records that list their members in `FIELDS` are read from JSON and written back, in
 * the default format and in the account server's. The first table reads a text into `Everything`
 * and writes what has changed, so a row covers both directions; the second compares the messages
 * for faulty texts. Other tests cover deep nesting, broken UTF-8, inherited fields, clones and
 * files written by hand.
 */
#include "libs/base/Records.h"

#include <doctest/doctest.h>

#include <memory>

using namespace base;

namespace {

// JSON names begin in lower case and lose a trailing underscore, which C++ keywords need:
// `default_` is written as "default". `XPBoost` has the value 9 and becomes "xpBoost".
ENUM(Rarity, int32_t, common = 1, uncommon = 2, ShopScene = 4, default_ = 8, XPBoost)
FLAG_ENUM(Sides, uint8_t, none = 0, left = 1, right = 2, both = left | right)

struct Placement {
  // `y` starts at 7, so that a missing `y` can be told from one set to zero.
  int32_t x = 0, y = 7;
  FIELDS(x, y)
};

struct Everything {
  std::string template_;
  int64_t big = 0;
  uint64_t natural = 0;
  // Not zero, which makes it visible that null sets 0 instead of keeping the default.
  float share = 0.5f;
  double price = 0;
  Rarity rarity = Rarity::common;
  Sides sides = Sides::none;
  std::optional<int32_t> code;
  std::shared_ptr<Placement> place;
  std::vector<Placement> list;
  std::optional<std::vector<std::string>> tags;
  OrderedMap<Rarity, int32_t> counts;
  OrderedMap<int32_t, std::string> byLevel;
  Json args;
  RawJson raw;
  int32_t Type = 0;
  FIELDS(template_, big, natural, share, price, rarity, sides, code, place, list, tags, counts, byLevel, args,
         raw, As("type", Type))
};

struct Account {
  std::string RequestIp;
  std::optional<std::string> note;
  Rarity rarity = Rarity::uncommon;
  Placement place;
  int32_t id = 0;
  FIELDS(RequestIp, note, rarity, place, Required(As("ID", id)))
};

// A base class with a field that all derived records have.
struct Paid {
  std::vector<int32_t> price;
  void DescribeCommonFields(FieldList& list) { list.Add("price", {price}); }
};
struct Buy : Paid {
  std::string item;
  std::optional<int32_t> discount;
  FIELDS(item, UnlessNull(discount))
};

// Reads the text into a record, and returns its members that differ from the defaults.
std::string Again(std::string_view text) {
  Everything record;
  FillFromJson(record, text);
  Json all = ToJsonValue(record), defaults = ToJsonValue(Everything());
  Json changed = Json::Object();
  // Follows the order of `FIELDS`, not that of the text. A member that was set to its default
  // value doesn't show up.
  for (const auto& [key, value] : all.members())
    if (!(value == defaults[key])) changed.Member(key) = value;
  return changed.ToText();
}

}  // namespace

TEST_CASE("the game's JSON is read and written in its format") {
  struct Row {
    const char *text, *again;
  };
  // Whole numbers keep all 64 bits. Texts and numbers are converted if the member needs the other:
  // "12" is read as 12, and 5 in `template` as "5". An unknown enumeration number such as 77 is
  // kept, and "left, right" is 1 | 2, which has the name "both". If a key occurs twice, the last
  // value counts but the first place stays: "uncommon" becomes 3, still before "common".
  for (const Row& row : std::initializer_list<Row>{
           {R"({"template":"Tisch \"\u00fc\ud83d\ude00\"\n"})", R"({"template":"Tisch \"ü😀\"\n"})"},
           {R"({"TEMPLATE":"any case","unknown":{"deep":[1,{}]}})", R"({"template":"any case"})"},
           {R"({"big":-9223372036854775808,"natural":18446744073709551615})",
            R"({"big":-9223372036854775808,"natural":18446744073709551615})"},
           {R"({"big":"12","price":"1.5","template":5})", R"({"template":"5","big":12,"price":1.5})"},
           {R"({"big":3.0,"price":3,"share":0.1})", R"({"big":3,"share":0.1,"price":3.0})"},
           {R"({"price":1e300,"share":null})", R"({"share":0.0,"price":1E+300})"},
           {R"({"rarity":"SHOPSCENE"})", R"({"rarity":"shopScene"})"},
           {R"({"rarity":"xpBoost"})", R"({"rarity":"xpBoost"})"},
           {R"({"rarity":8})", R"({"rarity":"default"})"},
           {R"({"rarity":77})", R"({"rarity":77})"},
           {R"({"sides":"left, right"})", R"({"sides":"both"})"},
           {R"({"code":0,"place":{"x":1}})", R"({"code":0,"place":{"x":1,"y":7}})"},
           {R"({"list":[{"y":1},null],"tags":[]})", R"({"list":[{"x":0,"y":1},{"x":0,"y":7}],"tags":[]})"},
           {R"({"counts":{"uncommon":2,"common":1,"uncommon":3},"byLevel":{"10":"a","2":"b"}})",
            R"({"counts":{"uncommon":3,"common":1},"byLevel":{"10":"a","2":"b"}})"},
           {R"({"args":{"b":1,"a":1.0,"c":[null,true]},"raw": [1, 2] ,"type":4})",
            R"({"args":{"b":1,"a":1.0,"c":[null,true]},"raw":[1,2],"type":4})"},
       }) {
    CAPTURE(row.text);
    CHECK(Again(row.text) == row.again);
  }
}

TEST_CASE("a JSON error says where the mistake is") {
  struct Row {
    const char *text, *message;
  };
  for (const Row& row : std::initializer_list<Row>{
           {"{\"list\":[{\"x\":1},\n {\"x\":\"q\"}]}",
            "line 2, column 7, at list[1].x: expected a whole number"},
           {R"({"code":3000000000})", "line 1, column 9, at code: the number does not fit the field"},
           {R"({"rarity":4294967297})", "line 1, column 11, at rarity: the number does not fit the field"},
           {R"({"share":1e39})", "line 1, column 10, at share: the number does not fit the field"},
           {R"({"code":1.5})", "line 1, column 9, at code: expected a whole number"},
           {R"({"rarity":"legend"})", "line 1, column 11, at rarity: no such name in Rarity"},
           {R"({"big":1,})", "line 1, column 10: expected a text"},
           {R"({"big":1 "x":2})", "line 1, column 10, at big: expected ',' or '}'"},
           {R"({"template":"never)", "line 1, column 13, at template: the text never ends"},
           {R"({"big":01})", "line 1, column 8, at big: expected a whole number"},
           {R"({"args":tru})", "line 1, column 9, at args: expected true or false"},
           {R"({} x)", "line 1, column 4: something follows the end of the value"},
           {"", "line 1, column 1: the text ends where a value should be"},
       }) {
    CAPTURE(row.text);
    std::string message = "no error";
    try {
      FromJson<Everything>(row.text);
    } catch (const JsonError& error) {
      message = error.message();
    }
    CHECK(message == row.message);
  }
  CHECK_THROWS_AS(Json::Parse(std::string(100'000, '[')), JsonError);
  // Nearly 1e310, while the largest double is about 1.8e308.
  CHECK_THROWS_AS(Json::Parse(std::string(310, '9')), JsonError);
}

TEST_CASE("a value that is nested too deeply is read as null, and the rest of the message as usual") {
  const std::string deep = std::string(100'000, '[') + "1" + std::string(100'000, ']');
  Json message = Json::Parse("{\"data\": " + deep + ", \"name\": \"Night Shift\"}");
  CHECK(message["name"] == Json("Night Shift"));
  // The outer levels are still read as arrays; null takes the place of what lies too deep.
  CHECK(message["data"][0][0].isArray());
  CHECK(FromJson<std::vector<RawJson>>("[" + deep + ", 2]").at(1).text == "2");
}

TEST_CASE("broken UTF-8 is neither read nor written") {
  // 0xC3 begins a two-byte character, but "(" can't continue it. Only the one byte is replaced,
  // and "(" is kept.
  CHECK(Json::Parse("\"ü\xC3(\"").AsText() == "ü\uFFFD(");
  CHECK(Json::Parse("\"\\nü\xFF\"").AsText() == "\nü\uFFFD");
  // The quote after the broken byte must be kept and escaped; unescaped, it would end the written
  // text too early.
  CHECK(Json("ü\xC3\"").ToText() == "\"ü\uFFFD\\\"\"");
}

TEST_CASE(
    "the account server's JSON has snake case and numbers for enumerations, and null keeps the old value") {
  Account account;
  // Shows that a nested record is filled in place: the text gives only `y`, and `x` must stay 5.
  account.place.x = 5;
  FillFromJson(account, R"({"request_ip":"::1","note":null,"rarity":null,"place":{"y":1},"ID":3})",
               AccountJson);
  CHECK(ToJson(account, AccountJson) == R"({"request_ip":"::1","rarity":2,"place":{"x":5,"y":1},"ID":3})");
  // A missing key has no position of its own, so the error points to the last value read, the
  // empty text in column 15.
  CHECK_THROWS_WITH_AS(FillFromJson(account, R"({"request_ip":""})", AccountJson),
                       "line 1, column 15, at request_ip: the required key \"ID\" is missing", JsonError);
}

TEST_CASE("fields of a base class come first, and empty ones can be left out") {
  Buy buy;
  buy.price = {3};
  buy.item = "chest";
  CHECK(ToJson(buy) == R"({"price":[3],"item":"chest"})");
  buy.discount = 0;
  CHECK(ToJson(buy) == R"({"price":[3],"item":"chest","discount":0})");
}

TEST_CASE("a clone shares nothing with the original") {
  Everything first;
  first.place = std::make_shared<Placement>();
  Everything second = Clone(first);
  // A plain copy would share the `Placement`, and this change would show in `first`.
  second.place->x = 9;
  CHECK(first.place->x == 0);
}

TEST_CASE("files written by hand may have comments and trailing commas") {
  // The quote inside the comment must not begin a text.
  Json value = Json::Parse("{ // a door\n \"size\": [2, 3,], // wide \" quote\n}", JsonReader::relaxed);
  CHECK(value.ToText(1) == "{\n \"size\": [\n  2,\n  3\n ]\n}");
  CHECK_THROWS_AS(Json::Parse("{} // no"), JsonError);
}
