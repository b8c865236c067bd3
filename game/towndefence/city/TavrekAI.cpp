/*
 * Plays a scene in which creatures wander about and guards shoot them. A TavrekAICollection
 * gathers both from its direct children and gives the creatures their settings, without which they
 * don't move. Creatures change state when their decision time comes, when something is ahead of
 * them or when they are killed. Guards get a random creature from the collection and kill it
 * through the collection, either on a timer or on a well-timed click that TowerShotClickService
 * passes on.
 */
#include "game/towndefence/city/TavrekAI.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/input/RaycastForwarder.h"
#include "engine/motion/Effects.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Physics.h"
#include "engine/scene/SceneObject.h"
#include "game/towndefence/city/ITavrekViewService.h"
#include "libs/base/Clock.h"
#include "libs/base/Random.h"
#include "libs/base/ResettableSingleton.h"

namespace towndefence {

namespace {

constexpr float BodyRadius = 0.4f, SinkingSpeed = 0.5f;

// Random numbers for scenery only, so that it doesn't change the game's random numbers.
Random& Whim() {
  struct Generator : Random {
    Generator() : Random(uint64_t(TheClock().utcNow())) {}
  };
  return ResettableSingleton<Generator>();
}

template <class T>
Ref<T> PartOf(const SceneObject& object, std::string_view child) {
  Ref<SceneObject> found = object.Find(child);
  return found ? found->Get<T>() : nullptr;
}

}  // namespace

void TavrekAI::Init(const TavrekAICollection& group) { _group = &group; }

void TavrekAI::Frame() {
  if (!_group) return;
  float speed = _state == State::Walk ? _speed : _state == State::Die ? -SinkingSpeed : 0;
  // A dead creature lies on its back. Its negative speed lets it sink.
  transform().SetPosition(transform().position() + transform().forward() * (speed * TheClock().deltaTime()));
  if (_state == State::Walk) LookOut();
  if (TheClock().time() < _nextDecisionTime) return;
  StateUpdate();
  _nextDecisionTime = TheClock().time() + Whim().Range(_group->update_range_min, _group->update_range_max);
}

// Colliders don't report touches, so the creature checks what is ahead of it.
void TavrekAI::LookOut() {
  // The sphere has a radius of 0.2 and its centre lies 0.4 ahead, so it covers 0.2 to 0.6 in front
  // of the creature, one unit above its position.
  Vector3 ahead = transform().position() + Vector3::Up() + transform().forward() * BodyRadius;
  if (FindInSphere(ahead, BodyRadius / 2, AllLayers, 1).empty()) return;
  Become(State::Collide, 0);
  // Holds the creature still for a second, after which StateUpdate turns it round.
  _nextDecisionTime = TheClock().time() + 1;
}

void TavrekAI::StateUpdate() {
  if (_state == State::Die) {
    // This is checked only at decision times. A creature killed 0.5 seconds before one stays until
    // the next, as a second hasn't passed yet.
    if (TheClock().time() - _killTime > 1) object().Destroy();
    return;
  }
  const bool hasCollided = _state == State::Collide;
  // A creature that has collided doesn't idle, as it must first turn away from what stopped it.
  if (!hasCollided && Whim().Range(0.0f, 1.0f) <= _group->idleProbability) return Become(State::Idle, 0);
  transform().Turn(
      Vector3::Up(),
      hasCollided ? 180 : float(Whim().Range(_group->update_angle_min, _group->update_angle_max)));
  Become(State::Walk, Whim().Range(_group->speedMin, _group->speedMax));
}

void TavrekAI::Kill() {
  transform().Turn(Vector3::Right(), -90);
  _killTime = TheClock().time();
  Become(State::Die, 0);
}

// State, speed and the renderer's `_SpeedZ` change together here. A dead creature gets a speed of
// 0, since Frame moves it by SinkingSpeed instead.
void TavrekAI::Become(State state, float speed) {
  _state = state;
  _speed = speed;
  if (Ref<Renderer> renderer = object().Get<Renderer>()) renderer->properties().SetFloat("_SpeedZ", speed);
}

void TavrekAICollection::Created() {
  if (LazyInjection<ITavrekViewService> service; service) service->AddTavrekView(*this);
  for (const Ref<SceneObject>& child : object().children()) {
    if (Ref<TavrekAI> creature = child->Get<TavrekAI>()) _children.emplace_back(creature)->Init(*this);
    if (Ref<TavrekAIShot> guard = child->Get<TavrekAIShot>()) _towers.push_back(guard);
  }
  Enable();
}

Ref<TavrekAI> TavrekAICollection::GetRandomTavrekTarget() const {
  return _children.empty() ? nullptr : _children[size_t(Whim().Range(0, int32_t(_children.size())))];
}

void TavrekAICollection::Kill(TavrekAI& target) {
  target.Kill();
  // Leaves the list at once so that no guard picks the creature again, while its object remains
  // and sinks.
  std::erase(_children, &target);
}

void TavrekAICollection::Enable() {
  // Without this, time that passed before the call would count towards the cooldown, and guards
  // could fire immediately.
  for (const Ref<TavrekAIShot>& guard : _towers) guard->LastShotReset();
}

void TavrekAIShot::Started() {
  _controller = object().GetInParents<TavrekAICollection>();
  _tracer = PartOf<TrailRenderer>(object(), "TracerTrail");
  _flash = PartOf<ParticleSystem>(object(), "FlashParticle");
  _hit = PartOf<ParticleSystem>(object(), "HitParticle");
  if (_tracer) _tracer->Clear();
}

void TavrekAIShot::LastShotReset() { _lastShot = TheClock().time(); }

void TavrekAIShot::Frame() {
  if (TheClock().time() <= _lastShot + shotCooldown) return;
  MakeShot();
  // The cooldown starts again even if there was no target.
  LastShotReset();
  _manualShotLocked = false;
}

void TavrekAIShot::MakeShot() {
  Ref<TavrekAI> target = _controller ? _controller->GetRandomTavrekTarget() : nullptr;
  if (!target) return;
  const Vector3 aim = target->transform().position() + Vector3::Up();
  transform().LookAt(aim);
  if (_tracer) _tracer->AddPoint(aim);
  if (_flash) _flash->Emit(30);
  if (_hit) {
    _hit->transform().SetPosition(aim);
    _hit->transform().LookAt(transform().position());
    _hit->Emit(10);
  }
  _controller->Kill(*target);
}

void TavrekAIShot::TryMakeManualShot() {
  // With a cooldown of 4 and a width of 1, a click counts between 1.5 and 2.5 seconds after
  // `_lastShot`. A manual shot leaves `_lastShot` alone, so the automatic one still comes on time
  // and then unlocks the next manual shot.
  double fromMiddle = TheClock().time() - _lastShot - shotCooldown / 2;
  if (_manualShotLocked || std::abs(fromMiddle) >= manualShotWidth / 2) return;
  MakeShot();
  _manualShotLocked = true;
}

void TowerShotClickService::Started() {
  if (Ref<RaycastForwarder> touches = RaycastForwarder::instance())
    touches->OnClickDown.Add(this, &TowerShotClickService::ClickDownImpl);
}

void TowerShotClickService::ClickDownImpl(Vector2, const Ref<SceneObject>& router, RouterType routerType) {
  // Clicks on other objects are ignored, so a click fires only the guard that belongs to the
  // clicked object.
  if (routerType == RouterType::Object3d && router == &object()) _towerShotController->TryMakeManualShot();
}

}  // namespace towndefence
