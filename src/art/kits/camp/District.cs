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

    /// The wall around the camp in its colour, by which one knows from afar where he looks.
    public Paint Rendered => wall.Towards(dado, .6f).Tint(.84f);

    /// The painted foot of a wall, up to a man's hip.
    public Paint Dado => dado;

    /// Doors, shutters and beams.
    public Paint Wood => wood;
    public Paint Cloth => cloth;
    public Paint OtherCloth => otherCloth;

    /// The tiles of its domes.
    public virtual Paint Glaze => Glazed(dado.Tint(1.1f));

    /// Its people keep their walls in order.
    public virtual bool IsTidy => false;

    /// One sees through its gate, which is shut all the same.
    public virtual bool HasBarredGate => false;

    /// Its part of the old fort's wall, from bay to bay towards +x; one is the gate.
    public abstract WallBay[] Rampart { get; }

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

    /// The two tones in which its people hide their wall, if they do.
    public virtual (Paint Dark, Paint Pale)? Camouflage => null;

    /// What hangs on a pier of its wall, by the middle of its lower edge.
    public virtual void OnPier(MeshBuilder b, int number) { }

    /// What they have drawn along a bay of it, 7 m wide, and piled up at its foot.
    public virtual void AlongWall(MeshBuilder b, int number) { }

    /// That of its mural, with the district's sign for a face.
    public virtual void Sun(MeshBuilder b)
    {
        b.Spot(OtherCloth with { Grain = Grain.Plaster }, 0, 0, 0, .4f, 20);
        using (b.Place(0, 0, -.012f, scale: .6f)) Emblem(b, Dado);
    }

    /// Who stands before that sun, from the picture's lower edge up.
    public virtual void OnMural(MeshBuilder b) { }

    /// The one great building behind its wall: it stands above all roofs, so that everybody knows where he looks.
    public abstract void Giant(MeshBuilder b);

    /// By it one knows from afar whose house it is: a dome, unless the district has another.
    public virtual void HouseRoof(MeshBuilder b, Paint wall, Vector3 size)
    {
        float radius = size.Z * .47f;
        b.Shell(wall.Tint(1.1f), .2f, radius, .55f, radius, 12);                                    // a low drum
        b.Paint = Glaze;
        b.Loft([new(.5f, radius * 1.04f, radius * 1.04f), new(.95f, radius, radius), new(1.4f, radius * .74f, radius * .74f),
            new(1.72f, radius * .34f, radius * .34f), new(1.95f, .03f, .03f)], 12, 0, false, false);
        b.Paint = Palette.Yellow.Tint(.85f);
        b.Bar(new(0, 1.8f, 0), new(0, 2.5f, 0), .07f, .02f, 5);
    }

    /// What stands on its long house at the middle of the camp: another outline for each, by which one knows where he is.
    public virtual void OverArcade(MeshBuilder b, Paint wall, Vector3 size) => CampHouses.Domed(b, this, wall, size);

    /// One of its small houses rises above all others: here, for the pigeons.
    public virtual void HighHouse(MeshBuilder b, Paint wall, Vector3 size) => CampHouses.Dovecote(b, this, wall, size);

    /// What its houses have, on a turret of its gate, which is as wide and deep as `size`.
    public virtual void TurretRoof(MeshBuilder b, Paint wall, Vector2 size) => CampGiants.Dome(b, Glaze, 0, size.X / 2, 10);

    /// What lies on the sand, from the middle of the camp towards +x and +z.
    public abstract void Yard(MeshBuilder b);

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

    /// Lengths of cloth that sag between yards, to which their corners are tied; the yards hang on one rope. The sun shines through the cloth.
    protected static void Shade(MeshBuilder b, float reach, Func<float, float> height, int lengths, Func<int, Paint> cloth)
    {
        const int along = 4, across = 4;
        const float gap = .05f, half = 1.15f;
        float bay = reach * 2 / lengths;
        for (int yard = 0; yard <= lengths; yard++)
        {
            float x = yard * bay - reach;
            Vector3 middle = new(x, height(x) + .015f, 0), end = new(0, 0, half + .12f);
            b.Paint = Palette.Wood.Tint(.8f);
            b.Bar(middle - end, middle + end, .034f, sides: b.Coarse ? 3 : 5, closed: !b.Coarse);
            b.Paint = Palette.WoodDark;
            if (b.Distant) continue;
            foreach (int side in LeftAndRight)                                              // what holds it level, and the lashing at its end
            {
                b.Bar(middle + new Vector3(0, .42f, 0), middle + end * side * .92f, .011f, sides: 3);
                if (!b.Coarse) b.Bar(middle + end * side * .88f, middle + end * side * .95f, .05f, sides: 5);
            }
        }
        for (int length = 0; length < lengths; length++)
            foreach (int side in LeftAndRight)                                              // seen from above and from below
            {
                int first = b.Vertices.Count;
                for (int i = 0; i <= along; i++)
                    for (int k = 0; k <= across; k++)
                    {
                        float u = i * 2f / along - 1, v = k * 2f / across - 1;
                        float x = (length + .5f) * bay - reach + u * (bay / 2 - gap) * (1 - .1f * (1 - v * v));
                        float sag = .34f * (1 - u * u) * (1 - v * v * .6f) + .1f * (1 - v * v);
                        b.Paint = cloth(length).Tint((side > 0 ? 1.05f : 1.2f - sag * .7f) * (k is 0 or across ? .8f : 1)) with { Glow = side > 0 ? 0 : .16f };
                        b.Add(new(x, height(x) - sag, v * half * (1 - .16f * (1 - u * u))),
                            Vector3.Normalize(new Vector3(-u * .5f, 1, -v * .4f)) * side, new(x, v));
                        if (i == 0 || k == 0) continue;
                        int here = first + i * (across + 1) + k;
                        b.Quad(here - across - 2, here - across - 1, here, here - 1);
                    }
            }
    }

    protected static Paint Glazed(Paint paint) => paint with { Grain = Grain.None, Gloss = .3f };
    protected static Paint Limed(uint colour) => Palette.Lime with { Rgb = colour, Rough = .75f };
    protected static Paint Painted(uint colour) => new(colour, .12f, Grain.Wood, .9f);
    protected static Paint Woven(uint colour) => new(colour, .05f, Grain.Cloth, .5f);
}
