using System.Numerics;

namespace Game;

// Brings both hands to the weapon, and its muzzle out of whatever stands close before him.
public partial class GameCharacter
{
    const float HandsLetGo = .12f, HandsChange = .25f;      // seconds
    const float MuzzleRoom = .1f;               // metres between the barrel and a wall
    const float WideTurn = 1.5f, WidestAngle = 1.6f, SteepestBarrel = 1.3f, Upright = .7f;      // radians: by one turn; from where he faces; up
    const int StepsAside = 3;                   // that it is turned at most, to either side of where it is wanted
    const float AsideStep = .15f, PriceOfTurn = .8f;        // radians; radians that it may be raised for each
    const float LowEnough = .2f;                // radians: raised by more than that, it rather lies across his chest
    const float StepBack = .3f;                 // radians that it lies less far across, for want of room
    const float SlantAcross = .6f, HelmetTop = .3f;     // radians up, at most; metres above the joint: no muzzle towers over it
    const float AcrossRate = 4, MuzzleRateAcross = 8;   // of the way there, a second; radians a second
    const float BesideAimRate = 3;              // radians a second
    const float FreeAim = 4;                    // degrees
    const float Backwards = -.9f;               // cosine of the angle to where he faces
    const float MuzzleRate = 5, MuzzleRateAway = 30, MuzzleRateToFire = 25;       // radians a second: back, from a wall, to aim
    const float WidestWaist = 1, WaistRate = 9;         // radians that his chest is turned against his hips, and a second
    const float RunningWaist = .45f;            // the same on a run: he leans forward, not into the wall that he runs along
    const float LeastSideways = .4f;            // radians that his chest is turned from where he fires, to the weapon's side
    const float HandsOutward = .1f, HandsAcross = 1.75f;        // radians that a weapon points beside his chest: away from it, and before it
    const float WidestNeck = 1.15f;             // radians that his head is turned against his chest
    const float Girth = .2f, Depth = .2f;       // metres from the middle of his chest: no hand is nearer to it
    const float HandsAlone = .5f;               // radians that a raised muzzle is turned without it: his side stays in sight
    const float NearestHold = .14f, ArmsGive = .1f;     // metres: of the second hand before the grip; see SoldierAnatomy.Give
    const float BentElbow = .84f;                       // of the arm's length, at most, from the shoulder to the hand that carries it
    const float BeforeChest = .12f;                     // metres that the butt is carried round him on its way to the other shoulder
    const float LooksAhead = .12f, Deepest = .4f, Ducking = .03f;       // seconds, metres: who ducks behind a wall turns his muzzle before it gets there

    static readonly Vector3 buttAcross = new(.08f, -.25f, .08f);     // metres from where it lies else, on the chest: the muzzle is seen past his other shoulder

    float handWeight;                           // follows fIKWeight, so that no hand leaps
    float handsChange;                          // seconds that the weapon still needs from one hand to the other
    bool wasInLeftHand;
    float muzzleTurn, muzzleRaise;              // radians, to the right and up
    float besideAim;                            // radians that it points to the right of where he shoots
    float waistTurn;                            // as much of it as he turns himself
    float widestWaist = WidestWaist;
    (float Left, float Right) waistRoom, handsRoom;     // radians that they can still turn
    (Quaternion Turn, Vector3 Butt) carried, carriedBefore;         // on the chest: as last seen, and before it changed hands
    bool holdsAcross;
    float acrossChest;                            // how much of the way from his shoulder to before his chest
    float buttHeight;                           // in the last frame

    // While he aims, the weapon points where he does.
    protected virtual bool MayTurnMuzzle => false;
    protected virtual bool IsTakingAim => false;

    // Where his shots go while he fires; none if nobody looks that closely.
    protected virtual Vector3? LineOfFire => null;

    // In radians to the right, while he fires: along the view nothing of a barrel is seen.
    protected virtual float BesideAim => 0;

    // In radians to the right, for whoever is looked at.
    protected virtual float TurnIntoSight(Vector3 butt, Vector3 barrel) => 0;

    // The same, but to his side: across his chest, or away from it.
    protected virtual float TurnAside(Vector3 barrel, bool across) => 0;

    // In radians up, where no turn brings it there.
    protected virtual float LowerOutOfSight(Vector3 butt, Vector3 barrel) => 0;

    // Metres from where he is to where the picture shows him: there his barrel has to have room.
    protected virtual Vector3 ShownAside => default;

    // Before a wall: a muzzle that turned aside would be broader in the picture than he is.
    protected virtual bool KeepsMuzzleNear => false;

