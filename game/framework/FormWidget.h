#pragma once

// A widget that goes to rest when the form it stands in is hidden, so that it is like new when the form is shown again:
// a countdown stops, a list is emptied, a locked button is free. The form finds its widgets by itself.
class FormWidget {
public:
    virtual ~FormWidget() = default;
    virtual void Rest() = 0;
};
