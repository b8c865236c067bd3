#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/assets/AssetKind.h"
#include "engine/assets/AsyncOperation.h"
#include "engine/assets/PackedFiles.h"
#include "engine/device/SafeName.h"
#include "engine/scene/Templates.h"
#include "libs/base/MainThread.h"
#include "libs/base/Records.h"

namespace engine {

// A file of the program's own as it is: a text, or bytes.
struct TextAsset : Tracked {
  std::string name, text;
};

// Values that the authors of the game's content set in a .json file: a record derives from this, its members'
// defaults hold for what the file leaves out.
struct SettingsAsset : Tracked {
  SettingsAsset() {}
};

template <class T>
struct AssetKind {
  static Ref<T> Find(const std::string& name);
};

// What is known of assets in this run.
class Assets {
 public:
  // Addresses below this folder always lead to something: what has no file is generated, if its type has a
  // Generate.
  void AddGeneratedFolder(std::string folder) { _generated.push_back(std::move(folder)); }
  bool IsGenerated(std::string_view address) const;
  // For tests: loads of this address will fail.
  void Refuse(std::string address) { _refused.insert(std::move(address)); }
  bool IsRefused(const std::string& address) const { return _refused.contains(address); }

  // The game needs memory: listeners let go of assets that nobody shows.
  Event<> onUnloadUnused;

  // Texts and settings are read once.
  Ref<TextAsset> Text(const std::string& name);
  template <class T>
  Ref<T> Settings(const std::string& name) {
    std::shared_ptr<void>& known = _settings[std::type_index(typeid(T))][name];
    if (!known) known = ReadSettings<T>(name);
    return static_cast<T*>(known.get());
  }

 private:
  template <class T>
  static std::shared_ptr<T> ReadSettings(const std::string& name) {
    auto settings = std::make_shared<T>();
    return FillSettings(name, TableOf<T>(), settings.get()) ? settings : nullptr;
  }
  // False when there is no such file. A mistake in it is logged, and what came before it counts.
  static bool FillSettings(const std::string& name, const RecordTable& table, void* settings);

  std::vector<std::string> _generated;
  std::unordered_set<std::string> _refused;
  std::unordered_map<std::string, std::unique_ptr<TextAsset>> _texts;
  std::unordered_map<std::type_index, std::unordered_map<std::string, std::shared_ptr<void>>> _settings;
};

Assets& TheAssets();

template <class T>
Ref<T> AssetKind<T>::Find(const std::string& name) {
  if constexpr (std::is_same_v<T, SceneObject>) {
    return TheTemplates().Find(name);
  } else if constexpr (std::is_same_v<T, TextAsset>) {
    return TheAssets().Text(name);
  } else if constexpr (std::derived_from<T, SettingsAsset>) {
    return TheAssets().Settings<T>(name);
  } else {
    Ref<SceneObject> found = TheTemplates().Find(name);
    return found ? found->Get<T>() : Ref<T>();
  }
}

// ---- by path, at once. None when there is no such asset, which is no error.

template <class T>
Ref<T> FindAsset(std::string_view path) {
  std::optional<std::string> name = SafeName(path);
  return name && !name->empty() ? AssetKind<T>::Find(*name) : Ref<T>();
}

// ---- by address, later

template <class T>
Ref<T> FindByAddress(const std::string& address) {
  if (TheAssets().IsRefused(address)) return {};
  Ref<T> found = FindAsset<T>(address);
  if constexpr (requires { AssetKind<T>::Generate(address); })
    if (!found && TheAssets().IsGenerated(address)) return AssetKind<T>::Generate(*SafeName(address));
  return found;
}

// An asset on its way. It completes in a later frame, never inside the call that asked for it; released
// before that, it tells nobody.
template <class T>
class AssetLoad final : public AsyncOperation {
 public:
  explicit AssetLoad(std::string address) : _address(std::move(address)) {}

  const std::string& address() const { return _address; }
  bool isValid() const { return _valid; }  // until it is released
  bool succeeded() const { return bool(_result); }
  const Ref<T>& result() const { return _result; }
  void Release() {
    _valid = false;
    _result = {};
  }

  // Finds the result, unless the load was released. For LoadAsset and InstantiateAsset.
  template <class Find>
  void Finish(Find find) {
    if (!_valid) return;
    _result = find();
    Complete();
  }

 private:
  std::string _address;
  Ref<T> _result;
  bool _valid = true;
};

// An empty or unknown address gives a load that doesn't succeed.
template <class T>
std::shared_ptr<AssetLoad<T>> LoadAsset(std::string address) {
  auto load = std::make_shared<AssetLoad<T>>(std::move(address));
  MainThread::Post([load] { load->Finish([&] { return FindByAddress<T>(load->address()); }); });
  return load;
}

// A copy of the template at this address. Whoever is done with the copy destroys it.
std::shared_ptr<AssetLoad<SceneObject>> InstantiateAsset(std::string address, const Ref<SceneObject>& parent);

// The addresses that carry all of these labels, in the order of the file labels.json.
std::vector<std::string> AddressesWith(const std::vector<std::string>& labels);

}  // namespace engine
