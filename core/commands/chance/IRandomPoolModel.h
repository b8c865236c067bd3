#pragma once

#include <cstdint>
#include <string_view>

namespace commands {

// Gives random numbers of two kinds. For rolls that the server must be able to repeat, it takes them from
// named pools that the server has drawn beforehand. For what only the player sees, this device draws them.
class IRandomPoolModel {
 public:
  virtual ~IRandomPoolModel() = default;

  // The next number of the pool, or of the default one. -1, and an error in the log, when there is none.
  virtual int32_t GetServerRandom(std::string_view ident) = 0;
  virtual int32_t GetServerRandom() = 0;

  // These three give a number from 0 to 100; from 0 to below the maximum; and from the minimum to below the
  // maximum.
  virtual int32_t GetLocalRandom() = 0;
  virtual int32_t GetLocalRandom(int32_t maxValue) = 0;
  virtual int32_t GetLocalRandom(int32_t minValue, int32_t maxValue) = 0;
  virtual double GetLocalRandomFloat(double minValue, double maxValue) = 0;
};

}  // namespace commands
