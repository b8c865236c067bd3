#pragma once

#include <string>

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

// Components by which a template loads a picture for itself. Each has an address, loads it when it is
// created, and lets go of it with its object.
namespace gui {

// For the image beside it, which is unseen meanwhile. A sprite that code has set by then stays.
class AutoLoadImageComponent final : public Component {
 public:
  const std::string& spriteReference() const { return _spriteReference; }
  Event<> onImageLoaded;  // also when there was none

 private:
  void Created() override;

  SETTING(std::string, _spriteReference);
  SETTING(bool, _ignoreAlphaUpdate, false);
};

// The same for a raw image.
class AutoLoadRawImageComponent final : public Component {
  void Created() override;

  SETTING(std::string, _textureReference);
};

// For the material of the renderer beside it, and so for all who share that.
class AutoLoadMaterialTextureComponent final : public Component {
  void Created() override;

  SETTING(std::string, _textureReference);
};

// For the renderer beside it alone: a flat picture in the scene.
class AutoLoadSpriteRendererComponent final : public Component {
  void Created() override;

  SETTING(std::string, _spriteReference);
};

}  // namespace gui
