#pragma once

namespace core {

// The SDK that is told of two milestones in a player's life.
class IPlayTimeReport {
 public:
  virtual void LogEngagedPlayerEvent() = 0;
  virtual void LogTutorCompleteEvent() = 0;

 protected:
  ~IPlayTimeReport() = default;
};

}  // namespace core
