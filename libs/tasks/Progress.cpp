/*
 * Listens to several progress sources, and announces their average when it changes.
 */
#include "libs/tasks/Progress.h"

#include <algorithm>
#include <cmath>

namespace tasks {

CompositeProgressTracker::CompositeProgressTracker(Sources trackersCollection)
    : _trackersCollection(std::move(trackersCollection)) {
  for (const auto& source : _trackersCollection)
    source->OnProgressChanged.Add(this, &CompositeProgressTracker::UpdateProgress);
  UpdateProgress(0);
}

void CompositeProgressTracker::UpdateProgress(float) {
  float sum = 0;
  for (const auto& source : _trackersCollection) sum += source->Progress();
  float progress =
      _trackersCollection.empty() ? 1 : std::clamp(sum / float(_trackersCollection.size()), 0.0f, 1.0f);
  // Sources at 0.5 and 1 give 0.75. A smaller change isn't stored either, so tiny steps add up
  // until they are announced.
  if (std::abs(progress - _progress) < 1e-6f) return;
  _progress = progress;
  OnProgressChanged.Raise(progress);
}

}  // namespace tasks
