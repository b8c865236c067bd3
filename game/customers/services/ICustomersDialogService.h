#pragma once

#include <optional>
#include <string>

#include "core/scenes/SceneType.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace customers {

class CustomerView;
using CustomerViews = OrderedMap<std::string, Ref<CustomerView>>;  // by ident

// A chat from the view of one of the two customers.
struct DialogInfo {
  Ref<CustomerView> dialogCustomer;  // the partner
  bool isSpeaker = false;
  SceneType sceneType = SceneType::shopScene;
};

// Lets two buyers who pass each other chat, once per visit. Both begin at the same time.
class ICustomersDialogService {
 public:
  using Id = const std::string&;
  virtual ~ICustomersDialogService() = default;

  Event<Id> sendInvite;
  Event<Id, Id> animationReady;  // both customers are ready, and the chat can begin

  // The caller owns the list. The service reads it until the reference becomes empty.
  virtual void InitializeCustomers(Ref<const CustomerViews> customers) = 0;
  virtual void RemoveCustomer(Id customerId) = 0;
  virtual void Clear() = 0;

  // The steps of a chat, in this order. SetAvailable has no effect on a customer who is in a chat or has had
  // one.
  virtual void SetAvailable(Id customerId, bool isAvailable) = 0;
  virtual bool CheckDialog(Id customerId) = 0;  // true if a partner was found, who is then invited
  virtual bool CheckInvite(Id customerId) = 0;  // true if the invited customer accepts
  virtual std::optional<DialogInfo> GetDialogInfo(Id customerId) const = 0;
  virtual void SetAnimationReady(Id customerId) = 0;
  virtual void FinishDialog(Id customerId) = 0;
};

}  // namespace customers
