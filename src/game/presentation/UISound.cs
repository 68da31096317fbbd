namespace Game;

// Plays the cues of the interface.
public sealed partial class UISound : Presenter;
