namespace Game;

// A text that stands in a query exactly so.
public readonly record struct Verbatim(string Text);
