namespace Game;

// Plays the first film.
public sealed partial class Intro : Component;
