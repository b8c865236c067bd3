#pragma once

namespace core {

class ITavrekEventGenerationCheckable {
 public:
  // Logs a warning for each listener that should have been removed at the end of an earlier session.
  virtual void CheckGenerations() const = 0;

 protected:
  ~ITavrekEventGenerationCheckable() = default;
};

// Checks all registered events for listeners that are left over from earlier sessions.
class ITavrekEventGenerationChecker {
 public:
  virtual ~ITavrekEventGenerationChecker() = default;
  // Call Unregister before the event is destroyed. An event that is registered twice is checked twice.
  virtual void Register(ITavrekEventGenerationCheckable& checkable) = 0;
  virtual void Unregister(ITavrekEventGenerationCheckable& checkable) = 0;
  virtual void Check() = 0;
};

}  // namespace core
