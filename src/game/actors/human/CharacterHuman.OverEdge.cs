using System.Numerics;

namespace Game;

// An enemy kneels on the other side of his low cover. Neither sees the other past its edge, but whoever rises holds his barrel over it.
public sealed partial class CharacterHuman
{
    const float WithinReach = 2.5f, LeansOver = 1.6f, ShortOfHim = .1f, BarrelAbove = 1.5f;      // metres
    const float MeantAcross = 12;                   // degrees from the cross-hair

    // From where he shoots him, and at what of him. Null behind what is too high or too deep.
    public (Vector3 Barrel, Vector3 Part)? OverTheEdge(GameCharacter enemy)
    {
        var way = Flat(enemy.HeadPosition - position);
        float away = way.Length();
        if (Vector3.Distance(enemy.position, position) > WithinReach || away < ShortOfHim || bNotWayPoint || IsMoving() || !enemy.CanBeSeen) return null;
        Vector3 shoulder = position + Vector3.UnitY * BarrelAbove, barrel = shoulder + way / away * MathF.Min(away - ShortOfHim, LeansOver);
        if (!LineOfSight.IsFreeToShoot(shoulder, barrel)) return null;
        return enemy.OpenPart(barrel) is { } part ? (barrel, part) : null;
    }

    // The nearest of them, whom he hears there.
    public CharacterHuman? EnemyOverTheEdge => NearestEnemy() is var enemy && enemy != null && OverTheEdge(enemy) != null ? enemy : null;

    // The cross-hair lies on the cover that hides him.
    bool AimOverTheEdge(Weapon weapon, Vector3 direction)
    {
        var enemy = EnemyOverTheEdge;
        if (enemy == null || Vectors.Angle(enemy.HeadPosition - weapon.vFireFrom, direction) > MeantAcross) return false;
        (weapon.vFireFrom, weapon.vFireDest) = OverTheEdge(enemy)!.Value;
        NoteAimedAt(enemy);
        return true;
    }
}
