/*
 * Hands the caller's callback to the main thread with 0 milliseconds as its result.
 */
#include "external/NoExternalSdks.h"

#include "libs/base/MainThread.h"

namespace external {

void NoExternalSdks::PreInit(base::Delegate<int64_t> onPreInitFinished) {
  base::MainThread::Post([onPreInitFinished] { onPreInitFinished(0); });
}

}  // namespace external
