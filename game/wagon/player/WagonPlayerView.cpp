/*
 * Places the player's figure, gives it its state machine, and plays its arm gestures by fading an
 * animator layer in and out over the rest of the body's motion.
 */
#include "game/wagon/player/WagonPlayerView.h"

#include <memory>

#include "engine/motion/Animator.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "game/wagon/player/WagonPlayer.h"
#include "game/wagon/player/WagonPlayerStateMachine.h"

namespace wagon {

void WagonPlayerView::Init(WagonPlayer& player, const WagonPlayerModel& model) {
  transform().SetPosition(model.spawnPos);
  transform().SetForward(model.spawnDirection);
  SetFSM(std::make_unique<WagonPlayerStateMachine>(player, *this));
  SetIdent("wagon_player");
}

void WagonPlayerView::PlayGesture(std::string_view trigger) {
  auto blend = [this](float from, float to) {
    return TweenValue(this, from, to, _interactBlendTime,
                      [this](float weight) { animator()->SetLayerWeight(_interactLayer, weight); });
  };
  // A gesture may cut off an earlier one. The new blend starts from the layer's present weight,
  // say 0.6, so the arms do not jump. With the default settings it lasts 0.1 + 0.3 + 0.1 = 0.5.
  _interactTween.Kill();
  _interactTween = Sequence(this)
                       .Append(blend(animator()->GetLayerWeight(_interactLayer), 1))
                       .AppendInterval(_ineractTime)
                       .Append(blend(1, 0));
  SetTrigger(trigger);
}

}  // namespace wagon
