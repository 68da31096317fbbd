using System.Numerics;

namespace Game;

// Where my soldier has stopped: the sides that his cover shuts, and the enemies who would see him duck there all the same.
public sealed class Shelter
{
    public const int Sides = 48;                        // all round, from +x towards +z
    const float AManOff = 15, OwnCover = 1.8f;          // metres: before what stands farther off there is room for an enemy
    const float Pace = .12f, Lasting = .5f;             // seconds between two looks; whoever steps aside for a moment still counts
    const float GetsDown = .8f;                         // seconds

    readonly float?[] walls = new float?[Sides];
    int nextSide;                                       // to be looked at again
    readonly Dictionary<CharacterHuman, float> seenAt = [];
    readonly List<CharacterHuman> seeing = [], facing = [];
    float nextLook, height, stoodAt;

    public bool IsTaken { get; private set; }           // he has come to rest
    public Vector3 Place { get; private set; } = new(float.PositiveInfinity);
    public List<CharacterHuman> SeenBy => seeing;        // gone through in each frame: as an interface it would leave garbage

    // And those who see him while he stands and fires, on a side where nothing of his cover is between them.
    public List<CharacterHuman> OpenTo => facing;

    public bool HasCover { get; private set; }

    public static Vector3 Way(int side)
    {
        var (s, c) = MathF.SinCos(side * MathF.Tau / Sides);
        return new(c, 0, s);
    }

    // How far off what covers him in that direction is.
    public float? WallAt(int side) => walls[side];

    // Something of his cover is before who looks that way.
    public bool Shuts(Vector3 view)
    {
        const int Aside = Sides / 6;
        int ahead = (int)MathF.Round(MathF.Atan2(view.Z, view.X) * Sides / MathF.Tau);
        for (int side = ahead - Aside; side <= ahead + Aside; side++)
            if (walls[(side + Sides) % Sides] != null) return true;
        return false;
    }

    // He has come to it backwards, and looks where it covers nobody.
    public bool LiesBehind(Vector3 view) => IsTaken && Shuts(-view) && !Shuts(view);

    public void Update(CharacterHuman me)
    {
        IsTaken = !me.IsMoving() && me.bFirstMoveArrived;
        if (!IsTaken)
        {
            seeing.Clear();
            facing.Clear();
            seenAt.Clear();
            (Place, nextLook, stoodAt) = (new(float.PositiveInfinity), 0, Clock.Now);
            return;
        }
        if (me.HidingPlace != Place)
        {
            (Place, height, nextLook) = (me.HidingPlace, me.HidingHeight, 0);
            LookForWalls(walls.Length);
        }
        bool isDucking = me.eMovingState == EMovingState.CoverMove && me.eActionState != EActionState.Fire;
        if (!isDucking) stoodAt = Clock.Now;
        if (Clock.Now < nextLook) return;
        nextLook = Clock.Now + Pace;
        bool hasDucked = Clock.Now > stoodAt + GetsDown;
        seeing.Clear();
        facing.Clear();
        LookForWalls(walls.Length / 8);         // cover may break
        foreach (var player in GameRegistry.Current!.BattleRoom.Players)
        {
            if (player.GameCharacter is not CharacterHuman { CanBeSeen: true } other || me.IsSameTeam(other)) continue;
            float reach = ReachOf(other);
            if (other.WouldSee(Place, height, reach) || hasDucked && SeesFigure(other, me, reach)) seenAt[other] = Clock.Now;
            if (Clock.Now < seenAt.GetValueOrDefault(other, float.NegativeInfinity) + Lasting) seeing.Add(other);
            else if (hasDucked || CharacterHuman.IsShutFrom(other, Place) || !other.WouldSee(Place, CharacterHuman.StandingEye, reach)) continue;
            facing.Add(other);
        }
    }

    // With his back to the cover he leans away from it, and beside a tall one he looks past its edge.
    static bool SeesFigure(CharacterHuman enemy, CharacterHuman me, float reach) => Vector3.Distance(enemy.position, me.position) < reach
        && (me.OpenPart(enemy.position + Vector3.UnitY * CharacterHuman.StandingEye) != null
            || enemy.eActionState == EActionState.Fire && me.OpenPart(enemy.HeadPosition) != null);       // he, too, leans out for it

    // Whoever is farther off than anybody minds is minded while he fires this way.
    float ReachOf(CharacterHuman enemy)
    {
        const float WholeMap = 90, Closely = .95f;      // metres; the cosine
        return enemy.eActionState == EActionState.Fire && enemy.Faces(Place, Closely) ? WholeMap : CharacterHuman.FarthestShooter;
    }

    // The nearest of those who looks or walks his way: he shoots within a moment.
    public CharacterHuman? ThreatTo(CharacterHuman me)
    {
        const float Closely = .8f, Reach = 25;      // the cosine; metres
        CharacterHuman? nearest = null;
        float least = Reach;
        foreach (var enemy in seeing)
        {
            if (enemy == null || !enemy.CanBeSeen) continue;
            float away = Vector3.Distance(enemy.position, me.position);
            if (away < least && enemy.Faces(me.position, Closely)
                && LineOfSight.IsFree(enemy.HeadPosition, Place + Vector3.UnitY * height)) (nearest, least) = (enemy, away);
        }
        return nearest;
    }

    void LookForWalls(int sides)
    {
        for (int i = 0; i < sides; i++, nextSide = (nextSide + 1) % walls.Length) walls[nextSide] = FindWall(Way(nextSide));
        HasCover = Array.Exists(walls, static wall => wall != null);
    }

    float? FindWall(Vector3 way)
    {
        var head = Place + Vector3.UnitY * height;
        var toHim = way * AManOff + Vector3.UnitY * (CharacterHuman.StandingEye - height);
        return Physics.Ray(head, toHim, out var wall, OwnCover, GameRayCheckLayer.GroundLayerMask) ? wall.Distance : null;
    }
}
