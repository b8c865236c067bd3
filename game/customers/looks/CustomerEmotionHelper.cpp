/*
 * Maps a customer's state to a chance and to a picture's name. The chances and the weights of the
 * dialog topics are read from the settings on each call, while the other names are fixed here. The
 * switches have no default, so a compiler can warn about a state that was forgotten; at run time
 * such a state reaches the error log below the switch.
 */
#include "game/customers/looks/CustomerEmotionHelper.h"

#include "game/data/settings/ISettingsDict.h"
#include "game/economy/values/WeightedRandomizer.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

EmotionType TypeOf(CustomerEmotionState state) {
  // clang-format off
  switch (state) {
    case CustomerEmotionState::Decor: return EmotionType::decor;
    case CustomerEmotionState::NoItem: return EmotionType::item_not_found;
    case CustomerEmotionState::CounterOccupied: return EmotionType::counter_occupied;
    case CustomerEmotionState::Dialog: return EmotionType::dialog;
    case CustomerEmotionState::Like: return EmotionType::like;
  }
  // clang-format on
  CustomLog::LogError(Format("Unknown emotionState {0}", state));
  // An unknown state is thus given the chance of `decor`.
  return EmotionType::decor;
}

}  // namespace

bool CustomerEmotionHelper::CheckEmotionChance(CustomerEmotionState state) const {
  const float* chance = _settings.template_().emotion_chance.Find(TypeOf(state));
  // A state without an entry in the settings is never shown. With a chance of 0.25, a draw of 0.2
  // passes and one of 0.3 doesn't.
  return chance && Chance().Unit() < *chance;
}

std::string CustomerEmotionHelper::GetEmotionSprite(BubbleEmotionState state) const {
  using enum BubbleEmotionState;
  // clang-format off
  switch (state) {
    case Decor: return "furniture_like";
    case CounterOccupied: return "cash_occupied";
    case CounterNoPath: return "cash_no_path";
    case Dialog: return "Dialogs/" + AnyTopic();
    case Like: return "like";
    case Heart: return "heart";
    case Happy: return "Dialogs/happy";
    case Sad: return "Dialogs/sad";
    case ArcadeNoPath: return "arcade_no_path";
    case StandNoPath: return "stand_no_path";
    case DecorNoPath: return "furniture_no_path";
    case OutpostTradeFinished: return "smalltalk_trade";
    // This state has a chance but no picture, so it ends in the error below.
    case NoItem: break;
  }
  // clang-format on
  CustomLog::LogError(Format("Unknown sprite for state {0}", state));
  return {};
}

std::string CustomerEmotionHelper::AnyTopic() const {
  OrderedMap<DialogType, int32_t> weights;
  for (const auto& [topic, weight] : _settings.template_().dialog_weight)
    weights.Set(topic, ToInt32(weight * 100));
  return NameOf(weights.empty() ? DialogType::hello : economy::WeightedRandomizer(weights).TakeOne());
}

}  // namespace customers
