#pragma once

namespace goals {

// A task that the server has given the player.
class Quest {
 public:
  virtual ~Quest() = default;

  virtual bool completed() const = 0;
  virtual bool expired() const = 0;
};

}  // namespace goals
