#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {

// The originals from which windows, widgets, figures and scenes are copied. A template is never part of a
// scene, and its components are never created; code may change it before copying.
//
// Files lie under assets/templates/ and say only what differs from the default tree of their class:
//
//   {
//     "class": "RenameWindow",                // may be left out when the file is called so
//     "layer": "UI", "position": [0, 10],     // small letters: the object itself
//     "RenameWindow": { "pause": 2 },         // capitals: a component and its fields; it is added when
//     missing
//     "/ok": { "name": "Ok", "active": false },          // with a slash: an object below, made when missing
//     "/panel/title": { "Text": { "text": "Rename" } },  // at any depth
//   }
//
// An authored field is filled by the object below that bears its name, or by the path that the file gives it
// ("ok": "panel/ok"); null leaves it empty.
class Templates {
 public:
  // The template at this path, below assets/templates/ and without ending; none when there is no such file.
  // In the folders named by AddClassFolder, classes on the component list are there even without a file.
  Ref<SceneObject> Find(std::string_view path);
  // That of a component class: its file in the class folders, or its default tree.
  Ref<SceneObject> FindOfClass(std::string_view className);

  // A copy of one, as its component of type T; none when the template or the component is missing.
  template <class T>
  Ref<T> Copy(std::string_view path, const Ref<SceneObject>& parent = {}) {
    Ref<SceneObject> found = Find(path);
    return found && found->Get<T>() ? found->Copy(parent)->template Get<T>() : Ref<T>();
  }

  // "GUI/Windows/": there a class name alone is enough.
  void AddClassFolder(std::string folder);
  // Gives the objects of a default tree their places and looks, so that a person can read them. Called for
  // each object after its children. The UI toolkit sets it.
  std::function<void(SceneObject&)> arrange;

  // A template written in code or a test: `text` is the content of a file, `name` stands for it in messages.
  Ref<SceneObject> Read(std::string_view text, std::string name);
  void Put(std::string path, std::string_view text);

 private:
  struct Entry;
  std::vector<std::string> _classFolders;
};

Templates& TheTemplates();

}  // namespace engine
