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

// `single` unloads all other scenes, except Scenes::kept().
enum class SceneMode : uint8_t { single, additive };

// A group of objects that are loaded and unloaded together. They are copied from the template "scenes/NAME",
// whose children become the roots of the scene.
class Scene final : public Tracked {
 public:
  explicit Scene(std::string name) : _name(std::move(name)) {}
  const std::string& name() const { return _name; }
  bool isLoaded() const { return _loaded; }
  std::vector<Ref<SceneObject>> roots() const;
  // Like roots(), but faster. The list must not change while it is used.
  const std::vector<SceneObject*>& rootList() const { return _roots; }

 private:
  friend class SceneObject;
  friend class Scenes;
  friend class ComponentScheduler;
  std::string _name;
  bool _loaded = false;
  std::vector<SceneObject*> _roots;
};

// All loaded scenes. New objects without a parent join the active scene. At first, this is an empty one
// without a name.
class Scenes {
 public:
  // Load and Unload take effect later, in FramePhase::deliveries. Then they call `done`, with false if there
  // is no scene of this name. Load raises onLoaded before it calls `done`.
  void Load(std::string name, SceneMode mode = SceneMode::additive,
            std::function<void(bool loaded)> done = {});
  void Unload(std::string name, std::function<void(bool unloaded)> done = {});
  bool Exists(std::string_view name) const;

  // Returns null if no scene of this name is loaded.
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
