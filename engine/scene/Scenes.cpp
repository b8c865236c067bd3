/*
 * Builds scenes by copying the children of "scenes/NAME" templates, and destroys them again. Load
 * and Unload only post work to the main thread, where LoadNow and UnloadNow do it. All of them
 * share the list of scenes, whose first entry is the kept scene, and the active scene, which new
 * roots join.
 */
#include "engine/scene/Scenes.h"

#include <algorithm>

#include "engine/scene/ComponentScheduler.h"
#include "engine/scene/CopyMap.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "libs/base/Console.h"
#include "libs/base/MainThread.h"
#include "libs/base/Text.h"

namespace engine {

Scenes& TheScenes() { return TheComponentScheduler().scenes; }

std::vector<Ref<SceneObject>> Scene::roots() const { return {_roots.begin(), _roots.end()}; }

Scenes::Scenes() {
  _scenes.push_back(std::make_unique<Scene>("kept"));
  _scenes.push_back(std::make_unique<Scene>(""));
  _active = _scenes.back().get();
  for (const std::unique_ptr<Scene>& scene : _scenes) scene->_loaded = true;
}

bool Scenes::Exists(std::string_view name) const {
  return bool(TheTemplates().Find("scenes/" + std::string(name)));
}

Ref<Scene> Scenes::Find(std::string_view name) const {
  auto place = std::ranges::find_if(_scenes, [name](const auto& scene) { return scene->name() == name; });
  return place == _scenes.end() ? Ref<Scene>() : Ref<Scene>(place->get());
}

void Scenes::Load(std::string name, SceneMode mode, std::function<void(bool)> done) {
  MainThread::Post([this, name = std::move(name), mode, done = std::move(done)] {
    bool loaded = LoadNow(name, mode);
    if (done) done(loaded);
  });
}

bool Scenes::LoadNow(const std::string& name, SceneMode mode) {
  Ref<SceneObject> content = TheTemplates().Find("scenes/" + name);
  // An unknown name ends here, before anything is unloaded, so the current scenes stay.
  if (!content) {
    TheConsole().Write(ConsoleKind::error, Format("There is no scene \"{0}\"", name));
    return false;
  }
  std::vector<Scene*> others;
  // Starts at 1 to spare the kept scene. The list is taken before the new scene joins, so that it
  // isn't unloaded too.
  for (size_t i = 1; i < _scenes.size(); ++i) others.push_back(_scenes[i].get());
  Ref<Scene> scene = _scenes.emplace_back(std::make_unique<Scene>(name)).get();
  if (mode == SceneMode::single) {
    // Set first, so that UnloadNow needn't choose a substitute.
    _active = scene.get();
    for (Scene* other : others) UnloadNow(*other);
  }
  Fill(*scene, *content);
  scene->_loaded = true;
  onLoaded.Raise(*scene, mode);
  return true;
}

void Scenes::Fill(Scene& scene, const SceneObject& content) {
  CopyMap map;
  // The copy of the template's own object only carries the roots and is freed once they have moved
  // out.
  SceneObject* shell = content.Clone(map);
  map.CopyFields();
  for (SceneObject* root : std::exchange(shell->_children, {})) {
    root->_parent = nullptr;
    root->_scene = &scene;
    scene._roots.push_back(root);
  }
  ComponentScheduler::Free(shell);
  for (const Ref<SceneObject>& root : scene.roots())
    if (root) TheComponentScheduler().Refresh(*root);
}

void Scenes::Unload(std::string name, std::function<void(bool)> done) {
  MainThread::Post([this, name = std::move(name), done = std::move(done)] {
    // If several scenes share the name, this unloads the one loaded first.
    Ref<Scene> scene = Find(name);
    bool there = scene && scene != &kept();
    if (there) UnloadNow(*scene);
    if (done) done(there);
  });
}

void Scenes::UnloadNow(Scene& scene) {
  if (_active == &scene) {
    // New objects always need an active scene, if necessary an empty one.
    if (_scenes.size() == 2) _scenes.emplace_back(std::make_unique<Scene>(""))->_loaded = true;
    // With kept, A and B, unloading the active A picks B at 2, unloading the active B picks A at
    // 1.
    _active = _scenes[_scenes[1].get() == &scene ? 2 : 1].get();
  }
  scene._loaded = false;
  // Goes through a copy, as destroying a root may change the list or end other roots.
  for (const Ref<SceneObject>& root : scene.roots())
    if (root) root->DestroyNow();
  std::erase_if(_scenes, [&](const auto& each) { return each.get() == &scene; });
}

}  // namespace engine
