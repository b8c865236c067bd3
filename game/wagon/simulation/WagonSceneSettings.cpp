/*
 * Picks the camera's distance for the shape of the screen from the scene's list of settings.
 * OnSceneActive passes the main camera's aspect ratio to TryGetNearestCameraDistance and hands the
 * result to the camera manager. Without a manager or settings, the camera stays as it is.
 */
#include "game/wagon/simulation/WagonSceneSettings.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/camera/CameraManager.h"
#include "libs/base/Errors.h"

namespace wagon {

Ref<WagonSceneSettings> WagonSceneSettings::Find() {
  std::vector<Ref<WagonSceneSettings>> all = SceneObject::FindAll<WagonSceneSettings>();
  if (all.empty()) throw InvalidOperationError("The wagon's scene isn't there");
  return all.back();
}

void WagonSceneSettings::OnSceneActive() const {
  Ref<scene::CameraManager> cameras = scene::CameraManager::instance();
  if (!cameras) return;
  if (auto distance = TryGetNearestCameraDistance(cameras->MainCamera()->aspect()))
    cameras->SetCameraDistance(*distance);
}

std::optional<float> WagonSceneSettings::TryGetNearestCameraDistance(float screenRatio) const {
  if (cameraDistanceSettings.empty()) return {};
  // Sorting a copy leaves the scene's own list in its order.
  std::vector<CameraDistanceSettings> nearest = cameraDistanceSettings;
  // A single setting serves every screen, because the code below reads two.
  if (nearest.size() == 1) return nearest[0].cameraDistance;
  // On a screen of ratio 1.5, 4:3 (1.33) comes before 16:9 (1.78), as 0.17 is less than 0.28.
  std::ranges::stable_sort(
      nearest, {}, [&](const CameraDistanceSettings& it) { return std::abs(it.ratio() - screenRatio); });
  return Lerp(nearest[0].cameraDistance, nearest[1].cameraDistance,
              Clamp01(nearest[0].ratio() - screenRatio));
}

}  // namespace wagon
