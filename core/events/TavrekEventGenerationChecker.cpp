/*
 * Keeps plain pointers to registered events and asks them in turn to report leftover listeners.
 */
#include "core/events/TavrekEventGenerationChecker.h"

#include <algorithm>

#include "core/container/IIoC.h"

namespace core {

void TavrekEventGenerationChecker::Register(ITavrekEventGenerationCheckable& checkable) {
  _checkables.push_back(&checkable);
}

void TavrekEventGenerationChecker::Unregister(ITavrekEventGenerationCheckable& checkable) {
  // Removes one entry at most: an event registered twice needs two calls, and an unknown one is
  // ignored.
  auto place = std::ranges::find(_checkables, &checkable);
  if (place != _checkables.end()) _checkables.erase(place);
}

void TavrekEventGenerationChecker::Check() {
  for (size_t i = 0; i < _checkables.size(); ++i) _checkables[i]->CheckGenerations();
}

void TavrekEventGenerationCheckerInitializer::RegisterServices(IIoC& ioc) {
  ioc.Register<ITavrekEventGenerationChecker, TavrekEventGenerationChecker>();
}

}  // namespace core
