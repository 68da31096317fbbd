using System.Numerics;

namespace Game;

// Whom he would see, and at whom he fires: one answer for the display, the camera and whoever looks for cover.
public sealed partial class CharacterHuman
{
    public const float FarthestShooter = 35;                    // metres: nobody minds whoever is farther off
    public const float StandingEye = 1.5f, DuckedHead = .9f;    // metres above the ground

    // A head so high above a place. He may stand up for it.
    public bool WouldSee(Vector3 place, float height = DuckedHead, float reach = FarthestShooter) => WouldSeeFrom(position, place, height, reach);

    // One who ducks there.
    public bool WouldSeeWhole(Vector3 place)
    {
        const float Foot = .35f;        // metres above the ground
        return WouldSee(place) && WouldSee(place, Foot);
    }

    static bool WouldSeeFrom(Vector3 stand, Vector3 place, float height = DuckedHead, float reach = FarthestShooter)
    {
        Vector3 eye = stand + Vector3.UnitY * StandingEye, head = place + Vector3.UnitY * height;
        return Vector3.Distance(eye, head) < reach && LineOfSight.IsFree(eye, head);
    }

    // That enemy is before his eyes.
    public bool HasBeforeHim(CharacterHuman enemy)
    {
        const float Ahead = .5f;        // the cosine
        return Faces(enemy.position, Ahead) && WouldSee(enemy.position, enemy.HeadPosition.Y - enemy.position.Y);
    }

    // `closely`: the cosine from straight ahead.
    public bool Faces(Vector3 place, float closely)
    {
        var way = place - position;
        return Vector3.Dot(forward, way) > way.Length() * closely;
    }

    // Or past him, and over no wall.
    public bool FiresAt(GameCharacter enemy)
    {
        const float Closely = .9f;
        return eActionState == EActionState.Fire && Faces(enemy.position, Closely) && LineOfSight.IsFree(HeadPosition, enemy.HeadPosition);
    }
}
