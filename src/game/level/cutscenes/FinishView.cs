using System.Numerics;

namespace Game;

// From where the close-up that ends a match is seen.
public static partial class FinishView
{
    const float Lying = .3f;                            // metres above the ground
    const float AtRest = 56;                            // degrees. Whoever has just fired sees a narrower picture

    // The angle from which the close-up narrows, and what it shows in the end of whoever fell or stands there: the place is chosen for that.
    public static float Widest => MathF.Max(Camera.Main!.FieldOfView, AtRest);
    public static float High => Widest / 2;

    // Of the last who has fallen, and where the camera is then. `Victor`: whoever felled him, if the picture is of both.
    public static (Vector3 Place, GameCharacter? Victor)? OfFallen(GameCharacter victim)
    {
        var (lying, killer) = (WhereHeLies(victim), CharacterHuman.LastKiller);
        if (killer != null && killer != victim && !killer.IsDead() && ViewOfBoth(killer, lying) is { } both) return (both, killer);
        return (LowViewOf(lying) ?? ViewOf(victim, lying) ?? ViewFromAbove(lying)) is { } place ? (place, null) : null;
    }

    // Whoever fell between crates or drums is seen only from there, and else a picture of somebody who stands would take his place.
    static Vector3? ViewFromAbove(Vector3 lying)
    {
        const int Turns = 12;
        foreach (var (aside, high) in (ReadOnlySpan<(float, float)>)[(3, 3), (2.5f, 4), (1.6f, 5), (.8f, 5), (.5f, 3)])
            for (int i = 0; i < Turns; i++)
            {
                var way = Vector3.Transform(Vector3.UnitZ * aside, Rotations.About(Vector3.UnitY, i * 360f / Turns)) + Vector3.UnitY * high;
                if (IsFree(lying, way)) return lying + way;
            }
        return null;
    }

    // He may have stepped up to a bomb.
    public static Vector3 WhereHeLies(GameCharacter victim) => victim.position + victim.Aside + Vector3.UnitY * Lying;

    // Who has defused the bomb, or me, if I can be seen, or else a mate of mine or an enemy.
    public static (SceneObject?, Vector3) OfSomebodyAlive()
    {
        if (Registry.MyCharacter is not CharacterHuman me) return default;
        var mode = Util.GetGameMode<DemolitionMode>();
        foreach (var actor in (GameActor?[])[mode != null ? mode.Defuser : null, me, .. me.teamInfo?.actorTeamMember ?? [], .. me.teamInfo?.enemies ?? []])
            if (actor is CharacterHuman { CanBeSeen: true } one && ViewOf(one, one.GetAimTarget(0)) is { } place) return (one.Object, place);
        return default;
    }

    static readonly int inTheWay = GameRayCheckLayer.GroundLayerMask | 1 << GameRayCheckLayer.DemolitionBombLayerMask;

    // Low, so that he falls before it, and best so that whoever has felled him stands beyond, beside him in the picture:
    // if he fired over a cover, from higher up.
    static Vector3? LowViewOf(Vector3 lying)
    {
        var killer = CharacterHuman.LastKiller;
        var shot = killer != null ? Vectors.Normalise((lying - killer.position) with { Y = 0 }) : Vector3.UnitZ;
        bool lives = killer != null && !killer.IsDead();
        var low = BestViewOf(lying, [shot * 3.4f + Vector3.UnitY * .5f, shot * 4.6f + Vector3.UnitY * .7f, shot * 6 + Vector3.UnitY * .8f,
            shot * 6 + Vector3.UnitY * 1.5f, shot * 8 + Vector3.UnitY * 1.4f, shot * 8 + Vector3.UnitY * 2.2f, shot * 10 + Vector3.UnitY * 1.9f],
            lives ? killer : null);
        bool showsBoth = low != null && lives && WorthOfBoth(low.Value, lying, killer!) > 0 && IsOpenTo(low.Value, killer!);
        return lives && !showsBoth ? ViewPast(killer!, lying) ?? low : low;
    }

    // From behind whoever fired, with him at the right, or else at the left: as he saw it himself, or over what stands between the two.
    // The shot throws the other one farther, and he lies stretched out.
    static Vector3? ViewPast(GameCharacter killer, Vector3 lying)
    {
        const float Farthest = 16, Thrown = .8f, HalfWidth = .6f, MostCovered = .3f;
        var way = (lying - killer.position) with { Y = 0 };
        if (way.Length() is < 1 or > Farthest) return null;
        way = Vector3.Normalize(way);
        var right = Vector3.Cross(Vector3.UnitY, way);
        Vector3? best = null;
        float least = MostCovered;
        foreach (var (back, high) in (ReadOnlySpan<(float, float)>)[(3.6f, 1.9f), (4.4f, 2.5f), (5.5f, 3.2f), (2.6f, 1.7f)])
            foreach (float aside in (ReadOnlySpan<float>)[-.4f, .4f, -.3f, .3f])
            {
                var eye = killer.position - way * back + Vector3.UnitY * high + right * (aside * back);
                if (IsOpenTo(eye, killer) && IsFree(lying, eye - lying) && IsSeen(way * Thrown, eye) && IsSeen(way * -Thrown, eye)
                    && IsSeen(right * HalfWidth, eye) && IsSeen(right * -HalfWidth, eye) && Covered(eye, lying) is var covered && covered < least)
                    (best, least) = (eye, covered);
                if (least == 0) return best;
            }
        return best;

        bool IsSeen(Vector3 part, Vector3 eye) => IsFree(lying + part, eye - lying - part);
    }

