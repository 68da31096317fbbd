using System.Numerics;

namespace Game;

// Keeps the soldier in sight where the view over his shoulder would lose him: lying dead, and behind low cover.
public sealed partial class GameCamera
{
    const float BodyBelowMiddle = 18, KillerAboveMiddle = 27, DeepestBow = 70;     // degrees: both have room in the picture
    const float BowRate = 4, TurnRate = 4;
    const float BelowHead = .3f, SilhouetteSeconds = .2f;

    [Stored] Color silhouette, fallenSilhouette;       // the latter on a picture without colours
    float bow, silhouetteShare;
    Renderer? silhouetted, veiled;
    readonly ClearView clearView = new();
    Vector3? killerPlace;       // where he stood: the dead are no scouts

    protected override void Deactivated() => ReleaseBody();

    public void TurnToKiller(GameActor killer) => killerPlace = killer.GetAimTarget(-1);

    // While he falls his view turns to whoever did it.
    void FaceKiller(GameCharacter soldier)
    {
        if (!soldier.IsDead()) killerPlace = null;
        if (killerPlace is not { } place) return;
        var way = place - soldier.position;
        if (way.LengthSquared() < 1) return;
        float left = Vectors.Angle(soldier.GetViewDirection(), way);
        soldier.rViewRotation.RotateToward(way, left * (1 - MathF.Exp(-TurnRate * Clock.Delta)));
    }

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
        float bowedAlready = Vectors.Angle(Vector3.UnitY, Object.Forward) - 90;
        float deepest = DeepestBow - bowedAlready;
        if (killerPlace is { } place) deepest = MathF.Min(deepest, KillerAboveMiddle + BelowMiddle(place));
        return MathF.Max(0, MathF.Min(BelowMiddle(body) - BodyBelowMiddle, deepest));
    }

    // In degrees.
    float BelowMiddle(Vector3 point)
    {
        var seen = Vector3.Transform(point - Object.Position, Quaternion.Inverse(Object.Rotation));
        return float.RadiansToDegrees(MathF.Atan2(-seen.Y, seen.Z));
    }

    void ShowThroughCover(GameCharacter soldier)
    {
        var way = soldier.HeadPosition - Vector3.UnitY * (soldier.IsDead() ? 0 : BelowHead) - Object.Position;
        bool isHidden = !bSniperZoom && Physics.Ray(Object.Position, way, out _, way.Length(), cameraConflictLayermask);
        silhouetteShare = Math.Clamp(silhouetteShare + (isHidden ? Clock.Delta : -Clock.Delta) / SilhouetteSeconds, 0, 1);
        silhouetted = soldier.BodyRenderer;
        var tone = soldier.IsDead() ? fallenSilhouette : silhouette;
        if (silhouetted != null) silhouetted.Silhouette = tone with { A = tone.A * silhouetteShare };
    }

    void ClearSilhouette()
    {
        if (silhouetted != null) silhouetted.Silhouette = default;
        (silhouetted, silhouetteShare) = (null, 0);
    }
}
