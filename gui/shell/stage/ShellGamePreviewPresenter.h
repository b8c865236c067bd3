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

// The 3D objects on the arcade's screen: the boxes, the bomb, and two signs. Each is created when it is first
// needed, and stays until Hide.
class ShellGamePreviewPresenter final : public Tracked {
 public:
  Event<int32_t> onBoxClicked;  // raised only for boxes that are closed and visible

  void Show();
  void Hide();

  // ---- the boxes
  // Shows `count` boxes, of which the player has opened `openedCount`. If it isn't known which (in a
  // continued game), the last ones are open.
  void ShowBoxes(int32_t count, int32_t openedCount, bool resetAnimation);
  void HideBoxes(bool excludeOpen);
  void Open(int32_t index);
  Ref<BoxView> GetLastOpen() const;
  Vector3 GetLastOpenPosition() const;
  void ResetOpenChestsPositions() { _openChestsPositions.clear(); }
  std::vector<Vector3> GetCloseBoxesPositions() const;
  float Shuffle();  // returns how many seconds the animation takes

  // ---- other effects
  Tween ShowBomb();  // the bomb comes out of the last opened box
  void HideBomb();
  Tween ShowGameStart();
  Tween ShowVictory();
  Tween AnimateCameraFOV();  // zooms in from a very wide view
  Tween FOVIn();             // zooms in on the middle of the stage
  Tween FOVOUT();            // zooms back out after FOVIn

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
  bool _isCrowded = false;  // whether there are more boxes than places on the stage
  std::vector<int32_t> _openChestsPositions;
  Ref<SceneObject> _bomb, _startGame, _victory;
  Tween _bombMotion, _zoom;
};

}  // namespace shell_gui
