using System.Numerics;

namespace Game;

// Keeps the soldier in sight where the view over his shoulder would lose him: lying dead, and behind low cover.
public sealed partial class GameCamera
{
    const float BodyBelowMiddle = 16, DeepestBow = 70;      // degrees: whoever shot him still has room in the picture
    const float BowRate = 4;
    const float BelowHead = .3f, SilhouetteSeconds = .2f;

    [Stored] Color silhouette;
    float bow, silhouetteShare;
    Renderer? silhouetted, veiled;
    readonly ClearView clearView = new();

    protected override void Deactivated() => ReleaseBody();

    void ReleaseBody()
    {
        ClearSilhouette();
        KeepOutOfScope(null);
        clearView.Release();
    }

    // Leaning round a corner he would put his helmet into his own scope.
    void KeepOutOfScope(Renderer? body)
    {
        if (veiled != null && veiled != body) veiled.Visible = true;
        veiled = body;
        if (veiled != null) veiled.Visible = false;
    }

    // A shot throws him backwards, towards the camera and out of its picture.
    void BowToBody(GameCharacter soldier)
    {
        bow = soldier.IsDead() ? float.Lerp(bow, BowFor(soldier.HeadPosition), 1 - MathF.Exp(-BowRate * Clock.Delta)) : 0;
        if (bow > 0) Object.Rotation *= Rotations.About(Vector3.UnitX, bow);
    }

    float BowFor(Vector3 body)
    {
        var seen = Vector3.Transform(body - Object.Position, Quaternion.Inverse(Object.Rotation));
        float below = float.RadiansToDegrees(MathF.Atan2(-seen.Y, seen.Z));
        float bowedAlready = Vectors.Angle(Vector3.UnitY, Object.Forward) - 90;
        return MathF.Max(0, MathF.Min(below - BodyBelowMiddle, DeepestBow - bowedAlready));
    }

    void ShowThroughCover(GameCharacter soldier)
    {
        var way = soldier.HeadPosition - Vector3.UnitY * (soldier.IsDead() ? 0 : BelowHead) - Object.Position;
        bool isHidden = !bSniperZoom && Physics.Ray(Object.Position, way, out _, way.Length(), cameraConflictLayermask);
        silhouetteShare = Math.Clamp(silhouetteShare + (isHidden ? Clock.Delta : -Clock.Delta) / SilhouetteSeconds, 0, 1);
        silhouetted = soldier.BodyRenderer;
        if (silhouetted != null) silhouetted.Silhouette = silhouette with { A = silhouette.A * silhouetteShare };
    }

    void ClearSilhouette()
    {
        if (silhouetted != null) silhouetted.Silhouette = default;
        (silhouetted, silhouetteShare) = (null, 0);
    }
}
