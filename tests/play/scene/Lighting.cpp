// Tests light and weather in the whole game. Pictures go to build/tours/lighting/.
#include <SDL2/SDL.h>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/settings/IGameSettings.h"
#include "engine/device/Preferences.h"
#include "engine/device/services/DeviceRating.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/render/DynamicMaterialSettings.h"
#include "game/scene/render/RenderConstants.h"
#include "game/scene/render/ShaderProperies.h"
#include "game/scene/render/effects/ImageEffects.h"
#include "game/scene/render/lights/LightVolumes.h"
#include "game/scene/render/lights/VolumeLightableObject.h"
#include "game/scene/render/quality/IQualityManager.h"
#include "tests/support/PlayedGame.h"

using namespace scene;

namespace {

// TEST_CASE_FIXTURE builds the fixture without arguments, so those tests have no picture folder. A
// test that takes pictures makes its own Lit and passes the folder's name.
struct Lit : demo::PlayedGame {
  explicit Lit(const std::string& pictures = "") : PlayedGame("", pictures) {}
  void SetMode(ImageEffectsMode mode) {
    Get<IRKCommandDispatcher>().DispatchCommand(RKSetPostEffectCommand{.mode = mode});
  }
  // Compares colours exactly. The name must exist, because the result of Find is used unchecked,
  // and two settings with the same colour couldn't be told apart here.
  static bool Shines(std::string_view name) {
    return TheFrameRenderer().light.color == RenderConstants::settings().Find(name)->staticColor;
  }
  // Put the JSON under a name first, because Find can only copy a template that is registered. The
  // caller keeps the copy to reach its children by name.
  static Ref<SceneObject> Place(const std::string& name, std::string_view json) {
    TheTemplates().Put(name, std::string(json));
    return TheTemplates().Find(name)->Copy();
  }
};

}  // namespace

TEST_CASE_FIXTURE(
    Lit, "behind a window the world isn't drawn; its light and materials return when the window closes") {
  Ref<Camera> world = CameraManager::instance()->MainCamera();
  Ref<Material> glass = Material::Named("glass");
  DynamicMaterialRenderingSettings held;
  // The same material has a rim in the Scene group and none in the UI group, so hasRim tells which
  // of the groups is applied at the moment.
  held.settings = {{RenderSettingsGroup::Scene, {{.material = glass, .usePixelRim = true}}},
                   {RenderSettingsGroup::UI, {{.material = glass}}}};
  auto hasRim = [&] { return glass->IsKeywordEnabled(ShaderProperies::USE_PIXEL_RIM); };
  IRKCommandDispatcher& dispatcher = Get<IRKCommandDispatcher>();
  RenderConstants::SetRenderSettings("dusk", true);
  // Registered twice and taken back once, so one registration is left and the rim must stay. The
  // settings are passed by address, so held has to outlive the last of them.
  for (int i = 0; i < 2; ++i)
    dispatcher.DispatchCommand(RegisterDynamicMaterialRenderSettingsCommand{.renderingSettings = &held});
  dispatcher.DispatchCommand(UnregisterDynamicMaterialRenderSettingsCommand{.renderingSettings = &held});
  CHECK(hasRim());

  // If a window closes in the frame in which it opened, the world keeps its own light.
  SetMode(ImageEffectsMode::modeUI);
  SetMode(ImageEffectsMode::mode3d);
  Play("wait 0.1");
  // The inner brackets are needed: doctest can't take apart a condition that contains &&, so it
  // gets a single bool.
  CHECK((world->isEnabled() && Shines("dusk")));

  SetMode(ImageEffectsMode::modeUI);
  Play("wait 0.1 \n screen 768 1024");
  CHECK((!world->isEnabled() && Shines("preview") && !hasRim()));
  // The screen changed its size while this camera was switched off. It must know the new size all
  // the same, or the world would come back with the wrong shape.
  CHECK(world->pixelSize() == Vector2{768, 1024});
  // Settings that are chosen while the window is open don't replace those of the world: "dusk" has
  // to be back after it closes.
  RenderConstants::SetRenderSettings("preview", false);
  // This balances the second registration. After the window closes, the rim is missing because
  // nothing is registered any more, and not because the UI group is still applied.
  dispatcher.DispatchCommand(UnregisterDynamicMaterialRenderSettingsCommand{.renderingSettings = &held});
  SetMode(ImageEffectsMode::mode3d);
  // No frame is played before this check, so the way back to the world has to take effect at once.
  CHECK((world->isEnabled() && Shines("dusk") && !hasRim()));
}

TEST_CASE_FIXTURE(Lit, "figures follow the lights around them; walls get the global light once") {
  Ref<SceneObject> place = Place("place", R"({"LightVolumeSector": {"sector": "Run"},
      "LightVolume": {"sector": "Run", "isGlobal": true, "color": "#0000FF"},
      "/forge": {"LightVolume": {"sector": "Run", "size": 4, "color": "#FF0000", "intensity": 0.5}}})");
  auto light = [&](VolumeLightFilter filter) {
    Ref<Renderer> thing = SceneObject::Create("thing")->Add<MeshRenderer>();
    VolumeLightableObject::SetupLightForObject(&thing->object(), LightSector::Run, filter);
    return thing;
  };
  auto lightOf = [](const Ref<Renderer>& thing) { return thing->properties().GetColor("_LightColor"); };
  Ref<Renderer> wall = light(VolumeLightFilter::GlobalOnly), figure;
  // Each pass makes a new object, and only the last is checked. The sector therefore has many
  // objects to light, not just one.
  for (int i = 0; i < 120; ++i) figure = light(VolumeLightFilter::AllVolumes);
  Play("wait 0.1");
  // The forge wins over the global volume. Its colour #FF0000 gives 1, 0, 0, and its intensity of
  // 0.5 arrives as the fourth number.
  CHECK(lightOf(figure) == Color{1, 0, 0, 0.5f});

  place->Find("forge")->DestroyNow();
  place->Get<LightVolume>()->color = {0, 1, 0};
  place->Get<LightVolume>()->UpdateVolume();
  Play("wait 0.1");
  // With the forge gone, the figure falls back to the global light in its new green. The wall was
  // set up with GlobalOnly and keeps the blue it got at the start.
  CHECK(lightOf(figure) == Color{0, 1, 0});
  CHECK(lightOf(wall) == Color{0, 0, 1});
}

