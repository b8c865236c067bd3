#include "gui/widgets/effects/UIBlinkEffect.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/motion/Tweens.h"
#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"

namespace gui {
namespace {

class UIBlinkEffectPresenter : public Tracked {
 public:
  static constexpr float ANIMATION_TIME = 0.5f, ANIMATION_COOLDOWN = 2;

  void Add(UIBlinkEffect* effect) {
    LazyInjection<IHomeThreadHelper> homeThread;
    if (_blinkEffects.empty() && homeThread)
      homeThread->OnSessionTick.Add(this, &UIBlinkEffectPresenter::Update);
    _blinkEffects.push_back(effect);
  }
  void Remove(UIBlinkEffect* effect) { std::erase(_blinkEffects, effect); }

 private:
  void Update() {
    if (_cooldown > 0) {
      _cooldown -= TheClock().deltaTime();
      return;
    }
    std::erase(_blinkEffects, nullptr);
    if (_blinkEffects.empty()) return;
    auto last = std::ranges::find(_blinkEffects, _playingEffect);
    size_t next = last == _blinkEffects.end() ? 1 : size_t(last - _blinkEffects.begin()) + 1;
    _playingEffect = _blinkEffects[next % _blinkEffects.size()];
    _playingEffect->Play(ANIMATION_TIME);
    _cooldown = ANIMATION_COOLDOWN;
  }

  std::vector<Ref<UIBlinkEffect>> _blinkEffects;
  Ref<UIBlinkEffect> _playingEffect;
  float _cooldown = 0;
};

}  // namespace

void UIVector2ToUV1::SetValue(Vector2 value) {
  _value = value;
  if (Ref<Graphic> shown = graphic()) shown->SetVerticesDirty();
}

void UIVector2ToUV1::ModifyMesh(UIMesh& mesh) {
  for (UIVertex& vertex : mesh.vertices) vertex.uv1 = _value;
}

void UIBlinkEffect::SetRarity(bool isRare) {
  _hasRarity = isRare;
  if (isWorking()) {
    if (isRare)
      Register();
    else
      Clear();
  }
}

void UIBlinkEffect::Enabled() {
  UIVector2ToUV1::Enabled();
  Register();
}

void UIBlinkEffect::Disabled() {
  Clear();
  UIVector2ToUV1::Disabled();
}

void UIBlinkEffect::Register() {
  if (graphic() && _hasRarity && !std::exchange(_active, true))
    ResettableSingleton<UIBlinkEffectPresenter>().Add(this);
}

void UIBlinkEffect::Clear() {
  if (!std::exchange(_active, false)) return;
  _tween.Kill();
  ResettableSingleton<UIBlinkEffectPresenter>().Remove(this);
  SetBlinkStrength(0);
}

void UIBlinkEffect::Play(float time) {
  _tween.Kill();
  _tween = TweenValue(this, 0.0f, 1.0f, time, [this](float strength) { SetBlinkStrength(strength); })
               .SetEase(Ease::linear)
               .SetLoops(2, LoopType::yoyo);
}

}  // namespace gui
