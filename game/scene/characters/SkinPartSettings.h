#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/scene/characters/SkinPart.h"

namespace engine {
class Renderer;
}

// Settings in the templates of clothes and gear.
namespace scene {

// Part of the root of each such template. Says where on the body the item is worn.
class SkinPartSettings : public Component {
 public:
  // For developers who lay out a part.
  void SaveFromTransform(const Transform& sourceTransform);

  SETTING(PartType, type, PartType::BoneSlot);
  SETTING(SkinPart, slot, SkinPart::Head);
  // The position relative to the bone.
  SETTING(Vector3, equipTranslate);
  SETTING(Vector3, equipRotation);
  SETTING(Vector3, equipScale, 1, 1, 1);
};

// Gives its object's first renderer another column of the colour texture.
class SkinUVRecolor : public Component {
 public:
  SETTING(float, shift, 0.3f);

 protected:
  void Enabled() override;
};

class HairSettings : public Component {
 public:
  SETTING(std::vector<Ref<Renderer>>, hairParts);  // the renderers that a hat may hide
};

class HatSettings : public Component {
 public:
  SETTING(std::vector<std::string>, activeHairParts);  // the names of the hair's parts that stay visible
};

}  // namespace scene
