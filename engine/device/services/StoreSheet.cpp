/*
 * Fills a copy of a template with the product's title and price, and turns its two buttons into
 * one answer: true for "pay", false for "cancel".
 */
#include "engine/device/services/StoreSheet.h"

#include "engine/device/services/Store.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "libs/base/Text.h"

namespace engine {

void ShowStoreSheet(const StoreProduct& product, std::function<void(bool)> answer) {
  Ref<SceneObject> sheet = TheTemplates().Find("Device/StoreSheet")->Copy();
  sheet->KeepAcrossScenes();
  sheet->FindDeep("product")->Get<Text>()->SetText(product.title);
  // 4,990,000 millionths become "4.99 USD".
  sheet->FindDeep("price")->Get<Text>()->SetText(
      Format("{0:F2} {1}", double(product.priceMicros) / 1e6, product.currency));
  for (bool isBought : {true, false})
    sheet->FindDeep(isBought ? "pay" : "cancel")->Get<Button>()->onClick.Add(sheet.get(), [=] {
      // The sheet is switched off before the answer runs, so code called by the answer no longer
      // finds it active.
      sheet->SetActive(false);
      sheet->Destroy();
      answer(isBought);
    });
}

}  // namespace engine
