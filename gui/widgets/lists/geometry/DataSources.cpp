/*
 * Implements the parts of SimpleDataSource that don't depend on the type of the items.
 */
#include "gui/widgets/lists/geometry/DataSources.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {

float SimpleDataSource::totalHolderSize() const {
  int last = TotalCount() - 1;
  // The spacing after the last row isn't included.
  return last < 0 ? 0 : GetElementPosition(last) + GetElementSize(last);
}

bool SimpleDataSource::CanRemove(int index, size_t count) {
  // A negative index passes this check, but RemoveItem then throws for it.
  if (index >= int(count)) CustomLog::LogError(Format("there is no data at index {0}", index));
  return index < int(count);
}

bool SimpleDataSource::CanRemoveLast(size_t count) {
  if (count == 0) CustomLog::LogError("there is no data");
  return count > 0;
}

}  // namespace gui
