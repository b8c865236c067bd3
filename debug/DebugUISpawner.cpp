#include "debug/DebugUISpawner.h"

#include "debug/menu/DebugMenuView.h"
#include "debug/pages/AllPages.h"
#include "debug/panels/DebugPanels.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"

namespace debug {

void DebugUISpawner::Install() {
  Ref<SceneObject> root = SceneObject::Create("Debug_UI");
  root->KeepAcrossScenes();
  root->Add<DebugUISpawner>();
}

void DebugUISpawner::Spawn() {
  if (_menu) return;
  _menu = TheTemplates().Copy<DebugMenuView>("Debug/DebugMenu");
  _menu->object().KeepAcrossScenes();
  _menu->onClosed.Add(this, &DebugUISpawner::Remember);
  _menu->Init(AllPages(), _path);
}

void DebugUISpawner::Frame() {
  const std::vector<Touch>& touches = TheInput().touches();
  bool isThirdFinger = touches.size() == 3 && touches.back().phase == TouchPhase::began;
  if (isThirdFinger || TheInput().WentDown(Key::tab)) {
    if (_menu)
      _menu->Close();
    else
      Spawn();
  }
}

void RegisterDebugComponents(ComponentList& list) {
  list.Add<DebugUISpawner, DebugMenuView, DebugControlView, DebugCustomText>();
  list.Add<ResourceDebugPanel, DebugPanel, MD5Test, TestMeshScript>();
}

}  // namespace debug
