namespace Engine;

/// The computer that the game runs on.
public interface IDevice
{
    /// Tells this installation from all others, for as long as its data folder lasts.
    string InstallationId { get; }

    /// What the player reads.
    DeviceLanguage Language { get; }

    /// The maker's name for the computer.
    string Model { get; }

    /// The operating system and its version.
    string System { get; }

    /// The graphics processor.
    string Graphics { get; }

    /// Whether it is held in the hand, and played by touch.
    bool Handheld { get; }

    /// Pixels an inch of the virtual screen.
    float Dpi { get; }

    /// What the program holds of the memory now.
    MemoryUse Memory { get; }
}
