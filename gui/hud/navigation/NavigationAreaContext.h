#pragma once

#include "gui/hud/NavigationAreaType.h"
#include "libs/base/Ref.h"

namespace gui {

// Carries out what is necessary to enter one area of the game, and to leave it.
class NavigationAreaContext : public Tracked {
 public:
  virtual ~NavigationAreaContext() = default;

  virtual NavigationAreaType AreaType() const = 0;
  // Whether the area's server is ready. Otherwise the player can't go there.
  virtual bool IsReachable() const { return true; }
  virtual void OnEnter(NavigationAreaContext& previousAreaContext) = 0;
  // Called when the player returns, for example from the arcade, which covers this area.
  virtual void OnReturn();
  virtual void OnExit(NavigationAreaType toAreaType) {}
};

struct NavigationAreaContextFactory {
  // Returns the context of the area. There is only one for each area.
  static NavigationAreaContext& Create(NavigationAreaType areaType);
  // If the area isn't reachable, this warns the player and returns false.
  static bool CanEnter(NavigationAreaType areaType);
};

}  // namespace gui
