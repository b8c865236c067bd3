#pragma once

namespace core {

// Reports two milestones to an SDK for statistics: the player has played for 15 minutes ("engaged player"),
// and he has completed the tutorial.
class IPlayTimeReport {
 public:
  virtual void LogEngagedPlayerEvent() = 0;
  virtual void LogTutorCompleteEvent() = 0;

 protected:
  ~IPlayTimeReport() = default;
};

}  // namespace core
