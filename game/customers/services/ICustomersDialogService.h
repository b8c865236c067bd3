#pragma once

#include <optional>
#include <string>

#include "core/scenes/SceneType.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace customers {

class CustomerView;
using CustomerViews = OrderedMap<std::string, Ref<CustomerView>>;  // by ident

// One side of a chat.
struct DialogInfo {
  Ref<CustomerView> dialogCustomer;  // the other one
  bool isSpeaker = false;
  SceneType sceneType = SceneType::shopScene;
};

// Pairs buyers who pass each other for a chat, once in a visit, and lets both begin together.
class ICustomersDialogService {
 public:
  using Id = const std::string&;
  virtual ~ICustomersDialogService() = default;

  Event<Id> sendInvite;
  Event<Id, Id> animationReady;  // these two face each other

  // The list stays its owner's, and is looked at for as long as he lives.
  virtual void InitializeCustomers(Ref<const CustomerViews> customers) = 0;
  virtual void RemoveCustomer(Id customerId) = 0;
  virtual void Clear() = 0;

  // In this order. It changes nothing for somebody in a chat or after one.
  virtual void SetAvailable(Id customerId, bool isAvailable) = 0;
  virtual bool CheckDialog(Id customerId) = 0;  // he has found somebody, who is invited
  virtual bool CheckInvite(Id customerId) = 0;  // he accepts
  virtual std::optional<DialogInfo> GetDialogInfo(Id customerId) const = 0;
  virtual void SetAnimationReady(Id customerId) = 0;
  virtual void FinishDialog(Id customerId) = 0;
};

}  // namespace customers
