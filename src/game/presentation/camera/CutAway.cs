using System.Numerics;

namespace Game;

// What he passes on the run comes between him and the lens, or right before the lens, where the camera cannot avoid it.
// Then the picture begins right behind his back: whatever is nearer is cut off, and things that would be left in pieces go as a whole.
// Where he stands nothing goes: it may be his cover, and he would think that he has lost it.
public sealed class CutAway
{
    const float Behind = .5f;                       // metres from his spine: what he bears on his back stays whole
    const float Least = .2f, Gap = .05f;            // the same with a wall there
    const float MiddleOfHelmet = .1f, Hip = .6f;    // metres above the joint, and above the ground
    const float ChestShare = .65f;                  // of the way up to his head
    const float AtLens = 1, MostAtLens = .2f;       // metres of depth; how much of the picture may be filled by what is nearer
    const float AtSkin = .2f;                       // metres: cut where the lens touches a wall that is not in the way
    const float Unevenness = .1f;                   // metres of the ground
    const float Eyes = 1.5f;                        // metres above the ground
    const int Columns = 8, Rows = 5;
    const float Interval = .05f, Lasts = .25f;      // seconds between two looks; after it was last in the way
    const float Closing = 8;                        // metres a second

    readonly Camera camera;
    readonly List<Collider> touched = [];
    readonly float usual;
    float untilLook, left;
    bool isAtScope;

    public CutAway(Camera camera)
    {
        (this.camera, usual) = (camera, camera.Near);
        camera.LeavesOutCut = true;
    }

    public bool Cuts => camera.Near > usual;

    public void Reset() => (camera.Near, camera.Follows, untilLook, left, isAtScope) = (usual, null, 0, 0, false);

    // An edge close before a scope would fill much of its glass, hugely. All that is so near goes, unless it stands in the way of his shots
    // or hides somebody: he would be seen there, and could not be hit.
    public void KeepGlassFree(GameCharacter soldier)
    {
        const float Reach = 4.5f;               // metres from the lens, which is one behind him
        Vector3 eye = camera.Object.Position, view = camera.Object.Forward;
        bool isFree = !Physics.Ray(eye, view, out _, Reach, GameRayCheckLayer.DefaulWeaponInstantHitMask) && !ConcernsAnEnemy();
        camera.Near = isFree ? MathF.Max(usual, MathF.Min(Reach, ToGround(eye.Y - soldier.position.Y, view))) : usual;
        (camera.Follows, isAtScope) = (null, true);

        bool ConcernsAnEnemy()
        {
            const float HalfBody = .5f, Broad = 1.5f;
            foreach (var enemy in soldier.teamInfo?.enemies ?? [])
            {
                var way = enemy.GetAimTarget(0) - eye;
                float depth = Vector3.Dot(way, view);
                bool isInGlass = depth > 0 && Vector3.Distance(way, view * depth) < HalfBody + HalfHeight * depth && !enemy.IsDead();
                if (isInGlass && (depth < Reach + Broad || Physics.Ray(eye, way, out _, Reach, GameRayCheckLayer.ShotStopperMask))) return true;
            }
            return false;
        }
    }

    public void Keep(GameCharacter soldier, bool isOnTheRun, int walls)
    {
        if (isAtScope) Reset();
        Vector3 eye = camera.Object.Position, view = camera.Object.Forward, head = soldier.HeadPosition;
        Vector3 chest = Vector3.Lerp(soldier.position, head, ChestShare), beside = eye + view * Depth(head);
        left -= Clock.Delta;
        untilLook -= Clock.Delta;
        float wallBeside = WallFrom(beside);
        Physics.InSphere(eye, Gap, walls, touched);
        // The fallen is seen from high up: what stands before him would leave its shade on the ground.
        bool isInTheWay = !isOnTheRun ? touched.Count > 0 : wallBeside > 0 || IsBarred(head + Vector3.UnitY * MiddleOfHelmet) || IsBarred(chest);
        if (isInTheWay || (isOnTheRun || soldier.IsDead()) && IsCrowded()) left = Lasts;
        float wanted = left > 0 ? Beginning() : usual;
        if (CameraSide.EnemyAtArmsLength(soldier) is CharacterHuman enemy && Depth(enemy.position) is > 0 and var his) wanted = MathF.Min(wanted, his - Behind);
        // He may run towards the lens with his gun ahead of him.
        if (soldier.currentWeapon is var gun && gun != null) wanted = MathF.Min(wanted, Depth(gun.GetBulletSpawnPosition()) - Gap);
        if (touched.Count > 0) wanted = MathF.Max(wanted, AtSkin);
        wanted = MathF.Max(usual, MathF.Min(wanted, ToGround(eye.Y - soldier.position.Y, view)));
        camera.Near = MathF.Max(wanted, camera.Near - Closing * Clock.Delta);
        camera.Follows = soldier.IsDead() ? null : new(soldier.position + Vector3.UnitY * Eyes, CoverOf(soldier));

        float Depth(Vector3 place) => Vector3.Dot(place - eye, view);

        // As seen from him: no ray meets a wall that it begins in, and the lens may be in one.
        bool IsBarred(Vector3 from) => !LineOfSight.IsFree(from, eye);

        // The depth up to which walls reach before that place.
        float WallFrom(Vector3 place) =>
            Physics.SweepCapsule(place, place, Gap, -view, Depth(place), walls, out var wall) ? Depth(place) - wall.Distance : 0;

        // The wall may be right behind him.
        float Beginning()
        {
            float his = MathF.Min(Depth(head), Depth(soldier.position + Vector3.UnitY * Hip)), depth = his - Behind;
            return Math.Clamp(MathF.Max(WallFrom(head), MathF.Max(WallFrom(chest), wallBeside)), depth, his - Least);
        }

        // By what is right before the lens; the ground does not count.
        bool IsCrowded()
        {
            if (untilLook > 0) return false;
            untilLook = Interval;
            float high = HalfHeight * AtLens, wide = high * camera.Aspect;
            int filled = 0;
            for (int column = 0; column < Columns; column++)
                for (int row = 0; row < Rows; row++)
                {
                    Vector3 corner = new(wide * ((column + .5f) * 2 / Columns - 1), high * ((row + .5f) * 2 / Rows - 1), AtLens);
                    var way = Vector3.Transform(corner, camera.Object.Rotation);
                    if (Physics.Ray(eye, way, out var hit, way.Length(), walls) && hit.Point.Y > soldier.position.Y + Unevenness) filled++;
                }
            return filled > MostAtLens * Columns * Rows;
        }
    }

    // Where it would stand: a belt from him to as far as his cover can be, and as high as he.
    static Bounds CoverOf(GameCharacter soldier)
    {
        const float Least = .3f, Reach = 1, Knee = .35f;        // metres
        if (soldier is not CharacterHuman { CoverAhead: var way } || way == default) return Bounds.Empty;
        Vector3 near = soldier.position + way * Least, far = soldier.position + way * Reach;
        return Bounds.Empty.Join(near + Vector3.UnitY * Knee).Join(far + Vector3.UnitY * Eyes);
    }

    // Its depth at the picture's lower edge: the ground stays whole.
    float ToGround(float height, Vector3 view)
    {
        float fall = HalfHeight * MathF.Sqrt(MathF.Max(0, 1 - view.Y * view.Y)) - view.Y;
        return fall > 0 ? (height - Unevenness) / fall : float.PositiveInfinity;
    }

    // For each metre of depth.
    float HalfHeight => MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
}
