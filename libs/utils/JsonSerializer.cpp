/*
 * Walks parsed JSON by a textual path and provides the codec that reads loosely written flags.
 */
#include "libs/utils/JsonSerializer.h"

#include "libs/base/Text.h"

namespace utils {

const Json& SelectToken(const Json& token, std::string_view path) {
  const Json* found = &token;
  // Setting a dot before each bracket makes an index a step of its own: "a.b[2]" becomes "a.b.[2]"
  // and gives "a", "b" and "[2]".
  for (const std::string& step : Split(ReplaceAll(path, "[", ".["), '.')) {
    // The number between the brackets is the index. Text that isn't a number becomes SIZE_MAX,
    // which lies past the end of an array.
    if (step.starts_with('['))
      found = &(*found)[size_t(ParseNumber<uint64_t>(step.substr(1, step.size() - 2)).value_or(SIZE_MAX))];
    else if (!step.empty() && step != "$")
      found = &(*found)[std::string_view(step)];
  }
  return *found;
}

const Codec BoolConverter{
    .kind = Codec::Kind::boolean,
    .read =
        [](const Codec&, void* value, JsonReader& in, const JsonStyle&) {
          // The raw text still has its quotes, so the string "1" is compared as three characters.
          std::string_view raw = in.ReadRaw();
          *static_cast<bool*>(value) = raw == "true" || raw == "1" || raw == "\"1\"";
        },
    .write = [](const Codec&, const void* value, JsonWriter& out,
                const JsonStyle&) { out.Bool(*static_cast<const bool*>(value)); },
    .copy = [](const Codec&, void* to,
               const void* from) { *static_cast<bool*>(to) = *static_cast<const bool*>(from); }};

}  // namespace utils
