#include "game/ui/SimpleForm.h"

// Fills the sides of screens that are wider than the interface.
class FuzzyBoundary : public SimpleForm {
public:
    bool IsAutoRelease() const override { return false; }
    FIELDS(FuzzyBoundary, SimpleForm)
};
FORM(FuzzyBoundary)
