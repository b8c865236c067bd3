#pragma once

namespace core {

// Reports two milestones to an SDK for statistics: 15 minutes played, and the tutorial completed.
class IPlayTimeReport {
 public:
  virtual void LogEngagedPlayerEvent() = 0;
  virtual void LogTutorCompleteEvent() = 0;

 protected:
  ~IPlayTimeReport() = default;
};

}  // namespace core
