#pragma once

#include <span>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "core/commands/Handlers.h"
#include "core/container/IIoC.h"

namespace commands {

// Lists who hears commands, and which services are made at every connect, so that they hear the first sync.
// Each feature lists its own, and app/AllSubscribers.cpp gathers and sorts them:
//
//   list.AtStart<ISchedulerService, SchedulerService>();
//   list.OnDemand<MergeAccountsPresenter>();
//
// The order matters: services are made in it, and where two classes want the same command the first gets it.
class SubscriberList {
 public:
  struct Entry {
    const std::type_info* type = nullptr;  // none: the service handles no commands
    void (*bindHandlers)(Handlers& on) = nullptr;
    void (*createAtStart)(core::IIoC& ioc) = nullptr;  // none: made when somebody needs it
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
  // For a service that must exist, but handles no commands.
  template <class Interface>
  void AtStart() {
    _all.push_back({nullptr, nullptr, &Create<Interface>, NameOfType<Interface>()});
  }

  // Classes that aren't named come last, in the order they had. A name that fits none is an error.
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
