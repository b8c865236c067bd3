#pragma once

namespace core {

class ITavrekEventGenerationCheckable {
 public:
  // Writes a warning for each listener that should have left with an earlier session.
  virtual void CheckGenerations() const = 0;

 protected:
  ~ITavrekEventGenerationCheckable() = default;
};

// Looks for forgotten listeners over all events that were registered with it.
class ITavrekEventGenerationChecker {
 public:
  virtual ~ITavrekEventGenerationChecker() = default;
  // Unregister an event before it is destroyed. One registered twice is checked twice.
  virtual void Register(ITavrekEventGenerationCheckable& checkable) = 0;
  virtual void Unregister(ITavrekEventGenerationCheckable& checkable) = 0;
  virtual void Check() = 0;
};

}  // namespace core
