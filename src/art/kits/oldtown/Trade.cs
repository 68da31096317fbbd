using System;
using static Art.OldTownKit;

namespace Art;

/// <summary>
/// What tells one side of the old quarter from the next: its colours, its goods, the roofs of its booths and a landmark of its own.
/// Low cover fills 2 x 1.2 x 0.8 m, high cover 2.4 x 2.4 x 1.2 m, so that box colliders match them. Fronts look to -z.
/// </summary>
abstract class Trade(string name, Paint wall, Paint cloth, Paint tiles, Paint leaves)
{
    static readonly Trade[] all = [new TeaTrade(), new SilkTrade(), new WineTrade(), new TempleTrade()];

    public string Name => name;
    public Paint Wall => wall;
    public Paint Cloth => cloth;

    /// Of its gates and guild house.
    public Paint Tiles => tiles;

    /// Of its houses.
    public Paint Slates => Slate.Towards(tiles, .22f);
    public Paint Leaves => leaves;

    /// In its window boxes and on its walls: in the colour of its tree.
    public virtual Paint Petals => leaves.Tint(1.15f) with { Grain = Grain.None };

    /// Whether flowers hang from them.
    public virtual bool Weeps => false;

    /// How much light comes through their crowns: blossom lets in more than leaves.
    public virtual float Sheer => 0;

    /// Keeps the houses of two trades from being alike.
    public int Seed => 7 * Array.IndexOf(all, this);

    public static Trade Named(string name) => Array.Find(all, trade => trade.Name == name) ?? all[0];

    /// Low cover.
    public abstract void Goods(MeshBuilder b);

    /// High cover.
    public abstract void Stock(MeshBuilder b);

    /// The other kind of it.
    public abstract void Pile(MeshBuilder b);

    /// What lies on a hand cart of 2 x 0.7 m, 0.3 m high.
    public abstract void Load(MeshBuilder b);

    /// A thing to stand on a shelf, 0.25 m wide and 0.3 m high; they take turns.
    public abstract void Ware(MeshBuilder b, int number);

    /// The same on a table, where one can look at it from all sides.
    public virtual void Offer(MeshBuilder b, int number) => Ware(b, number);

    /// The same where people walk all around it. What was made on a wheel is a front half, and gets its back.
    public void Display(MeshBuilder b, int number)
    {
        Offer(b, number);
        if (!b.Coarse && IsWhole(number)) return;
        using (b.Place(0, 0, 0, 180)) Offer(b, number);
    }

    /// Whether an offer has a back of its own.
    protected virtual bool IsWhole(int number) => false;

    /// The roof of a booth, from its eaves at y = 0, as wide as given and with half that depth.
    public abstract void Canopy(MeshBuilder b, float width, float reach);

    /// Fills 2.4 x 3.2 x 2.4 m of the court, and is seen above its walls.
    public abstract void Landmark(MeshBuilder b);

    /// What the people of the market see hanging from a balcony; its rail is at y = 0.
    /// <param name="room">How far down it may hang.</param>
    public abstract void Balcony(MeshBuilder b, float width, float room = 2.2f);

    /// The trade's sign, 1 m high around the origin.
    public abstract void Emblem(MeshBuilder b, Paint paint);

    protected static Paint Limed(uint colour) => Plaster with { Rgb = colour };
    protected static Paint Woven(uint colour) => Indigo with { Rgb = colour };
    protected static Paint Glazed(uint colour) => Jade with { Rgb = colour };
    protected static Paint Foliage(uint colour) => new(colour, .05f, Grain.Plaster, .6f, Glow: .05f);
}
