#pragma once

#include <cstdint>
#include <string_view>

namespace commands {

// Random numbers from the server or from the client. Use the server's numbers if the server must get the same
// result as the client. The server generates these numbers in advance, and sends them in named pools. For all
// other purposes, use the client's local numbers.
class IRandomPoolModel {
 public:
  virtual ~IRandomPoolModel() = default;

  // Returns the next number of the pool `ident`, or of the default pool. If the pool is empty or doesn't
  // exist, logs an error and returns -1.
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
