/*
 * Finds a clip by name or by hash and writes its rows and rate as one vector into the values of a
 * renderer, a material or a batch. Both lookups return null after logging, and the play functions
 * then write nothing. The town component uses this to start one clip per material.
 */
#include "game/scene/characters/VertexAnimator.h"

#include "engine/motion/Animator.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

constexpr const char* AnimSettings = "_AnimSettings";

}  // namespace

int32_t VertexAnimator::GetAnimationCode(std::string_view animationName) {
  return Animator::Hash(animationName);
}

Vector4 VertexAnimator::GetPropertyVectorFromClip(const VertexAnimationSettings& clipInfo) {
  // Rows 10 to 40 at rate 24 give (30, 10, 24, 0); only PlayInBatch changes the last number.
  return {float(clipInfo.toY - clipInfo.fromY), float(clipInfo.fromY), clipInfo.sampleRate, 0};
}

const VertexAnimationSettings* VertexAnimator::Find(std::string_view name) const {
  for (const VertexAnimationSettings& clip : _clips)
    if (clip.name == name) return &clip;
  CustomLog::LogError(Format("unknown clip with name {0}", name));
  return nullptr;
}

const VertexAnimationSettings* VertexAnimator::Find(int32_t code, std::string_view calledInLog) const {
  for (const VertexAnimationSettings& clip : _clips)
    if (GetAnimationCode(clip.name) == code) return &clip;
  CustomLog::LogError(Format("unknown clip with {0} {1}", calledInLog, code));
  return nullptr;
}

void VertexAnimator::PlayHere(const VertexAnimationSettings* clip) {
  if (Ref<MeshRenderer> renderer = object().Get<MeshRenderer>()) Play(clip, renderer->properties());
}

void VertexAnimator::Play(const VertexAnimationSettings* clip, ShaderValues& values) {
  if (clip) values.SetVector(AnimSettings, GetPropertyVectorFromClip(*clip));
}

void VertexAnimator::PlayInBatch(const VertexAnimationSettings* clip, ShaderValues& block, int count) {
  if (!clip) return;
  std::vector<Vector4> copies(size_t(std::max(count, 0)), GetPropertyVectorFromClip(*clip));
  // For a count of 4, w becomes 0.5, 1, 1.5 and 2. With a count of 0 or less the array is empty
  // and the division is never reached.
  for (size_t i = 0; i < copies.size(); ++i) copies[i].w = float(i + 1) * 2 / float(count);
  block.SetArray(AnimSettings, std::move(copies));
}

// ---- TownVertexAnimationSettings

TownVertexAnimationSettings::~TownVertexAnimationSettings() {
  // Destroys only the copy made in Started, not the materials that came from the settings.
  if (_own) _own->Destroy();
}

void TownVertexAnimationSettings::Started() {
  // The clip is stored in the material, so if both crowds shared one, both would play the
  // citizens' clip. citizenMaterial() returns the copy only after this has run.
  if (_citizenMaterial && _citizenMaterial == _tavrekMaterial)
    _citizenMaterial = _own = _citizenMaterial->Copy();
  if (_tavrekMaterial) _vertexAnimator->PlayWithMaterial(_tavrekAnimationName, *_tavrekMaterial);
  if (_citizenMaterial) _vertexAnimator->PlayWithMaterial(_citizenAnimationName, *_citizenMaterial);
}

}  // namespace scene
