namespace Game;

public sealed class ActorCartridge
{
    public float value;
}
