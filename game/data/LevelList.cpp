#include "game/data/LevelList.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {

void LevelList::Set(int32_t number, const MilestoneData& level) {
  constexpr int32_t HighestLevel = 100'000;  // a wrong number in a data file must not use up all memory
  if (number < 0 || number > HighestLevel)
    return CustomLog::LogError(Format("{0} isn't a valid level number", number));
  if (number >= count()) _levels.resize(size_t(number) + 1);
  _levels[size_t(number)] = &level;
}

}  // namespace data
