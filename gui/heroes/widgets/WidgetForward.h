#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

// Forward declarations for the widgets of characters.

namespace engine {
class CanvasGroup;
class Image;
class RawImage;
class Sprite;
class Text;
class Texture;
}  // namespace engine

namespace gui {
class ButtonProxy;
class CustomProgressBar;
class Grayscaler;
}  // namespace gui

namespace heroes {
class Champion;
class Character;
class CharacterSkill;
class Hero;
class ICharacterManager;
}  // namespace heroes
