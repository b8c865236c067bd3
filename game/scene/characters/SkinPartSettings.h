#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/scene/characters/SkinPart.h"

namespace engine {
class Renderer;
}

namespace scene {

// On the root of each template of clothes or gear: says where on the body the item is worn.
class SkinPartSettings : public Component {
 public:
  // For developers who adjust an item on a figure: copies the transform into the settings below.
  void SaveFromTransform(const Transform& sourceTransform);

  SETTING(PartType, type, PartType::BoneSlot);
  SETTING(SkinPart, slot, SkinPart::Head);
  // Relative to the bone that carries the item.
  SETTING(Vector3, equipTranslate);
  SETTING(Vector3, equipRotation);
  SETTING(Vector3, equipScale, 1, 1, 1);
};

// Makes its object's first renderer use another column of the colour texture.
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
  SETTING(std::vector<std::string>, activeHairParts);  // the names of hair parts that the hat doesn't hide
};

}  // namespace scene
