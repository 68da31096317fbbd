using System.Numerics;

namespace Game;

// Where my own soldier, his pack or his weapon lies over an enemy whom the lens would see, one looks through him: a soft opening round that one.
// All else of him stays as it is, but the flash of his gun, which is left out there. What scenery hides stays hidden, and so may legs: whoever is seen
// from his belt up is found, and a gun that has lost its muzzle before his knees would look broken.
public sealed class SeenThroughHim(Camera camera)
{
    const float Farthest = 60;                                  // metres
    const float Most = .15f;                                    // of an enemy's limbs in sight: more may not be covered, nor his head
    const float Around = .24f, Beside = .016f;                  // metres round his limbs; of the picture's height, or one far off would be lost in a barrel
    const float RoundCorners = 1.5f;                            // an oval for what lies in a box
    const float OpeningSeconds = .06f, ClosingSeconds = .25f, Lasts = .5f;      // after he last was behind him
    const float LastsForNobody = .1f;                           // seconds after scenery has hidden him, too
    const float Pack = .3f, PackRadius = .24f, WeaponRadius = .13f, Limb = .08f, HalfLimb = .11f, Flash = .2f;

    struct Gap
    {
        public CharacterHuman? Enemy;
        public float Share, Until;
        public Vector2 Low, High;           // of his limbs in sight, for each metre of depth
    }

    readonly Gap[] gaps = new Gap[Camera.MostOpenings];
    readonly List<(Vector2 Middle, float Radius)> his = [];
    readonly List<Renderer> parts = [];
    Weapon? flashless;
    Vector3 eye;
    Quaternion toView;
    float depth;                            // his own

    public void Keep(GameCharacter soldier)
    {
        (eye, toView) = (camera.Object.Position, Quaternion.Inverse(camera.Object.Rotation));
        depth = Seen(soldier.HeadPosition).Z;
        Outline(soldier);
        foreach (var enemy in soldier.VisibleEnemies)
            if (Vector3.Distance(enemy.position, eye) < Farthest) Look(enemy);
        ShowFlash(soldier);
        bool isOpen = false;
        for (int i = 0; i < gaps.Length; i++) isOpen |= Show(ref gaps[i], ref camera.Openings[i]);
        foreach (var part in parts) part.Opens = false;
        parts.Clear();
        if (isOpen) soldier.Object.AllInChildren(parts);
        foreach (var part in parts) part.Opens = true;
    }

    void ShowFlash(GameCharacter soldier)
    {
        var gun = soldier.currentWeapon;
        if (flashless != null) flashless.ShowsFlash = true;
        flashless = null;
        if (gun == null || !gun.InFireState) return;
        var muzzle = Seen(gun.GetBulletSpawnPosition());
        foreach (var enemy in soldier.VisibleEnemies)
            if (muzzle.Z > 0 && IsBehind(enemy, muzzle)) flashless = gun;
        if (flashless != null) flashless.ShowsFlash = false;
    }

    bool IsBehind(CharacterHuman enemy, Vector3 muzzle)
    {
        foreach (var box in enemy.hitBoxArray)
            if (box != null && Seen(box.Object.Position) is var seen && seen.Z > muzzle.Z
                && Vector2.Distance(new Vector2(seen.X, seen.Y) / seen.Z, new Vector2(muzzle.X, muzzle.Y) / muzzle.Z) < Flash / muzzle.Z + Limb / seen.Z
                && IsInSight(box.Object.Position, seen.Z)) return true;
        return false;
    }

    // It opens from its middle, and closes likewise.
    bool Show(ref Gap gap, ref Vector4 opening)
    {
        opening = default;
        if (gap.Enemy == null) return false;
        gap.Share = Math.Clamp(gap.Share + (Clock.Now < gap.Until ? Clock.Delta / OpeningSeconds : -Clock.Delta / ClosingSeconds), 0, 1);
        if (gap.Share == 0) gap.Enemy = null;
        float high = 2 * MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        Vector2 frame = new(high * camera.Aspect, high), beside = new(Beside / camera.Aspect, Beside);
        Vector2 middle = (gap.Low + gap.High) / 2 / frame + new Vector2(.5f);
        var half = ((gap.High - gap.Low) / 2 / frame + beside) * (RoundCorners * MathF.Sqrt(gap.Share));
        opening = new(middle.X, middle.Y, half.X, half.Y);
        return gap.Share > 0;
    }

