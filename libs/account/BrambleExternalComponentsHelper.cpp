#include "libs/account/BrambleExternalComponentsHelper.h"

#include "libs/account/BrambleHelper.h"
#include "libs/base/ResettableSingleton.h"

namespace account {

struct BrambleExternalComponentsHelper::Registry {
  std::vector<Entry> components;
  bool inited = false;
};

void BrambleExternalComponentsHelper::Add(Entry entry) {
  auto& [components, inited] = ResettableSingleton<Registry>();
  if (inited)
    return BrambleHelper::Log(
        "BrambleExternalComponentsHelper All components are already inited. Cannot add a new one.");
  if (std::ranges::count(components, entry.component, &Entry::component) > 0) return;
  auto kin = std::ranges::find_if(components, [&](const Entry& old) {
    return old.isOfItsKind(*entry.component) || entry.isOfItsKind(*old.component);
  });
  if (kin != components.end()) components.erase(kin);
  components.push_back(std::move(entry));
}

BrambleExternalComponentsHelper::ComponentPtr BrambleExternalComponentsHelper::Find(Kind isOfKind) {
  for (const Entry& entry : ResettableSingleton<Registry>().components)
    if (isOfKind(*entry.component)) return entry.component;
  return nullptr;
}

void BrambleExternalComponentsHelper::Remove(const ComponentPtr& component) {
  if (std::erase_if(ResettableSingleton<Registry>().components,
                    [&](const Entry& entry) { return entry.component == component; }))
    component->UnInit();
}

void BrambleExternalComponentsHelper::Init(IBrambleManager& manager) {
  ResettableSingleton<Registry>().inited = true;
  for (const Entry& entry : std::vector(ResettableSingleton<Registry>().components))
    entry.component->Init(manager);
}

void BrambleExternalComponentsHelper::UnInit() {
  ResettableSingleton<Registry>().inited = false;
  for (const Entry& entry : std::vector(ResettableSingleton<Registry>().components))
    entry.component->UnInit();
}

void BrambleExternalComponentsHelper::RemoveAndUnInit() {
  UnInit();
  ResettableSingleton<Registry>().components.clear();
}

}  // namespace account
