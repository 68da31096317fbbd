namespace Game;

public sealed class ActorCartridge
{
    public float value;

    public ActorCartridge() { }

    // What a cartridge gives does not count in the fight, so nothing of the record is kept.
    public ActorCartridge(CartridgeInven owned) { }
}
