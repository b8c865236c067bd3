#pragma once

#include <string>

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

// Components that load a picture when they are created, and release it when they are destroyed. The address
// of the picture is set in a template.
namespace gui {

// Loads the picture for the Image on the same object, which is invisible until then, unless
// `_ignoreAlphaUpdate` is true. If code has set a sprite meanwhile, that sprite stays.
class AutoLoadImageComponent final : public Component {
 public:
  const std::string& spriteReference() const { return _spriteReference; }
  Event<> onImageLoaded;  // also raised if the picture couldn't be loaded

 private:
  void Created() override;

  SETTING(std::string, _spriteReference);
  SETTING(bool, _ignoreAlphaUpdate, false);
};

// Loads the picture for the RawImage on the same object, which is invisible until then.
class AutoLoadRawImageComponent final : public Component {
  void Created() override;

  SETTING(std::string, _textureReference);
};

// Loads the picture for the material of the Renderer on the same object, and so for all renderers that share
// the material.
class AutoLoadMaterialTextureComponent final : public Component {
  void Created() override;

  SETTING(std::string, _textureReference);
};

// Loads the picture for the Renderer on the same object, but not for other renderers with the same material.
class AutoLoadSpriteRendererComponent final : public Component {
  void Created() override;

  SETTING(std::string, _spriteReference);
};

}  // namespace gui
