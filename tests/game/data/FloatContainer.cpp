/*
 * Checks how fixed-point numbers get from JSON to a double and back. A value is divided by its own
 * delimiter or, if it brings none, by the global one, and it is written back as it was stored, not
 * as the quotient.
 */
#include "game/data/FloatContainer.h"

#include <doctest/doctest.h>

using namespace data;

namespace {

struct Prices {
  FloatContainer skip;
  std::optional<FloatContainer> modifier;
  FIELDS(skip, modifier)
};

}  // namespace

TEST_CASE("fixed-point numbers are read in all their forms") {
  FloatContainer::SetGlobalDelimiter(100);
  struct {
    const char* text;
    double skip;
    std::optional<double> modifier;
    const char* written;
  } const cases[] = {
      {R"({"skip":150,"modifier":{"value":3,"delimiter":4}})", 1.5, 0.75,
       R"({"skip":150,"modifier":{"value":3,"delimiter":4}})"},
      {R"({"skip":{"value":150},"modifier":{"delimiter":null}})", 1.5, 0.0, R"({"skip":150,"modifier":0})"},
      {R"({"skip":null,"modifier":null})", 0.0, {}, R"({"skip":0,"modifier":null})"},
  };
  // With the global delimiter 100, the value 150 reads as 1.5, while 3 with its own delimiter 4
  // gives 0.75.
  for (const auto& [text, skip, modifier, written] : cases) {
    CAPTURE(text);
    Prices prices = FromJson<Prices>(text);
    CHECK(prices.skip == skip);
    CHECK(prices.modifier.has_value() == modifier.has_value());
    if (modifier) CHECK(*prices.modifier == *modifier);
    CHECK(ToJson(prices) == written);
  }
  for (const char* wrong : {R"({"skip":1.5})", R"({"skip":[1]})"})
    CHECK_THROWS_AS(FromJson<Prices>(wrong), JsonError);

  // The delimiter is shared by the whole process, so it is set back for later tests. With 0
  // nothing is divided.
  FloatContainer::SetGlobalDelimiter(0);
  CHECK(FloatContainer{150} == 150.0);
}
