/*
 * Gives the library of CustomerTemplate entries its dictionary name, "customers"; lookup comes
 * from ISimpleLibrary.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/shop/CustomerTemplate.h"

namespace data {

class ICustomerLibrary : public ISimpleLibrary<CustomerTemplate> {
 public:
  static constexpr std::string_view dictName = "customers";
};

}  // namespace data
