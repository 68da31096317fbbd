namespace Game;

// What the soldiers are called whom the computer plays: never like one that the player can have.
public static class CallSigns
{
    const int Company = 10, Stride = 17;

    static readonly string[] all =
    [
        "Acorn", "Anchor", "Bobbin", "Bramble", "Breaker", "Brisket", "Cinder", "Copper", "Domino", "Dozer", "Drizzle", "Dynamo", "Eddy",
        "Fathom", "Ferret", "Fiddle", "Gopher", "Granite", "Gravel", "Harrier", "Hatchet", "Hopper", "Icicle", "Inkwell", "Ironside",
        "Jackdaw", "Jigsaw", "Juniper", "Kettle", "Kodiak", "Lantern", "Longshot", "Magpie", "Marble", "Needle", "Nettle", "Nickel",
        "Orbit", "Otter", "Outrider", "Paddock", "Pike", "Pilot", "Quarry", "Quill", "Rasp", "Rivet", "Rudder", "Saltire", "Sparrow",
        "Thistle", "Tinder", "Umber", "Upshot", "Vandal", "Velvet", "Walrus", "Wicket", "Yarrow", "Zephyr", "Zigzag",
    ];

    // Matches that follow each other share no name, and the same few do not meet again: the number of names is prime.
    public static string Of(uint match, int place) => all[(match * (long)Company + place) * Stride % all.Length];
}