    public void Release()
    {
        foreach (var part in parts) part.Opens = false;
        parts.Clear();
        if (flashless != null) flashless.ShowsFlash = true;
        flashless = null;
        Array.Clear(gaps);
        Array.Clear(camera.Openings);
    }

    Vector3 Seen(Vector3 place) => Vector3.Transform(place - eye, toView);

    void Outline(GameCharacter soldier)
    {
        his.Clear();
        foreach (var box in soldier.hitBoxArray) if (box != null) Add(box.Object.Position, RadiusOf(box.eHitBoxType));
        Add(soldier.HeadPosition + Vector3.UnitY * .1f, .21f);
        if (soldier.BodyRenderer is Puppet { Bones: [var pelvis, ..] })
            Add(Vector3.Lerp(pelvis.Position, soldier.HeadPosition, .6f) - Vectors.Normalise(soldier.Object.Forward with { Y = 0 }) * Pack, PackRadius);
        if (soldier.currentWeapon is not Weapon weapon || weapon == null || Armoury.Of(weapon.Object) is not { } kind) return;
        Vector3 butt = weapon.Object.ToWorld(kind.Butt), muzzle = weapon.Object.ToWorld(kind.Muzzle);
        for (float along = 0; along <= 1; along += .2f) Add(Vector3.Lerp(butt, muzzle, along), WeaponRadius);

        void Add(Vector3 place, float radius)
        {
            var seen = Seen(place);
            if (seen.Z > camera.Near) his.Add((new Vector2(seen.X, seen.Y) / seen.Z, radius / seen.Z));
        }

        static float RadiusOf(EHitBox type) => type is EHitBox.Head ? .2f : type is EHitBox.Arm or EHitBox.Leg ? .13f : .24f;
    }

    bool IsCovered(Vector3 seen)
    {
        var place = new Vector2(seen.X, seen.Y) / seen.Z;
        float limb = Limb / seen.Z;
        foreach (var (middle, radius) in his)
            if (Vector2.Distance(place, middle) < radius + limb) return true;
        return false;
    }

    void Look(CharacterHuman enemy)
    {
        int gap = GapFor(enemy);
        if (Seen(enemy.HeadPosition).Z < depth || gap < 0 && !IsNear(enemy)) return;
        Vector2 low = new(float.PositiveInfinity), high = new(float.NegativeInfinity);
        int open = 0, covered = 0;
        bool isHeadCovered = false;
        foreach (var box in enemy.hitBoxArray)
        {
            if (box == null || box.eHitBoxType == EHitBox.Leg || Seen(box.Object.Position) is not { Z: > 0 } seen || !IsInSight(box.Object.Position, seen.Z)) continue;
            open++;
            var (place, around) = (new Vector2(seen.X, seen.Y) / seen.Z, new Vector2(Around / seen.Z));
            (low, high) = (Vector2.Min(low, place - around), Vector2.Max(high, place + around));
            if (!IsCovered(seen)) continue;
            covered++;
            isHeadCovered |= box.eHitBoxType == EHitBox.Head;
        }
        if (open == 0)
        {
            if (gap >= 0) gaps[gap].Until = MathF.Min(gaps[gap].Until, Clock.Now + LastsForNobody);
            return;
        }
        bool isHidden = isHeadCovered || covered > open * Most;
        if (gap < 0 && isHidden) gap = GapFor(null);
        if (gap >= 0) gaps[gap] = gaps[gap] with { Enemy = enemy, Low = low, High = high, Until = isHidden ? Clock.Now + Lasts : gaps[gap].Until };
    }

    int GapFor(CharacterHuman? enemy)
    {
        for (int i = 0; i < gaps.Length; i++)
            if (gaps[i].Enemy == enemy) return i;
        return -1;
    }

    // Before any ray is cast.
    bool IsNear(CharacterHuman enemy)
    {
        foreach (var box in enemy.hitBoxArray)
            if (box != null && Seen(box.Object.Position) is { Z: > 0 } seen && IsCovered(seen)) return true;
        return false;
    }

    // Also if scenery hides all but one side of it. What is nearer than the picture's beginning is not drawn.
    bool IsInSight(Vector3 place, float far)
    {
        var (begin, aside) = (Math.Clamp(camera.Near / far, 0, 1), camera.Object.Right * HalfLimb);
        return IsOpen(place) || IsOpen(place + aside) || IsOpen(place - aside);

        bool IsOpen(Vector3 part) => LineOfSight.IsFree(Vector3.Lerp(eye, part, begin), part);
    }
}
