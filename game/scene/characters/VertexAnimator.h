#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace scene {

// An animation clip, stored in these rows of a mesh's animation data.
struct VertexAnimationSettings {
  std::string name;
  int32_t fromY = 0, toY = 0;
  float sampleRate = 0;
  FIELDS(name, fromY, toY, sampleRate)
};

// Chooses the clip for a crowd drawn without skeletons. The shader reads from "_AnimSettings" which rows of
// the animation data to play, and how fast. An unknown clip is an error in the log and changes nothing.
class VertexAnimator : public Component {
 public:
  static int32_t GetAnimationCode(std::string_view animationName);
  static Vector4 GetPropertyVectorFromClip(const VertexAnimationSettings& clipInfo);

  // Plays the clip on the MeshRenderer of this component's object.
  void PlayNotInstantiated(int32_t hashCode) { PlayHere(Find(hashCode, "hash")); }
  void PlayNotInstantiated(std::string_view clipName) { PlayHere(Find(clipName)); }
  // Plays the clip on all renderers that share a material.
  void PlayWithMaterial(int32_t hashCode, Material& source) { Play(Find(hashCode, "hash"), source); }
  void PlayWithMaterial(std::string_view clipName, Material& source) { Play(Find(clipName), source); }
  // Plays the clip on figures that are drawn together, each at another moment of the clip.
  void PlayWithPropertyBlock(int32_t hashCode, ShaderValues& block, int maxDrawCount) {
    PlayInBatch(Find(hashCode, "code"), block, maxDrawCount);
  }
  void PlayWithPropertyBlock(std::string_view clipName, ShaderValues& block, int maxDrawCount) {
    PlayInBatch(Find(clipName), block, maxDrawCount);
  }

 private:
  const VertexAnimationSettings* Find(std::string_view name) const;
  const VertexAnimationSettings* Find(int32_t code, std::string_view calledInLog) const;
  void PlayHere(const VertexAnimationSettings* clip);
  static void Play(const VertexAnimationSettings* clip, ShaderValues& values);
  static void PlayInBatch(const VertexAnimationSettings* clip, ShaderValues& block, int count);

  SETTING(std::vector<VertexAnimationSettings>, _clips);
};

// Starts the animations of a town's two crowds: the undead and the citizens.
class TownVertexAnimationSettings : public Component {
 public:
  ~TownVertexAnimationSettings() override;
  const Ref<Material>& tavrekMaterial() const { return _tavrekMaterial; }
  const Ref<Material>& citizenMaterial() const { return _citizenMaterial; }

 protected:
  void Started() override;

 private:
  AUTHORED(VertexAnimator, _vertexAnimator);
  SETTING(Ref<Material>, _tavrekMaterial);
  SETTING(std::string, _tavrekAnimationName);
  SETTING(Ref<Material>, _citizenMaterial);
  SETTING(std::string, _citizenAnimationName);
  Ref<Material> _own;
};

}  // namespace scene
