#pragma once

#include <deque>
#include <vector>

#include "libs/base/Event.h"
#include "libs/logging/LogRecord.h"

namespace logging {

// Keeps the latest records in memory. The oldest are dropped when the estimated size exceeds `maxSize` bytes.
class MemoryLogHandler : public ILogHandler {
 public:
  static constexpr int32_t defaultSize = 1'048'576;
  explicit MemoryLogHandler(int32_t maxSize = defaultSize) : _maxSize(maxSize) {}

  void Log(std::string_view tag, LogLevel logLevel, std::string_view message) override;
  void Add(LogRecord record);

  const std::deque<LogRecord>& LogRecords() const { return _logRecords; }  // oldest first
  int32_t CurrentSize() const { return _currentSize; }
  std::string GetFullLogTxt() const;

  Event<const LogRecord&> OnLogReceived;

 protected:
  // Called for each record that is removed from the list, and for a new record that is too large for the
  // list.
  virtual void Drop(LogRecord record) {}

 private:
  int32_t _maxSize;
  int32_t _currentSize = 0;
  std::deque<LogRecord> _logRecords;
};

// Older records of a CustomMemoryLogHandler, which are sent to the publisher's log server.
struct LogChunk {
  int32_t id = -1;  // -1 while the chunk is unused
  bool isFull = false;
  bool isPending = false;  // whether it has records that weren't sent yet
  std::vector<LogRecord> logRecords;

  void Log(LogRecord record);
  void Reset(int32_t newId);
  void Clear() { Reset(-1); }
  std::string GetFullLogTxt() const;

 private:
  int32_t _currentSize = 0;
};

// The log that the game stores in memory. LogRecords() has the latest records, chunks the older ones. When
// all chunks are full, the oldest is emptied, even if it wasn't sent.
class CustomMemoryLogHandler : public MemoryLogHandler {
 public:
  using MemoryLogHandler::MemoryLogHandler;

  // Replaces all chunks by `count` empty ones; a count below one changes nothing. Until the first call there
  // are none, so older records are lost.
  void SetChunkCount(int32_t count);
  std::vector<LogChunk>& GetPendingChunks() { return _chunks; }

 protected:
  void Drop(LogRecord record) override;

 private:
  std::vector<LogChunk> _chunks;
  size_t _activeChunk = 0;
  int32_t _nextChunkId = 0;
};

}  // namespace logging
