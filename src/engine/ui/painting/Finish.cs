namespace Engine;

/// What a painted part is made of: the colour where light falls, its own colour, the colour in shade.
public sealed record Finish(Color Light, Color Base, Color Dark)
{
    public Finish(uint light, uint own, uint dark) : this(Color.Hex(light), Color.Hex(own), Color.Hex(dark)) { }
}