    // Before a wall: he stays turned to what he looks at, the muzzle up.
    protected virtual bool RaisesMuzzle => false;

    protected override void PoseHands(int layer)
    {
        float step = Clock.Delta / HandsLetGo;
        if (HoldsInLeftHand != wasInLeftHand) carriedBefore = carried;
        handsChange = MathF.Max(0, (HoldsInLeftHand == wasInLeftHand ? handsChange : HandsChange) - Clock.Delta);
        wasInLeftHand = HoldsInLeftHand;
        // While it changes sides both hands are on it, also if he is loading it.
        handWeight = handsChange > 0 ? 1 : Math.Clamp(fIKWeight, handWeight - step, handWeight + step);
        if (!bUsingHandIK || profileIK == null || Animator == null || currentWeapon == null) return;
        var soldier = Object.Get<Soldier>();
        if (soldier == null) return;
        SceneObject left = soldier.Bones[(int)Bone.HandL], right = soldier.Bones[(int)Bone.HandR], main = HoldsInLeftHand ? left : right, second = HoldsInLeftHand ? right : left;
        var gun = currentWeapon.Object;
        FindRoom(soldier, gun);
        var turn = TurnMuzzle(gun, ButtOf(gun));
        turn *= Quaternion.Inverse(TurnWaist(soldier));
        var off = heldKind == null ? default : soldier.OffRifle(heldKind, gun, HoldsInLeftHand) * handWeight;
        Vector3 butt = ButtOf(gun), lies = butt;
        if (heldKind != null) CarryAcross(soldier.Bones[(int)Bone.Chest], gun.Rotation, ref turn, ref lies);
        if (acrossChest > 0 && LineOfFire == null)
            lies += Vector3.Transform(HoldsInLeftHand ? buttAcross with { X = -buttAcross.X } : buttAcross, soldier.Bones[(int)Bone.Chest].Rotation)
                * Smoothing.Ease(acrossChest);
        bool isTurned = !turn.IsIdentity;
        var held = lies + off + Vector3.Transform(main.Position - butt, turn);      // the butt stays at his shoulder
        bool isDrawnIn = LineOfFire == null && (fIKWeight > 0 && DrawIn(main, ref held) | (isTurned && KeepOff(soldier.Bones[(int)Bone.Chest], ref held)));
        if (off != default || isTurned || isDrawnIn) Animator.Reach(HoldsInLeftHand ? Limb.LeftHand : Limb.RightHand, held, turn * main.Rotation);
        foreach (var profile in profileIK)
        {
            var (limb, grip) = HoldsInLeftHand ? (profile.eIKGoalFlip, profile.trIKTargetFlip) : (profile.eIKGoal, profile.trIKTarget);
            if (grip == null) continue;
            // A turned weapon takes along the hand that loads it.
            float onGrip = isTurned ? handWeight : 1, weight = isTurned ? 1 : handWeight;
            var place = held + Vector3.Transform(Vector3.Lerp(second.Position, grip.Position, onGrip) - main.Position, turn);
            if (heldKind != null) place = WithinReach(second, place, Vector3.Transform(gun.Forward, turn), (heldKind.Support.Z - NearestHold) * onGrip);
            Animator.Reach(limb, place, turn * Quaternion.Slerp(second.Rotation, grip.Rotation, onGrip), weight, weight);
        }
    }

    Vector3 ButtOf(SceneObject gun) => heldKind == null ? gun.Position : gun.ToWorld(heldKind.Butt);

    // How far, to the left and to the right, waist and hands can still turn from where his clip has them.
    void FindRoom(Soldier soldier, SceneObject gun)
    {
        SceneObject hips = soldier.Bones[(int)Bone.Hips], chest = soldier.Bones[(int)Bone.Chest];
        float chestFaces = Heading(Vector3.Transform(Vector3.UnitX, chest.Rotation)), hipsFace = Heading(Vector3.Transform(Vector3.UnitX, hips.Rotation));
        float barrel = Heading(Vector3.Transform(Vector3.UnitX, gun.Rotation));
        float step = WaistRate * Clock.Delta;
        widestWaist = Math.Clamp(IsMoving() ? RunningWaist : WidestWaist, widestWaist - step, widestWaist + step);
        waistRoom = Room(Between(hipsFace, chestFaces), widestWaist, widestWaist);
        handsRoom = Room(Between(chestFaces, barrel), HoldsInLeftHand ? HandsOutward : HandsAcross, HoldsInLeftHand ? HandsAcross : HandsOutward);

        static (float, float) Room(float now, float left, float right) => (MathF.Min(0, -left - now), MathF.Max(0, right - now));
    }

