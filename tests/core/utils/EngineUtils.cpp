/*
 * Checks that EngineUtils passes over destroyed objects in a list and tells them apart from
 * references that never held an object.
 */
#include "core/utils/EngineUtils.h"

#include <doctest/doctest.h>

using namespace core;

TEST_CASE("a destroyed object in a list doesn't keep the others from being activated") {
  Ref<SceneObject> gone = SceneObject::Create("gone"), lamp = SceneObject::Create("lamp"), never;
  gone->DestroyNow();
  // gone stands first, so stopping at it would leave lamp active.
  EngineUtils::SetActiveWithCheck({gone, lamp}, false);
  CHECK_FALSE(lamp->isActive());
  CHECK(EngineUtils::IsDestroyed(gone));
  CHECK_FALSE(EngineUtils::IsDestroyed(lamp));
  CHECK_FALSE(EngineUtils::IsDestroyed(never));
}
