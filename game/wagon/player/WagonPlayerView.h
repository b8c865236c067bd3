/*
 * Declares the player's figure, with the anchor and the sound names that WagonPlayer uses when
 * products change hands.
 */
#pragma once

#include <string>
#include <string_view>

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Authored.h"
#include "game/wagon/player/WagonMovableCharacter.h"

namespace engine {
class SceneObject;
}

namespace wagon {

class WagonPlayer;

struct WagonPlayerModel {
  Vector3 spawnPos, spawnDirection;
  // Not applied by Init; WagonPlayer::Spawn hands it to SetSpeed.
  float walkSpeed = 0;
};

class WagonPlayerView final : public WagonMovableCharacter {
 public:
  void Init(WagonPlayer& player, const WagonPlayerModel& model);
  void PlayTake() { PlayGesture("take"); }
  void PlayDrop() { PlayGesture("drop"); }

  // A product that is taken becomes a child of this object and so moves along with the player.
  AUTHORED(SceneObject, productAnchor);
  SETTING(std::string, playerItemPickupSound, "player_item_pickup");
  SETTING(std::string, playerItemResetSound, "player_item_reset");
  SETTING(std::string, playerItemPickUpBlockedSound, "player_pick_up_blocked");
  SETTING(std::string, playerGiveWrongItemSound, "player_give_wrong_item");

 private:
  void PlayGesture(std::string_view trigger);

  SETTING(int32_t, _interactLayer, 1);  // the animator's layer for the arms
  // How long the layer stays at full weight between the two blends.
  SETTING(float, _ineractTime, 0.3f);
  SETTING(float, _interactBlendTime, 0.1f);
  // Kept so that the next gesture can stop this one; two sequences would fight over the same layer
  // weight.
  Sequence _interactTween;
};

}  // namespace wagon
