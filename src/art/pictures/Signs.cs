/*
 * Composes each sign from discs, boxes, lines and polygons, joined with Or and Any, cut with Minus
 * and And. As a sign has a single colour, inner detail can only be a hole or a gap. Small helpers
 * build the outlines that recur or repeat, and the signs are fields made once, when the class is
 * initialised. Fields are set from top to bottom, so one that is built from another must stand
 * below it.
 */
using static Engine.FlatShapes;

namespace Art;

/// One-colour signs on a 24 x 24 sheet: strokes about 2.4 wide, ink inside 2…22. Tinted when drawn.
public static class Signs
{
    /// <summary>
    /// The points lie on the middle of the stroke: Plus, at width 3.4, has an upright from x 10.3
    /// to 13.7. Signs use it for cuts as well as for ink.
    /// </summary>
    static FlatShape Bar(float x1, float y1, float x2, float y2, float width = 2.6f) => Line(x1, y1, x2, y2, width);

    /// <summary>
    /// The overlap of two discs whose centres are 14 apart, so bend must exceed 7 or nothing is
    /// left. A larger bend gives a larger lens: 12.5 reaches from y 6.5 to 17.5, 10.4 from 8.6 to
    /// 15.4, and Eye takes the second from the first to get its rim.
    /// </summary>
    static FlatShape Lens(float bend) => Disc(12, 19, bend).And(Disc(12, 5, bend));

    /// <summary>
    /// x is the middle and y the top of the shoulders; the head ends .9 of size above them. The
    /// body is cut flat 8 below y, before its lower corners start to round at 8.6. Soldier, at y
    /// 12.6 and size 1.1, thus stands from about 3.5 to 21.4.
    /// </summary>
    static FlatShape Person(float x, float y, float size) =>
        Disc(x, y - 4.6f * size, 3.7f * size)
            .Or(Box(x - 6 * size, y, 12 * size, 14 * size, 5.4f * size).And(Box(x - 9 * size, y - 9 * size, 18 * size, 17 * size)));

    /// <summary>
    /// reach is the distance from the centre to a tooth's outer end. For Gear it is 10.4, so a
    /// tooth stands 3.2 out of the disc of 7.2 and its inner end, 4.4 from the centre, stays clear
    /// of the hole of 3.2.
    /// </summary>
    static FlatShape Teeth(int count, float reach)
    {
        var teeth = new FlatShape[count];
        // Each tooth is made at the top and then turned about the centre, by 45 degrees a step for
        // eight. 360f keeps the division from dropping fractions for other counts.
        for (int i = 0; i < count; i++) teeth[i] = Box(12 - 2.1f, 12 - reach, 4.2f, 6, .8f).Turned(360f * i / count, 12, 12);
        return Any(teeth);
    }

    /// <summary>
    /// Clan and Shield start from this, and BrokenShield by way of Shield, so a change here alters
    /// all three. It must stay above the list of signs, which reads it while being set.
    /// </summary>
    static readonly FlatShape shieldOutline = Poly(12, 2.5f, 20, 5.5f, 20,
        12, 17.2f, 17.4f, 12, 21.5f, 6.8f, 17.4f, 4, 12, 4, 5.5f).Grow(.8f);

