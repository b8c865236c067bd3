#pragma once

namespace commands {

// Tells the server from time to time that the client lives.
class IPulseManager {
 public:
  virtual ~IPulseManager() = default;
  virtual void Init() = 0;
};

}  // namespace commands
