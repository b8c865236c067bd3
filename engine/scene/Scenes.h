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

enum class SceneMode : uint8_t { single, additive };  // single: all other scenes go first

// A part of the world that is loaded and unloaded as a whole. Its content is the template "scenes/NAME".
class Scene final : public Tracked {
 public:
  explicit Scene(std::string name) : _name(std::move(name)) {}
  const std::string& name() const { return _name; }
  bool isLoaded() const { return _loaded; }
  std::vector<Ref<SceneObject>> roots() const;
  const std::vector<SceneObject*>& rootList() const { return _roots; }

 private:
  friend class Scenes;
  friend class World;
  std::string _name;
  bool _loaded = false;
  std::vector<SceneObject*> _roots;
};

// All scenes of this run. There is always an active one, which takes new objects; at first an empty one
// without name.
class Scenes {
 public:
  // Nothing happens inside these calls. When a scene is loaded its components are created, then onLoaded is
  // raised, then `done` called; with false when no scene of this name exists (which is logged) or was loaded.
  void Load(std::string name, SceneMode mode = SceneMode::additive,
            std::function<void(bool loaded)> done = {});
  void Unload(std::string name, std::function<void(bool unloaded)> done = {});
  bool Exists(std::string_view name) const;

  // None when it isn't loaded.
  Ref<Scene> Find(std::string_view name) const;
  const std::vector<std::unique_ptr<Scene>>& all() const { return _scenes; }
  Scene& active() const { return *_active; }
  void SetActive(Scene& scene) { _active = &scene; }

  Event<Scene&, SceneMode> onLoaded;
  Event<Scene&> onUnloaded;

 private:
  friend class World;
  Scenes();
  std::vector<std::unique_ptr<Scene>> _scenes;
  Scene* _active = nullptr;
};

Scenes& TheScenes();

}  // namespace engine
