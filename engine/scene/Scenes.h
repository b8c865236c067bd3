#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace engine {

class SceneObject;

enum class SceneMode : uint8_t { single, additive };  // single: unloads all other scenes first

// A part of the world that is loaded and unloaded as a whole. Its first roots are copies of the children of
// the template "scenes/NAME".
class Scene final : public Tracked {
 public:
  explicit Scene(std::string name) : _name(std::move(name)) {}
  const std::string& name() const { return _name; }
  bool isLoaded() const { return _loaded; }
  std::vector<Ref<SceneObject>> roots() const;
  // Like roots(), but faster. Only for code that doesn't change the tree meanwhile.
  const std::vector<SceneObject*>& rootList() const { return _roots; }

 private:
  friend class SceneObject;
  friend class Scenes;
  friend class ComponentScheduler;
  std::string _name;
  bool _loaded = false;
  std::vector<SceneObject*> _roots;
};

// All scenes of this run. There is always an active scene, to which new objects are added. The first one is
// empty and has no name.
class Scenes {
 public:
  // Load and Unload take effect later, in FramePhase::deliveries. Load creates the scene's components first,
  // then onLoaded is raised, then `done` is called. `done` gets false when there is no such scene, which is
  // also logged.
  void Load(std::string name, SceneMode mode = SceneMode::additive,
            std::function<void(bool loaded)> done = {});
  void Unload(std::string name, std::function<void(bool unloaded)> done = {});
  bool Exists(std::string_view name) const;

  // Returns none when no scene of this name is loaded.
  Ref<Scene> Find(std::string_view name) const;
  const std::vector<std::unique_ptr<Scene>>& all() const { return _scenes; }
  Scene& active() const { return *_active; }
  void SetActive(Scene& scene) { _active = &scene; }
  // The scene of the objects that stay when other scenes are loaded and unloaded.
  Scene& kept() const { return *_scenes.front(); }

  Event<Scene&, SceneMode> onLoaded;

 private:
  friend class ComponentScheduler;
  Scenes();
  bool LoadNow(const std::string& name, SceneMode mode);
  void UnloadNow(Scene& scene);
  static void Fill(Scene& scene, const SceneObject& content);

  std::vector<std::unique_ptr<Scene>> _scenes;
  Scene* _active = nullptr;
};

Scenes& TheScenes();

}  // namespace engine
