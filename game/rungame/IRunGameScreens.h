#pragma once

namespace rungame {

// The screen that lies over the run's scene. It is made when the scene is first loaded.
class IRunGameHubPresenter {
 public:
  virtual ~IRunGameHubPresenter() = default;
  // Called when the scene was loaded and the run's data has come, before the scene shows the run. There
  // always is a current segment then.
  virtual void Initialize() = 0;
  virtual void CloseWindow() = 0;
};

// The windows for the rewards that were gathered on the run, and while the player was away.
class IRunGameRewardsPresenter {
 public:
  virtual ~IRunGameRewardsPresenter() = default;
  virtual void TryShowRewardsWindow() = 0;
  virtual void TryShowOfflineRewardsWindow() = 0;  // called after the hub's Initialize
};

}  // namespace rungame
