namespace Game;

// The rules of a match.
public abstract partial class Mode : Presenter;
