/*
 * Declares types by name so that the headers of the siege interface can hold references to them
 * without including their full definitions. A source file that calls their members must include
 * the real headers. The alias at the end lets towndefence_gui write GameState unqualified.
 */
#pragma once

#include "game/towndefence/SiegeForward.h"

namespace engine {
class CanvasGroup;
class Image;
class RawImage;
class RectTransform;
class Sprite;
class Text;
class Texture;
}  // namespace engine
namespace data {
class ITownBuildingsLibrary;
}
namespace player {
class IIndustriesService;
class IResourceService;
}  // namespace player
namespace wagon {
class IWagonGameFacade;
}
namespace gui {
class ButtonProxy;
class BuyButton;
class CustomProgressBar;
class Grayscaler;
class GUIAnimationSetter;
class IBubbleManager;
class IGUIManager;
class IUserActivitySchedulerService;
class QVSlicedFilledImage;
class ScrollRectCarouselView;
class SimpleProgressBar;
class SupplyProgressBar;
}  // namespace gui
namespace heroes_gui {
class WorkerAvatarView;
}
// clang-format on

namespace towndefence_gui {

using towndefence::GameState;  // hides core's GameState

}  // namespace towndefence_gui
