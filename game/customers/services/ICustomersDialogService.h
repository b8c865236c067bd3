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
  Ref<CustomerView> dialogCustomer;  // the partner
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

  // The list belongs to the caller, and is read for as long as the caller lives.
  virtual void InitializeCustomers(Ref<const CustomerViews> customers) = 0;
  virtual void RemoveCustomer(Id customerId) = 0;
  virtual void Clear() = 0;

  // Call these in this order. SetAvailable changes nothing for a customer who is in a chat or has had one.
  virtual void SetAvailable(Id customerId, bool isAvailable) = 0;
  virtual bool CheckDialog(Id customerId) = 0;  // the customer has found somebody, who is invited
  virtual bool CheckInvite(Id customerId) = 0;  // the customer accepts
  virtual std::optional<DialogInfo> GetDialogInfo(Id customerId) const = 0;
  virtual void SetAnimationReady(Id customerId) = 0;
  virtual void FinishDialog(Id customerId) = 0;
};

}  // namespace customers
