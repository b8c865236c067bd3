#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "libs/base/Namespaces.h"

namespace data {
struct BuffTemplate;
}  // namespace data

namespace buffs {

// One source's gift of one kind of buff. The same source giving the same kind again renews it.
struct Buff {
  std::string sourceIdent;
  const BuffTemplate* template_ = nullptr;  // never null
  std::vector<int32_t> value;
  double startTime = 0, expireTime = 0;  // the server's time; an end of 0 is never

  std::string key() const;  // its source and its kind
  int32_t CreateUId() const;
  int32_t CreateSourceIdentCode() const { return CreateSourceIdentCode(sourceIdent); }
  static int32_t CreateSourceIdentCode(std::string_view sourceIdent);
};

}  // namespace buffs
