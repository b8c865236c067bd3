#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Animator;
class ClipPlayer;
}  // namespace engine

namespace shell_gui {

// One of the boxes from which the player picks in the shell game.
class BoxView final : public Component {
 public:
  MEMBER_ENUM(BoxState, int32_t, Closed = 0, Open)
  SETTING(float, openTime, 0.5f);  // seconds from the server's answer until the box is open

  bool isOpen() const { return _isOpen; }
  bool isVisible() const { return _isVisible; }
  // Lets the box grow or shrink. If `resetAnimation`, the whole animation is played, even if the box is
  // already visible or hidden.
  void SetVisibility(bool isVisible, bool resetAnimation);
  void SetState(BoxState state, bool instant);
  void SetReadyToOpen();
  // Whether the animation of the box's state `stateName` has ended.
  bool IsInCompleteState(std::string_view stateName) const;

  // Moves the box across the stage. Returns how many seconds that takes.
  float Shuffle();
  void ResetToStartAnchor();

 private:
  Ref<ClipPlayer> anchorAnimations() const;

  AUTHORED(Animator, _animator);
  AUTHORED(Transform, _body);  // the part that shrinks when the box is hidden
  SETTING(float, _hideTime, 0.25f);
  bool _isOpen = false, _isVisible = false;
  Tween _hideAnimation;
};

}  // namespace shell_gui
