#pragma once

#include <string>

#include "gui/town/TownForward.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"
#include "libs/base/Ref.h"

namespace town_gui {

// Knows the buildings in the scene: which model each shows, which bubble hangs over it, and what a tap on it
// opens. The buildings exist once the town was first shown.
class IBuildingViewService {
 public:
  using Views = OrderedMap<std::string, Ref<BuildingView>>;
  virtual ~IBuildingViewService() = default;

  Event<const ITownBuilding&> OnBuildingClick;  // its window is about to open

  virtual const Views& buildings() const = 0;
  virtual void AddBuildingView(BuildingView& view) = 0;  // replaces an older view of that building
  virtual Ref<BuildingView> GetBuildingView(const std::string& ident) const = 0;  // or none
  virtual void UpdateBuildingStages() = 0;

  // Lets the camera fly to the building, which shows the model of this level. The player can't move the
  // camera until the end of the presentation.
  virtual void PrepareBuildingPresentation(const std::string& ident, int32_t level, bool showEffect) = 0;
  virtual void EndBuildingPresentation(const std::string& ident) = 0;

  // The city's scene calls these: the first makes or refreshes the bubbles, the second drops them.
  virtual void OnSceneActive() = 0;
  virtual void OnSceneResync() = 0;
};

// The bubble of a tower in a siege. A tap on the tower's building counts as a tap on the bubble.
class ITowerBubble {
 public:
  virtual const std::string& Ident() const = 0;
  virtual void InvokeClick() = 0;

 protected:
  ~ITowerBubble() = default;
};

}  // namespace town_gui
