/*
 * Finds texts, settings and labels among the packaged files and copies templates on request. Names
 * without an ending are resolved by ReadPacked, and Text and FillSettings turn what it reads into
 * cached objects. Instantiation is posted to the main thread, so the caller holds the load before
 * its result is looked up.
 */
#include "engine/assets/Assets.h"

#include <algorithm>

#include "engine/device/FileRoot.h"
#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// Returns none when there is no such file.
std::optional<std::string> ReadPacked(std::string_view name, std::initializer_list<const char*> endings) {
  std::optional<std::string> path = FindPackedFile(name, endings);
  return path ? FileRoot("assets/resources").Read(*path) : std::nullopt;
}

}  // namespace

Assets& TheAssets() { return ResettableSingleton<Assets>(); }

bool Assets::IsGenerated(std::string_view address) const {
  std::optional<std::string> name = SafeName(address);
  return name && std::ranges::any_of(_generated,
                                     [&](const std::string& folder) { return name->starts_with(folder); });
}

Ref<TextAsset> Assets::Text(const std::string& name) {
  // A missing file leaves an empty entry here, so the next call searches again.
  std::unique_ptr<TextAsset>& known = _texts[name];
  if (!known) {
    std::optional<std::string> text = ReadPacked(name, {".json", ".txt", ".bytes"});
    if (!text) return {};
    known = std::make_unique<TextAsset>();
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0: the whole name is kept.
    known->name = name.substr(name.rfind('/') + 1);
    known->text = std::move(*text);
  }
  return known.get();
}

bool Assets::FillSettings(const std::string& name, const RecordTable& table, void* settings) {
  std::optional<std::string> text = ReadPacked(name, {".json"});
  if (!text) return false;
  try {
    JsonReader in(*text, JsonReader::relaxed);
    table.Read(settings, in, GameJson);
    in.ExpectEnd();
  } catch (const Error& error) {
    // The result is still true after a mistake, so the partly filled record is cached and the
    // message isn't repeated at each lookup.
    TheConsole().Write(ConsoleKind::error, "Settings " + name + ": " + error.message());
  }
  return true;
}

std::shared_ptr<AssetLoad<SceneObject>> InstantiateAsset(std::string address,
                                                         const Ref<SceneObject>& parent) {
  auto load = std::make_shared<AssetLoad<SceneObject>>(std::move(address));
  MainThread::Post([load, parent] {
    load->Finish([&]() -> Ref<SceneObject> {
      Ref<SceneObject> found = FindByAddress<SceneObject>(load->address());
      // A parent that has been destroyed since the call yields no copy, whereas a parent that was
      // never given doesn't prevent one.
      bool parentGone = !parent && parent.life();
      return found && !parentGone ? found->Copy(parent) : Ref<SceneObject>();
    });
  });
  return load;
}

std::vector<std::string> AddressesWith(const std::vector<std::string>& labels) {
  Ref<TextAsset> file = TheAssets().Text("labels");
  Json known = file ? Json::Parse(file->text) : Json();
  std::vector<std::string> addresses;
  for (const auto& [address, carried] : known.members()) {
    auto carries = [&](const std::string& label) {
      return std::ranges::count(carried.items(), Json(label)) > 0;
    };
    if (std::ranges::all_of(labels, carries)) addresses.push_back(address);
  }
  return addresses;
}

}  // namespace engine
