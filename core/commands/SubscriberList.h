#pragma once

#include <span>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "core/commands/Handlers.h"
#include "core/container/IIoC.h"

namespace commands {

// Lists which classes handle commands, and which services must exist before the player's state arrives. Each
// feature has its own list; app/AllSubscribers.cpp joins and sorts them:
//
//   list.AtStart<ISchedulerService, SchedulerService>();
//   list.OnDemand<MergeAccountsPresenter>();
//
// The order matters: services are created in it, and if two classes handle the same command, the first one
// gets it.
class SubscriberList {
 public:
  struct Entry {
    const std::type_info* type = nullptr;  // null: the service handles no commands
    void (*bindHandlers)(Handlers& on) = nullptr;
    void (*createAtStart)(core::IIoC& ioc) = nullptr;  // null: created when it is first needed
    std::string_view name;
  };

  template <class Interface, class Service>
  void AtStart() {
    _all.push_back({&typeid(Service), &Service::BindHandlers, &Create<Interface>, NameOfType<Service>()});
  }
  template <class Service>
  void OnDemand() {
    _all.push_back({&typeid(Service), &Service::BindHandlers, nullptr, NameOfType<Service>()});
  }
  // Adds a service that must exist from the start, but handles no commands.
  template <class Interface>
  void AtStart() {
    _all.push_back({nullptr, nullptr, &Create<Interface>, NameOfType<Interface>()});
  }

  // Sorts the list by these names. Classes that aren't named come last, in their old order. Raises an error
  // for a name that isn't in the list.
  void SortBy(std::span<const std::string_view> classNames);

  const std::vector<Entry>& all() const { return _all; }

 private:
  template <class Interface>
  static void Create(core::IIoC& ioc) {
    ioc.Require<Interface>();
  }
  std::vector<Entry> _all;
};

}  // namespace commands
