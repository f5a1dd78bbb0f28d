#pragma once

// Content that the first map shows and that is not on the device yet. The start waits for it a moment; what takes
// longer goes on in the background.
class StartupDownloads {
public:
    static void Begin();
    static bool AreThere();
};
