#pragma once

#include <cstdint>

namespace customisation {

// The version of the portraits that are saved on the device. If the game's data has a higher version, all
// saved portraits are out of date.
class IPhotoCacheVersionHandlerService {
 public:
  virtual ~IPhotoCacheVersionHandlerService() = default;
  virtual int32_t actualVersion() const = 0;  // the newest version of the portraits
  virtual int32_t localVersion() const = 0;   // the version of the portraits on the device
  virtual void SetNewCacheVersionAndSave(int32_t version) = 0;
};

}  // namespace customisation
