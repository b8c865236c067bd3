#pragma once

#include <string>
#include <unordered_map>

#include "engine/scene/SceneObject.h"

namespace scene {

// A figure's bones by name. If two have the same name, the later one in the tree counts.
using BoneCatalog = std::unordered_map<std::string, Ref<Transform>>;

// Attaches items to a figure's bones. Knows only the bones that the figure had when this object was created.
class SkinnedRendererCombiner {
 public:
  explicit SkinnedRendererCombiner(SceneObject& targetAvatar);

  // Recreates the skinned meshes of `sourceClothing` on the figure. Returns the new mesh's object, or the
  // common parent of several meshes; empty if there is no skinned mesh. Destroys `sourceClothing`.
  Ref<SceneObject> StitchSkinnedMesh(SceneObject& sourceClothing, bool inEditMode);
  // Attaches `sourceGO` to the bone and returns it. Returns an empty Ref if there is no such bone.
  Ref<SceneObject> StitchBoneSlot(SceneObject& sourceGO, const std::string& boneName,
                                  const Vector3& localTransition, const Vector3& localRotation,
                                  const Vector3& equipScale);

 private:
  void IndexBones(SceneObject& object);
  Ref<Transform> Bone(const std::string& name) const;

  Ref<SceneObject> _targetAvatar;
  BoneCatalog _bones;
};

}  // namespace scene
