/*
 * Makes services on demand and keeps one instance for each type that is looked up. A look-up
 * follows aliases to a factory, whose constructor arguments cause further look-ups here, so those
 * dependencies are stored before the service itself. `_instances` answers look-ups, while `_owned`
 * keeps the objects in order of age until they are freed. ClearInstances works in stages: Dispose
 * runs while Refs still work, then the Refs end, and the objects are freed later through
 * MainThread::Post.
 */
#include "core/container/IoC.h"

#include <algorithm>

#include "core/container/UnresolvedDependencyError.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/MainThread.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace core {

IoC::Service::Service(const MadeService& made) : MadeService(made) {
  if (!object) return;
  owner = {object, destroy};
  // A Tracked object shares its own flag, so removing the service also ends Refs made with the
  // object's life().
  life = tracked ? tracked->life() : AliveFlag::New();
}

// ---- registration

void IIoC::AddClass(ServiceType type, MadeService (*factory)(IIoC&)) { Add(type, factory); }

void IoC::Add(ServiceType type, Factory factory) {
  CheckNew(type);
  _factories.Set(type, std::move(factory));
}

void IoC::AddAlias(ServiceType type, Alias alias) {
  CheckNew(type);
  _aliases.Set(type, alias);
}

// Checks both maps, because FindOrMake tries aliases before factories: an alias would hide a
// factory of the same type.
void IoC::CheckNew(ServiceType type) const {
  if (_factories.Contains(type) || _aliases.Contains(type))
    throw ArgumentError(Format("{0} is registered already", type.fullName()), "type");
}

std::vector<ServiceType> IoC::registered() const {
  std::vector<ServiceType> types;
  for (const auto& [type, factory] : _factories) types.push_back(type);
  for (const auto& [type, alias] : _aliases) types.push_back(type);
  return types;
}

// The container counts as registered, so a constructor parameter IIoC& gets the container and
// doesn't use up one of the extra objects.
bool IoC::IsRegistered(ServiceType type) const {
  return type == ServiceType::Of<IIoC>() || _factories.Contains(type) || _aliases.Contains(type);
}

// ---- look-up

IIoC::Found IoC::Find(ServiceType type, bool silent) {
  if (type == ServiceType::Of<IIoC>()) return {static_cast<IIoC*>(this), life()};
  try {
    Service service = FindOrMake(type);
    return {service.interface, service.life};
  } catch (const UnresolvedDependencyError& error) {
    // A registered service that lacks a dependency is logged even in a passing container.
    bool isExpected = _kind == Kind::passing && !IsRegistered(type);
    if (!silent && !isExpected) CustomLog::log().LogError("IoC", error.message());
    return {};
  }
}

void* IoC::FindRequired(ServiceType type) {
  if (type == ServiceType::Of<IIoC>()) return static_cast<IIoC*>(this);
  Service service = FindOrMake(type);
  // An earlier look-up may have stored an empty entry for this type. FindOrMake then returns it
  // without raising an error.
  if (!service.object) ThrowUnresolved(type);
  return service.interface;
}

void* IoC::RequireToKeep(ServiceType type) {
  if (_kind == Kind::passing && _servicesBeingMade == 0)
    throw InvalidOperationError(
        Format("{0} exists only during a visit. Only services of the same container may keep it; others need "
               "a Ref<{0}>",
               type.name()));
  return FindRequired(type);
}

IoC::Service IoC::FindOrMake(ServiceType type) {
  if (const Service* known = _instances.Find(type)) return *known;
  if (const Alias* alias = _aliases.Find(type)) {
    Service service = FindOrMake(alias->known);
    if (service.object) service.interface = alias->cast(service.interface);
    return service;
  }
  // Remembers the miss before Make raises the error, so later calls of Find return none without
  // logging again. The empty entry stays until Remove or ClearInstances, even if the type is
  // registered meanwhile.
  if (!_factories.Contains(type)) _instances.Set(type, {});
  // Counts down even if Make throws. The count still includes this service during OnCreated, so
  // RequireToKeep works there too.
  struct Making {
    explicit Making(int& count) : count(++count) {}
    ~Making() { --count; }
    int& count;
  } making(_servicesBeingMade);
  Service service = Make(type);
  // Must come before OnCreated: a listener may look up services that need this one, and they must
  // find it instead of making a second.
  _instances.Set(type, service);
  _owned.push_back(service.owner);
  if (service.listener) service.listener->OnCreated(*this);
  return service;
}

