#pragma once

class CellParser;
class ContentReport;
struct Diagram;
struct MasterData;

// Applies a drawing of the story to its content. A box is an upgrade ("talk_fatherA"), an instant action
// ("Instant.weeding"), a flag ("MainFlag:hasFather"), a condition ("Resource:gold:10") or a gate (AND, OR,
// NOT, NAND, NOR). What the arrows mean:
//
//   plain arrow          the target needs the source; a condition written on the arrow is needed too
//   arrow with a cross   the source restricts the target
//   broad arrow          the source locks the target; a number on it says after how many clears
//   double line          whoever does one of the boxes can't do the others in this life
void ApplyDiagram(const Diagram& diagram, const CellParser& cells, MasterData& data, ContentReport& report);
