using System.Numerics;

namespace Game;

// From where the camera looks: over the shoulder that bears the weapon, unless a wall would stand before the lens there.
// Then from the other one, farther out or from higher up, wherever least of the picture is lost. What is behind him is cut away: see CutAway.
public sealed class CameraSide
{
    readonly record struct Place(float Shoulders, float Rise, float Price);      // the price of leaving the usual place

    // From these he stands in a third of the picture, and leaves the cross-hair free.
    static readonly Place[] places =
    [
        new(1.1f, 0, 0),
        new(1.1f, .42f, .04f),
        new(1.6f, 0, .05f),
        new(-1.1f, 0, OtherSide),
        new(-1.1f, .42f, OtherSide + .03f),
        new(-1.6f, 0, OtherSide + .04f),
    ];

    // What of the picture is looked at: metres aside and up for each metre of depth.
    static readonly float[] columns = [-.85f, -.6f, -.35f, -.12f, .12f, .35f, .6f, .85f], rows = [-.28f, .05f, .38f];

    const float Before = 2.5f, Beyond = 3.6f;                       // metres: what stands nearer fills the view, what is farther is part of it
    const float FreeAhead = 5, WorthOfAhead = .25f, WorthOfAheadInFight = .6f;        // the fight is ahead
    const float WorthOfRoom = .3f, ShareOfRoom = .9f, Back = .35f;    // a metre of room; metres from his spine to where the picture begins if a wall is behind him
    const float Clearance = .1f, WallGap = .2f;
    const float Interval = .06f, Foresight = .15f, Fastest = 8;     // seconds; metres a second
    const float WorthMoving = .07f, WorthMovingInFight = .25f, WorthReturning = .03f;      // a better view is not to spoil a shot
    const float Rate = 9, TopSpeed = 4.5f;                          // of the way that is left, a second; metres a second
    const float SwingRate = 40, SwingSpeed = 25;                    // the same as the view swings round
    const float Swing = 240, LeastSwing = 50, SwingSettles = .1f;   // degrees a second, and in one go; seconds
    const float WorthOfWidth = .3f;                                 // a metre that lacks to that shoulder: he stands by the cross-hair then
    const float EyeAboveChest = .6f, WorthOfHim = .3f;              // to see himself: behind low cover he ducks
    const float ArmsLength = 3.5f, Upon = 2.2f, CloseBy = 6;         // metres
    const float ClosingSpeed = 3;                                   // a second
    const float LeastWidth = .5f, ShareOfWay = .45f;                // metres; of the way to an enemy at arm's length
    const float Covers = .4f, WorthOfEnemy = .4f;                   // metres; an enemy behind him is not to hide him
    const float CoversOfBoss = .75f, WorthOfBoss = .2f;             // neither he nor a boss, who is broad, is to hide the other
    const float CoversOfShooter = .3f, WorthOfShooter = .6f, ShotRange = 40;      // nor is he to hide who shoots at him
    const float MostFilledInFight = .2f;                            // of the picture
    const int OtherShoulder = 3, FarOut = 2;
    const float StrikesCover = 2.5f;                                // metres: then there is no shot to spoil
    const float Crossing = .5f, Settled = 2, CrossingOnTheRun = .05f;      // the price of passing his head; the first falls in so many seconds
    const float WorthCrossing = .16f, WorthStaying = .08f;          // of the picture, with low cover in his back
    const float OverCover = .3f, Passing = .5f;                    // metres that it rises there; seconds in which he may run on
    const float OtherSide = .09f;                                   // he stands on the left, unless he looks round a corner on his left
    const float AwayFromEdge = .35f;                                // behind tall cover: the lane past its edge is what he is there for

    int chosen;
    float untilLook, across, rise, sinceCrossing = Settled, rested;
    Vector3? last;
    Vector3 lookedTo;
    float swung, swingsUntil;
    float filled;                   // of the picture that was weighed last, by what is near the lens
    GameActor? boss;
    GameActor? behind;              // an enemy at arm's length, between him and the camera
    GameActor? shooter;             // who fires at him or is close by, ahead and over no wall
    bool isAtCorner, isStill;
    float leansOut, worthOfAhead;
    float toEnemy = float.PositiveInfinity;         // metres, if he is at arm's length

    // Of an enemy at arm's length before him, from 0 to 1. Then the camera stays low behind his shoulder.
    public float Closeness { get; private set; }

    // Whoever turns on his heel sees nothing of the way: meanwhile the camera goes where he is seen best, whatever he does.
    public bool Swings => Clock.Now < swingsUntil;

    // Metres a second that its way to a shoulder leaves to what else moves the lens meanwhile: together they would be a leap.
    public float SpeedLeft { get; private set; } = SwingSpeed;

