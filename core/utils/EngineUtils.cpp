/*
 * Switches scene objects and canvas groups on and off.
 */
#include "core/utils/EngineUtils.h"

#include "engine/ui/Canvas.h"
#include "libs/logging/CustomLog.h"

namespace core {

void EngineUtils::SetActiveWithCheck(const Ref<SceneObject>& go, bool isActive) {
  if (!go) return CustomLog::LogError("Try to change activeSelf on destroyed sceneObject");
  go->SetActive(isActive);
}

void EngineUtils::SetActiveWithCheck(const std::vector<Ref<SceneObject>>& gos, bool isActive) {
  // Loops over a copy, so that the loop stays valid even if switching an object changes the
  // caller's list.
  for (const Ref<SceneObject>& go : std::vector(gos)) SetActiveWithCheck(go, isActive);
}

void EngineUtils::SetVisibility(CanvasGroup& canvasGroup, bool isVisible) {
  // Alpha alone would leave an invisible element that still reacts to touches.
  canvasGroup.SetAlpha(isVisible ? 1 : 0);
  canvasGroup.SetInteractable(isVisible);
  canvasGroup.SetBlocksRaycasts(isVisible);
}

}  // namespace core
