#pragma once

#include <functional>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {
class CanvasGroup;
}

namespace core {

// What the game's code does to scene objects all the time and the engine doesn't offer by itself. Layers of a
// whole tree, components that may be missing, a renderer's own shader values and many copies of one mesh are
// the engine's: SceneObject::SetLayerBelow, GetOrAdd, GetAllInChildren, Renderer::properties and
// FrameRenderer::DrawMesh.
struct EngineUtils {
  // ---- shown and hidden. A destroyed object is an error in the log and nothing else.
  static void SetActiveWithCheck(const Ref<SceneObject>& go, bool isActive);
  static void SetActiveWithCheck(const std::vector<Ref<SceneObject>>& gos, bool isActive);
  // Whether the object existed and is gone. A reference that was never set doesn't count.
  template <class T>
  static bool IsDestroyed(const Ref<T>& go) {
    return go.life() && !go;
  }
  // Makes an object invisible, so that it can't be touched either. Switching it off would move its
  // neighbours.
  static void SetVisibility(CanvasGroup& canvasGroup, bool isVisible);

  // ---- points on the ground (x, z) against a corner (x, y): beyond it in both directions
  static bool GreaterThenFLAT(const Vector3& v1, Vector2 v2) { return v1.x > v2.x && v1.z > v2.y; }
  static bool LessThenFLAT(const Vector3& v1, Vector2 v2) { return v1.x < v2.x && v1.z < v2.y; }

  // ---- components of the direct children, in their order
  template <class T>
  static std::vector<Ref<T>> GetComponentsInSiblings(const Ref<SceneObject>& parent) {
    std::vector<Ref<T>> found;
    if (!parent) return found;
    for (const SceneObject* child : parent->childList())
      if (Ref<T> component = child->Get<T>()) found.push_back(component);
    return found;
  }
  // The first that fits; none when there is none.
  template <class T>
  static Ref<T> GetComponentInSiblings(const Ref<SceneObject>& parent,
                                       const std::function<bool(T&)>& predicate = {}) {
    for (const Ref<T>& component : GetComponentsInSiblings<T>(parent))
      if (!predicate || predicate(*component)) return component;
    return {};
  }
};

}  // namespace core
