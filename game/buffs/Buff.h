#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "libs/base/Namespaces.h"

namespace data {
struct BuffTemplate;
}  // namespace data

namespace buffs {

// A buff from one source, for example a talent. It replaces an older buff with the same source and template.
struct Buff {
  std::string sourceIdent;
  const BuffTemplate* template_ = nullptr;  // never null
  std::vector<int32_t> value;
  double startTime = 0, expireTime = 0;  // the server's Unix time; expireTime 0: the buff never ends

  std::string key() const;  // combines the source and the template's name
  int32_t CreateUId() const;
  int32_t CreateSourceIdentCode() const { return CreateSourceIdentCode(sourceIdent); }
  static int32_t CreateSourceIdentCode(std::string_view sourceIdent);
};

}  // namespace buffs
