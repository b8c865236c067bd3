#pragma once

#include "gui/hud/NavigationAreaType.h"
#include "libs/base/Ref.h"

namespace gui {

// What it takes to enter one area of the game, and to leave it.
class NavigationAreaContext : public Tracked {
 public:
  virtual ~NavigationAreaContext() = default;

  virtual NavigationAreaType AreaType() const = 0;
  // Whether the area's server is there. Without it the player would find nothing, and no way on.
  virtual bool IsReachable() const { return true; }
  virtual void OnEnter(NavigationAreaContext& previousAreaContext) = 0;
  // Called when the player is back from the arcade, behind which this area has stayed.
  virtual void OnReturn();
  virtual void OnExit(NavigationAreaType toAreaType) {}
};

struct NavigationAreaContextFactory {
  // Always the same one for an area.
  static NavigationAreaContext& Create(NavigationAreaType areaType);
  // False while the area isn't reachable; the player is told then.
  static bool CanEnter(NavigationAreaType areaType);
};

}  // namespace gui
