#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Animator;
class ClipPlayer;
}  // namespace engine

namespace shell_gui {

// One of the lockers. The clip of the anchor on which it stands shuffles it.
class BoxView final : public Component {
 public:
  MEMBER_ENUM(BoxState, int32_t, Closed = 0, Open)
  SETTING(float, openTime, 0.5f);  // from when the server has answered

  bool isOpen() const { return _isOpen; }
  bool isVisible() const { return _isVisible; }
  // With `resetAnimation` it goes the whole way, from unseen or from full size.
  void SetVisibility(bool isVisible, bool resetAnimation);
  void SetState(BoxState state, bool instant);
  void SetReadyToOpen();
  bool IsInCompleteState(std::string_view stateName) const;  // it has played to its end; nothing here asks

  float Shuffle();  // says for how many seconds
  void ResetToStartAnchor();

 private:
  Ref<ClipPlayer> anchorAnimations() const;

  AUTHORED(Animator, _animator);
  AUTHORED(Transform, _body);  // what shrinks away
  SETTING(float, _hideTime, 0.25f);
  bool _isOpen = false, _isVisible = false;
  Tween _hideAnimation;
};

}  // namespace shell_gui