    // Of his body on the run, in metres a second.
    public Vector3 Drift { get; private set; }

    public void Reset()
    {
        (chosen, untilLook, across, rise, sinceCrossing, Closeness) = (0, 0, 0, 0, Settled, 0);
        (last, boss, behind, shooter, Drift, toEnemy) = (null, null, null, null, default, float.PositiveInfinity);
        (lookedTo, swung, swingsUntil) = (default, 0, 0);
    }

    // At arm's length an enemy would leave the cross-hair with it.
    void NoteSwing(GameCharacter soldier, Vector3 view)
    {
        float turned = lookedTo == default ? 0 : Vectors.Angle(lookedTo with { Y = 0 }, view with { Y = 0 });
        lookedTo = view;
        swung = turned > Swing * Clock.Delta ? swung + turned : 0;
        if (swung > LeastSwing && EnemyAtArmsLength(soldier) == null) (swingsUntil, untilLook) = (Clock.Now + SwingSettles, 0);
    }

    // How far the view begins from the weapon's shoulder.
    public Vector3 Across(GameCharacter soldier, Vector3 stand, Vector3 shoulder, Vector3 view, float distance, int walls)
    {
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view));
        var spine = stand with { Y = shoulder.Y };
        float width = Vector3.Dot(shoulder - spine, right);
        Drift = default;
        if (soldier.IsDead()) return right * across + Vector3.UnitY * RoomAbove();
        var drift = last is { } before && Clock.Delta > 0 ? Vectors.Towards(default, (spine - before) / Clock.Delta, Fastest) : default;
        if (soldier.IsMoving()) Drift = drift;
        last = spine;
        leansOut = soldier is CharacterHuman human ? human.LeansOut : 0;
        NoteSwing(soldier, view);
        untilLook -= Clock.Delta;
        sinceCrossing += Clock.Delta;
        rested = soldier.IsMoving() ? 0 : rested + Clock.Delta;
        if (untilLook <= 0)
        {
            untilLook = Interval;
            Choose(soldier, spine + drift * Foresight, right * width, view, distance, walls);
        }
        Closeness = Step(Closeness, Math.Clamp((ArmsLength - toEnemy) / (ArmsLength - Upon), 0, 1), Rate, ClosingSpeed);
        var place = places[chosen];
        float wanted = HoldsStill(soldier) ? Beside(width + across) : MathF.CopySign(WidthOf(place, MathF.Abs(width)), width * place.Shoulders);
        var (rate, topSpeed) = Swings ? (SwingRate, SwingSpeed) : (Rate, TopSpeed);
        float from = across;
        across = Step(across, wanted - width, rate, topSpeed);
        SpeedLeft = Clock.Delta > 0 ? MathF.Max(0, SwingSpeed - MathF.Abs(across - from) / Clock.Delta) : SwingSpeed;
        rise = Step(rise, place.Rise, rate, topSpeed);
        return right * across + Vector3.UnitY * RoomAbove();

        float RoomAbove() => rise > 0 ? Room(spine, Vector3.UnitY, rise, Clearance, walls) : 0;
    }

    // He has turned and fires at once, while the view still goes over to the other shoulder: it stays where it shows him his target.
    bool HoldsStill(GameCharacter soldier) =>
        !Swings && soldier is CharacterHuman gunner && gunner.AimedAt != null && !gunner.IsMoving() && SteadyAim.ChoosesHisTarget(gunner);

    // Not behind his head.
    float Beside(float aside) => MathF.CopySign(Math.Clamp(MathF.Abs(aside), LeastWidth, MostBeside), aside);

    // On his weapon's side it leaves room for him to lean out.
    // An enemy who is nearer than the camera is aside could not be aimed at: the closer he is, the closer it stands.
    float WidthOf(Place place, float shoulder) =>
        MathF.Min(shoulder * MathF.Abs(place.Shoulders) + (place.Shoulders > 0 ? leansOut : 0), MostBeside);

    public float MostBeside => MathF.Max(LeastWidth, toEnemy * ShareOfWay);

    // This frame's, of a way that ends gently.
    internal static float Step(float from, float to, float rate, float topSpeed)
    {
        float way = (to - from) * Clock.Closing(rate), most = topSpeed * Clock.Delta;
        return MathF.Abs(to - from) < .001f ? to : from + Math.Clamp(way, -most, most);
    }

    void Choose(GameCharacter soldier, Vector3 spine, Vector3 outward, Vector3 view, float distance, int walls)
    {
        var close = EnemyAtArmsLength(soldier);
        behind = close != null && Vector3.Dot(close.position - soldier.position, view) < 0 ? close : null;
        toEnemy = close != null && behind == null ? ((close.position - spine) with { Y = 0 }).Length() : float.PositiveInfinity;
        boss = Boss();
        shooter = ShooterAhead(soldier, view);
        bool isOnLeft = Vector3.Dot(outward, Vector3.Cross(Vector3.UnitY, view)) > 0;
        isAtCorner = soldier is CharacterHuman { IsAtCorner: true };
        isStill = isAtCorner || !soldier.IsMoving();
        bool fires = soldier is CharacterHuman gunner && SteadyAim.ChoosesHisTarget(gunner);
        bool hits = fires && ((CharacterHuman)soldier).AimedAt != null
            || close != null && behind == null && !soldier.IsMoving()
                && soldier.currentWeapon is var gun && gun != null && close.OpenPart(gun.vFireFrom) != null;
        worthOfAhead = soldier.IsMoving() ? WorthOfAhead : WorthOfAheadInFight;
        if (soldier is CharacterHuman human && human.AwayFromLowCover != default && !soldier.IsMoving())
        {
            bool stays = fires || Swings;        // a swing would take it over his head in two frames
            bool mayGoOver = !stays && close == null && rested > Passing;
            ChooseOverLowCover(stays ? chosen < OtherShoulder : isOnLeft, mayGoOver, spine, outward, view, distance, walls);
            return;
        }
        bool strikesCover = fires && Physics.Ray(spine + outward * places[chosen].Shoulders, view, out _, StrikesCover, walls);
        var (worth, worthReturning) = fires && !strikesCover ? (WorthMovingInFight, WorthMovingInFight) : (WorthMoving, WorthReturning);
        if (!MayStandAt(chosen)) chosen = chosen < OtherShoulder ? 0 : OtherShoulder;
        float forOther = soldier is CharacterHuman { LooksAtWall: true } ? AwayFromEdge : isOnLeft || isAtCorner ? 0 : -2 * OtherSide;
        float least = Loss(places[chosen], spine, outward, view, distance, walls) + (chosen < OtherShoulder ? 0 : forOther);
        // While he fires the world would jump sideways under the cross-hair: then only from where a wall fills the picture.
        bool mayCross = Swings || !hits && (!fires || soldier.IsMoving() || filled > MostFilledInFight);
        float crossing = Swings ? 0 : MathF.Max(soldier.IsMoving() ? CrossingOnTheRun : 0, Crossing * (1 - sinceCrossing / Settled));
        int best = chosen;
        for (int i = 0; i < places.Length; i++)
        {
            float price = places[i].Price + (i < OtherShoulder ? 0 : forOther) + (i < chosen ? worthReturning : best == chosen ? worth : 0)
                + (IsAcross(i) ? crossing : 0);
            if (i == chosen || price >= least || !MayStandAt(i) || !mayCross && IsAcross(i)) continue;
            float loss = Loss(places[i], spine, outward, view, distance, walls) + price - places[i].Price;
            if (loss < least) (best, least) = (i, loss);
        }
        if (IsAcross(best)) sinceCrossing = 0;
        chosen = best;

        bool IsAcross(int place) => place < OtherShoulder != chosen < OtherShoulder;

        // Standing still he may duck, and drop out of the picture of a camera that is high. On the run he has his weapon on its usual side.
        bool MayStandAt(int place) => soldier.IsMoving() ? place < OtherShoulder || !IsAcross(place) : places[place].Rise == 0;
    }

    // With low cover in his back the camera looks over it by rising, and he stands well on the left: on the right only if something else fills the picture there.
    void ChooseOverLowCover(bool isUsual, bool mayGoOver, Vector3 spine, Vector3 outward, Vector3 view, float distance, int walls)
    {
        int usual = isUsual ? 0 : OtherShoulder;
        var (best, loss) = NearOrFar(usual);
        if (mayGoOver)
        {
            var (other, otherLoss) = NearOrFar(OtherShoulder - usual);
            bool isThere = chosen < OtherShoulder == other < OtherShoulder;
            float least = isThere ? WorthStaying : WorthCrossing + Crossing * (1 - sinceCrossing / Settled);
            if (loss - otherLoss > least) best = other;
        }
        if (best < OtherShoulder != chosen < OtherShoulder) sinceCrossing = 0;
        chosen = best;

        (int Place, float Loss) NearOrFar(int near)
        {
            int far = near + FarOut;
            float lossNear = Loss(places[near] with { Rise = OverCover }, spine, outward, view, distance, walls) - places[near].Price;
            float lossFar = Loss(places[far] with { Rise = OverCover }, spine, outward, view, distance, walls) - places[far].Price;
            return lossNear - lossFar > (chosen == far ? -WorthMoving : 0) ? (far, lossFar) : (near, lossNear);
        }
    }

    // What the picture would lose there, as a share of it.
    float Loss(Place place, Vector3 spine, Vector3 outward, Vector3 view, float distance, int walls)
    {
        if (place.Rise > 0) spine.Y += Room(spine, Vector3.UnitY, place.Rise, Clearance, walls);
        var side = Vectors.Normalise(outward) * MathF.Sign(place.Shoulders);
        float width = WidthOf(place, outward.Length()), open = Room(spine, side, width, WallGap, walls);
        var pivot = spine + side * open;
        float free = RoomBehind(pivot, side, -view, distance, walls), least = isStill ? GameCamera.Closest : GameCamera.LeastRoom;
        float room = ShareOfRoom * MathF.Max(free, MathF.Min(least, distance));
        bool isCut = free < room;
        float begin = isCut ? room - Back : 0, loss = place.Price + WorthOfRoom * MathF.Max(0, GameCamera.LeastRoom - free) + WorthOfWidth * (width - open);
        var eye = pivot - view * room;
        if (Physics.Ray(pivot, view, out var ahead, FreeAhead, walls)) loss += worthOfAhead * (1 - ahead.Distance / FreeAhead);
        if (!isCut && !LineOfSight.IsFree(eye, spine with { Y = spine.Y - EyeAboveChest - place.Rise })) loss += WorthOfHim;
        if (boss != null && (Hides(spine, eye, boss.position, CoversOfBoss) || Hides(boss.position, eye, spine, CoversOfBoss))) loss += WorthOfBoss;
        if (behind != null && Hides(behind.position, eye, spine, Covers)) loss += WorthOfEnemy;
        if (shooter != null && Hides(spine, eye, shooter.position, CoversOfShooter)) loss += WorthOfShooter;
        return loss + (filled = Filled(eye, view, begin, walls));
    }

    public bool HidesShooter(Vector3 spine, Vector3 eye) => shooter != null && Hides(spine, eye, shooter.position, CoversOfShooter);

    // Over low cover as well, but through no wall.
    public static CharacterHuman? EnemyAtArmsLength(GameCharacter soldier) =>
        soldier.NearestEnemy() is CharacterHuman one && one.WouldSee(soldier.position, CharacterHuman.StandingEye, ArmsLength) ? one : null;

    // The nearest.
    static GameActor? ShooterAhead(GameCharacter soldier, Vector3 view)
    {
        if (soldier.IsMoving()) return null;
        GameActor? nearest = null;
        float least = ShotRange;
        foreach (var enemy in soldier.VisibleEnemies)
        {
            float away = Vector3.Distance(enemy.position, soldier.position);
            bool counts = away < least && Vector3.Dot(view, enemy.position - soldier.position) > 0;
            if (counts && (away < CloseBy || enemy.FiresAt(soldier))) (nearest, least) = (enemy, away);
        }
        return nearest;
    }

    static GameActor? Boss() =>
        GameInfo.Current is var match && match != null && match.Boss is var boss && boss != null && boss.CanBeSeen ? boss : null;

    // As seen from above: my soldier an enemy, or one who stands behind him the soldier himself.
    internal static bool Hides(Vector3 spine, Vector3 eye, Vector3 place, float covers)
    {
        Vector3 way = (place - eye) with { Y = 0 }, nearer = (spine - eye) with { Y = 0 };
        float along = Vector3.Dot(nearer, way) / MathF.Max(way.LengthSquared(), .01f);
        return along is > 0 and < 1 && Vector3.Distance(nearer, way * along) < covers;
    }

    // The share of the picture that is taken by what is near the lens.
    internal static float Filled(Vector3 eye, Vector3 view, float begin, int walls)
    {
        Vector3 right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view)), above = Vector3.Cross(view, right);
        float filled = 0;
        foreach (float x in columns)
            foreach (float y in rows)
            {
                var way = view + right * x + above * y;
                float length = way.Length();
                if (Physics.Ray(eye + way * begin, way, out var hit, (Beyond - begin) * length, walls))
                    filled += MathF.Min(1, (Beyond - begin - hit.Distance / length) / (Beyond - Before));
            }
        return filled / (columns.Length * rows.Length);
    }

    // Who stands stays beside his wall, and the camera's arm is stopped by one that it grazes.
    float RoomBehind(Vector3 from, Vector3 side, Vector3 direction, float length, int walls)
    {
        var span = isStill ? side * (CameraBoom.Feeler - Clearance) : default;
        return Physics.SweepCapsule(from - span, from + span, Clearance, direction, length, walls, out var wall) ? wall.Distance : length;
    }

    internal static float Room(Vector3 from, Vector3 direction, float length, float clearance, int walls) =>
        Physics.SweepCapsule(from, from, clearance, direction, length, walls, out var wall) ? wall.Distance : length;
}
