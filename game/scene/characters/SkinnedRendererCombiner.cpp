/*
 * Hangs items on a figure in two ways, both through a map of bone names that the constructor fills
 * once. Skinned clothing is rebuilt as new renderers that use the figure's own bones of the same
 * names, and the source is destroyed. A rigid item is itself moved below one bone.
 */
#include "game/scene/characters/SkinnedRendererCombiner.h"

#include "engine/render/Renderer.h"
#include "libs/logging/CustomLog.h"

namespace scene {

SkinnedRendererCombiner::SkinnedRendererCombiner(SceneObject& targetAvatar) : _targetAvatar(&targetAvatar) {
  IndexBones(targetAvatar);
}

void SkinnedRendererCombiner::IndexBones(SceneObject& object) {
  _bones[object.name()] = &object.transform();
  for (SceneObject* child : object.childList()) IndexBones(*child);
}

Ref<Transform> SkinnedRendererCombiner::Bone(const std::string& name) const {
  auto found = _bones.find(name);
  return found == _bones.end() ? Ref<Transform>() : found->second;
}

Ref<SceneObject> SkinnedRendererCombiner::StitchSkinnedMesh(SceneObject& sourceClothing, bool inEditMode) {
  std::vector<Ref<SkinnedMeshRenderer>> sources = sourceClothing.GetAllInChildren<SkinnedMeshRenderer>();
  Ref<SceneObject> container, stitched;
  // Several meshes get a common parent, so that the caller holds one object for the whole item.
  if (sources.size() > 1) container = SceneObject::Create("skin_part_container", _targetAvatar);
  for (const Ref<SkinnedMeshRenderer>& source : sources) {
    stitched =
        SceneObject::Create(source->object().name() + "_combined", container ? container : _targetAvatar);
    stitched->SetLayer(_targetAvatar->layer());
    Ref<SkinnedMeshRenderer> renderer = stitched->Add<SkinnedMeshRenderer>();
    renderer->SetSharedMesh(source->sharedMesh());
    renderer->SetSharedMaterials(source->sharedMaterials());
    std::vector<Ref<Transform>> bones;
    // A mesh's vertices refer to bones by index, so an unknown bone must leave an empty entry;
    // dropping it would shift all later bones.
    for (const Ref<Transform>& bone : source->bones())
      bones.push_back(bone ? Bone(bone->object().name()) : Ref<Transform>());
    renderer->SetBones(std::move(bones));
  }
  sourceClothing.SetName("_dead_");
  if (inEditMode)
    sourceClothing.DestroyNow();
  else
    sourceClothing.Destroy();
  return container ? container : stitched;
}

Ref<SceneObject> SkinnedRendererCombiner::StitchBoneSlot(SceneObject& sourceGO, const std::string& boneName,
                                                         const Vector3& localTransition,
                                                         const Vector3& localRotation,
                                                         const Vector3& equipScale) {
  Ref<Transform> bone = Bone(boneName);
  if (!bone) {
    // The item is left as it was, neither moved nor destroyed, so it is still the caller's to deal
    // with.
    CustomLog::LogError("cant find bone with name " + boneName + " for " + sourceGO.name());
    return {};
  }
  // The parent comes first because the values set next are relative to the bone.
  sourceGO.SetParent(&bone->object(), Keep::local);
  sourceGO.transform().SetLocalEuler(localRotation);
  sourceGO.transform().SetLocalPosition(localTransition);
  sourceGO.transform().SetLocalScale(equipScale);
  sourceGO.SetLayerBelow(_targetAvatar->layer());
  return &sourceGO;
}

}  // namespace scene
