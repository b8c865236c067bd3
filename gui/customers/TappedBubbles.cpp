/*
 * Sets the looks of the quest, emotion and arcade bubbles and adds the arcade bubble's animation,
 * sound and particles to the common tap handling. The arcade bubble borrows two effects from the
 * pool while it is at its limit, and must give them back before it is deleted.
 */
#include "gui/customers/TappedBubbles.h"

#include "core/audio/AudioHelper.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/ui/Image.h"
#include "game/customers/models/CustomerModel.h"
#include "gui/controls/GUIConstants.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers_gui {

// A gambler's look wins over a story quest's: a gambler with a story quest shows only the
// gambler's background. A null customer counts as no gambler.
void QuestBubbleWidget::Init(const CustomerModel* customerModel, QuestDataType questType) {
  bool isGambler = customerModel && customerModel->type() == CustomerType::gambler;
  bool isStory = !isGambler && questType == QuestDataType::story;
  _gamblerBack->SetActive(isGambler);
  _storyBack->SetActive(isStory);
  _storyIcon->SetActive(isStory);
}

// ---- EmotionBubbleWidget

void EmotionBubbleWidget::SetState(BubbleEmotionState emotion, const std::string& spriteName) {
  using enum BubbleEmotionState;
  // An unknown emotion leaves the last look in place. The comparison relies on
  // OutpostTradeFinished being the last value of the enum.
  if (emotion > OutpostTradeFinished)
    CustomLog::LogError(Format("Unknown emotion: {0}", emotion));
  else
    SetLook(emotion == Dialog || emotion == Heart || emotion == Happy || emotion == Sad ||
                emotion == OutpostTradeFinished,
            emotion == NoItem);
  // Empty if no known emotion has been set yet.
  if (!_activeImage) return;
  if (emotion == NoItem)
    GUIConstants::LoadFilterIcon(_activeImage, spriteName);
  else
    GUIConstants::LoadEmotionIcon(_activeImage, spriteName);
}

void EmotionBubbleWidget::SetLook(bool isSpeech, bool isNoItem) {
  // NoItem isn't a speech emotion, so its product icon appears on the thought background.
  _activeImage = isNoItem ? _itemIcon : isSpeech ? _speechIcon : _thoughtIcon;
  _speechBack->SetActive(isSpeech);
  _thoughtBack->SetActive(!isSpeech);
  _noItemImage->SetActive(isNoItem);
  for (const Ref<Image>& icon : {_itemIcon, _speechIcon, _thoughtIcon})
    icon->object().SetActive(icon == _activeImage);
}

// ---- ArcadeBubbleWidget

void ArcadeBubbleWidget::OnTap() {
  // Done before the listeners run, because they may delete the bubble. The sound afterwards uses
  // no members.
  _animation->Cancel();
  TappedBubble::OnTap();
  AudioHelper::PlaySound(AudioHelper::SoundGroup::ShellGame, GUISound::a_pick_reward);
}

void ArcadeBubbleWidget::OnShowAnimationFinished() {
  // The idle animation starts only now, so it doesn't mix with the show animation.
  _animation->Init();
  onShowAnimationFinished.Raise();
}

void ArcadeBubbleWidget::ShowParticles() {
  auto hold = [](Ref<PoolObject>& effect, const char* name, const Ref<SceneObject>& root) {
    // An effect that is already held is kept, so repeated calls don't spawn more. The scale is
    // reset because the effect comes from a pool and has a new parent.
    if (!effect && (effect = SimplePoolManager::Spawn(name, root)))
      effect->transform().SetLocalScale(Vector3::One());
  };
  hold(_pooledGlow, Glow, _glowRoot);
  hold(_pooledShining, Shining, _shiningRoot);
}

void ArcadeBubbleWidget::ReleaseParticles() {
  // Each field is emptied before its effect is released, so a second call releases nothing twice.
  for (Ref<PoolObject>* held : {&_pooledGlow, &_pooledShining})
    if (Ref<PoolObject> effect = std::exchange(*held, {})) effect->Release();
}

void ArcadeBubbleWidget::Delete(bool immediately) {
  _animation->Cancel();
  // The effects hang under the bubble's own roots, so they leave before the bubble goes.
  ReleaseParticles();
  TappedBubble::Delete(immediately);
}

}  // namespace customers_gui
