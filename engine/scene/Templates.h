#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {

class NamedEntries;
class Text;

// The originals from which windows, widgets, figures and scenes are copied. A template is never part of a
// scene, and its components are never created; code may change it before copying.
//
// Files lie under assets/templates/; docs/templates.md tells all that they may say. Comments and trailing
// commas are welcome; a mistake is logged with file, line and field, and the rest still counts.
//
//   {
//     "use": "dim",                                         // pieces of assets/kit, or other templates
//     "RenameWindow": { "pause": 2 },                       // capitals: a component, made when missing
//     "/board": { "use": "dialog", "text": "@rename_title", // a slash: an object below, made when missing
//       "/ok": { "use": "button go", "active": false } },   // small letters: the object itself
//   }
//
// A part of a component is the object below that bears the field's name; it gets the component it lacks.
// Without a file, or with one that lays out nothing, required parts are made and arranged: the default tree.
class Templates {
 public:
  Templates();
  ~Templates();

  // The template at this path below assets/templates/, without ending; else its folder's "default", or none.
  // For the name of a listed component class, alone or in a class folder, there is always one.
  Ref<SceneObject> Find(std::string_view path);
  // Whether there is a file for exactly this path: for callers that know a better stand-in than "default".
  bool HasOwn(const std::string& path) const;
  // Copies the template and returns the copy's component of type T; none when the template or the component
  // is missing.
  template <class T>
  Ref<T> Copy(std::string_view path, const Ref<SceneObject>& parent = {}) {
    Ref<SceneObject> found = Find(path);
    return found && found->Get<T>() ? found->Copy(parent)->template Get<T>() : Ref<T>();
  }

  // In such a folder, for example "GUI/Windows/", files needn't name the component class that they are called
  // after.
  void AddClassFolder(std::string folder) { _classFolders.push_back(std::move(folder)); }
  // Gives the objects of a default tree places and looks by which a person can read and click them. Called
  // for each object after its children, before the file's own values are set.
  std::function<void(SceneObject&)> arrange;
  // Gets each label whose text is "@key", and makes copies show the key's text in the player's language. The
  // localisation sets it before the first template is made; until then the label reads "[key]".
  std::function<void(Text& label, const std::string& key)> caption;
  // The pieces that files may use.
  const NamedEntries& kit();
  // Sets a template as if a file with this content lay at the path.
  void Put(std::string path, std::string_view text);

 private:
  friend class TemplateBuilder;
  std::optional<std::string> TextOf(const std::string& path) const;
  const ComponentClass* ClassOf(std::string_view path) const;
  SceneObject* Make(const std::string& path, const ComponentClass* rootClass, std::string_view text);
  Ref<SceneObject> Keep(std::string path, SceneObject* made);

  std::vector<std::string> _classFolders;
  std::unique_ptr<NamedEntries> _kit;
  std::unordered_map<std::string, std::string> _put;
  std::unordered_map<std::string, Ref<SceneObject>> _known;  // owned
};

Templates& TheTemplates();

}  // namespace engine
