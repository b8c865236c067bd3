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

// The originals from which windows, widgets, figures and scenes are copied. A template isn't part of a scene,
// and the callbacks of its components are never called. Code may change a template before copying it.
//
// The files are in assets/templates/; docs/templates.md describes their format. They may contain comments and
// trailing commas. A wrong name or value is logged, and the rest of the file is still used.
//
//   {
//     "use": "dim",                                         // adds pieces of assets/kit or other templates
//     "RenameWindow": { "pause": 2 },                       // capital letter: a component of the object
//     "/board": { "use": "dialog", "text": "@rename_title", // slash: an object below this one
//       "/ok": { "use": "button go", "active": false } },   // other keys: values of the object itself
//   }
//
// Components and objects that the file names are added if missing.
//
// A component's field refers to the object with the field's name, at any depth below the component's object.
// If this object lacks the needed component, it is added. Without a file, or with one that defines no layout,
// missing objects are made and arranged automatically: the default tree.
class Templates {
 public:
  Templates();
  ~Templates();

  // Returns the template for a path like "GUI/Windows/RenameWindow":
  // - from the file assets/templates/PATH.json, or else
  // - from the file default.json in the same folder, or else
  // - a default tree, if the path is the name of a component class. A class folder may precede it.
  // Otherwise returns null.
  Ref<SceneObject> Find(std::string_view path);
  // Whether there is a file for exactly this path, and not only a "default.json" in its folder.
  bool HasOwn(const std::string& path) const;
  // Copies a template, and returns the copy's component of type T. Null if either is missing.
  template <class T>
  Ref<T> Copy(std::string_view path, const Ref<SceneObject>& parent = {}) {
    Ref<SceneObject> found = Find(path);
    return found && found->Get<T>() ? found->Copy(parent)->template Get<T>() : Ref<T>();
  }

  // Adds a class folder, for example "GUI/Windows/". A template there with the name of a component class gets
  // this component, even if its file doesn't mention it.
  void AddClassFolder(std::string folder) { _classFolders.push_back(std::move(folder)); }
  // Called for each object of a template whose file defines no layout, children before their parents. It
  // arranges the object's children, and gives the object its looks. Values in the file are set later.
  std::function<void(SceneObject&)> arrange;
  // Called for each label whose text is "@key". Makes it show the key's text in the player's language. The
  // localisation sets this function before the first template is made. Without it, labels show "[key]".
  std::function<void(Text& label, const std::string& key)> caption;
  // The pieces in assets/kit, such as a button, which templates add with "use".
  const NamedEntries& kit();
  // Adds or replaces the template for this path. `text` is like the content of its file.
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
  std::unordered_map<std::string, Ref<SceneObject>> _known;  // by path; ~Templates frees the objects
};

Templates& TheTemplates();

}  // namespace engine
