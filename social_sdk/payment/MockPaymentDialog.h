#pragma once

#include <optional>

#include "libs/base/Delegate.h"
#include "libs/base/Enums.h"

namespace social_sdk {

ENUM(MockPaymentDialogResult, int32_t, SuccessResponse = 0, FailResponse, SuccessDeferredPurchase,
     FailDeferredPurchase, UseRealPayment, Cancel)

// Asks a developer how a purchase should end.
class IMockPaymentDialog : public Tracked {
 public:
  virtual ~IMockPaymentDialog() = default;
  virtual void ShowDialog(Delegate<MockPaymentDialogResult> callback) = 0;
};

// Always gives the same answer, at once.
class MockPaymentDialog final : public IMockPaymentDialog {
 public:
  explicit MockPaymentDialog(MockPaymentDialogResult result) : _result(result) {}
  static auto Success() {
    return std::make_shared<MockPaymentDialog>(MockPaymentDialogResult::SuccessResponse);
  }
  static auto Fail() { return std::make_shared<MockPaymentDialog>(MockPaymentDialogResult::FailResponse); }
  static auto RealPayment() {
    return std::make_shared<MockPaymentDialog>(MockPaymentDialogResult::UseRealPayment);
  }

  void ShowDialog(Delegate<MockPaymentDialogResult> callback) override { callback(_result); }

 private:
  MockPaymentDialogResult _result;
};

// Asks on the screen, until the developer ticks that the answer shall be kept.
class DefaultMockPaymentDialog final : public IMockPaymentDialog {
 public:
  void ShowDialog(Delegate<MockPaymentDialogResult> callback) override;

 private:
  std::optional<MockPaymentDialogResult> _savedResult;
};

}  // namespace social_sdk
