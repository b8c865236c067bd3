#pragma once

namespace rungame {

// The screen that lies over the run's scene. It is made when the scene is first loaded.
class IRunGameHubPresenter {
 public:
  virtual ~IRunGameHubPresenter() = default;
  // Called when the scene is loaded and the server has sent the run's data, before the scene shows the run.
  virtual void Initialize() = 0;
  virtual void CloseWindow() = 0;
};

// Shows the team's rewards. Rewards from the time when the player was away have a window of their own.
class IRunGameRewardsPresenter {
 public:
  virtual ~IRunGameRewardsPresenter() = default;
  virtual void TryShowRewardsWindow() = 0;
  virtual void TryShowOfflineRewardsWindow() = 0;  // called after IRunGameHubPresenter::Initialize
};

}  // namespace rungame
