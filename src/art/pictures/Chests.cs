/*
 * Models the shop's open chests as meshes and wraps each in a ModelPicture that paints it. Chest
 * only stores a build function, so a mesh is made when a picture first needs it, and again
 * whenever AddTo is called. A build makes the body, then the lid turned up on its hinge, then
 * calls the chest's own fill to lay goods on top. The fittings and the spread of the coins follow
 * the size constants, while most goods stand at fixed places across the chest.
 */
using System;
using System.Numerics;
using static Art.Wares;

namespace Art;

/// The chests of the shop's packages, which stand open, so that what is in them looks out.
static class Chests
{
    const float Breadth = 1.3f, Height = .5f, Depth = .82f;        // metres
    /// <summary>
    /// How far the straps stand out. One that is Depth + Proud * 2 deep measures .89 against .82,
    /// so .035 looks out at either end; rails that add Proud once stand out half as far.
    /// </summary>
    const float Proud = .035f;

    static readonly Paint grey = new(0x5C6B7A, .5f), green = new(0x2C8A40, .4f), blue = new(0x2468B4, .4f), violet = new(0x7038B4, .4f);

    /// <summary>
    /// Static fields are set from top to bottom, so the paints must stay above: Chest takes their
    /// values here.
    /// </summary>
    public static readonly ModelPicture
        GreenChest = Chest(green, b => { Gun(b, Arsenal.Jackal, -.08f); Coins(b); }),
        BlueChest = Chest(blue, Grenades),
        RedChest = Chest(Red, b => { Gun(b, Arsenal.Mammoth, -.06f); Coins(b); }),
        SteelChest = Chest(grey, b => { Ingots(b); Coins(b); }),
        VioletChest = Chest(violet, b => { Reels(b); Books(b); }),
        Treasure = Chest(Leather, Coins);

    /// <summary>
    /// Minus x points right in the picture, so goods with a positive x appear on the left. Pictures
    /// up to 70 pixels across use the simpler mesh.
    /// </summary>
    static ModelPicture Chest(Paint paint, Action<MeshBuilder> fill) => new(fine =>
    {
        var b = fine ? new MeshBuilder() : new MeshBuilder { MinSize = .02f, Roundness = .8f };
        Body(b, paint);
        // The placement ends with this statement, so that fill works in the chest's own space
        // again.
        using (b.Place(0, Height, -Depth / 2, pitch: -68)) Lid(b, paint);
        fill(b);
        return b;
    }, new(.5f, .62f, 1), -Vector3.UnitX, .82f, smallUpTo: 70);

    static void Body(MeshBuilder b, Paint paint)
    {
        b.Paint = paint;
        b.Block(0, 0, 0, Breadth, Height - .02f, Depth, .04f);
        b.Paint = Dark;
        // The body is a solid block and this dark sheet passes for its opening, which is why goods
        // are placed from Height upwards.
        b.Box(0, Height - .01f, 0, Breadth - .14f, .04f, Depth - .14f, 0);
        b.Paint = Gold;
        foreach (int side in (int[])[-1, 1])
        {
            b.Box(0, Height - .02f, side * (Depth / 2 - .03f), Breadth + Proud, .1f, .09f, .02f);
            b.Box(side * (Breadth / 2 - .03f), Height - .02f, 0, .09f, .1f, Depth + Proud, .02f);
            b.Block(side * .4f, -.01f, 0, .12f, Height, Depth + Proud * 2, .02f);
            b.Block(side * (Breadth / 2 - .03f), -.02f, Depth / 2 - .03f, .12f, .12f, .12f, .02f);
        }
        b.Block(0, -.01f, 0, Breadth + Proud * 2, Height, .12f, .02f);
        b.Paint = BrightGold;
        b.Box(0, Height - .1f, Depth / 2 + .03f, .22f, .24f, .08f, .03f);
        b.Paint = Dark;
        b.Box(0, Height - .12f, Depth / 2 + .07f, .045f, .1f, .02f, .01f);
    }

    /// From its hinge on, as if it were shut.
    static void Lid(MeshBuilder b, Paint paint)
    {
        b.Paint = paint;
        b.Box(0, .1f, Depth / 2, Breadth, .2f, Depth, .05f, .94f, .9f);
        b.Paint = paint.Tint(.45f);
        b.Box(0, .0f, Depth / 2, Breadth - .16f, .02f, Depth - .16f, 0);
        b.Paint = Gold;
        foreach (int side in (int[])[-1, 1])
        {
            b.Box(0, .02f, Depth / 2 + side * (Depth / 2 - .04f), Breadth + Proud, .08f, .1f, .02f);
            b.Box(side * (Breadth / 2 - .04f), .02f, Depth / 2, .1f, .08f, Depth + Proud, .02f);
            b.Box(side * .4f, 0, Depth / 2, .1f, .06f, Depth, .02f);
        }
    }

    static void Gun(MeshBuilder b, Figure gun, float x)
    {
        // The tilt has a placement of its own inside the turned and scaled one, so it acts before
        // the turn.
        using (b.Place(x, Height + .16f, -.04f, yaw: 90, scale: 1.42f))
        using (b.Place(0, 0, 0, pitch: -32)) WeaponShape.Build(b, gun, WeaponLook.Staged, named: false);
    }

    static void Grenades(MeshBuilder b)
    {
        // Three behind and two in front, these standing in the gaps between the others.
        foreach (var (x, z, lean) in ((float, float, float)[])[(-.36f, -.05f, 14), (.04f, -.12f, -5), (.4f, -.02f, -16), (-.15f, .2f, 9), (.22f, .2f, -12)])
            using (b.Place(x, Height + .12f, z, roll: lean)) Grenade(b);
    }

    static void Coins(MeshBuilder b)
    {
        for (int i = 0; i < 22; i++)
        {
            // Remainders scatter the coins without chance, so every build gives the same heap. For
            // i = 3, 1.11 leaves .11 and x is -.39; 1.83 leaves .83 and z is about .18; the height
            // steps through four levels.
            float x = (i * .37f % 1 - .5f) * (Breadth - .3f), z = (i * .61f % 1 - .5f) * (Depth - .28f);
            using (b.Place(x, Height + .02f + i % 4 * .025f, z, yaw: i * 40, pitch: i * 17 % 50 - 10, roll: i * 29 % 40 - 20)) Coin(b);
        }
    }

    static void Ingots(MeshBuilder b)
    {
        foreach (var (paint, x, y, z) in ((Paint, float, float, float)[])[(White, -.36f, 0, -.08f), (Sky, .02f, 0, -.14f),
            (Leather, .38f, 0, -.06f), (Steel, -.17f, .17f, -.12f), (White, .2f, .17f, -.1f), (Sky, .02f, .34f, -.12f)])
        {
            b.Paint = paint;
            // Rows are .17 apart for ingots .16 high, which leaves a gap of .01.
            b.Block(x, Height + .04f + y, z, .34f, .16f, .44f, .025f, .8f, .88f);
        }
    }

    static void Reels(MeshBuilder b)
    {
        // Reels stay at x = .06 or less, since the books in the same chest begin at .34.
        foreach (var (x, y, lean) in ((float, float, float)[])[(-.3f, .2f, -8), (.06f, .26f, 6)])
            using (b.Place(x, Height + y, -.12f, pitch: 74, roll: lean)) Reel(b);
    }

    static void Books(MeshBuilder b)
    {
        foreach (var (paint, x, lean) in ((Paint, float, float)[])[(Red, .34f, -10), (Sky, .49f, -14)])
            using (b.Place(x, Height + .12f, .04f, roll: lean)) Book(b, paint);
    }
}
