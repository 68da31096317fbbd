using System.Numerics;

namespace Game;

// Keeps the soldier in sight where the view over his shoulder would lose him: lying dead, and behind low cover.
public sealed partial class GameCamera
{
    const float BodyBelowMiddle = 9, KillerAboveMiddle = 20, DeepestBow = 70;      // degrees: both have room in the picture
    const float LowestBody = 18, MostFallenWidening = 28, UpwardShare = .5f;        // above the killer's card; the picture widens for it
    const float BowRate = 4, TurnRate = 4;
    const float FastestTurn = 170;                                                  // degrees a second: the camera's arm gives way in time
    const float MiddleOfHelmet = .1f, SilhouetteSeconds = .2f, MostCovered = .6f;

    [Stored] Color silhouette, fallenSilhouette, killersSilhouette;       // the latter two on a picture without colours
    const float ChestShare = .8f;                       // of the way up to the head
    const float RiseRate = 3;

    float risen, bow, fallenWidening, silhouetteShare;
    Renderer? silhouetted, outlined, veiled;
    readonly ClearView clearView = new();
    readonly FallenPlace fallenPlace = new();

    // The shot that killed him, and where the one who fired it was last seen by him: the dead are no scouts.
    public sealed class DeadlyShot(GameActor killer, GameCharacter victim)
    {
        public GameActor Killer => killer;
        public GameCharacter Victim => victim;
        public int Metres => (int)MathF.Round(Vector3.Distance(Feet, fallenAt));      // from him to where he is marked now
        public Vector3 Feet { get; private set; } = killer.position;
        public Vector3 From { get; private set; } = ChestOf(killer);
        public Vector3 Middle => Vector3.Lerp(Feet, From, .6f);
        public Vector3 Lowest { get; private set; } = killer.position;       // of him that is not hidden
        public bool IsSeen { get; private set; }
        public bool IsBehind { get; private set; }          // seen through what hides him, while his shot is fresh and he has not left
        public bool IsShown => IsSeen || IsBehind;

        readonly Vector3 fallenAt = victim.position;
        readonly float firedAt = Clock.Now;

        public void Look(Vector3 eye)
        {
            const float Fresh = 2.5f, Near = 1, Knee = .5f, Hip = 1;       // seconds, then metres
            if (killer == null) return;
            var chest = ChestOf(killer);
            IsSeen = killer.CanBeSeen && LineOfSight.IsFree(eye, chest);
            IsBehind = killer.CanBeSeen && !IsSeen && Clock.Now < firedAt + Fresh && Vector3.Distance(killer.position, Feet) < Near;
            if (IsSeen) (Feet, From) = (killer.position, chest);
            Vector3 knee = Feet + Vector3.UnitY * Knee, hip = Feet + Vector3.UnitY * Hip;
            Lowest = !IsSeen || LineOfSight.IsFree(eye, knee) ? Feet : LineOfSight.IsFree(eye, hip) ? hip : chest;
        }

        static Vector3 ChestOf(GameActor killer) => Vector3.Lerp(killer.position, killer.GetAimTarget(0), ChestShare);
    }

    // While he lies there.
    public DeadlyShot? KilledBy { get; private set; }

    protected override void Deactivated()
    {
        stepIntoView.Return();
        ReleaseBody();
    }

    public void TurnToKiller(GameActor killer)
    {
        if (characterTarget == null || killer == characterTarget) return;
        KilledBy = new(killer, characterTarget);
    }

    // While he falls his view turns to whoever did it.
    void FaceKiller(GameCharacter soldier)
    {
        if (!soldier.IsDead()) KilledBy = null;
        if (KilledBy != null) KilledBy.Look(Object.Position);
        var shown = KilledBy is { IsShown: true, Killer: GameCharacter he } ? he
            : Steered is var me && me != null && !bSniperZoom ? me.EnemyOverTheEdge : null;
        Outline(shown != null ? shown.BodyRenderer : null);
        if (switcher != null) switcher.Spare(KilledBy is { IsShown: true } seen ? seen.Middle : null);
        if (KilledBy == null) return;
        var way = KilledBy.From - soldier.position - Vector3.UnitY * fallenPlace.Height;
        float left = Vectors.Angle(soldier.GetViewDirection(), way);
        soldier.rViewRotation.RotateToward(way, MathF.Min(left * Clock.Closing(TurnRate), FastestTurn * Clock.Delta));
    }

