#pragma once

namespace commands {

// Tells the server at regular intervals that the client is still running.
class IPulseManager {
 public:
  virtual ~IPulseManager() = default;
  virtual void Init() = 0;
};

}  // namespace commands
