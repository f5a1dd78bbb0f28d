#pragma once

class Prop;

// A place on a merge board. Rows count from the top, columns from the left.
struct Square {
    int Row = 0, Col = 0;
    Prop* FilledProp = nullptr;
    bool IsReserved = false; // promised to something that is on its way: nobody else gets it
    bool IsLocked = false;   // below a cloud and the like: as if it were not there

    bool IsFree() const { return !FilledProp && !IsReserved && !IsLocked; }
};
