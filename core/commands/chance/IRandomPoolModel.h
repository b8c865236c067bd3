#pragma once

#include <cstdint>
#include <string_view>

namespace commands {

// Gives two kinds of random numbers. If the server must be able to repeat a roll, the number comes from a
// named pool that the server has drawn in advance. If only the player sees the result, the client draws it.
class IRandomPoolModel {
 public:
  virtual ~IRandomPoolModel() = default;

  // Returns the next number of this pool, or of the default one. If there is none, logs an error and returns
  // -1.
  virtual int32_t GetServerRandom(std::string_view ident) = 0;
  virtual int32_t GetServerRandom() = 0;

  // Returns a number from 0 to 100.
  virtual int32_t GetLocalRandom() = 0;
  // Returns a number from 0 to maxValue - 1.
  virtual int32_t GetLocalRandom(int32_t maxValue) = 0;
  // Returns a number from minValue to maxValue - 1.
  virtual int32_t GetLocalRandom(int32_t minValue, int32_t maxValue) = 0;
  virtual double GetLocalRandomFloat(double minValue, double maxValue) = 0;
};

}  // namespace commands
