/*
 * Fills a ComponentList with the engine's own component types, from colliders and cameras to
 * buttons and layout groups. One function does it all and names the types as template arguments,
 * so no component objects are passed. The includes declare these types, and the calls group them
 * roughly by subject. The list belongs to the caller and is changed in place.
 */
#include "engine/EngineComponents.h"

#include "engine/audio/SoundGroup.h"
#include "engine/device/services/VideoPlayer.h"
#include "engine/input/EventSystem.h"
#include "engine/input/EventTrigger.h"
#include "engine/input/InputModule.h"
#include "engine/input/Raycasters.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Effects.h"
#include "engine/motion/TweenAnimation.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/Physics.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Decorations.h"
#include "engine/ui/Gradient.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollView.h"

namespace engine {

// A further engine component needs both the include that declares it and a place in one of these
// calls.
void RegisterEngineComponents(ComponentList& list) {
  list.Add<BoxCollider, NavigationAgent, NavigationGate, NavigationObstacle>();
  list.Add<Animator, ClipPlayer, TweenAnimation, ParticleSystem, LineRenderer, TrailRenderer>();
  list.Add<Camera, Renderer, MeshFilter, MeshRenderer, SkinnedMeshRenderer, SpriteRenderer>();
  list.Add<SoundGroup, VideoPlayer>();
  list.Add<RectTransform, Canvas, CanvasScaler, CanvasGroup, Mask>();
  list.Add<Graphic, Image, RawImage, Text, RichText>();
  list.Add<Button, Toggle, Slider, InputField, ScrollView>();
  list.Add<EventSystem, InputModule, GraphicRaycaster, PhysicsRaycaster3D, PhysicsRaycaster2D,
           EventTrigger>();
  list.Add<GradientEffect, Shadow, UIParticles, TextMesh>();
  list.Add<LayoutElement, SizeFitter, HorizontalGroup, VerticalGroup, GridGroup>();
}

}  // namespace engine
