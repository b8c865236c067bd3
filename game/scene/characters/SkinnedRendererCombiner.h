#pragma once

#include <string>
#include <unordered_map>

#include "engine/scene/SceneObject.h"

namespace scene {

// A figure's bones by name. Of two with one name the later in the tree counts.
using BoneCatalog = std::unordered_map<std::string, Ref<Transform>>;

// Fastens things to the bones that a figure has when this is made.
class SkinnedRendererCombiner {
 public:
  explicit SkinnedRendererCombiner(SceneObject& targetAvatar);

  // Makes the skinned meshes of the source anew on the figure, and destroys the source. Returns the new
  // object, or one that holds them all if there are several, or none.
  Ref<SceneObject> StitchSkinnedMesh(SceneObject& sourceClothing, bool inEditMode);
  // Hangs it below the bone. None, and it stays where it is, when there is no such bone.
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