std::shared_ptr<void> IoC::Create(ServiceType type) {
  if (const Alias* alias = _aliases.Find(type)) {
    std::shared_ptr<void> made = Create(alias->known);
    // Shares ownership with `made` but points to the alias's interface, which may have another
    // address.
    return {made, alias->cast(made.get())};
  }
  // Nothing is stored in `_instances` or `_owned`: each call makes a new object, which lives as
  // long as the caller's pointer.
  Service service = Make(type);
  if (service.listener) service.listener->OnCreated(*this);
  return {service.owner, service.interface};
}

IoC::Service IoC::Make(ServiceType type) {
  const Factory* known = _factories.Find(type);
  if (!known) ThrowUnresolved(type);
  // Without this check, two constructors that need each other would recurse until the stack
  // overflows.
  if (std::ranges::count(_beingMade, type)) ThrowUnresolved(type, ", which needs itself");

  struct Link {
    Link(std::vector<ServiceType>& chain, ServiceType type) : chain(chain) { chain.push_back(type); }
    ~Link() { chain.pop_back(); }
    std::vector<ServiceType>& chain;
  } link(_beingMade, type);
  Factory factory = *known;  // a copy, because registering others invalidates `known`
  Service service(factory(*this));
  if (service.receiver) service.receiver->SetIoCContext(*this);
  return service;
}

void IoC::ThrowUnresolved(ServiceType type, std::string_view why) const {
  std::string message = Format("Unresolved dependency: {0}{1}", type.fullName(), why);
  // Goes from the innermost object outwards. If A needs B and B needs an unregistered C,
  // `_beingMade` is {A, B} and the message ends with "C, needed by B, needed by A".
  for (size_t i = _beingMade.size(); i-- > 0;) message += Format(", needed by {0}", _beingMade[i].name());
  throw UnresolvedDependencyError(message);
}

std::vector<MadeService> IoC::Made() const {
  std::vector<MadeService> made;
  for (const auto& [type, service] : _instances)
    if (service.object) made.push_back(service);
  return made;
}

// ---- removing services

void IoC::Dispose(const Service& service) {
  if (service.disposable) CatchAndLog("disposing a service", [&] { service.disposable->Dispose(); });
}

// Forgets all services and returns the objects that the caller must free. Refs to services become none, and
// their event handlers aren't called any more.
IoC::Owned IoC::Retire() {
  for (auto& [type, service] : _instances) service.life.End();
  _instances.Clear();
  _untilCleared.End();
  return std::exchange(_owned, {});
}

// Frees the newest objects first, because they may refer to older ones.
void IoC::Free(Owned& owned) {
  while (!owned.empty()) owned.pop_back();
}

IoC::~IoC() {
  Owned owned = Retire();
  Free(owned);
}

// Gives up the container's share of the object, but not at once, so an object may abandon itself
// from one of its own methods. Unknown objects are ignored.
void IoC::Abandon(const void* object) {
  auto place =
      std::ranges::find(_owned, object, [](const auto& owned) -> const void* { return owned.get(); });
  if (place == _owned.end()) return;
  MainThread::Post([last = std::move(*place)] {});
  _owned.erase(place);
}

// Ends the service but doesn't free it: `_owned` keeps the object until the container is cleared
// or destroyed, or the object is abandoned. The next look-up makes a new one.
void IoC::Remove(ServiceType type) {
  if (const Alias* alias = _aliases.Find(type)) return Remove(alias->known);
  const Service* known = _instances.Find(type);
  if (!known) return;
  // A copy, because Dispose may change `_instances` and so invalidate `known`.
  Service service = *known;
  Dispose(service);
  _instances.Remove(type);
  service.life.End();
}

void IoC::ClearInstances() {
  // Uses an index and copies, because a service that is being disposed may add new ones to `_instances`.
  for (size_t i = 0; i < _instances.size(); ++i) Dispose(Service(_instances.begin()[ptrdiff_t(i)].value));
  // Retire runs now, so Refs end immediately; only the freeing waits. A service may therefore
  // clear its own container.
  MainThread::Post([owned = Retire()]() mutable { Free(owned); });
  // Must follow Retire, which ends the old flag. Registrations remain, so the container can make
  // services again.
  _untilCleared = AliveFlag::New();
}

void detail::ThrowUnfitting(ServiceType wanted) {
  throw InvalidOperationError(Format("'{0}' not IsInstanceOfType", wanted.name()));
}

}  // namespace core
