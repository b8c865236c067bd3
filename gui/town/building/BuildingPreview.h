#pragma once

#include "gui/controls/previews/PreviewItemPresenter.h"
#include "gui/town/TownForward.h"

namespace town_gui {

// Shows the master of a building as a 3D preview in a window.
class BuildingPreview {
 public:
  void Show(const ITownBuilding& building, bool isTablet = false);
  void Hide() { _preview.HidePreviewScene(); }

 private:
  PreviewItemPresenter _preview{PreviewSceneName::Character};
};

void PlayBuildingSound(const std::string& buildingIdent);

}  // namespace town_gui
