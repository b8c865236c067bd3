#pragma once

#include <deque>
#include <vector>

#include "libs/base/Event.h"
#include "libs/logging/LogRecord.h"

namespace logging {

// Keeps the latest records in memory, up to a budget of estimated bytes. The oldest are dropped first.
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
  // Called for a record that is dropped from the list, or that is larger than the whole list may be.
  virtual void Drop(LogRecord record) {}

 private:
  int32_t _maxSize;
  int32_t _currentSize = 0;
  std::deque<LogRecord> _logRecords;
};

// Records that were dropped from the list and wait to be sent to the publisher.
struct LogChunk {
  int32_t id = -1;  // -1 while it is unused
  bool isFull = false;
  bool isPending = false;  // holds records that were not sent yet
  std::vector<LogRecord> logRecords;

  void Log(LogRecord record);
  void Reset(int32_t newId);
  void Clear() { Reset(-1); }
  std::string GetFullLogTxt() const;

 private:
  int32_t _currentSize = 0;
};

// The game's own memory log. Records that are dropped from the list go into a ring of chunks. When a chunk's
// turn comes again, its old records are lost, even if they weren't sent.
class CustomMemoryLogHandler : public MemoryLogHandler {
 public:
  using MemoryLogHandler::MemoryLogHandler;

  // Replaces all chunks by new, empty ones. Without chunks, records that are dropped from the list are lost.
  // A count below one changes nothing.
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
