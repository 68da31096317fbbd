using System;

namespace Engine;

/// What the game may ask of the program that it runs in.
public interface IApplication
{
    /// Ends the program after this frame.
    void Quit();

    /// Begins again from the start after this frame, as if the program had been started anew.
    void Restart();

    /// Shows an address in the browser or the mail program. It is one of the kinds that App lets through.
    void Open(Uri address);
}
