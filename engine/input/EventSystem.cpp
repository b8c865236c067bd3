/*
 * Chooses which event system handles input, and tracks selection and hits. Enabled systems share
 * one list and are all called in each frame's events phase, but only the first in the list passes
 * the call on to its input module.
 */
#include "engine/input/EventSystem.h"

#include <algorithm>

#include "engine/input/InputModule.h"
#include "engine/input/Raycasters.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// In the order of switching on. The pointers are raw, so Disabled has to remove each one.
struct WorkingEventSystems {
  std::vector<EventSystem*> all;
};

}  // namespace

Ref<EventSystem> EventSystem::current() {
  const std::vector<EventSystem*>& all = ResettableSingleton<WorkingEventSystems>().all;
  return all.empty() ? nullptr : all.front();
}

void EventSystem::Enabled() {
  ResettableSingleton<WorkingEventSystems>().all.push_back(this);
  TheFrameLoop().at(FramePhase::events).Add(this, &EventSystem::Process);
}

void EventSystem::Disabled() {
  // If this was the first, the next in the list takes over. Switched on again, this one goes to
  // the end.
  std::erase(ResettableSingleton<WorkingEventSystems>().all, this);
  TheFrameLoop().at(FramePhase::events).Remove(this, &EventSystem::Process);
}

Ref<InputModule> EventSystem::currentInputModule() const {
  for (const Ref<InputModule>& module : object().GetAll<InputModule>())
    if (module->isWorking()) return module;
  return {};
}

void EventSystem::Process() {
  if (current() != this) return;
  if (Ref<InputModule> module = currentInputModule()) module->Process();
}

void EventSystem::Select(const Ref<SceneObject>& object) {
  // The handlers that are notified below can't change the selection themselves.
  if (_selecting || _selected == object) return;
  _selecting = true;
  SelectionEvent event;
  // The new object is stored before OnDeselect is called, so both handlers already see the new
  // selection.
  Notify(std::exchange(_selected, object), &IDeselectHandler::OnDeselect, event);
  Notify(_selected, &ISelectHandler::OnSelect, event);
  _selecting = false;
}

std::vector<RaycastHit> EventSystem::RaycastAll(const PointerEvent& event) const {
  std::vector<RaycastHit> hits;
  for (Raycaster* raycaster : ResettableSingleton<WorkingRaycasters>().all) raycaster->Raycast(event, hits);
  // A higher order wins over a shorter distance: order 2 at distance 9 comes before order 1 at
  // distance 3. The sort is stable, so equal hits keep the order in which the raycasters found
  // them.
  std::ranges::stable_sort(hits, [](const RaycastHit& a, const RaycastHit& b) {
    return a.order != b.order ? a.order > b.order : a.distance < b.distance;
  });
  return hits;
}

std::vector<RaycastHit> EventSystem::RaycastAll(Vector2 screenPoint) const {
  PointerEvent event;
  event.position = screenPoint;
  return RaycastAll(event);
}

bool EventSystem::IsPointerOver(int pointerId) const {
  Ref<InputModule> module = currentInputModule();
  return module && module->IsPointerOver(pointerId);
}

}  // namespace engine
