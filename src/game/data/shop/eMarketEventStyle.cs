namespace Game;

// What is special about an offer; the lower value goes first.
public enum eMarketEventStyle
{
    Limit = 0,
    DisCount = 1,
    Bonus = 2,
    PctUp = 3,
    Count = 4,
    Ad = 5,
    None = 6,
}
