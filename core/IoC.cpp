/*
 * Makes services from registered factories on the first request and keeps one object per type.
 * Find() and FindRequired() go through FindOrMake(), which looks into _instances before it calls
 * Make(); Create() goes to Make() directly, so its object is new and isn't kept. Removal has a
 * fixed order: Dispose() while the service still works, then Retire(), and last the release of the
 * memory, which Remove() and ClearInstances() leave to a task for the main thread.
 */
#include "core/IoC.h"

#include <algorithm>

#include "core/UnresolvedDependencyError.h"
#include "libs/base/Guarded.h"
#include "libs/base/MainThread.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

void Dispose(const Service& service) {
  if (service.disposable) Guarded("disposing a service", [&] { service.disposable->Dispose(); });
}

// From here on references to the service read as none, and its listeners are deaf.
void Retire(Service& service) { service.life.End(); }

// Frees the youngest first: the older ones may be what it refers to.
void Free(std::vector<Service>& services) {
  while (!services.empty()) services.pop_back();
}

}  // namespace

// Nothing is disposed here, unlike in ClearInstances(). The copies in `services` keep the objects
// alive past Clear(), so that all of them are retired before the first is freed.
IoC::~IoC() {
  std::vector<Service> services = Made();
  _instances.Clear();
  std::ranges::for_each(services, Retire);
  Free(services);
}

std::vector<ServiceType> IoC::registered() const {
  std::vector<ServiceType> types;
  for (const auto& [type, factory] : _factories) types.push_back(type);
  return types;
}

bool IoC::IsRegistered(ServiceType type) const {
  return type == ServiceType::Of<IIoC>() || _factories.Contains(type);
}

void IoC::Add(ServiceType type, Factory factory) {
  if (!_factories.TryAdd(type, std::move(factory)))
    throw ArgumentError(Format("{0} is registered already", type.fullName()), "type");
}

// Only an unresolved dependency turns into an empty result; other exceptions from a factory pass
// through to the caller.
IIoC::Found IoC::Find(ServiceType type, bool silent) {
  try {
    if (type == ServiceType::Of<IIoC>()) return {static_cast<IIoC*>(this), life()};
    Service service = FindOrMake(type);
    return {service.object.get(), service.life};
  } catch (const UnresolvedDependencyError& error) {
    if (!silent) logging::CustomLog::LogError(error.message());
    return {};
  }
}

void* IoC::FindRequired(ServiceType type) {
  if (type == ServiceType::Of<IIoC>()) return static_cast<IIoC*>(this);
  Service service = FindOrMake(type);
  // Catches a factory that made nothing and a failed look-up that FindOrMake() remembered.
  if (!service.object) ThrowUnresolved(type, "");
  return service.object.get();
}

std::shared_ptr<void> IoC::Create(ServiceType type) {
  Service service = Make(type);
  if (service.listener) service.listener->OnCreated(*this);
  return service.object;
}

Service IoC::FindOrMake(ServiceType type) {
  if (const Service* known = _instances.Find(type)) return *known;
  if (!_factories.Contains(type)) {
    // Remembers the failure: the next Find() gets an empty service from _instances and logs
    // nothing.
    _instances.Set(type, {});
    ThrowUnresolved(type, "");
  }
  Service service = Make(type);
  // Stored before OnCreated(), so that a listener which asks for its own type gets this object and
  // not a second one.
  _instances.Set(type, service);
  if (service.listener) service.listener->OnCreated(*this);
  return service;
}

Service IoC::Make(ServiceType type) {
  const Factory* known = _factories.Find(type);
  if (!known) ThrowUnresolved(type, "");
  // If A needs B and B needs A, _beingMade holds A and B when A is requested again. The message
  // then names A, which needs itself, needed by B, needed by A.
  if (std::ranges::count(_beingMade, type)) ThrowUnresolved(type, ", which needs itself");

  // Takes the type off the chain even if the factory throws, so that later requests aren't
  // mistaken for circles.
  struct Link {
    Link(std::vector<ServiceType>& chain, ServiceType type) : chain(chain) { chain.push_back(type); }
    ~Link() { chain.pop_back(); }
    std::vector<ServiceType>& chain;
  } link(_beingMade, type);
  Factory factory = *known;  // what runs now may register more
  Service service = factory(*this);
  if (service.receiver) service.receiver->SetIoCContext(*this);
  return service;
}

void IoC::ThrowUnresolved(ServiceType type, std::string_view why) const {
  std::string message = Format("Unresolved dependency: {0}{1}", type.fullName(), why);
  for (size_t i = _beingMade.size(); i-- > 0;) message += Format(", needed by {0}", _beingMade[i].name());
  throw UnresolvedDependencyError(message);
}

void IoC::Remove(ServiceType type) {
  const Service* known = _instances.Find(type);
  if (!known) return;
  Service service = *known;
  Dispose(service);
  _instances.Remove(type);
  Retire(service);
  // The task does nothing but hold a reference, so that the object can outlive this call, even if
  // the service removed itself.
  MainThread::Post([service] {});
}

void IoC::ClearInstances() {
  // Those being disposed may still use the others, or even make new ones.
  for (size_t i = 0; i < _instances.size(); ++i) Dispose(Service((_instances.begin() + ptrdiff_t(i))->value));
  // Collected only after the loop, so that services made during the disposal are retired and freed
  // too.
  std::vector<Service> services = Made();
  _instances.Clear();
  std::ranges::for_each(services, Retire);
  MainThread::Post([services]() mutable { Free(services); });
}

std::vector<Service> IoC::Made() const {
  std::vector<Service> services;
  for (const auto& [type, service] : _instances)
    if (service.object) services.push_back(service);
  return services;
}

void detail::ThrowUnfitting(ServiceType wanted) {
  throw InvalidOperationError(Format("'{0}' not IsInstanceOfType", wanted.name()));
}

}  // namespace core
