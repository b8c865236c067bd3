#pragma once

namespace core {

// An object that has to clean up before it is destroyed. Its owner calls Dispose once and doesn't use the
// object afterwards.
class IDisposable {
 public:
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;
};

}  // namespace core