TEST_CASE("a scene with rain, lamps, a puddle and a mirror is drawn correctly") {
  Lit game("lighting");
  CameraManager::instance()->SetBoundSettings({-99, 99}, {-99, 99}, false, 0, 0, 0);
  CameraManager::instance()->SetStartCamera({60, 0, -3}, {40, 0}, -50);
  Ref<SceneObject> yard = Lit::Place("yard", R"({"position": [60, 0, 0],
      "/rain": {"RainController": {"size": [12, 12, 18], "particleSize": 0.25, "material": "#CFE2FF70", "followObject": "../lamp"}},
      "/lamp": {"use": "floor_lamp", "position": [-2, 0, 0],
        "/spot": {"scale": 5, "position": [0, 2, 0], "LightMask": {"color": "#FFC86090"},
                  "LightMaskAnimator": {"alphaMinMax": [0.3, 0.7]}}},
      "/keg": {"use": "keg", "position": [2, 0, 0]},
      "/wet": {"shapes": ["spot #56607AC0 9 7 on 0 0.03 -1"], "WetReflection": {"renderTextureWidth": 135, "renderTextureHeight": 240}},
      "/mirror": {"position": [1, 0, 3], "MirrorView": {"camera": "eye", "corners": ["a", "b", "c", "d"]},
        "/a": {}, "/b": {"position": [0, 3, 0]}, "/c": {"position": [2, 3, 0]}, "/d": {"position": [2, 0, 0]},
        "/eye": {"position": [1, 1, -0.1], "rotation": [5, 180, 0], "Camera": {"depth": -1}}}})");
  RenderConstants::SetRenderSettings("night", true);
  game.Play("wait 1 \n shot rain");

  // The same size as the puddle's render texture in the yard, so the pixels can be looked up one
  // to one.
  Ref<Texture> reflection = Texture::Create(135, 240);
  REQUIRE(TheFrameRenderer().Read(
      TheShaderGlobals().GetTexture(ShaderProperies::ReflectionTex).As<RenderTexture>(), *reflection));
  // The keg's reflection is upside down, below the keg.
  Vector3 keg = CameraManager::instance()->MainCamera()->WorldToViewport({62, -0.5f, 0});
  // The keg stands at x 60 + 2 = 62, and a height of -0.5 lies under the ground, where its mirror
  // image appears. Viewport coordinates run from 0 to 1, so they are multiplied by 135 and 240 to
  // find the pixel.
  Color32 wood = reflection->GetPixel(int(keg.x * 135), int(keg.y * 240)), sky = reflection->GetPixel(130, 5);
  CHECK(std::abs(wood.b - sky.b) > 10);

  Transform& rain = yard->Find("rain")->transform();
  CHECK(rain.position().x == 60);
  yard->Find("lamp")->transform().SetPosition({64, 0, 0});
  game.Play("wait 0.1");
  CHECK(rain.position().x == 64);
}

TEST_CASE("the blurred world behind a window is drawn again after the graphics card has lost its memory") {
  Lit game("lost_memory");
  game.SetMode(ImageEffectsMode::modeUI);
  auto isThere = [&] {
    game.Play("wait 0.1");
    // The texture is asked for anew in each call, since it may be another one after the reset. A
    // pixel that is not all zero shows that something was drawn into it.
    const Ref<RenderTexture>& blurred = ImageEffects::instance()->GetDownsampleRT();
    Ref<Texture> copy = Texture::Create(blurred->width(), blurred->height());
    return TheFrameRenderer().Read(blurred, *copy) && copy->GetPixel(9, 9) != Color32(0, 0, 0, 0);
  };
  CHECK(isThere());
  SDL_Event lost{.type = SDL_RENDER_DEVICE_RESET};
  SDL_PushEvent(&lost);
  CHECK(isThere());
}

TEST_CASE_FIXTURE(Lit, "the graphics quality follows the device's rating") {
  // The values lie close to the limits: 4.5 is still low and 4.6 is medium, while 5.0 is enough
  // for high.
  for (auto [rating, quality] : {std::pair{0.0f, Quality::Low},
                                 {4.5f, Quality::Low},
                                 {4.6f, Quality::Medium},
                                 {5.0f, Quality::High}}) {
    SetDeviceRating(rating);
    // The game chooses the quality only if the device hasn't saved one.
    ThePreferences().DeleteAll();
    // Both services are removed so that Get has to make new ones. The old ones would still hold
    // the choice of the previous pass.
    TheGame::ioc().Remove<IQualityManager>();
    TheGame::ioc().Remove<IGameSettings>();
    Get<IQualityManager>().initManager();
    CHECK(Get<IQualityManager>().quality() == quality);
  }
  // Taken only after the loop, because each pass removes the manager of the pass before. The
  // checks below therefore belong to the last rating, 5.0.
  IQualityManager& manager = Get<IQualityManager>();
  CHECK(manager.settings().CurrentSettings()->GeneralTargetFps == GraphicsSettings::TargetFps::Fps60);
  CHECK(TheFrameRenderer().frameRate == 30);
}
