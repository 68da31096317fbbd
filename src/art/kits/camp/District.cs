using System;
using System.Numerics;

namespace Art;

/// <summary>
/// What tells one side of the desert camp from the next: who lives there, what they keep, and the colours of it all.
/// Low cover fills 2 x 1.2 x 0.8 m, high cover 2.4 x 2.4 x 1.2 m, so that box colliders match them. Fronts look to -z.
/// </summary>
abstract class District(string name, Paint wall, Paint dado, Paint wood, Paint cloth, Paint otherCloth)
{
    static readonly District[] all = [new ArmyCamp(), new SpiceMarket(), new OldFort(), new OasisGarden()];

    public string Name => name;
    public Paint Wall => wall;

    /// The painted foot of a wall, up to a man's hip.
    public Paint Dado => dado;

    /// Doors, shutters and beams.
    public Paint Wood => wood;
    public Paint Cloth => cloth;
    public Paint OtherCloth => otherCloth;

    /// Keeps the houses of two districts from being alike.
    public int Seed => 7 * Array.IndexOf(all, this);

    /// Striped cloth by its stripes.
    public Paint Stripe(int number) => number % 2 == 0 ? Cloth : OtherCloth;

    public static District Named(string name) => Array.Find(all, district => district.Name == name) ?? all[0];

    /// Low cover of sand or stone.
    public abstract void Baskets(MeshBuilder b);

    /// Low cover of wood.
    public abstract void Wares(MeshBuilder b);

    /// The same, of what was brought here last.
    public abstract void Supplies(MeshBuilder b);

    /// High cover.
    public abstract void Stock(MeshBuilder b);

    /// The other kind of it.
    public abstract void Pile(MeshBuilder b);

    /// Stands on the roof of a house 2.4 m square, and is seen from everywhere.
    public abstract void Landmark(MeshBuilder b);

    /// What lies on the sand, from the middle of the camp towards +x and +z.
    public abstract void Yard(MeshBuilder b);

    /// What people have in a window of the given size, by the middle of its lower edge.
    public abstract void Sill(MeshBuilder b, float width, float height);

    /// The district's sign, 1 m high around the origin.
    public abstract void Emblem(MeshBuilder b, Paint paint);

    /// Hangs over a lane from x = -reach to reach, at the height that it is given for each place.
    public virtual void Overhead(MeshBuilder b, float reach, Func<float, float> height)
    {
        int pennants = (int)(reach * 2.4f);
        for (int i = 1; i < pennants; i++)
        {
            float x = (i * 2f / pennants - 1) * reach, y = height(x);
            b.BothSides(side => b.Decal(Stripe(i), -.01f, [new(side * x - .22f, y), new(side * x + .22f, y), new(side * x, y - .62f)]));
        }
    }

    protected static Paint Limed(uint colour) => Palette.Lime with { Rgb = colour, Rough = .45f };
    protected static Paint Painted(uint colour) => new(colour, .12f, Grain.Wood, .9f);
    protected static Paint Woven(uint colour) => new(colour, .05f, Grain.Cloth, .5f);
}
