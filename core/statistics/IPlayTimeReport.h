#pragma once

namespace core {

// The SDK that gets two milestones of each player: engaged, and tutorial completed.
class IPlayTimeReport {
 public:
  virtual void LogEngagedPlayerEvent() = 0;
  virtual void LogTutorCompleteEvent() = 0;

 protected:
  ~IPlayTimeReport() = default;
};

}  // namespace core
