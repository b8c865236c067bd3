/*
 * Shows a product in the scene: finds its asset by ident, copies it, hangs it on a holder and
 * animates its coming, moving and going. If the object has a WagonProductAnimationPlayer, that
 * player's clips do the spawning and despawning; otherwise scale tweens do. The tweens share
 * _tempAnimation, so that a new one stops the one before it and two never pull at the same
 * product.
 */
#include "game/wagon/furniture/WagonProductView.h"

#include "engine/assets/Assets.h"
#include "engine/motion/Ease.h"
#include "engine/motion/Routines.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"

namespace wagon {

void WagonProductAnimationPlayer::Created() {
  _animation = object().GetOrAdd<ClipPlayer>();
  _spawnAnimationClip.name = SpawnAnimationName;
  _despawnAnimationClip.name = DespawnAnimationName;
  // Play asks for a clip by name, so both names are set before the clips are added.
  _animation->AddClip(_spawnAnimationClip);
  _animation->AddClip(_despawnAnimationClip);
}

void WagonProductAnimationPlayer::PlaySpawnAnimation() { _animation->Play(SpawnAnimationName); }

void WagonProductAnimationPlayer::PlayDespawnAnimation(Delegate<> callBack) {
  _animation->Play(DespawnAnimationName);
  StartRoutine(this, WaitForEnd(std::move(callBack)));
}

// Looks once a frame whether the clip is still playing, and calls back only after it has stopped.
Routine WagonProductAnimationPlayer::WaitForEnd(Delegate<> callBack) {
  while (_animation->isPlaying()) co_yield NextFrame;
  callBack();
}

void WagonProductView::Created() { _animationPlayer = object().Get<WagonProductAnimationPlayer>(); }

void WagonProductView::PutAt(const Ref<SceneObject>& holder) {
  object().SetParent(holder, Keep::local);
  transform().SetLocalPosition({});
  transform().SetLocalRotation({});
}

void WagonProductView::MoveTo(const Ref<SceneObject>& holder) {
  _tempAnimation.Complete();  // if the product is still growing, it gets its full size now
  object().SetParent(holder);
  MoveAnimated(holder->transform().position());
}

void WagonProductView::PlaySpawnAnimation() {
  _tempAnimation.Kill();
  if (_animationPlayer) return _animationPlayer->PlaySpawnAnimation();
  _tempAnimation = TweenScale(this, 1.0f, 0.5f).From(0).SetEase(Ease::outBounce);
}

void WagonProductView::PlayTakeFromFurnitureAnimation() {
  _tempAnimation.Kill();
  _tempAnimation = TweenScale(this, 1.0f, 0.25f).From(0.8f).SetEase(Ease::outBounce);
}

// Kill stops a running tween where it stands. A caller who wants a half-grown product at full size
// must complete the tween first, as MoveTo does.
void WagonProductView::MoveAnimated(const Vector3& targetPos) {
  _tempAnimation.Kill();
  _tempAnimation = TweenMove(this, targetPos, 0.25f).SetEase(Ease::inOutQuad);
}

void WagonProductView::Despawn() {
  _tempAnimation.Kill();
  // Both ways of despawning end in this delegate, so the object stays in the scene until its clip
  // or its 0.5 s tween is over.
  Delegate<> destroy(this, [this] { object().Destroy(); });
  if (_animationPlayer) return _animationPlayer->PlayDespawnAnimation(destroy);
  _tempAnimation = TweenScale(this, 0.0f, 0.5f).From(1).SetEase(Ease::inBounce).OnComplete(destroy);
}

bool WagonProductSpawnComponent::CanSpawn(const WagonProductTemplate& product) {
  return bool(FindAsset<SceneObject>(PATH + product.ident));
}

// Uses the found asset unchecked, so ask CanSpawn first if a product may have none. An ident
// "soup" leads to "WagonGame/Products/soup". The view's product() and key() are valid only after
// Init.
Ref<WagonProductView> WagonProductSpawnComponent::Spawn(const WagonProductTemplate& product) {
  Ref<WagonProductView> view = FindAsset<SceneObject>(PATH + product.ident)->Copy()->Add<WagonProductView>();
  view->PlaySpawnAnimation();
  view->Init(product);
  return view;
}

}  // namespace wagon
