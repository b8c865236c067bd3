#pragma once

#include <cstdint>
#include <string_view>

namespace commands {

// Random numbers from the server or from the client. Use the server's if it must get the same result as the
// client. It sends them in advance, in named pools. For all other purposes, use the client's.
class IRandomPoolModel {
 public:
  virtual ~IRandomPoolModel() = default;

  // The next number of this pool, or of the default one. If there is none, logs an error and returns -1.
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
