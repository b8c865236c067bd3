#pragma once

#include <functional>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {
class CanvasGroup;
}

namespace core {

// Additions to the engine's SceneObject and its components.
struct EngineUtils {
  // ---- visibility
  // For a destroyed object, SetActiveWithCheck only logs an error.
  static void SetActiveWithCheck(const Ref<SceneObject>& go, bool isActive);
  static void SetActiveWithCheck(const std::vector<Ref<SceneObject>>& gos, bool isActive);
  // Whether the object has been destroyed. False for a reference that was never set.
  template <class T>
  static bool IsDestroyed(const Ref<T>& go) {
    return go.life() && !go;
  }
  // Shows an element, or makes it invisible and untouchable. It keeps its place in the layout.
  static void SetVisibility(CanvasGroup& canvasGroup, bool isVisible);

  // ---- whether x and z of `v1` are both greater (or both less) than x and y of `v2`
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
  // Returns the first component that matches `predicate`, or none.
  template <class T>
  static Ref<T> GetComponentInSiblings(const Ref<SceneObject>& parent,
                                       const std::function<bool(T&)>& predicate = {}) {
    for (const Ref<T>& component : GetComponentsInSiblings<T>(parent))
      if (!predicate || predicate(*component)) return component;
    return {};
  }
};

}  // namespace core