    /// <summary>
    /// Steps apply from left to right, so ink added after a cut fills it again. Friends relies on
    /// that: the front person, grown by 1.4, is cut from the one behind, then added at true size,
    /// which leaves a gap between them. Shield keeps a rim of 2.4 and adds a core 4.6 inside the
    /// outline, 2.2 clear of the rim. Left must stay before Right, Forward and Backward, and Shield
    /// before BrokenShield.
    /// </summary>
    public static readonly FlatShape
    Dot = Disc(12, 12, 11),
    Gear = Disc(12, 12, 7.2f).Or(Teeth(8, 10.4f)).Minus(Disc(12, 12, 3.2f)),
    Mail = Box(2, 5, 20, 15, 2.4f).Minus(Bar(2, 7.4f, 12, 14, 1.7f)).Minus(Bar(22, 7.4f, 12, 14, 1.7f)),
    Bag = Any(Box(9, 1.8f, 6, 6, 2.4f).Ring(1.8f), Box(1.8f, 12, 3.6f, 8, 1.4f), Box(18.6f, 12, 3.6f, 8, 1.4f),
        Box(6, 4.4f, 12, 17.4f, 3.4f).Minus(Box(6, 11, 12, 1.6f)).Minus(Box(8.6f, 14.6f, 6.8f, 4.4f, 1).Ring(1.3f))),
    Crate = Any(Box(2, 3.6f, 20, 5, 1.2f), Box(3.6f, 10, 16.8f, 11, 1.4f).Minus(Box(8.8f, 12.4f, 6.4f, 2.4f, 1.2f))),
    Cart = Any(Bar(2, 4, 5, 4, 2.2f), Bar(5, 4, 8, 15, 2.2f), Bar(8, 15.4f, 19, 15.4f, 2.2f),
        Poly(7, 6.8f, 21.2f, 6.8f, 19.2f, 12.6f, 8.5f, 12.6f).Grow(.6f), Disc(9.6f, 19.8f, 1.9f), Disc(17.6f, 19.8f, 1.9f)),
    Friends = Person(16, 11.4f, .8f).Minus(Person(8.6f, 12.6f, 1).Grow(1.4f)).Or(Person(8.6f, 12.6f, 1)),
    Search = Disc(10, 10, 6.4f).Ring(2.6f).Or(Bar(15, 15, 20.6f, 20.6f, 3.2f)),
    Soldier = Person(12, 12.6f, 1.1f),
    Clan = shieldOutline.Minus(Rays(12, 11.8f, 5, 6, 2.7f)),
    Quests = Box(4, 4, 16, 18, 2.4f).Minus(Box(7.4f, 1.6f, 9.2f, 5.4f, 1.6f))
        .Or(Box(8.6f, 2, 6.8f, 3.8f, 1.2f)).Minus(Bar(8, 13.6f, 11, 16.6f, 2))
        .Minus(Bar(11, 16.6f, 16.4f, 10.4f, 2)),
    Calendar = Box(3, 4.4f, 18, 17, 2.4f).Minus(Box(5.2f, 10, 13.6f, 9.2f, .8f))
        .Or(Any(Box(6.6f, 1.8f, 2.8f, 5, 1.2f), Box(14.6f, 1.8f, 2.8f, 5, 1.2f), Bar(8.6f, 14.4f, 11, 16.8f, 2.1f), Bar(11, 16.8f, 15.6f, 12.2f, 2.1f))),
    Gift = Any(Box(2.4f, 7.4f, 19.2f, 5, 1.2f), Box(4, 13.4f, 16, 8.4f, 1.4f)).Minus(Box(10.8f, 7, 2.4f, 15))
        .Or(Any(Disc(8.6f, 4.6f, 2.9f).Ring(1.9f), Disc(15.4f, 4.6f, 2.9f).Ring(1.9f))),
    Dispatch = Any(Bar(3, 4, 21.6f, 4, 1.9f), Bar(13, 4, 13, 8, 2.2f), Box(8, 7, 13, 9.6f, 4.6f)
        .Minus(Poly(16, 9, 18, 9, 19.4f, 11.6f, 16, 11.6f).Grow(.3f)), Bar(3, 10, 10, 11, 2.6f), Disc(3.2f, 9, 2.2f),
        Bar(8.4f, 20, 20.4f, 20, 1.9f),
        Bar(11, 16, 11, 20, 1.6f), Bar(17.6f, 16, 17.6f, 20, 1.6f)),
    Target = Disc(12, 12, 8.6f).Ring(2.2f).Or(Disc(12, 12, 3.2f)).Or(Any(Bar(12, 1.8f, 12, 5, 2.2f), Bar(12, 19, 12, 22.2f, 2.2f),
        Bar(1.8f, 12, 5, 12, 2.2f), Bar(19, 12, 22.2f, 12, 2.2f))),
    Lock = Box(7.6f, 3, 8.8f, 14, 4.4f).Ring(2.4f).Minus(Box(0, 11, 24, 12))
        .Or(Box(4.6f, 10.4f, 14.8f, 11, 2.2f).Minus(Disc(12, 14.8f, 1.7f))
        .Minus(Bar(12, 15, 12, 17.6f, 1.5f))),
    Check = Bar(4.4f, 12.6f, 9.8f, 18, 3.4f).Or(Bar(9.8f, 18, 19.8f, 6.6f, 3.4f)),
    Plus = Bar(12, 5, 12, 19, 3.4f).Or(Bar(5, 12, 19, 12, 3.4f)),
    Cross = Bar(6, 6, 18, 18, 3).Or(Bar(6, 18, 18, 6, 3)),
    Next = Bar(9, 5, 16, 12, 3.2f).Or(Bar(16, 12, 9, 19, 3.2f)),
    Up = Poly(12, 4, 20, 13, 15, 13, 15, 20, 9, 20, 9, 13, 4, 13).Grow(.6f),
    Heading = Poly(12, 2.5f, 20.4f, 21, 12, 16.8f, 3.6f, 21).Grow(.6f),
    Star = Rays(12, 12.6f, 5, 10, 4.7f).Grow(.7f),
    Chat = Box(2.4f, 3.6f, 19.2f, 13.4f, 3.6f).Or(Poly(6, 15, 12.6f, 15, 6, 21.4f).Grow(.5f))
        .Minus(Any(Disc(7.6f, 10.3f, 1.4f), Disc(12, 10.3f, 1.4f), Disc(16.4f, 10.3f, 1.4f))),
    News = Any(Poly(2.8f, 9.4f, 8, 9.4f, 15.6f, 4.6f, 15.6f, 18.6f, 8, 13.8f, 2.8f, 13.8f).Grow(.7f), Bar(6.2f, 14.6f, 7.6f, 19.6f, 2.8f),
        Bar(19, 8, 21.4f, 6.4f, 1.9f), Bar(19.6f, 11.6f, 22.4f, 11.6f, 1.9f), Bar(19, 15.2f, 21.4f, 16.8f, 1.9f)),
    Send = Poly(2.6f, 4, 21.6f, 12, 2.6f, 20, 5, 13, 13, 12, 5, 11).Grow(.5f),
    Clock = Disc(12, 12, 8.8f).Ring(2.4f).Or(Bar(12, 7.4f, 12, 12.4f, 2.2f)).Or(Bar(12, 12.4f, 15.4f, 14.4f, 2.2f)),
    Skull = Disc(12, 10.4f, 8.4f).Or(Box(7.4f, 14, 9.2f, 7.4f, 1.4f)).Minus(Any(Disc(8.7f, 11, 2.3f), Disc(15.3f, 11, 2.3f),
        Poly(12, 13.4f, 13, 15.6f, 11, 15.6f).Grow(.3f), Bar(10.6f, 18.6f, 10.6f, 22, 1), Bar(13.4f, 18.6f, 13.4f, 22, 1))),
    Danger = Poly(12, 4, 20.8f, 19.6f, 3.2f, 19.6f).Grow(1.6f).Minus(Bar(12, 9.4f, 12, 13.6f, 2.6f)).Minus(Disc(12, 17.4f, 1.5f)),
    Health = Box(8.6f, 3, 6.8f, 18, 1.6f).Or(Box(3, 8.6f, 18, 6.8f, 1.6f)),
    Bullet = Any(BulletAt(5.4f), BulletAt(12), BulletAt(18.6f)),
    Belt = Any(Box(2, 12.4f, 20, 3, 1), Any(Round(3.6f), Round(7.8f), Round(12), Round(16.2f), Round(20.4f))),
    Rocket = Any(Box(9, 6.6f, 6, 11, 1.4f), Poly(12, 1.6f, 14.4f, 6, 9.6f, 6).Grow(.6f), Poly(8, 13, 8, 19.6f, 4.2f, 21).Grow(.5f),
        Poly(16, 13, 16, 19.6f, 19.8f, 21).Grow(.5f), Poly(10.4f, 19.4f, 13.6f, 19.4f, 12, 22.6f).Grow(.4f)).Turned(45, 12, 12),
    Reload = Disc(12, 12, 7.8f).Ring(2.6f).Minus(Poly(12, 12, 24, 4, 24, 13))
        .Or(Poly(15.6f, 10.8f, 22.6f, 10.8f, 19.6f, 4.8f).Grow(.4f).Turned(14, 19, 9)),
    Left = Poly(13.4f, 4.4f, 13.4f, 9, 20.4f, 9, 20.4f, 15, 13.4f, 15, 13.4f, 19.6f, 4, 12).Grow(.8f),
    Right = Left.Mirrored(12),
    Forward = Left.Turned(90, 12, 12),
    Backward = Left.Turned(-90, 12, 12),
    About = Box(6.4f, 4, 12, 26, 6).Ring(2.8f).Minus(Box(0, 14, 12, 20))
        .Minus(Box(0, 20, 24, 14)).Or(Poly(2, 13, 10.8f, 13, 6.4f, 19.6f).Grow(.5f)),
    Pause = Box(5.6f, 4, 4.6f, 16, 1).Or(Box(13.8f, 4, 4.6f, 16, 1)),
    Bomb = Any(Disc(10.6f, 14.4f, 7.6f), Bar(14, 10, 16.4f, 7.4f, 4.4f), Rays(19.6f, 4.4f, 5, 3.8f, 1.6f)).Minus(Disc(7.8f, 12, 1.6f)),
    Mouse = Box(5, 2, 14, 20, 7).Ring(2).Or(Box(5, 2, 14, 20, 7).And(Box(0, 0, 12.8f, 11.6f))).Or(Bar(6, 10.8f, 18, 10.8f, 1.6f)),
    Crown = Poly(3, 7, 8, 11.6f, 12, 4.4f, 16, 11.6f, 21, 7, 19, 18, 5, 18).Grow(.7f).Or(Box(4.6f, 19, 14.8f, 2.4f, .8f)),
    Scope = Disc(12, 12, 8.8f).Ring(2).Or(Bar(12, 5, 12, 19, 1.5f)).Or(Bar(5, 12, 19, 12, 1.5f)),
    Shield = shieldOutline.Minus(shieldOutline.Grow(-2.4f)).Or(shieldOutline.Grow(-4.6f)),
    BrokenShield = Shield.Minus(Any(Bar(14.6f, 0, 9.4f, 8.6f, 2.2f), Bar(9.4f, 8.6f, 14.6f, 13.4f, 2.2f), Bar(14.6f, 13.4f, 9.6f, 24, 2.2f))),
    Eye = Lens(12.5f).Minus(Lens(10.4f)).Or(Disc(12, 12, 3.4f)),
    Cover = Any(Disc(12, 6.6f, 4.2f), Box(2, 12, 20, 9.6f, 1).Minus(Any(Bar(2, 16.8f, 22, 16.8f, 1.4f), Bar(9, 12, 9, 16.8f, 1.4f), Bar(15, 16.8f, 15, 22, 1.4f)))),
    Vest = Box(4.6f, 2.6f, 14.8f, 19, 2.6f).Minus(Any(Disc(12, 1.8f, 4.2f), Disc(3, 8.6f, 4), Disc(21, 8.6f, 4), Bar(4, 15.4f, 20, 15.4f, 1.6f))),
    Headshot = Any(Disc(12, 12, 9.4f).Ring(2), Disc(12, 10, 3.6f),
        Box(7, 14.4f, 10, 10, 4.4f).And(Disc(12, 12, 8.6f)), Bar(12, .6f, 12, 4, 2),
        Bar(.6f, 12, 4, 12, 2), Bar(20, 12, 23.4f, 12, 2)),
    Blast = Rays(12, 12, 8, 10.6f, 5.6f).Minus(Rays(12, 12, 8, 5, 2.8f)),
    Trophy = Any(Box(6.6f, 3, 10.8f, 11, 3.4f), Box(3, 4.6f, 18, 6.4f, 3).Ring(1.9f),
        Bar(12, 13, 12, 18, 2.6f), Box(7.4f, 18, 9.2f, 3, .8f)),
    Signal = Any(Box(3, 14, 3.6f, 7, .8f), Box(8, 10.4f, 3.6f, 10.6f, .8f),
        Box(13, 6.8f, 3.6f, 14.2f, .8f), Box(18, 3.2f, 3.6f, 17.8f, .8f)),
    Speaker = Any(Box(2, 8.6f, 5, 6.8f, 1), Poly(6, 9, 12, 4, 12, 20, 6, 15).Grow(.6f),
        Any(Disc(12, 12, 5).Ring(2.1f), Disc(12, 12, 9).Ring(2.1f)).And(Poly(13, 12, 24, 1, 24, 23))),
    Music = Any(Disc(6.6f, 18, 3.5f), Disc(17.4f, 16, 3.5f), Bar(9, 18, 9, 5.6f, 2.2f), Bar(19.8f, 16, 19.8f, 3.6f, 2.2f), Bar(9, 6.4f, 19.8f, 4.4f, 3.8f)),
    Bell = Any(Box(6, 4, 12, 17, 6).Minus(Box(0, 16.6f, 24, 8)), Bar(4, 17, 20, 17, 2.6f), Disc(12, 20.2f, 2.1f), Disc(12, 3.4f, 1.7f)),
    Menu = Any(Box(3.4f, 3.4f, 7.4f, 7.4f, 1.4f), Box(13.2f, 3.4f, 7.4f, 7.4f, 1.4f), Box(3.4f, 13.2f, 7.4f, 7.4f, 1.4f), Box(13.2f, 13.2f, 7.4f, 7.4f, 1.4f)),
    Moon = Disc(11, 12.8f, 9).Minus(Disc(15.6f, 9, 7.8f)),
    Globe = Any(Disc(12, 12, 8.9f).Ring(2.1f), Box(8, 3.1f, 8, 17.8f, 4).Ring(1.8f), Bar(3.4f, 12, 20.6f, 12, 1.8f)),
    Screen = Any(Box(3, 4.4f, 18, 12, 1.4f).Ring(2.4f), Bar(12, 17, 12, 20, 3), Bar(7.6f, 20.6f, 16.4f, 20.6f, 2));

    /// <summary>
    /// The tip overlaps the body by .5, so no seam shows. Belt sets these 4.2 apart, which leaves
    /// 1.6 between neighbours, and its band at y 12.4 to 15.4 ties them together.
    /// </summary>
    static FlatShape Round(float x) => Box(x - 1.3f, 7.4f, 2.6f, 12.2f, .5f).Or(Disc(x, 6.6f, 1.3f));

    /// <summary>
    /// Two discs of falling size make the nose, up to y 5.1. The gap from 19 to 20 sets off the
    /// base, which is the widest piece at 4.8: with centres 6.6 apart, Bullet keeps 1.8 between
    /// them.
    /// </summary>
    static FlatShape BulletAt(float x) =>
        Box(x - 2.1f, 8, 4.2f, 11, .3f).Or(Disc(x, 8, 2.1f)).Or(Disc(x, 6.6f, 1.5f)).Or(Box(x - 2.4f, 20, 4.8f, 2, .4f));
}
