/*
 * Finds, makes and keeps one template per path. Find looks in `_known` first. Failing that, TextOf
 * supplies the text and ClassOf the root component class, Make has a TemplateBuilder build the
 * object, and Keep stores the result. Put goes the same way with text from code, which TextOf then
 * prefers to files.
 */
#include "engine/scene/Templates.h"

#include "engine/assets/NamedEntries.h"
#include "engine/device/FileRoot.h"
#include "engine/device/SafeName.h"
#include "engine/scene/ComponentScheduler.h"
#include "engine/scene/TemplateBuilder.h"
#include "engine/ui/templates/DefaultTree.h"
#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {

Templates& TheTemplates() { return ResettableSingleton<Templates>(); }

Templates::Templates() : arrange(ArrangeDefaultTree) {}

Templates::~Templates() {
  // Null results and templates that are already destroyed are skipped.
  for (auto& [path, made] : _known)
    if (made) ComponentScheduler::Free(made.get());
}

Ref<SceneObject> Templates::Find(std::string_view path) {
  // Paths may come from servers, and must not lead out of the folder. SafeName also replaces backslashes.
  std::optional<std::string> safe = SafeName(path);
  if (!safe || safe->empty()) return {};
  const std::string& key = *safe;
  // The first result is used again, even if it was null. But a template that was destroyed is made again.
  auto known = _known.find(key);
  if (known != _known.end() && (known->second || !known->second.life())) return known->second;
  std::optional<std::string> text = TextOf(key);
  const ComponentClass* rootClass = ClassOf(key);
  // A text or a class alone is enough to build from. With neither, null is stored too, so the next
  // Find for this path doesn't search the files again.
  return Keep(key, text || rootClass ? Make(key, rootClass, text.value_or("")) : nullptr);
}

void Templates::Put(std::string path, std::string_view text) {
  _put[path] = text;
  // This is a statement of its own because the next one moves `path` away.
  SceneObject* made = Make(path, ClassOf(path), text);
  Keep(std::move(path), made);
}

const NamedEntries& Templates::kit() {
  if (!_kit) _kit = std::make_unique<NamedEntries>("kit");
  return *_kit;
}

bool Templates::HasOwn(const std::string& path) const {
  return _put.contains(path) || FileRoot("assets/templates").Exists(path + ".json");
}

std::optional<std::string> Templates::TextOf(const std::string& path) const {
  if (auto put = _put.find(path); put != _put.end()) return put->second;
  const FileRoot files("assets/templates");
  if (std::optional<std::string> own = files.Read(path + ".json")) return own;
  // "GUI/Windows/RenameWindow" gives "GUI/Windows/default". Without a slash, npos + 1 wraps to 0,
  // which leaves just "default".
  const std::string usual = path.substr(0, path.rfind('/') + 1) + "default";
  std::optional<std::string> standIn = files.Read(usual + ".json");
  if (standIn)
    TheConsole().Write(ConsoleKind::warning, Format("There is no template {0}: {1} is used", path, usual));
  return standIn;
}

const ComponentClass* Templates::ClassOf(std::string_view path) const {
  // The first matching folder decides, even if no class has the remaining name. With the folder
  // "GUI/Windows/", "GUI/Windows/RenameWindow" looks up "RenameWindow".
  for (const std::string& folder : _classFolders)
    if (path.starts_with(folder)) return TheComponentList().Find(path.substr(folder.size()));
  return TheComponentList().Find(path);
}

SceneObject* Templates::Make(const std::string& path, const ComponentClass* rootClass,
                             std::string_view text) {
  TemplateBuilder builder(*this, path);
  return builder.Build(path.substr(path.rfind('/') + 1), rootClass, text);
}

Ref<SceneObject> Templates::Keep(std::string path, SceneObject* made) {
  Ref<SceneObject>& place = _known[std::move(path)];
  // The replaced template must be freed before its Ref is overwritten, or ~Templates could no
  // longer reach it.
  if (place) ComponentScheduler::Free(place.get());
  return place = made;
}

}  // namespace engine
