#pragma once

#include <span>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "core/commands/Handlers.h"
#include "core/container/IIoC.h"

namespace commands {

// Lists the classes that handle commands, and the services that must exist before the player's state arrives.
// app::AllSubscribers calls a function of each feature, which adds the feature's classes:
//
//   list.AtStart<ISchedulerService, SchedulerService>();
//   list.OnDemand<MergeAccountsPresenter>();
//
// The AtStart services are created in the order of this list. If two classes have a handler for the same
// command, only the class that comes first in the list receives the command.
class SubscriberList {
 public:
  struct Entry {
    const std::type_info* type = nullptr;  // null: the service handles no commands
    void (*bindHandlers)(Handlers& on) = nullptr;
    void (*createAtStart)(core::IIoC& ioc) = nullptr;  // null: the service is created when it is first needed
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
  // Adds a service that must exist before the player's state arrives, but handles no commands.
  template <class Interface>
  void AtStart() {
    _all.push_back({nullptr, nullptr, &Create<Interface>, NameOfType<Interface>()});
  }

  // Moves the named classes to the front of the list, in the order of `classNames`. The other classes keep
  // their order. Raises an error for a name that isn't in the list.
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
