/*
 * Registers a building's scene object with the view service and swaps its 3D model as the level
 * changes, holding at most one model instance at a time.
 */
#include "gui/town/city/BuildingView.h"

#include <algorithm>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "gui/town/city/IBuildingViewService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

void BuildingView::Created() {
  // The service uses this ident as its key, so it must be set before the view is added.
  _buildingIdent = object().name();
  TheGame::ioc().Require<IBuildingViewService>().AddBuildingView(*this);
}

void BuildingView::SetStage(int32_t milestone) {
  if (_stages.empty()) return;
  // The search leaves out the last stage, which makes it the fallback: with limits 0, 3 and 7,
  // level 2 gives index 1 and level 9 gives index 2.
  auto stage = std::find_if(_stages.begin(), _stages.end() - 1,
                            [&](const auto& it) { return it.fromMilestone >= milestone; });
  auto index = int32_t(stage - _stages.begin());
  if (index == _stage) return;
  ReleaseStage();
  _stage = index;
  CustomLog::Log(Format("{0} stage {1}", object().name(), index));

  Ref<SceneObject> model = TheTemplates().Find(stage->Path);
  if (!model) return;
  _stageInstance = model->CopyAt(_stageSpawnPoint->position(), _stageSpawnPoint->rotation(), &object());
  if (_additionalActiveStageObjects) _additionalActiveStageObjects->SetActive(index > 0);
}

void BuildingView::ReleaseStage() {
  if (Ref<SceneObject> model = std::exchange(_stageInstance, nullptr)) model->Destroy();
  // With -1 the next SetStage builds a model even for the same index.
  _stage = -1;
}

}  // namespace town_gui
