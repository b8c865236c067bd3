/*
 * Photographs figures one at a time into a small off-screen texture and gives each picture to a
 * callback. MakePhoto queues a task and wakes the camera's object; OnFrame, which runs in the
 * portraits phase, takes the oldest task out and calls Shoot. Shoot straightens the figure, lets
 * PrepareCamera set the camera, light and colours, and then calls TakeShot, which renders and
 * reads the pixels back. All shots share one render texture and two materials, so a shot must be
 * finished before the next one is prepared.
 */
#include "game/scene/photo/PhotoCamera.h"

#include "engine/render/Camera.h"
#include "engine/scene/FrameLoop.h"
#include "game/scene/IWindowLooks.h"
#include "game/scene/render/GlobalRenderSettings.h"
#include "game/scene/render/RenderConstants.h"
#include "game/scene/render/ShaderProperies.h"
#include "libs/base/CatchAndLog.h"
#include "libs/logging/CustomLog.h"

namespace scene {

using Shader = ShaderProperies;

void PhotoCamera::Created() {
  _rt = RenderTexture::Create(PHOTO_WIDTH, PHOTO_HEIGHT);
  // PrepareCamera overwrites the camera's size for each shot. It multiplies this kept value, so
  // that scales don't pile up from one portrait to the next.
  _initialOrthoSize = _camera->orthographicSize();
  _outlineMaterial = Material::Create("Outline");
  _backgroundMergeMaterial = Material::Create("Pattern");
  TheFrameLoop().at(FramePhase::portraits).Add(this, &PhotoCamera::OnFrame);
}

void PhotoCamera::Destroyed() {
  if (_rt) _rt->Destroy();
  if (_outlineMaterial) _outlineMaterial->Destroy();
  if (_backgroundMergeMaterial) _backgroundMergeMaterial->Destroy();
}

void PhotoCamera::MakePhoto(const Ref<SceneObject>& container, const Ref<Transform>& target,
                            const PhotoSettings& settings, Delegate<const Ref<Texture>&> onComplete) {
  _shotTasks.push_back({container, target, settings, std::move(onComplete)});
  object().SetActive(true);
}

void PhotoCamera::OnFrame() {
  // Only the front task counts down. Its skipFrames goes from 1 to 0 on the first call, which
  // returns, and to -1 on the second, which takes the shot.
  if (_shotTasks.empty() || --_shotTasks.front().skipFrames >= 0) return;
  ShotTask task = std::move(_shotTasks.front());
  _shotTasks.pop_front();
  // This must come before the callback. The callback may call MakePhoto, which activates the
  // object again, and switching it off afterwards would leave the new task waiting.
  if (_shotTasks.empty()) object().SetActive(false);
  if (!task.onComplete.alive()) return;
  Ref<Texture> photo;
  // If Shoot throws, `photo` stays empty and the callback still runs, so that whoever waits gets
  // an answer.
  CatchAndLog("a portrait", [&] { photo = Shoot(task); });
  task.onComplete(photo);
}

Ref<Texture> PhotoCamera::Shoot(const ShotTask& task) {
  // An inactive figure would give an empty picture.
  if (!task.container || !task.container->isActiveInHierarchy()) return {};
  if (!task.target || !task.settings.photoTarget) {
    CustomLog::LogError("PrepareCamera: settings.photoTarget or target is null");
    return {};
  }
  // The player may have turned the figure, so it faces forward for the moment of the shot.
  Transform& stage = (task.container->parent() ? task.container->parent() : task.container)->transform();
  Quaternion turned = stage.localRotation();
  stage.SetLocalRotation({});
  // The camera is placed by the directions of the face, so the figure must already be straightened
  // here.
  PrepareCamera(*task.target, task.settings);
  Ref<Texture> photo = TakeShot(task.settings.patternName);
  stage.SetLocalRotation(turned);
  return photo;
}

void PhotoCamera::PrepareCamera(const Transform& target, const PhotoSettings& settings) {
  const Transform& face = *settings.photoTarget;
  Transform& eye = _camera->transform();
  eye.SetPosition(target.position() + face.forward() * settings.focusOffset);
  eye.LookAt(face.position());
  // The offset is added after LookAt, so it shifts the view without tilting it. An offset of -0.15
  // in y lowers the camera, and the face appears higher in the picture.
  eye.SetPosition(eye.position() + settings.additionalOffset);
  _camera->SetOrthographicSize(settings.targetScale * _initialOrthoSize);

  const Vector3& seen = RenderConstants::settings().photoSettings.fake_light_direction;
  // The setting is relative to the face: y is up, z is forward and x is to the face's left. {0, 0,
  // 1} therefore gives a light straight in front of the face.
  Vector3 light = (face.up() * seen.y + face.forward() * seen.z - face.right() * seen.x).normalized();
  TheShaderGlobals().SetVector(Shader::LightDir4, {light.x, light.y, light.z});

  if (std::optional<IWindowLooks::Pattern> pattern = _windowLooks->pattern(settings.patternName)) {
    ShaderValues &background = *_backgroundMergeMaterial, &outline = *_outlineMaterial;
    background.SetColor(Shader::ColorG, pattern->backward);
    background.SetColor(Shader::ColorR, pattern->forward);
    outline.SetColor(Shader::OutlineColorOuter, pattern->back);
  }
}

Ref<Texture> PhotoCamera::TakeShot(PatternName patternName) {
  // Portraits are always taken in the same light, whatever light the world has.
  FrameRenderer& picture = TheFrameRenderer();
  Vector4 toLight = TheShaderGlobals().GetVector(Shader::LightDir4);
  const PhotoShaderSettings& look = RenderConstants::settings().photoSettings;
  // The shader's vector points to the light, while SceneLight holds the direction in which the
  // light travels, hence the minus. The world's light is kept in `before` and put back after the
  // render.
  SceneLight before = std::exchange(picture.light, {.direction = -Vector3(toLight.x, toLight.y, toLight.z),
                                                    .rim = look.rim_color.WithAlpha(look.rim_amount),
                                                    .gleam = look.specular_color.WithAlpha(look.glossiness)});
  _camera->SetTargetTexture(_rt);
  _camera->Render();
  _camera->SetTargetTexture({});
  picture.light = before;

  Ref<Texture> photo = CreatePhoto(patternName);
  if (patternName == PatternName::none) {
    picture.Read(_rt, *photo);
    return photo;
  }
  // The outline pass can't read and write the same texture, so it goes through a borrowed one. The
  // second pass ends in _rt again, from which the pixels are read.
  Ref<RenderTexture> outlined = RenderTexture::Borrow(PHOTO_WIDTH, PHOTO_HEIGHT);
  picture.Copy(_rt, outlined, _outlineMaterial);
  picture.Copy(outlined, _rt, _backgroundMergeMaterial);
  outlined->GiveBack();
  // While the game isn't visible, the photo contains only its background colour.
  if (!picture.Read(_rt, *photo)) photo->Fill(_backgroundMergeMaterial->GetColor(Shader::ColorG));
  return photo;
}

}  // namespace scene
