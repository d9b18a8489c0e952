#pragma once

class CellParser;
class ContentReport;
struct Diagram;
struct MasterData;

// Adds the conditions that a drawing describes to the content. A box is an upgrade ("talk_fatherA"), an
// instant action ("Instant.weeding"), a flag ("MainFlag:hasFather"), a condition ("Resource:gold:10") or a
// gate (AND, OR, NOT, NAND, NOR). What the arrows mean:
//
//   plain arrow          the target needs the source; a condition written on the arrow is needed too
//   arrow with a cross   the source restricts the target
//   broad arrow          the source locks the target; a number on it says after how many clears
//   double line          doing one of the boxes locks the others in this life
void ApplyDiagram(const Diagram& diagram, const CellParser& cells, MasterData& data, ContentReport& report);