    static float Heading(Vector3 right) => MathF.Atan2(-right.Z, right.X);
    static float Between(float from, float to) => MathF.IEEERemainder(to - from, MathF.Tau);

    float WithinBody(float turn) => Math.Clamp(turn, waistRoom.Left + handsRoom.Left, waistRoom.Right + handsRoom.Right);

    // He turns with his weapon, from the waist: in his hands alone it would leave one of them behind, or go through him.
    Quaternion TurnWaist(Soldier soldier)
    {
        float step = WaistRate * Clock.Delta;
        float inHands = RaisesMuzzle || holdsAcross ? Math.Clamp(muzzleTurn, -HandsAlone, HandsAlone) : 0;
        waistTurn = Math.Clamp(muzzleTurn - inHands, waistTurn - step, waistTurn + step);
        waistTurn = Math.Clamp(waistTurn, muzzleTurn - handsRoom.Right, muzzleTurn - handsRoom.Left);
        if (LineOfFire is { } aim) waistTurn = BehindWeapon(soldier, aim);
        waistTurn = Math.Clamp(waistTurn, waistRoom.Left, waistRoom.Right);
        if (waistTurn == 0) return Quaternion.Identity;
        SceneObject spine = soldier.Bones[(int)Bone.Spine], chest = soldier.Bones[(int)Bone.Chest], head = soldier.Bones[(int)Bone.Head];
        var (turn, looks) = (AboutUp(waistTurn), head.Rotation);
        spine.Rotation = turn * spine.Rotation;
        float neck = Between(Heading(Vector3.Transform(Vector3.UnitX, chest.Rotation)), Heading(Vector3.Transform(Vector3.UnitX, looks)));
        head.Rotation = AboutUp(Math.Clamp(neck, -WidestNeck, WidestNeck) - neck) * looks;
        return turn;
    }

    // The first shot may leave before his clip has turned him, and a change of hands turns him round: in between his back would hide both arms.
    float BehindWeapon(Soldier soldier, Vector3 aim)
    {
        float side = HoldsInLeftHand ? -1 : 1;
        float chestFaces = Heading(Vector3.Transform(Vector3.UnitX, soldier.Bones[(int)Bone.Chest].Rotation));
        return side * MathF.Max(side * waistTurn, LeastSideways - side * Between(Heading(Vector3.Cross(Vector3.UnitY, aim)), chestFaces));
    }

    // A weapon that is turned before him takes no hand through his chest.
    static bool KeepOff(SceneObject chest, ref Vector3 place)
    {
        const float Belt = -.35f, Neck = .25f;
        var at = chest.ToLocal(place);
        float aside = at.X / Girth;
        if (at.Y is < Belt or > Neck || MathF.Abs(aside) >= 1) return false;
        float least = Depth * MathF.Sqrt(1 - aside * aside);
        if (at.Z >= least) return false;
        place = chest.ToWorld(at with { Z = least });
        return true;
    }

    // From one shoulder to the other it goes before his chest.
    void CarryAcross(SceneObject chest, Quaternion gun, ref Quaternion turn, ref Vector3 butt)
    {
        var inverse = Quaternion.Inverse(chest.Rotation);
        carried = (inverse * turn * gun, chest.ToLocal(butt));
        if (handsChange <= 0) return;
        float done = Smoothing.Ease(1 - handsChange / HandsChange);
        carried = (Quaternion.Slerp(carriedBefore.Turn, carried.Turn, done),
            Vector3.Lerp(carriedBefore.Butt, carried.Butt, done) + Vector3.UnitZ * (BeforeChest * MathF.Sin(MathF.PI * done)));
        if (LineOfFire == null) turn = chest.Rotation * carried.Turn * Quaternion.Inverse(gun);
        butt = chest.ToWorld(carried.Butt);
    }

    // Whatever the weapon has to get round, he draws it to himself rather than stretch out the arm that carries it.
    static bool DrawIn(SceneObject hand, ref Vector3 place)
    {
        SceneObject elbow = hand.Parent!, arm = elbow.Parent!;
        float length = Vector3.Distance(arm.Position, elbow.Position) + Vector3.Distance(elbow.Position, hand.Position);
        var to = place - arm.Position;
        float most = length * BentElbow;
        if (to.LengthSquared() <= most * most) return false;
        place = arm.Position + Vectors.Normalise(to) * most;
        return true;
    }

