#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Animator;
class ClipPlayer;
}  // namespace engine

namespace shell_gui {

// One of the boxes. The clip of the anchor on which it stands shuffles it.
class BoxView final : public Component {
 public:
  MEMBER_ENUM(BoxState, int32_t, Closed = 0, Open)
  SETTING(float, openTime, 0.5f);  // from when the server has answered

  bool isOpen() const { return _isOpen; }
  bool isVisible() const { return _isVisible; }
  // With `resetAnimation` the animation goes the whole way, from invisible or from full size.
  void SetVisibility(bool isVisible, bool resetAnimation);
  void SetState(BoxState state, bool instant);
  void SetReadyToOpen();
  // Whether the animation of this state has played to its end. Nothing here calls it.
  bool IsInCompleteState(std::string_view stateName) const;

  float Shuffle();  // returns how many seconds it takes
  void ResetToStartAnchor();

 private:
  Ref<ClipPlayer> anchorAnimations() const;

  AUTHORED(Animator, _animator);
  AUTHORED(Transform, _body);  // the part that shrinks away
  SETTING(float, _hideTime, 0.25f);
  bool _isOpen = false, _isVisible = false;
  Tween _hideAnimation;
};

}  // namespace shell_gui
