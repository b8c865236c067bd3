/*
 * Looks up translations for the labels listed in `_localizedItems` and writes them into the
 * labels. Created subscribes update() to both events of the localisation and runs it once, so
 * fixed keys follow the language by themselves. Keys with "{0}" wait for a caller to pass values
 * to translate(). Both ways end in localized(), which finds the entry by its target object and
 * records whether a text was found.
 */
#include "gui/localisation/GUILocalized.h"

#include <algorithm>

#include "engine/ui/Text.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace gui {
namespace {

constexpr std::string_view Empty = "#empty";

template <class... Args>
void LogError(std::string_view format, const Args&... args) {
  CustomLog::log().LogErrorFormat("GUILocalized", format, args...);
}

// Compares addresses, so an entry matches only the very object that it links. If two entries link
// the same object, the first one is used.
auto EntryOf(auto& entries, const SceneObject& target) {
  return std::ranges::find(entries, &target, [](const auto& entry) { return entry.target.get(); });
}

}  // namespace

void GUILocalized::Created() {
  if (Ref<ILocalization> localization = TheLocalization()) {
    localization->onUpdated.Add(this, &GUILocalized::update);
    localization->onLocaleChanged.Add(this, &GUILocalized::update);
  }
  update();
}

void GUILocalized::update() {
  for (const Localizable& entry : _localizedItems) {
    if (!entry.localizationPath) {
      LogError("game object '{0}' has no localization path!", object().name());
      continue;
    }
    // Without values, the raw key could find no text, and "[hint/{0}]" would replace what
    // translate() has already written.
    if (entry.localizationPath->parametrized()) continue;
    const std::string& key = entry.localizationPath->value;
    if (!entry.target) return LogError("Target not found {0} for localization {1}", object().name(), key);
    if (key.empty()) {
      LogError("missing localization path on '{0}'", entry.target->name());
      continue;
    }
    Ref<Text> label = entry.target->Get<Text>();
    if (!label)
      return LogError("Text component not found for {0} and local path {1} ", entry.target->name(), key);
    translate(label);
  }
}

std::optional<std::string> GUILocalized::localized(const SceneObject& targetGO,
                                                   const Injections& pathInjections) {
  auto entry = EntryOf(_localizedItems, targetGO);
  if (entry == _localizedItems.end()) {
    LogError(
        "missing localization info for game object '{0}' on game object '{1}'. Are you asking the right "
        "GUILocalized? Have you linked the right game object with text components?",
        targetGO.name(), object().name());
    return std::nullopt;
  }
  if (!entry->localizationPath) {
    LogError("missing localization path for '{0}' on game object '{1}'", targetGO.name(), object().name());
    return std::nullopt;
  }
  std::string key = entry->localizationPath->value;
  // The values complete the key, not the translated text: "hint/{0}" with the value "3" is looked
  // up as "hint/3".
  if (!pathInjections.empty())
    key = FormatArgsLoosely(key, std::vector<TextArg>(pathInjections.begin(), pathInjections.end()));

  std::string text;
  Ref<ILocalization> localization = TheLocalization();
  // "#empty" counts as translated and leaves `text` empty. A key without a translation is returned
  // in brackets, such as "[hint/3]".
  entry->translated = key == Empty || (localization && localization->TryLocalize(key, text));
  return entry->translated ? text : Format("[{0}]", key);
}

std::string GUILocalized::localized(std::string_view localizationPath) const {
  return Localized(localizationPath);
}

// A label without an entry or a path is cleared, because nullopt becomes "". The target is
// returned even if it is null.
Ref<Text> GUILocalized::translate(const Ref<Text>& target, const Injections& pathInjections) {
  if (target)
    target->SetText(localized(*target, pathInjections).value_or(""));
  else
    LogError("trying to localize non-existant game object, target name {0} ", object().name());
  return target;
}

// Also false for an object without an entry and before the first look-up.
bool GUILocalized::translated(const SceneObject& targetGO) const {
  auto entry = EntryOf(_localizedItems, targetGO);
  return entry != _localizedItems.end() && entry->translated;
}

}  // namespace gui
