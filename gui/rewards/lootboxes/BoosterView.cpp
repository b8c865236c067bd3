/*
 * Plays the clips of the box and turns their events into calls of the stored listeners. Open and
 * OpenWithMegaReward store a listener before they start a clip, and OnTrigger calls it when the
 * event arrives. Play keeps at most one action waiting for the end of a clip.
 */
#include "gui/rewards/lootboxes/BoosterView.h"

#include "engine/motion/ClipPlayer.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/characters/AnimationRelays.h"
#include "libs/base/MainThread.h"

namespace rewards_gui {

void BoosterView::Created() {
  _animation = object().GetInChildren<ClipPlayer>(Inactive::included);
  _animation->object().Get<scene::AnimationEventRouter>()->onTrigger.Add(this, &BoosterView::OnTrigger);
}

// The rewards appear when the box's animation sends an event. If another 3D preview deactivates the box, the
// animation ends early, so this function sends the events instead.
void BoosterView::Disabled() {
  for (const char* event : {"open", "grand"})
    MainThread::Post([self = Ref(this), event] {
      // The call is posted, so the box may be destroyed before it runs.
      if (self) self->OnTrigger(event);
    });
}

void BoosterView::Show() { Play("Lootbox_Safe_New", {this, &BoosterView::SetIdle}); }

void BoosterView::SetIdle() { _animation->Play("Lootbox_Safe_Idle"); }

void BoosterView::Open(Delegate<> onOpen) {
  _onOpen = std::move(onOpen);
  Play("Lootbox_Safe_Open");
}

void BoosterView::OpenWithMegaReward(Delegate<> onGrandOpen) {
  _exploded = true;
  _onGrandOpen = std::move(onGrandOpen);
  Play("Lootbox_Safe_Grand");
}

void BoosterView::Hide() {
  if (_exploded || !object().isActiveInHierarchy()) return object().Destroy();
  // The box moves to a temporary anchor with its parent's position and rotation, so it can close
  // in place apart from that parent. Destroying the anchor destroys the box too.
  Ref<SceneObject> anchor = SceneObject::Create("TempLootBoxAnchor");
  const Transform& stand = object().parent()->transform();
  anchor->transform().SetPose(stand.position(), stand.rotation());
  object().SetParent(anchor);
  Play("Lootbox_Safe_Close", [anchor] { anchor->Destroy(); });
}

void BoosterView::OnTrigger(const std::string& name) {
  // The listener is taken out before the call, so a repeated event, such as the one from Disabled,
  // can't call it twice.
  if (name == "open") std::exchange(_onOpen, {})();
  if (name == "grand") std::exchange(_onGrandOpen, {})();
}

void BoosterView::Play(std::string_view clip, Delegate<> afterwards) {
  // Without this, the wait that Show started would last through the opening clip and then start
  // the idle one.
  _waiting.Stop();
  _animation->Play(clip);
  if (afterwards) _waiting = StartRoutine(this, WhenStopped(std::move(afterwards)));
}

Routine BoosterView::WhenStopped(Delegate<> action) {
  while (_animation->isPlaying()) co_yield NextFrame;
  action();
}

}  // namespace rewards_gui
