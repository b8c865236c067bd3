/*
 * Derives a buff's target from the first value of its "target" filter, and throws if there is
 * none.
 */
#include "game/data/heroes/BuffTemplate.h"

#include "core/utils/StringExtensions.h"

namespace data {

void BuffTemplate::AfterRead() {
  const std::vector<std::string>* targets = filters.Find("target");
  if (!targets || targets->empty()) throw FormatError("its filters name no target");
  target = tryParseEnum<ModTargetType>(targets->front());
}

}  // namespace data
