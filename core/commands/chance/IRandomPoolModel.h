#pragma once

#include <cstdint>
#include <string_view>

namespace commands {

// Chance of two kinds. For rolls that the server must be able to repeat, numbers that it has drawn
// beforehand, in pools with names. For what only the player sees, numbers of this device.
class IRandomPoolModel {
 public:
  virtual ~IRandomPoolModel() = default;

  // The next number of the pool, or of the default one. -1, and an error in the log, when there is none.
  virtual int32_t GetServerRandom(std::string_view ident) = 0;
  virtual int32_t GetServerRandom() = 0;

  // From 0 to 100; from 0 to below the maximum; from the minimum to below the maximum.
  virtual int32_t GetLocalRandom() = 0;
  virtual int32_t GetLocalRandom(int32_t maxValue) = 0;
  virtual int32_t GetLocalRandom(int32_t minValue, int32_t maxValue) = 0;
  virtual double GetLocalRandomFloat(double minValue, double maxValue) = 0;
};

}  // namespace commands
