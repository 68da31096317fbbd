namespace Game;

// When an event of the lobby's icon row began; none when it does not run.
public delegate DateTime? GetStartDateTime();
