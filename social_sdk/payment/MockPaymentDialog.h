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

// Shows no dialog, but answers `result` at once.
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

// Shows a window for each purchase, until the developer ticks "Save result until next launch" there.
class DefaultMockPaymentDialog final : public IMockPaymentDialog {
 public:
  void ShowDialog(Delegate<MockPaymentDialogResult> callback) override;

 private:
  std::optional<MockPaymentDialogResult> _savedResult;
};

}  // namespace social_sdk
