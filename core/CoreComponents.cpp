#include "core/CoreComponents.h"

#include "core/HomeThreadHelper.h"
#include "core/InitializationHelper.h"
#include "engine/scene/ComponentList.h"

namespace core {

void ListCoreComponents(engine::ComponentList& list) { list.Add<HomeThreadHelper, InitializationHelper>(); }

}  // namespace core
