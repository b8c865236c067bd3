#pragma once

#include <string>

#include "gui/town/TownForward.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"
#include "libs/base/Ref.h"

namespace town_gui {

// Manages the buildings in the scene: their models, their bubbles, and what a tap on them opens. There are no
// BuildingViews until the town is shown for the first time.
class IBuildingViewService {
 public:
  using Views = OrderedMap<std::string, Ref<BuildingView>>;
  virtual ~IBuildingViewService() = default;

  Event<const ITownBuilding&> OnBuildingClick;  // raised just before the building's window opens

  virtual const Views& buildings() const = 0;
  virtual void AddBuildingView(BuildingView& view) = 0;  // replaces an older view of that building
  virtual Ref<BuildingView> GetBuildingView(const std::string& ident) const = 0;  // may be null
  virtual void UpdateBuildingStages() = 0;

  // Moves the camera to the building, and shows the building's model for `level`. The player can't move the
  // camera until EndBuildingPresentation.
  virtual void PrepareBuildingPresentation(const std::string& ident, int32_t level, bool showEffect) = 0;
  virtual void EndBuildingPresentation(const std::string& ident) = 0;

  // Called by the city's scene. OnSceneActive creates or refreshes the bubbles, OnSceneResync removes them.
  virtual void OnSceneActive() = 0;
  virtual void OnSceneResync() = 0;
};

// The bubble of a tower in a siege. A tap on the tower's building calls InvokeClick.
class ITowerBubble {
 public:
  virtual const std::string& Ident() const = 0;
  virtual void InvokeClick() = 0;

 protected:
  ~ITowerBubble() = default;
};

}  // namespace town_gui
