#pragma once

#include <functional>

namespace engine {

struct StoreProduct;

// Asks the player to confirm a purchase, in a dialog like that of a phone's store. The purchase is simulated,
// and the dialog says that no money is taken.
void ShowStoreSheet(const StoreProduct& product, std::function<void(bool isBought)> answer);

}  // namespace engine
