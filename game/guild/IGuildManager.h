#pragma once

namespace guild {

class IGuildManager {
 public:
  virtual ~IGuildManager() = default;
  // Tells the guild server that the player is there.
  virtual void StartGuild() = 0;
  virtual bool IsInGuild() const = 0;
};

}  // namespace guild
