#pragma once

#include <string_view>

#include "game/sloth/CellSetting.h"

struct Main;

// The player's changes to the queues. Results and reasons for a refusal are written to the log.
class SlothEditor {
 public:
  explicit SlothEditor(Main& main) : _main(main) {}

  // Adds a line to the proper queue, or removes the first one with this id or its use-all form. Then this
  // queue is shown beside the page.
  void Add(const SlothId& id);
  void Remove(const SlothId& id);

  // For a line in any queue. Ignored if it no longer exists.
  void Remove(std::string_view cellId);
  void ChangeCount(std::string_view cellId, const CellCount& count);
  void Move(std::string_view cellId, int step);  // -1 up, +1 down

  bool isOpen = false;  // the queues are shown beside the page

 private:
  void Show(QueueId queue);

  Main& _main;
};
