#pragma once

#include "gui/controls/previews/PreviewItemPresenter.h"
#include "gui/town/TownForward.h"

namespace town_gui {

// Shows a building's master, the character who runs it, as a 3D preview.
class BuildingPreview {
 public:
  void Show(const ITownBuilding& building, bool isTablet = false);
  void Hide() { _preview.HidePreviewScene(); }

 private:
  PreviewItemPresenter _preview{PreviewSceneName::Character};
};

void PlayBuildingSound(const std::string& buildingIdent);

}  // namespace town_gui
