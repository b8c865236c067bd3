#pragma once

namespace core {

// Whether the player allows his data to be used.
class IGDPRService {
 public:
  virtual ~IGDPRService() = default;
  virtual bool CheckGDPRAgreed() const = 0;
};

}  // namespace core
