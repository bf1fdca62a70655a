#pragma once
// Everything that writing a file asks of the system, one step a call, and what may go wrong at each. The linker leads these calls of the
// whole program here (see tools/CMakeLists.txt); without trouble they go on to the system.

enum class Trouble {
    ProcessEnds,  // before the step; a text is half written
    PowerFails,   // the same, and what was not yet brought to the disk is lost
    StepFails,    // for want of space; the program goes on
};

/// Steps count from 1 again.
void SetTrouble(Trouble trouble, int atStep);
/// Whether that step has come.
bool HasMetTrouble();
