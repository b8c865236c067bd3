/*
 * Builds a small tree and checks sibling order, searches by name, path and tag, and the errors for
 * impossible parents.
 */
#include "engine/scene/SceneObject.h"

#include <doctest/doctest.h>

#include "libs/base/Errors.h"

using namespace engine;

TEST_CASE("objects are found in the tree, and keep their order") {
  Ref<SceneObject> top = SceneObject::Create("top");
  Ref<SceneObject> a = SceneObject::Create("a", top), b = SceneObject::Create("b", top),
                   c = SceneObject::Create("c", top);
  auto order = [&] {
    std::string names;
    for (const Ref<SceneObject>& child : top->children()) names += child->name();
    return names;
  };
  c->SetAsFirstSibling();
  CHECK(order() == "cab");
  c->SetSiblingIndex(1);
  CHECK(order() == "acb");
  a->SetAsLastSibling();
  CHECK(order() == "cba");
  b->SetParent(a);
  CHECK(order() == "ca");
  // `b` is below `a` now, so this would close a circle.
  CHECK_THROWS_AS(a->SetParent(b), InvalidOperationError);

  b->SetTag("T");
  // This makes `b` inactive through its parent. The search by tag then prefers `other`, and falls
  // back to `b` once `other` is gone.
  top->SetActive(false);
  Ref<SceneObject> other = SceneObject::Create("b");
  other->SetTag("T");
  CHECK(SceneObject::FindByTag("T") == other);  // active objects come first
  other->DestroyNow();
  CHECK(SceneObject::FindByTag("T") == b);
  CHECK(top->Find("a/b") == b);
  // Each ".." goes up one level: from `b` to `a`, then to `top`.
  CHECK(b->Find("../../c") == c);
  CHECK(top->FindDeep("b") == b);
  CHECK(SceneObject::FindByName("top/a/b") == b);
  CHECK(!top->Find("a/x/b"));

  // If the parent is destroyed, Create and Copy fail, and leave no object in the scene.
  a->DestroyNow();
  CHECK_THROWS_AS(SceneObject::Create("orphan", a), NullReferenceError);
  CHECK_THROWS_AS(c->Copy(a), NullReferenceError);
  CHECK_THROWS_AS(c->SetParent(a), NullReferenceError);
  // The failed SetParent() has left `c` where it was.
  CHECK(c->parent() == top);
  CHECK(!SceneObject::FindByName("orphan"));
}
