#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace scene {
class PreviewIn3DScene;
}

namespace shell_gui {

class BoxView;

// Everything on the arcade's screen: the boxes, the bomb and two signs. Each is made when it is first needed,
// and stays on the stage until that is hidden.
class ShellGamePreviewPresenter final : public Tracked {
 public:
  Event<int32_t> onBoxClicked;  // only for a box that is closed and visible

  void Show();
  void Hide();

  // ---- the boxes
  // Boxes that were opened before stay open. If it doesn't remember which, the last ones are taken.
  void ShowBoxes(int32_t count, int32_t openedCount, bool resetAnimation);
  void HideBoxes(bool excludeOpen);
  void Open(int32_t index);
  Ref<BoxView> GetLastOpen() const;
  Vector3 GetLastOpenPosition() const;
  void ResetOpenChestsPositions() { _openChestsPositions.clear(); }
  std::vector<Vector3> GetCloseBoxesPositions() const;
  float Shuffle();  // returns how many seconds it takes

  // ---- other effects
  Tween ShowBomb();  // the bomb comes out of the box that was opened last
  void HideBomb();
  Tween ShowGameStart();
  Tween ShowVictory();
  Tween AnimateCameraFOV();  // the camera comes from far away
  Tween FOVIn();             // the picture shrinks into a point
  Tween FOVOUT();            // the picture grows back

 private:
  Ref<SceneObject> Spawn(const std::string& model, int32_t anchor);
  bool SpawnBox();
  void ArrangeBoxes(const scene::PreviewIn3DScene& stage, int32_t count);
  float ShuffleCrowd();
  Tween AnimateBlinkObject(const Ref<SceneObject>& target, float moveInTime, float loopTime);
  void OnItemCliked(const Ref<SceneObject>& target);

  int32_t _taskId = -1, _lastOpen = 0;
  float _cameraFOV = 0;
  std::vector<Ref<BoxView>> _boxViews;
  bool _isCrowded = false;  // more boxes than the stage has places for
  std::vector<int32_t> _openChestsPositions;
  Ref<SceneObject> _bomb, _startGame, _victory;
  Tween _bombMotion, _zoom;
};

}  // namespace shell_gui
