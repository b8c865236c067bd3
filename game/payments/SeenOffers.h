#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "libs/base/Namespaces.h"

namespace core {
class IWritableStorage;
}

namespace payments {

// The special offers that were seen on this device. Each change is saved at once.
class SeenOffers {
 public:
  static constexpr const char* SEEN_OFFERS_PATH = "offers/seen_offers.json";
  explicit SeenOffers(IWritableStorage& storage) : _storage(storage) {}

  void Read();
  bool Has(const std::string& ident) const { return std::ranges::count(_idents, ident) > 0; }
  void Add(const std::vector<std::string>& idents);
  template <class Condition>
  void RemoveIf(Condition condition) {
    if (std::erase_if(_idents, condition) > 0) Save();
  }

 private:
  void Save();

  IWritableStorage& _storage;
  std::vector<std::string> _idents;
};

}  // namespace payments
