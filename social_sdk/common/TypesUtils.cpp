#include "social_sdk/common/TypesUtils.h"

#include <map>
#include <tuple>
#include <utility>

#include "libs/base/ResettableSingleton.h"
#include "social_sdk/Modules.h"

namespace social_sdk {

namespace {

struct KnownTypes {
  bool filled = false;
  std::map<std::tuple<std::string, std::string, std::string>, std::any> makers;
};

KnownTypes& Known() {
  KnownTypes& known = ResettableSingleton<KnownTypes>();
  if (!std::exchange(known.filled, true)) RegisterModules();
  return known;
}

}  // namespace

void TypesUtils::Add(const TypeName& name, std::any make) {
  Known().makers[{name.assembly, name.nameSpace, name.className}] = std::move(make);
}

const std::any* TypesUtils::AssemblyGetType(const TypeName& name) {
  auto found = Known().makers.find({name.assembly, name.nameSpace, name.className});
  return found == Known().makers.end() ? nullptr : &found->second;
}

}  // namespace social_sdk
