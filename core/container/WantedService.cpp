#include "core/container/WantedService.h"

#include <utility>

namespace core {
namespace {

constinit const WantedService* first = nullptr;  // the list is complete before main is called

}  // namespace

WantedService::WantedService(ServiceType type, bool mayBeExtra)
    : type(type), mayBeExtra(mayBeExtra), _next(std::exchange(first, this)) {}

std::vector<WantedService> WantedService::All() {
  std::vector<WantedService> all;
  for (const WantedService* wanted = first; wanted; wanted = wanted->_next) all.push_back(*wanted);
  return all;
}

}  // namespace core
