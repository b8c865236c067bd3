#pragma once

#include <memory>
#include <string>

#include "libs/base/Namespaces.h"

namespace commands {
class Timer;
}

namespace payments {

// The timers of offers that disappear after a time.
struct OffersTimersHelper {
  static std::string ConstructTimerIdent(const std::string& offerIdent) { return "[offer]_" + offerIdent; }
  // The offer's timer, or null if the offer doesn't disappear.
  static std::shared_ptr<Timer> GetTimer(const std::string& offerIdent);
  static bool HasTimer(const std::string& offerIdent) { return GetTimer(offerIdent) != nullptr; }
};

}  // namespace payments
