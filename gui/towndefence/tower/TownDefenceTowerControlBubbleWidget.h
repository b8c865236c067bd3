#pragma once

#include "gui/towndefence/SiegeGuiForward.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace towndefence_gui {

class TowerControlMainGroup;
class TowerControlSelectGroup;

// The panel for sending characters and supplies to a tower. The close button, a touch elsewhere or the back
// key closes the panel. Then the panel raises onClick and is destroyed.
class TownDefenceTowerControlBubbleWidget final : public UIBubble {
 public:
  TowerControlMainGroup& mainGroup() const { return *_mainGroup; }
  TowerControlSelectGroup& selectGroup() const { return *_selectGroup; }

  SETTING(float, cameraMoveDuration, 0.5f);

 private:
  int32_t customSortMultiplier() const override { return -1; }
  void OnAwake() override;
  void ShowMainGroup();
  void OnTouch(Vector2 screenPoint, const Ref<SceneObject>& touched);
  void OnBackClick();

  AUTHORED(ButtonProxy, _closeBackButton);
  AUTHORED(TowerControlMainGroup, _mainGroup);
  AUTHORED(TowerControlSelectGroup, _selectGroup);
};

}  // namespace towndefence_gui
