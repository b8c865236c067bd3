#include "core/events/TavrekEventWrapper.h"

#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core::detail {

void LogRejectedListener(std::string_view targetType, const std::source_location& place) {
  // The line names the place of the call, which tells the function.
  CustomLog::LogError(Format("Reject adding listener: {0} if clean up delayed", targetType), place);
}

void CheckGeneration(int32_t generation, std::string_view callbackType, std::string_view targetType) {
  if (generation < GlobalEventsName::EventGeneration())
    TheConsole().Write(ConsoleKind::warning,
                       Format("Generation leak from {0}, registered in gen {1} by target type {2}",
                              callbackType, generation, targetType));
}

}  // namespace core::detail
