/*
 * Sends a small record through the JSON service in both directions, as text and as a node, and
 * checks which inputs give nothing and which throw. The defaults of Goal matter, because a field
 * that the text leaves out keeps its default and is written out again.
 */
#include "core/json/IJsonParser.h"

#include <doctest/doctest.h>

#include "core/json/IJsonToDictionary.h"

using namespace core;

namespace {

// In JSON the names begin with a small letter, so ShopScene is written as shopScene.
ENUM(Place, int32_t, Default, ShopScene)

struct Goal {
  std::vector<std::string> ident;
  Place place = Place::ShopScene;
  FIELDS(ident, place)
};

}  // namespace

TEST_CASE("the JSON service reads and writes records, and returns nothing for an empty text") {
  IJsonParser parser;
  std::string text = R"({"ident":["a"],"place":"shopScene"})";
  CHECK(parser.serialize(*parser.deserialize<Goal>(R"({"ident":["a"]})")) == text);
  CHECK(parser.serialize(std::vector<uint32_t>{1, 2}) == "[1,2]");
  for (const char* nothing : {"", " \n", "null"}) {
    CHECK_FALSE(parser.deserialize<Goal>(nothing));
    CHECK_FALSE(IJsonToDictionary().parse(nothing));
  }
  CHECK_THROWS_AS(parser.deserialize<Goal>("{"), JsonError);

  // A record can be kept as a node of JSON until its class is known.
  Json node = parser.serializeNode(Goal{{"b"}, Place::Default});
  CHECK(parser.deserializeObjectFromNode<Goal>(node).place == Place::Default);
  CHECK(parser.deserializeObjectFromNodeArray<Goal>(Json::Array{node, node, node}).size() == 3);
  for (const Json& other : {Json(), Json(Json::Array{node}), Json("text")})
    CHECK_THROWS_AS(parser.deserializeObjectFromNode<Goal>(other), ArgumentError);

  // The members keep the order of the text: z stays in front of a.
  Json::Object members = *IJsonToDictionary().parse(R"({"z":1,"a":{"b":true}})");
  CHECK(members.front().key == "z");
  CHECK(members.At("a")["b"].AsBool());
  CHECK_THROWS(IJsonToDictionary().parse("[]"));
  CHECK(IJsonToDictionary::parseFlatJsonName("+a..params") ==
        std::vector<std::string>{"a", "", "+parameters"});
}
