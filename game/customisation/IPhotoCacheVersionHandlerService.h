#pragma once

#include <cstdint>

namespace customisation {

// The game's data can declare all portraits on the device out of date, by raising a number.
class IPhotoCacheVersionHandlerService {
 public:
  virtual ~IPhotoCacheVersionHandlerService() = default;
  virtual int32_t actualVersion() const = 0;
  virtual int32_t localVersion() const = 0;  // the version of the photos on the device
  virtual void SetNewCacheVersionAndSave(int32_t version) = 0;
};

}  // namespace customisation
