/*
 * Declares the list of events behind ITavrekEventGenerationChecker, and the initializer that
 * registers it in the container.
 */
#pragma once

#include <vector>

#include "core/container/IServiceInitializer.h"
#include "core/events/ITavrekEventGenerationChecker.h"

namespace core {

class TavrekEventGenerationChecker final : public ITavrekEventGenerationChecker {
 public:
  void Register(ITavrekEventGenerationCheckable& checkable) override;
  void Unregister(ITavrekEventGenerationCheckable& checkable) override;
  void Check() override;

 private:
  // Not owned, and duplicates are kept, so a destroyed event must not stay in here.
  std::vector<ITavrekEventGenerationCheckable*> _checkables;
};

class TavrekEventGenerationCheckerInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
