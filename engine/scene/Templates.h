#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {

// The originals from which windows, widgets, figures and scenes are copied. A template is never part of a
// scene, and its components are never created; code may change it before copying.
//
// Files lie under assets/templates/ and say only what differs from the default tree of their components.
// Comments and trailing commas are welcome; a mistake is logged with file, line and field, and the rest still
// counts.
//
//   {
//     "layer": "UI", "position": [0, 10],                // small letters: the object itself
//     "RenameWindow": { "pause": 2 },                    // capitals: a component, made when missing
//     "/ok": { "name": "Ok", "active": false },          // a slash: an object below, made when missing
//     "/panel/title": { "Text": { "text": "Rename" } },  // at any depth
//   }
//
// An object has: name, tag, layer (for all below, too), active, position, rotation, scale, index (among its
// siblings); "arrange": false says that the file lays out everything here and below by itself. A part of a
// component is the object below that bears the field's name; it gets the component it lacks, and required
// ones are made when nobody bears the name. "ok": "panel/yes" names another object, null leaves the field
// empty, "stars": 3 makes a list of parts: stars1, stars2, stars3. Every component also has "enabled".
class Templates {
 public:
  Templates();
  ~Templates();

  // The template at this path, below assets/templates/ and without ending; none when there is no such file.
  // For the name of a listed component class, alone or in a class folder, there is always one.
  Ref<SceneObject> Find(std::string_view path);
  // A copy of it, as its component of type T; none when the template or the component is missing.
  template <class T>
  Ref<T> Copy(std::string_view path, const Ref<SceneObject>& parent = {}) {
    Ref<SceneObject> found = Find(path);
    return found && found->Get<T>() ? found->Copy(parent)->template Get<T>() : Ref<T>();
  }

  // "GUI/Windows/": files there needn't name the component class that they are called after.
  void AddClassFolder(std::string folder) { _classFolders.push_back(std::move(folder)); }
  // Gives the objects of a default tree places and looks by which a person can read and click them. Called
  // for each object after its children, before the file's own values are set.
  std::function<void(SceneObject&)> arrange;
  // Stands for a file with this content.
  void Put(std::string path, std::string_view text);

 private:
  const ComponentClass* ClassOf(std::string_view path) const;
  SceneObject* Make(const std::string& path, const ComponentClass* rootClass, std::string_view text);
  Ref<SceneObject> Keep(std::string path, SceneObject* made);

  std::vector<std::string> _classFolders;
  std::unordered_map<std::string, Ref<SceneObject>> _known;  // owned
};

Templates& TheTemplates();

}  // namespace engine
