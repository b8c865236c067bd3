/*
 * Adds a service to the dispatcher that the container supplies, and later removes it from the same
 * one.
 */
#include "core/commands/BaseRKCommandSubscriber.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/IIoC.h"

namespace commands {

void BaseRKCommandSubscriber::OnCreated(core::IIoC& ioc) {
  _dispatcher = ioc.GetClass<IRKCommandDispatcher>();
  if (_dispatcher) _dispatcher->AddSubscriber(*this);
}

void BaseRKCommandSubscriber::Dispose() {
  if (_dispatcher) _dispatcher->RemoveSubscriber(*this);
  // Makes a second Dispose do nothing.
  _dispatcher = nullptr;
}

}  // namespace commands
