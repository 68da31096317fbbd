namespace Game;

// What the soldiers are called whom the computer plays.
public static class CallSigns
{
    static readonly string[] all =
    [
        "Anchor", "Breaker", "Dune", "Echo", "Granite", "Harrier", "Ironside", "Jackdaw", "Kodiak", "Longshot", "Magpie", "Nickel",
        "Outrider", "Pike", "Quarry", "Rasp", "Saltire", "Tinder", "Umber", "Vandal", "Wicket", "Yarrow", "Zephyr",
    ];

    // Other company in every match. The number of names is prime, so no stride meets one twice.
    public static string Of(uint match, int place) => all[(match * 7L + place * (1 + match % (all.Length - 1))) % all.Length];
}
