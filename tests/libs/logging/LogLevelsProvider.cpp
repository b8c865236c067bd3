/*
 * Reads levels given as numbers or names, and copies them to a second table as JSON.
 */
#include "libs/logging/LogLevelsProvider.h"

#include <doctest/doctest.h>

using namespace logging;

TEST_CASE("the log levels of all tags are read from JSON, and written as JSON") {
  SerializableLogLevelsProvider table, copy;
  table.SetData(R"({"Http":3,"Shop":"Error"})");
  // The text is refused as a whole: "Http" stays at 3, Warning, although its new value 1 could be
  // read.
  CHECK_THROWS_WITH(table.SetData(R"({"Http":1,"Shop":[]})"), "Deserialization failed");
  copy.SetData(table.GetData());
  CHECK(copy.GetLogLevel("Http") == LogLevel::Warning);
  CHECK(copy.GetLogLevel("Shop") == LogLevel::Error);
  CHECK(copy.GetLogLevel("Other") == LogLevel::Info);
}
