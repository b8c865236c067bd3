/*
 * Keeps values of mixed types in one map that is shared by all callers. Reading a missing key
 * gives the type's default value, not an error.
 */
#include "game/goals/ScenarioStaticStore.h"

#include <map>

#include "engine/scene/SceneObject.h"
#include "game/customers/view/CustomerView.h"
#include "game/goals/ScriptText.h"
#include "libs/base/ResettableSingleton.h"

namespace goals {
namespace {

struct Store : std::map<std::string, std::any> {};

// The type must match the stored one exactly: a number stored as int64_t is read as 0 when int32_t
// is requested.
template <class T>
T ValueOf(std::string_view key) {
  auto found = ResettableSingleton<Store>().find(WithoutWhiteSpace(key));
  const T* value = found != ResettableSingleton<Store>().end() ? std::any_cast<T>(&found->second) : nullptr;
  return value ? *value : T();
}

}  // namespace

void ScenarioStaticStore::SetValue(std::string_view key, std::any value) {
  ResettableSingleton<Store>()[WithoutWhiteSpace(key)] = std::move(value);
}

// Erases the exact key, so it must be passed without white space, as SetValue stores it.
void ScenarioStaticStore::DeleteKey(const std::string& key) { ResettableSingleton<Store>().erase(key); }

Ref<customers::CustomerView> ScenarioStaticStore::GetSavedCustomer(std::string_view key) {
  auto customer = ValueOf<Ref<customers::CustomerView>>(key);
  // A customer who was removed is inactive, but his object exists until the end of the frame.
  return customer && customer->object().isActive() ? customer : nullptr;
}

int32_t ScenarioStaticStore::scenarioTileId() { return ValueOf<int32_t>(scenarioTileIdKey); }

}  // namespace goals
