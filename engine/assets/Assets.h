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

// One of the program's files with its content unchanged: text or bytes.
struct TextAsset : Tracked {
  std::string name, text;
};

// Base of records whose values are read from a .json file. Members that the file leaves out keep their
// defaults.
struct SettingsAsset : Tracked {
  SettingsAsset() {}
};

template <class T>
struct AssetKind {
  static Ref<T> Find(const std::string& name);
};

// Reads texts and settings and keeps them in memory. Also knows which missing assets are generated.
class Assets {
 public:
  // Missing assets in this folder are generated if their AssetKind has a function Generate.
  void AddGeneratedFolder(std::string folder) { _generated.push_back(std::move(folder)); }
  bool IsGenerated(std::string_view address) const;
  // For tests: loads of this address will fail.
  void Refuse(std::string address) { _refused.insert(std::move(address)); }
  bool IsRefused(const std::string& address) const { return _refused.contains(address); }

  // Raised to free memory: listeners release assets that aren't shown.
  Event<> onUnloadUnused;

  // Both keep in memory what they have read.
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
  // Returns false when there is no such file. Logs a mistake in the file, and keeps the values before it.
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

// ---- by path. The result is none if the asset is missing.

template <class T>
Ref<T> FindAsset(std::string_view path) {
  std::optional<std::string> name = SafeName(path);
  return name && !name->empty() ? AssetKind<T>::Find(*name) : Ref<T>();
}

// ---- by address, which is a path. A missing asset may be generated.

template <class T>
Ref<T> FindByAddress(const std::string& address) {
  if (TheAssets().IsRefused(address)) return {};
  Ref<T> found = FindAsset<T>(address);
  if constexpr (requires { AssetKind<T>::Generate(address); })
    if (!found && TheAssets().IsGenerated(address)) return AssetKind<T>::Generate(*SafeName(address));
  return found;
}

// An asset that is being loaded. The load completes in a later frame, never inside the call that started it.
// If Release is called before that, the load never completes.
template <class T>
class AssetLoad final : public AsyncOperation {
 public:
  explicit AssetLoad(std::string address) : _address(std::move(address)) {}

  const std::string& address() const { return _address; }
  bool isValid() const { return _valid; }  // false once the load was released
  bool succeeded() const { return bool(_result); }
  const Ref<T>& result() const { return _result; }
  void Release() {
    _valid = false;
    _result = {};
  }

  // Called by LoadAsset and InstantiateAsset. Finds the result, unless the load was released.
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

// Copies the template at this address. The caller destroys the copy when it is no longer needed.
std::shared_ptr<AssetLoad<SceneObject>> InstantiateAsset(std::string address, const Ref<SceneObject>& parent);

// The addresses that carry all of these labels, in the order of the file labels.json.
std::vector<std::string> AddressesWith(const std::vector<std::string>& labels);

}  // namespace engine