    void Outline(Renderer? body)
    {
        if (outlined != null && outlined != body) outlined.Silhouette = default;
        outlined = body;
        if (outlined != null) outlined.Silhouette = killersSilhouette;
    }

    void ReleaseBody()
    {
        Outline(null);
        ClearSilhouette();
        KeepOutOfScope(null);
        clearView.Release();
        seenThroughHim?.Release();
        cutAway?.Reset();
    }

    // Leaning round a corner he would put his helmet into his own scope.
    void KeepOutOfScope(Renderer? body)
    {
        if (veiled != null && veiled != body) veiled.Visible = true;
        veiled = body;
        if (veiled != null) veiled.Visible = false;
    }

    Vector3 RiseOverBody(GameCharacter soldier, Vector3 shoulder, Vector3 view)
    {
        if (risen == 0) fallenPlace.Begin();
        risen = soldier.IsDead() ? float.Lerp(risen, 1, Clock.Closing(RiseRate)) : 0;
        if (risen == 0) return shoulder;
        var over = fallenPlace.Over(soldier, soldier.position with { Y = shoulder.Y }, view, KilledBy?.From, shownCamSet.fDistanceFromTarget, cameraConflictLayermask);
        return Vector3.Lerp(shoulder, over, risen);
    }

    // A shot throws him backwards, towards the camera and out of its picture.
    void BowToBody(GameCharacter soldier)
    {
        if (!soldier.IsDead())
        {
            bow = fallenWidening = 0;
            return;
        }
        float body = BelowMiddle(soldier.HeadPosition);
        if (soldier.BodyRenderer is Puppet figure) body = MathF.Max(body, BelowMiddle(figure.Bones[0].Position));      // he may lie with his feet to the camera
        float part = Clock.Closing(BowRate);
        float killer = KilledBy != null ? BelowMiddle(KilledBy.From) : body;
        float lacking = Math.Clamp(body - killer - LowestBody - KillerAboveMiddle, 0, MostFallenWidening);
        fallenWidening = float.Lerp(fallenWidening, lacking, part);
        bow = float.Lerp(bow, BowFor(body, killer + KillerAboveMiddle + lacking * UpwardShare), part);
        if (bow > 0) Object.Rotation *= Rotations.About(Vector3.UnitX, bow);
    }

    float BowFor(float body, float deepest)
    {
        float bowedAlready = Vectors.Angle(Vector3.UnitY, Object.Forward) - 90;
        return MathF.Max(0, MathF.Min(body - BodyBelowMiddle, MathF.Min(deepest, DeepestBow - bowedAlready)));
    }

    // In degrees.
    float BelowMiddle(Vector3 point)
    {
        var seen = Vector3.Transform(point - Object.Position, Quaternion.Inverse(Object.Rotation));
        return float.RadiansToDegrees(MathF.Atan2(-seen.Y, seen.Z));
    }

    void ShowThroughCover(GameCharacter soldier)
    {
        bool isHidden = !bSniperZoom && clearView.ShowsSoldier
            && (soldier.IsDead() ? IsMostlyCovered(soldier) : IsCovered(soldier.HeadPosition + Vector3.UnitY * MiddleOfHelmet));
        silhouetteShare = Math.Clamp(silhouetteShare + (isHidden ? Clock.Delta : -Clock.Delta) / SilhouetteSeconds, 0, 1);
        silhouetted = soldier.BodyRenderer;
        var tone = soldier.IsDead() ? fallenSilhouette : silhouette;
        if (silhouetted != null) silhouetted.Silhouette = tone with { A = tone.A * silhouetteShare };
    }

    // Half of a man who lies there tells enough, as does a helmet: lines round the rest would be a scribble.
    bool IsMostlyCovered(GameCharacter fallen)
    {
        if (!IsCovered(fallen.HeadPosition)) return false;
        if (fallen.BodyRenderer is not Puppet figure) return true;
        int covered = 0;
        foreach (var bone in figure.Bones) if (IsCovered(bone.Position)) covered++;
        return covered > figure.Bones.Length * MostCovered;
    }

    bool IsCovered(Vector3 place)
    {
        var way = place - Object.Position;
        var begin = way * Math.Clamp(cameraComp.Near / Vector3.Dot(way, Object.Forward), 0, 1);      // of the picture: see CutAway
        return Physics.Ray(Object.Position + begin, way, out _, (way - begin).Length(), cameraConflictLayermask);
    }

    void ClearSilhouette()
    {
        if (silhouetted != null) silhouetted.Silhouette = default;
        (silhouetted, silhouetteShare) = (null, 0);
    }
}
