/*
 * Hands the corpses that visible hordes have pending to the shared corpse system, which is drawn
 * once at the end. A horde outside the camera's frustum still gets its time step, but its pending
 * corpses are dropped.
 */
#include "game/towndefence/field/TavrekDrawSystem.h"

#include "engine/render/Camera.h"
#include "game/scene/camera/CameraManager.h"
#include "game/towndefence/battle/TownDefenceHorde.h"
#include "game/towndefence/field/HordeCorpsesSystem.h"
#include "game/towndefence/field/HordeEntity.h"

namespace towndefence {

TavrekDrawSystem::~TavrekDrawSystem() {
  if (_corpseSystem) _corpseSystem->Clear();
}

void TavrekDrawSystem::Draw(std::span<const std::shared_ptr<TownDefenceHorde>> hordes,
                            float deltaTime) const {
  Ref<scene::CameraManager> cameras = scene::CameraManager::instance();
  std::array<Plane, 6> planes;
  if (cameras) planes = cameras->MainCamera()->frustumPlanes();
  for (const auto& horde : hordes) {
    HordeEntity& view = *horde->view;
    // Without a camera manager the planes were never filled, so IsVisible gets an empty span
    // instead.
    if (view.IsVisible(std::span(planes).first(cameras ? planes.size() : 0))) {
      view.Draw(deltaTime);
      view.AddPendingCorpses(*_corpseSystem);
    } else {
      view.UpdateWithoutDraw(deltaTime);
      view.ClearPendingCorpses();
    }
  }
  _corpseSystem->Draw(deltaTime);
}

}  // namespace towndefence