    // The share of the picture that is taken by what stands much nearer than the fallen one: a wall beside the lens, or an aeroplane's nose.
    static float Covered(Vector3 eye, Vector3 lying)
    {
        const int Columns = 7, Rows = 3;
        const float Near = .55f;        // of the way to him
        var forward = Vector3.Normalize(lying - eye);
        var right = Vectors.Normalise(Vector3.Cross(forward, Vector3.UnitY));
        float high = MathF.Tan(float.DegreesToRadians(High / 2)), wide = high * Screen.Size.X / Screen.Size.Y;
        int taken = 0;
        for (int column = 0; column < Columns; column++)
            for (int row = 0; row < Rows; row++)
            {
                var way = forward + right * (wide * (2f * column / (Columns - 1) - 1)) + Vector3.Cross(right, forward) * (high * .8f * (row - 1));
                if (Physics.Ray(eye, way, out var hit, Vector3.Distance(eye, lying) * Near, inTheWay) && hit.Normal.Y < .7f) taken++;
            }
        return taken / (float)(Columns * Rows);
    }

    // As long as nothing hides him.
    static float WorthOfBoth(Vector3 eye, Vector3 lying, GameCharacter killer)
    {
        const float Both = 30, Farthest = 30, Within = .8f, UnderCard = 5, Hidden = 5;
        float high = High / 2 * Within, wide = high * Screen.Size.X / Screen.Size.Y;
        Vector3 toHim = lying - eye, toKiller = killer.GetAimTarget(0) - eye;
        float aside = Vectors.Angle(toHim with { Y = 0 }, toKiller with { Y = 0 }), above = Rise(toKiller) - Rise(toHim);
        if (aside < Hidden || aside > wide || MathF.Abs(above) > high || toKiller.Length() > Farthest) return 0;
        bool isBelowHisCard = Vector3.Dot(toKiller, Vector3.Cross(Vector3.UnitY, toHim)) < 0;
        return Both - MathF.Abs(aside - wide / 2) - (isBelowHisCard ? UnderCard : 0);
    }

    // Many are behind cover: the camera comes closer if it must.
    static Vector3? ViewOf(GameCharacter one, Vector3 from)
    {
        const float Closer = .75f, OfHisBack = 7;       // who lives shows his face
        if (one.Object.Descendant("WinCameraPos") is not SceneObject usual) return null;
        var way = usual.Position + one.Aside - from;
        float price = one.IsDead() ? 0 : OfHisBack;
        return BestViewOf(from, [way], price: price) ?? BestViewOf(from, [way * Closer], price: price);
    }

    // The camera goes round until nothing stands before it. The place behind him is to be seen as well, not a mere wall.
    // `price`: of half a turn, in metres of that.
    static Vector3? BestViewOf(Vector3 from, ReadOnlySpan<Vector3> ways, GameCharacter? killer = null, float price = 0)
    {
        const int Turns = 36;
        const float HalfWidth = .6f, DepthBehind = 8, InTheWay = 40;
        (Vector3 Place, float Worth)? best = null;
        foreach (var first in ways)
            for (int i = 0; i < Turns; i++)
            {
                float turn = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1) * 360f / Turns;
                var way = Vector3.Transform(first, Rotations.About(Vector3.UnitY, turn));
                if (killer != null && IsTooNear(from + way, from, killer.position)) continue;
                float both = killer != null ? WorthOfBoth(from + way, from, killer) : 0, alone = -first.Length() - price * MathF.Abs(turn) / 180;
                if (best != null && best.Value.Worth >= DepthBehind + both + alone) continue;      // spares most rays in the frame of the last kill
                var aside = Vectors.Normalise(Vector3.Cross(way, Vector3.UnitY)) * HalfWidth;
                if (!IsFree(from, way) || !IsFree(from, way + aside) || !IsFree(from, way - aside)) continue;
                float depth = Physics.Ray(from, -way with { Y = 0 }, out var wall, DepthBehind, GameRayCheckLayer.GroundLayerMask) ? wall.Distance : DepthBehind;
                float worth = depth + alone + (both > 0 && IsOpenTo(from + way, killer!) ? both : 0);
                if (best != null && worth <= best.Value.Worth) continue;
                worth -= Covered(from + way, from) * InTheWay;
                if (best == null || worth > best.Value.Worth) best = (from + way, worth);
            }
        return best?.Place;
    }

    // His helmet would lie over the fallen one.
    public static bool IsTooNear(Vector3 eye, Vector3 lying, Vector3 killer)
    {
        const float Near = 3;       // metres
        Vector3 toHim = (killer - eye) with { Y = 0 }, toFallen = (lying - eye) with { Y = 0 };
        return toHim.Length() < Near && Vector3.Dot(toHim, toFallen) > 0;
    }

    // The words stand at the foot, on the other side than a victor who is seen from behind.
    public static float WordAside(Vector3 eye, Vector3 lying, Vector3 killer)
    {
        const float Aside = 210, Before = .8f;      // pixels; a share of the way to the fallen one
        Vector3 toHim = (killer - eye) with { Y = 0 }, toFallen = (lying - eye) with { Y = 0 };
        if (Vector3.Dot(toHim, toFallen) <= 0 || toHim.Length() > toFallen.Length() * Before) return 0;
        return Vector3.Dot(toHim, Vector3.Cross(Vector3.UnitY, toFallen)) > 0 ? -Aside : Aside;
    }

    static bool IsOpenTo(Vector3 eye, GameCharacter killer) => killer.GetAimTarget(0) is var chest && IsFree(chest, eye - chest);

    static bool IsFree(Vector3 from, Vector3 way)
    {
        const float Room = .4f;
        return !Physics.Ray(from, way, out _, way.Length() + Room, inTheWay) && !LineOfSight.PassesRoof(from, from + way);
    }
}
