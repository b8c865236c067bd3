#pragma once

namespace core {

// Somebody who has to clean up before he goes. His owner calls it once; no reference to him is used
// afterwards.
class IDisposable {
 public:
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;
};

}  // namespace core
