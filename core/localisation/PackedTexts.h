#pragma once

#include <string>

#include "core/localisation/ILocalization.h"
#include "libs/base/OrderedMap.h"

namespace core {
class IStorage;
}

namespace localisation {

// Stands in for the localisation: the few English texts that the program brings along, without arguments or
// other languages. They are what the player reads before the game's dictionaries have come.
class PackedTexts final : public ILocalization {
 public:
  explicit PackedTexts(core::IStorage& packedFiles);

  std::string LocalizedOrKey(std::string_view key) const override;
  void SetLocale(const std::string&, bool, bool) override {}

 private:
  OrderedMap<std::string, std::string> _texts;
};

}  // namespace localisation
