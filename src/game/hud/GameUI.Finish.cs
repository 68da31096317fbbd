using System.Numerics;

namespace Game;

// From where the close-up that ends a match is seen.
public sealed partial class GameUI
{
    const float Lying = .3f;                            // metres above the ground

    // Me, if I can be seen, or else a mate of mine or an enemy.
    static (SceneObject?, Vector3) SomebodyAlive()
    {
        if (MySoldier is not CharacterHuman me) return default;
        foreach (var actor in (GameActor[])[me, .. me.teamInfo?.actorTeamMember ?? [], .. me.teamInfo?.enemies ?? []])
            if (actor is CharacterHuman { CanBeSeen: true } one && FinishViewOf(one, one.GetAimTarget(0)) is { } place) return (one.Object, place);
        return default;
    }

    static readonly int finishViewMask = GameRayCheckLayer.GroundLayerMask | 1 << GameRayCheckLayer.DemolitionBombLayerMask;

    // From close by and low, so that he falls before it. Best he falls towards it, and whoever has felled him stands beyond.
    static Vector3? LowViewOf(Vector3 lying)
    {
        const int Ways = 18;
        const float Away = 3.4f, Higher = .5f, Farthest = 25, Chest = 1.1f, HalfWidth = .5f, Room = .4f, DepthBehind = 8;
        const float ShowsKiller = 12, Aside = 30, Widest = 50;       // the latter two in degrees
        var killer = CharacterHuman.LastKiller;
        var shot = killer != null ? (lying - killer.position) with { Y = 0 } : Vector3.UnitZ;
        (Vector3 Place, float Worth)? best = null;
        for (int i = 1; i < Ways; i++)       // right behind him he would hide the other
        {
            float turn = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1) * 360f / Ways;
            var way = Vector3.Transform(Vectors.Normalise(shot), Rotations.About(Vector3.UnitY, turn)) * Away + Vector3.UnitY * Higher;
            var half = Vectors.Normalise(Vector3.Cross(way, Vector3.UnitY)) * HalfWidth;
            if (!IsFree(lying, way) || !IsFree(lying, way + half) || !IsFree(lying, way - half)) continue;
            float worth = Physics.Ray(lying, -way with { Y = 0 }, out var wall, DepthBehind, GameRayCheckLayer.GroundLayerMask) ? wall.Distance : DepthBehind;
            if (killer != null && MathF.Abs(turn) < Widest && shot.Length() < Farthest && killer.position + Vector3.UnitY * Chest is var chest
                && IsFree(chest, lying + way - chest)) worth += ShowsKiller - MathF.Abs(MathF.Abs(turn) - Aside) / 10;
            if (best == null || worth > best.Value.Worth) best = (lying + way, worth);
        }
        return best?.Place;

        static bool IsFree(Vector3 from, Vector3 way) => !Physics.Ray(from, way, out _, way.Length() + Room, finishViewMask);
    }

    // Many are behind cover: the camera goes round until nothing stands before it, and comes closer if it must. The place behind him
    // is to be seen as well, not a mere wall.
    static Vector3? FinishViewOf(GameCharacter one, Vector3 from)
    {
        const int Ways = 12;
        const float Room = .4f, HalfWidth = .7f, DepthBehind = 6;
        if (one.Object.Descendant("WinCameraPos") is not SceneObject usual) return null;
        (Vector3 Place, float Depth)? best = null;
        foreach (float share in (float[])[1, .75f])
        {
            for (int i = 0; i < Ways; i++)
            {
                float turn = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1) * MathF.Tau / Ways;
                var way = Vector3.Transform(usual.Position - from, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn)) * share;
                var aside = Vectors.Normalise(Vector3.Cross(way, Vector3.UnitY)) * HalfWidth;
                if (!IsFree(way) || !IsFree(way + aside) || !IsFree(way - aside)) continue;
                float depth = Physics.Ray(from, -way with { Y = 0 }, out var wall, DepthBehind, GameRayCheckLayer.GroundLayerMask) ? wall.Distance : DepthBehind;
                if (best == null || depth > best.Value.Depth) best = (from + way, depth);
            }
            if (best != null) break;
        }
        return best?.Place;

        bool IsFree(Vector3 way) => !Physics.Ray(from, way, out _, way.Length() + Room, finishViewMask);
    }
}
