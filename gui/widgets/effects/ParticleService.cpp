#include "gui/widgets/effects/ParticleService.h"

#include <algorithm>

#include "core/assets/IResourceManager.h"
#include "core/audio/AudioHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Sprite.h"
#include "gui/controls/GUIConstants.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

using ResourceParticle = ParticleSettings::ResourceParticle;

void Destroy(const ParticleData& data) {
  if (data.effectGO) data.effectGO->Destroy();
}

// Returns an S-shaped path from the start through the middle to the end.
std::vector<Vector3> CurveOf(const Vector3& from, const Vector3& to) {
  constexpr int resolution = 10;
  Vector3 middle = (from + to) / 2, aside{2, 0, 0}, below{0, -2, 0};
  std::vector<Vector3> points;
  for (const auto& [a, b, c, d] :
       {std::array{from, from, middle - aside, middle}, {middle, middle + aside, to + below, to}})
    for (int i = 1; i <= resolution; ++i) {
      float t = float(i) / resolution, u = 1 - t;
      points.push_back(a * (u * u * u) + b * (3 * u * u * t) + c * (3 * u * t * t) + d * (t * t * t));
    }
  return points;
}

}  // namespace

ParticleService::~ParticleService() {
  if (_root) _root->Destroy();
}

Ref<ParticleService> ParticleService::instance() {
  return LazyInjection<IParticleService>().instance().As<ParticleService>();
}

const ParticleSettings& ParticleService::particleSettings() {
  return SettingsAt<ParticleSettings>("Settings/ParticleSettings");
}

// The parent of the effects in the world. It belongs to the current scene, and is destroyed with it.
Ref<SceneObject> ParticleService::root() {
  if (!_root) _root = SceneObject::Create("ParticleService");
  return _root;
}

// ---- in the world

Ref<SceneObject> ParticleService::AddEffect(const std::string& effectName, Vector3 position, float lifeTime,
                                            bool isGlobal) {
  std::erase_if(_cacheParticles, [](const ParticleData& parked) { return !parked.effectGO; });
  Ref<SceneObject> effect;
  if (auto parked = std::ranges::find(_cacheParticles, effectName, &ParticleData::id);
      parked != _cacheParticles.end()) {
    effect = parked->effectGO;
    _cacheParticles.erase(parked);
  } else if (Ref<SceneObject> original = FindAsset<SceneObject>("VFX/Templates/" + effectName)) {
    effect = original->Copy(root());
  } else {
    CustomLog::LogError("there is no effect " + effectName);
    return {};
  }
  if (isGlobal)
    effect->transform().SetPosition(position);
  else
    effect->transform().SetLocalPosition({position.x, 0, position.y});
  effect->SetActive(true);
  Keep({.id = effectName, .effectGO = effect, .lifeType = EffectLife::Cache, .lifeTime = lifeTime});
  return effect;
}

void ParticleService::AddResourceChangeEffect(ResourceType type, int64_t diff, Vector3 triggerPosition) {
  const std::vector<ResourceParticle>& rows = particleSettings().resourceParticles;
  auto row = std::ranges::find_if(rows, [&](const ResourceParticle& it) {
    return it.type == type && it.upEffect == (diff > 0) && it.isUse;
  });
  if (_lockResourceFx || row == rows.end()) return;
  AddEffect(row->particleName, triggerPosition, row->life, true);
  if (!row->soundName.empty()) AudioHelper::PlayGUISound(AudioHelper::SoundTag::shop_effect, row->soundName);
}

void ParticleService::AddEffectAsync(const std::string& effectName, Vector3 point, float lifeTime) {
  LazyInjection<IResourceManager>()->GetAddressableResource<SceneObject>(
      "Content/Effects/" + effectName, {}, {this, [=, this](const Ref<SceneObject>& original) {
                                              Ref<SceneObject> effect = original->Copy(root());
                                              effect->transform().SetLocalPosition(point);
                                              Keep({.effectGO = effect, .lifeTime = lifeTime});
                                            }});
}

void ParticleService::SetLockResourceFx(bool isLocked) {
  _lockResourceFx = isLocked;
  if (!isLocked) return;
  for (const ResourceParticle& row : particleSettings().resourceParticles)
    std::erase_if(_currentParticle, [&](const Shown& shown) {
      if (shown.data.id == row.particleName) Destroy(shown.data);
      return shown.data.id == row.particleName;
    });
}

void ParticleService::ClearCache() { std::ranges::for_each(std::exchange(_cacheParticles, {}), Destroy); }

void ParticleService::Keep(ParticleData data) {
  double end = TheClock().realTime() + data.lifeTime;
  _currentParticle.push_back({std::move(data), end});
  TheFrameLoop().at(FramePhase::routines).Add(this, &ParticleService::EndLives);
}

void ParticleService::EndLives() {
  for (Shown& shown : std::exchange(_currentParticle, {})) {
    if (shown.end > TheClock().realTime())
      _currentParticle.push_back(std::move(shown));
    else if (shown.data.lifeType == EffectLife::Cache && shown.data.effectGO)
      Park(std::move(shown.data));
    else
      Destroy(shown.data);
  }
}

void ParticleService::Park(ParticleData data) {
  data.effectGO->SetActive(false);
  data.effectGO->transform().SetPosition({-1000, -1000, -1000});
  _cacheParticles.push_back(std::move(data));
  if (_cacheParticles.size() <= CACHE_MAX_COUNT) return;
  Destroy(_cacheParticles.front());
  _cacheParticles.erase(_cacheParticles.begin());
}

// ---- flying across the screen

void ParticleService::AddGUIEffectAsync(MovingParticleData data) {
  std::string address = "Content/GUIEffects/" + data.id;
  LazyInjection<IResourceManager>()->GetAddressableResource<SceneObject>(
      address, data.parent, {this, [data](const Ref<SceneObject>& original) mutable {
                               data.effectGO = original->Copy(data.parent);
                               data.effectGO->transform().SetPosition(data.wPointFrom);
                               RunToPoint(data, {});
                             }});
}

void ParticleService::AddGUIResourceChangeEffect(MovingParticleData data,
                                                 const Ref<GUIEffectCustomAnimation>& template_) {
  std::string address = "Content/MainResources/" + data.id;
  LazyInjection<IResourceManager>()->GetAddressableResource<Sprite>(
      address, root(), {this, [data, template_](const Ref<Sprite>& icon) mutable {
                          if (!template_ || (data.parent.life() && !data.parent)) return;
                          Ref<GUIEffectCustomAnimation> animation = Copy(template_, data.parent);
                          animation->Init(
                              data.start_position,
                              icon->texture ? icon->texture : AssetKind<Texture>::Generate(icon->name()));
                          data.effectGO = &animation->object();
                          RunToPoint(data, animation);
                        }});
}

void ParticleService::RunToPoint(const MovingParticleData& data,
                                 const Ref<GUIEffectCustomAnimation>& customAnim) {
  Delegate<> arrive = [data] { Destroy(data); };
  if (data.movingType == EffectMovingType::Line)
    TweenMove(data.effectGO, data.wPointTo, data.speed).SetDelay(data.delay).OnComplete(arrive);
  else if (data.movingType == EffectMovingType::CubicBezier)
    TweenPath(data.effectGO, CurveOf(data.wPointFrom, data.wPointTo), data.speed)
        .SetDelay(data.delay)
        .OnComplete(arrive);
  else if (customAnim)
    customAnim->PlayCustomAnimation(arrive);
}

}  // namespace gui
