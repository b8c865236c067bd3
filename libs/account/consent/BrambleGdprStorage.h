#pragma once

#include <vector>

#include "libs/account/consent/IBrambleGdprStorage.h"

namespace account {

// Stores consent in the device's preferences, so it is valid for every player on this device.
class BrambleGdprStorage final : public IBrambleGdprStorage {
 public:
  bool IsGdprAccepted() const override;
  void SetIsGdprAccepted(bool accepted) override;
  // Forgets the backend's answers, and also the player's consent.
  void ClearCache() override;

 private:
  std::optional<bool> Find(const GdprQuestion& question) const override;
  void Store(const GdprQuestion& question, bool value) override;
};

// Stores the player's consent only in memory.
class DefaultBrambleGdprStorage final : public IBrambleGdprStorage {
 public:
  bool IsGdprAccepted() const override { return _accepted; }
  void SetIsGdprAccepted(bool accepted) override { _accepted = accepted; }
  void ClearCache() override { _answers.clear(); }

 private:
  std::optional<bool> Find(const GdprQuestion& question) const override;
  void Store(const GdprQuestion& question, bool value) override;

  bool _accepted = false;
  std::vector<std::pair<GdprQuestion, bool>> _answers;
};

}  // namespace account
