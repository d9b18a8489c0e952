#pragma once

#include <string_view>

#include "game/sloth/CellSetting.h"

struct Main;

// The player's hand on the queues: he writes things on them, crosses them out and changes their order. A
// queue that runs begins anew with its first line after any change. The notes say what came of it.
class SlothEditor {
 public:
  explicit SlothEditor(Main& main) : _main(main) {}

  // Puts a thing on the queue where it belongs; takes it off the first one that has it, and so its use-all
  // form. Then that queue lies open beside the page.
  void Add(const SlothId& id);
  void Remove(const SlothId& id);

  // A line, whichever queue it stands in. What is gone already is passed over.
  void Remove(std::string_view cellId);
  void ChangeCount(std::string_view cellId, const CellCount& count);
  void Move(std::string_view cellId, int step);  // -1 up, +1 down; at the end it stays

  bool isOpen = false;  // the queues lie beside the page, whatever page it is

 private:
  void Show(QueueId queue);

  Main& _main;
};
