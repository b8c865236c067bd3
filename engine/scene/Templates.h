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
//     "use": "dim",                                         // pieces of assets/kit, or other templates
//     "RenameWindow": { "pause": 2 },                       // capitals: a component, made when missing
//     "/board": { "use": "dialog", "text": "@rename_title", // a slash: an object below, made when missing
//       "/ok": { "use": "button go", "active": false } },   // small letters: the object itself
//   }
//
// The part for a component's field is the object with the field's name below the component's object. If the
// part lacks the right component, that component is added. Without a file, or with one that contains no
// layout, the required parts are made and arranged automatically: the default tree.
class Templates {
 public:
  Templates();
  ~Templates();

  // Finds the template at this path below assets/templates/, given without ending. If there is none, returns
  // the "default" of the same folder, or none. The name of a listed component class, alone or in a class
  // folder, always has a template.
  Ref<SceneObject> Find(std::string_view path);
  // Whether there is a file for exactly this path. For callers that have a better replacement than "default".
  bool HasOwn(const std::string& path) const;
  // Copies the template and returns the copy's component of type T; none when the template or the component
  // is missing.
  template <class T>
  Ref<T> Copy(std::string_view path, const Ref<SceneObject>& parent = {}) {
    Ref<SceneObject> found = Find(path);
    return found && found->Get<T>() ? found->Copy(parent)->template Get<T>() : Ref<T>();
  }

  // In a class folder, for example "GUI/Windows/", a file with the name of a component class needn't mention
  // this class.
  void AddClassFolder(std::string folder) { _classFolders.push_back(std::move(folder)); }
  // Gives an object of a default tree a place and looks, so that a person can read and click it. This is
  // called for each object after its children, before the file's own values are set.
  std::function<void(SceneObject&)> arrange;
  // Called for each label whose text is "@key". It makes copies of the label show the key's text in the
  // player's language. The localisation sets this before the first template is made; without it the label
  // shows "[key]".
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
  std::unordered_map<std::string, Ref<SceneObject>> _known;  // by path; this object owns them
};

Templates& TheTemplates();

}  // namespace engine
