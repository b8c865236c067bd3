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

// Sits on the root of each template of clothes or gear. Says where on the body the item is worn.
class SkinPartSettings : public Component {
 public:
  // Copies the position, rotation and scale of `sourceTransform` into the settings below. For developers who
  // adjust an item on a figure.
  void SaveFromTransform(const Transform& sourceTransform);

  SETTING(PartType, type, PartType::BoneSlot);
  SETTING(SkinPart, slot, SkinPart::Head);
  // Position, rotation and scale of the item relative to the bone that carries it.
  SETTING(Vector3, equipTranslate);
  SETTING(Vector3, equipRotation);
  SETTING(Vector3, equipScale, 1, 1, 1);
};

// Makes the first renderer of its object use another column of the colour texture.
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
