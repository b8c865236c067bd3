#pragma once

#include <vector>

#include "engine/assets/Assets.h"
#include "gui/widgets/animation/IParticleService.h"
#include "gui/widgets/effects/ParticleData.h"

namespace gui {

// The effects for gaining or losing a resource.
struct ParticleSettings : SettingsAsset {
  struct ResourceParticle {
    ResourceType type{};
    std::string particleName;
    bool upEffect = true, isUse = true;
    float life = 1;
    std::string soundName;
    FIELDS(type, particleName, upEffect, isUse, life, soundName)
  };
  std::vector<ResourceParticle> resourceParticles;
  FIELDS(resourceParticles)
};

// Shows effects for a while in the world, or flying across the screen. Lifetimes ignore the time scale.
class ParticleService final : public IParticleService, public Tracked {
 public:
  static constexpr size_t CACHE_MAX_COUNT = 20;

  ~ParticleService() override;
  static Ref<ParticleService> instance();
  static const ParticleSettings& particleSettings();

  // ---- in the world
  Ref<SceneObject> AddEffect(const std::string& effectName, Vector3 position, float lifeTime,
                             bool isGlobal) override;
  void AddResourceChangeEffect(ResourceType type, int64_t diff, Vector3 triggerPosition) override;
  // While the player is rebuilding the shop, the effects for resources are locked: current effects are
  // removed, and no new ones are shown.
  void SetLockResourceFx(bool isLocked);
  void ClearCache();
  // Loads the effect from Content/Effects.
  void AddEffectAsync(const std::string& effectName, Vector3 point, float lifeTime) override;

  // ---- flying across the screen; the effects are destroyed when they arrive
  // Loads the effect from Content/GUIEffects.
  void AddGUIEffectAsync(MovingParticleData movingParticleParams);
  // Lets the icon of a resource fly. The parameters' `id` is the resource's name.
  void AddGUIResourceChangeEffect(MovingParticleData movingParticleParams,
                                  const Ref<GUIEffectCustomAnimation>& template_);

 private:
  struct Shown {
    ParticleData data;
    double end = 0;
  };

  Ref<SceneObject> root();
  void Keep(ParticleData data);
  void EndLives();
  void Park(ParticleData data);
  static void RunToPoint(const MovingParticleData& data, const Ref<GUIEffectCustomAnimation>& customAnim);

  Ref<SceneObject> _root;
  std::vector<Shown> _currentParticle;
  std::vector<ParticleData> _cacheParticles;  // the oldest first
  bool _lockResourceFx = false;
};

}  // namespace gui