    // A hand that does not get to the fore-end holds the weapon further back.
    static Vector3 WithinReach(SceneObject hand, Vector3 place, Vector3 barrel, float most)
    {
        SceneObject elbow = hand.Parent!, arm = elbow.Parent!;
        float reach = Vector3.Distance(arm.Position, elbow.Position) + Vector3.Distance(elbow.Position, hand.Position) + ArmsGive;
        var to = place - arm.Position;
        float along = Vector3.Dot(to, barrel), lack = to.LengthSquared() - reach * reach;
        if (lack <= 0 || most <= 0) return place;
        return place - barrel * Math.Clamp(along - MathF.Sqrt(MathF.Max(0, along * along - lack)), 0, most);
    }

    // So far to the right and up, in radians. `Barrel`, before it is raised, runs into the wall unless it is so steep.
    readonly record struct Hold(float Turn, Vector3 Barrel, RayHit? Wall = null, float Steep = 0, float Raise = 0, bool IsAcross = false)
    {
        public float Lowering => -Steep - Elevation(Barrel);
    }

    Quaternion TurnMuzzle(SceneObject gun, Vector3 butt)
    {
        var barrel = heldKind == null ? default : gun.ToWorld(heldKind.Muzzle) - butt;
        float intoSight = MayTurnMuzzle ? TurnIntoSight(butt, barrel) : 0;
        float sinks = Clock.Delta > 0 ? (buttHeight - butt.Y) / Clock.Delta * LooksAhead : 0;
        buttHeight = butt.Y;
        butt.Y -= Math.Clamp(sinks, 0, Deepest);
        butt += ShownAside;
        var wanted = MayTurnMuzzle ? ClearOfWalls(butt, barrel, intoSight) : default;
        holdsAcross = wanted.IsAcross;
        acrossChest = Math.Clamp(holdsAcross ? 1 : 0, acrossChest - AcrossRate * Clock.Delta, acrossChest + AcrossRate * Clock.Delta);
        if (MayTurnMuzzle && wanted.Raise == 0) wanted = wanted with { Raise = LowerOutOfSight(butt, wanted.Barrel) };
        if (LineOfFire is { } aim)
        {
            muzzleTurn = muzzleRaise = acrossChest = 0;
            float beside = BesideAim, step = BesideAimRate * Clock.Delta;
            if (beside != 0 && IsInTheWay(butt, Vector3.Transform(Vectors.Normalise(aim) * barrel.Length(), AboutUp(beside)), out _)) beside = 0;
            besideAim = Math.Clamp(beside, besideAim - step, besideAim + step);
            return AboutUp(besideAim) * OntoAim(gun.Forward, aim);
        }
        besideAim = 0;
        bool swingsAcross = acrossChest is > 0 and < 1 && sinks < Ducking
            && !IsInTheWay(butt, Vector3.Transform(barrel, Pointing(barrel, muzzleTurn, muzzleRaise)), out _);
        muzzleTurn = WithinBody(Turned(muzzleTurn, wanted.Turn, swingsAcross));
        muzzleRaise = Turned(muzzleRaise, wanted.Raise, swingsAcross);
        return Pointing(barrel, muzzleTurn, muzzleRaise);
    }

    static Quaternion Pointing(Vector3 barrel, float turn, float raise)
    {
        var aside = AboutUp(turn);
        if (raise == 0) return aside;
        var level = Vectors.Normalise(Vector3.Transform(barrel, aside) with { Y = 0 });
        return Quaternion.CreateFromAxisAngle(Vector3.Cross(level, Vector3.UnitY), raise) * aside;
    }

