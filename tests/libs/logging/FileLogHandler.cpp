/*
 * Logs through a logger into numbered files, compares their text, then parses a line back into a
 * record. The clock is set by hand, so the times in the text are known.
 */
#include "libs/logging/FileLogHandler.h"

#include <doctest/doctest.h>

#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "libs/logging/LogRecord.h"
#include "libs/logging/Logger.h"

using namespace logging;

namespace {
struct ShopLogger : KeelstoneLogger<ShopLogger> {};
}  // namespace

TEST_CASE("the libraries' log is written to a few files in turn, and can be read again") {
  // This is 01:46:40 UTC, and the offset of 3600 seconds makes it 02:46:40 in the file.
  base::TheClock().SetByHand(1'000'000'000, 3600);
  engine::FileRoot folder(engine::TheDevice().persistentFolder);
  folder.CreateFolder("logs");
  LogManager& manager = LogManager::Instance();
  manager.RegisterLogHandler(std::make_shared<FileLogHandler>(
      FileLogHandler::Settings{folder.PathOf("logs"), "shop", "The shop", 60, 2}));
  ShopLogger::LogInfo("{0} customers", 1);
  ShopLogger::LogInfo("{0} customers", 2);
  ShopLogger::LogWarning("{0} customers", 3);
  CHECK(folder.Read("logs/shop_0.log") ==
        "The shop\n\n[2001-09-09 02:46:40] [KeelstoneShop] [Info] 1 customers\n"
        "[2001-09-09 02:46:40] [KeelstoneShop] [Info] 2 customers\n");
  // Skips the header, 8 characters and two line breaks. Parsing takes the offset off again, so the
  // record has the time that was set.
  LogRecord record(folder.Read("logs/shop_1.log")->substr(10));
  CHECK(record.Time == 1'000'000'000);
  CHECK(record.Tag == "KeelstoneShop");
  CHECK(record.Level == LogLevel::Warning);
  CHECK(record.Message == "3 customers\n");
  CHECK_THROWS_WITH(LogRecord("[x] [Shop] [Info] a"), "Can't parse x as DateTime");
}
