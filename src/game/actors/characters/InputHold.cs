namespace Game;

// Who keeps a character's commands back, or his view alone. Each lets go of his own hold only, so that none frees him for another.
[Flags]
public enum InputHold
{
    None = 0,
    Run = 1,            // his first run, or one that he is made to take
    Fall = 2,           // his death, or the end of an act
    Pause = 4,          // everybody of the computer's stands still
    Script = 8,         // the level or the mode
    Camera = 16,        // his view is being turned
    Throw = 32,         // his arm swings
}