    static Quaternion AboutUp(float radians) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, radians);

    // To the side, where it is seen, and up or down only if something stands there, too.
    Hold ClearOfWalls(Vector3 butt, Vector3 barrel, float turn)
    {
        var ahead = HoldAt(turn);
        if (ahead.Wall is not { } wall) return ahead;
        if (RaisesMuzzle || KeepsMuzzleNear)
        {
            var (best, least) = (ahead, ahead.Raise);
            for (int step = 1; step <= StepsAside; step++)
                foreach (float more in (ReadOnlySpan<float>)[-step * AsideStep, step * AsideStep])
                {
                    var hold = HoldAt(turn + more);
                    float price = hold.Raise + step * AsideStep * PriceOfTurn;
                    if (price < least) (best, least) = (hold, price);
                }
            return best.Raise <= (holdsAcross ? LowEnough / 2 : LowEnough) ? best : Across();
        }
        var along = HoldAt(turn + TurnFor(butt, ahead.Barrel, wall, across: false));
        if (along.Steep <= Upright) return along;
        var across = HoldAt(turn + TurnFor(butt, ahead.Barrel, wall, across: true));
        bool isBetterAcross = across.Steep < along.Steep;
        return isBetterAcross ? across : along with { Raise = along.Lowering };

        // Along his cover, where both his arms are seen on it. Else from the hip up past the other shoulder, as far across as there is room.
        Hold Across()
        {
            if (RaisesMuzzle && HoldAt(TurnAside(barrel, across: false)) is { Raise: <= LowEnough } away) return away;
            var lies = butt + Vector3.UnitY * buttAcross.Y;
            float room = HeadPosition.Y + HelmetTop - lies.Y;
            float raise = MathF.Min(SlantAcross, MathF.Asin(Math.Clamp(room / barrel.Length(), 0, 1))) - Elevation(barrel);
            float farthest = TurnAside(barrel, across: true);
            for (int step = 0; step <= StepsAside; step++)
            {
                float across = WithinBody(farthest + (HoldsInLeftHand ? -step : step) * StepBack);
                var points = Vector3.Transform(barrel, Pointing(barrel, across, raise));
                if (!IsInTheWay(lies, points, out _)) return new(across, points, Raise: raise, IsAcross: true);
            }
            return new(farthest, barrel, Raise: raise, IsAcross: true);
        }

        Hold HoldAt(float turn)
        {
            turn = WithinBody(turn);
            var turned = Vector3.Transform(barrel, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn));
            if (!IsInTheWay(butt, turned, out var wall)) return new(turn, turned);
            float steep = SteepnessFor(butt, turned, wall);
            return new(turn, turned, wall, steep, MathF.Max(0, steep - Elevation(turned)));
        }
    }

    static float Elevation(Vector3 barrel) => MathF.Asin(barrel.Y / barrel.Length());

    // The first shot leaves before he is quite in his pose, and he may turn as he fires. His breath and the kick of the gun are left to him.
    static Quaternion OntoAim(Vector3 points, Vector3 aim)
    {
        float off = Vectors.Angle(points, aim);
        return off <= FreeAim ? Quaternion.Identity : Quaternion.Slerp(Quaternion.Identity, Rotations.Between(points, aim), 1 - FreeAim / off);
    }

    float Turned(float now, float wanted, bool swingsAcross)
    {
        bool isPushedAway = MathF.Abs(wanted) > MathF.Abs(now);
        if (IsTakingAim && isPushedAway) return wanted;         // he turns in a moment
        float step = (!MayTurnMuzzle || IsTakingAim ? MuzzleRateToFire : swingsAcross ? MuzzleRateAcross : isPushedAway ? MuzzleRateAway : MuzzleRate) * Clock.Delta;
        return Math.Clamp(wanted, now - step, now + step);
    }

    static bool IsInTheWay(Vector3 butt, Vector3 barrel, out RayHit hit)
    {
        hit = default;
        return (barrel.X != 0 || barrel.Z != 0) && Physics.Ray(butt, barrel, out hit, barrel.Length() + MuzzleRoom, GameRayCheckLayer.GroundLayerMask);
    }

    // So far that it lies along the wall that it would run into: away from his body, which would hide it, but never behind him.
    // Across his chest he holds it where it would stand upright before his head.
    float TurnFor(Vector3 butt, Vector3 barrel, RayHit hit, bool across)
    {
        var wall = Vectors.Normalise(hit.Normal with { Y = 0 });
        float side = HoldsInLeftHand ? -1 : 1, towards = -Vector3.Dot(wall, barrel);
        if (towards <= 0) return 0;
        var away = Vector3.Cross(wall, Vector3.UnitY) * side;
        float along = Vector3.Dot(away, barrel), free = Vector3.Dot(butt - hit.Point, wall) - MuzzleRoom;
        float room = MathF.Asin(Math.Clamp(free / MathF.Sqrt(towards * towards + along * along), 0, 1));
        float turn = MathF.Atan2(towards, along) - room;
        if (turn > WideTurn && Vector3.Dot(away, forward) < Backwards || across) return -side * MathF.Max(0, MathF.Atan2(towards, -along) - room);
        float turned = MathF.Atan2(Vector3.Dot(barrel, right) * side, Vector3.Dot(barrel, forward));
        return side * Math.Clamp(turn, 0, MathF.Max(0, WidestAngle - turned));
    }

    // So far up or down that it ends before it.
    static float SteepnessFor(Vector3 butt, Vector3 barrel, RayHit hit)
    {
        float towards = -Vector3.Dot(hit.Normal, Vectors.Normalise(barrel with { Y = 0 }));
        if (towards <= 0) return Elevation(barrel);
        float steep = MathF.Acos(Math.Clamp((Vector3.Dot(butt - hit.Point, hit.Normal) - MuzzleRoom) / (towards * barrel.Length()), 0, 1));
        return MathF.Min(steep, SteepestBarrel);
    }
}
