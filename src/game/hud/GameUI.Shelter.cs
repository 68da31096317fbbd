using System.Numerics;

namespace Game;

// Whether my soldier is covered where he ducks: a shield beside his health, or an eye while an enemy would see him all the same. From where he is shot at
// the arc round the cross-hair tells. The edge that hides him shines when he arrives there.
public sealed partial class GameUI
{
    const float ShineTime = 1.1f, Quiet = .16f;         // seconds; how bright it stays
    const float Brightens = 7, Fades = 2.2f;            // a second
    const float WorthShining = 1.5f;                    // seconds that he was seen: whoever steps past a gap changes nothing

    [Stored] public SceneObject objCovered, objUncovered;

    EdgeLight? edge;
    Vector3 shinesAt;
    float shinesUntil, seenSince = float.PositiveInfinity, edgeSoughtAt = float.PositiveInfinity;

    void ShowShelter(CharacterHuman? me)
    {
        var shelter = me != null && Util.IsPVPModePlay() && !LooksThroughScope && lead.Shelter.IsTaken ? lead.Shelter : null;
        bool isSeen = shelter != null && shelter.OpenTo.Count > 0, isWhole = shelter is { HasCover: true } && !isSeen;
        bool isWarned = isSeen && (objBeside.Active || objNext.Active && Advice != Advice.Run);      // by a sign at the side of the picture, or he is to stay
        bool isBehindCover = isWhole && shelter!.Shuts(Camera.Main!.Object.Forward);        // else he seems to kneel in the open
        (objCovered.Active, objUncovered.Active) = (isBehindCover, isSeen && !isWarned);
        Shine(shelter, isWhole);
    }

    void Shine(Shelter? shelter, bool isWhole)
    {
        if (edge == null)
        {
            if (shelter == null) return;
            edge = new SceneObject("Cover's edge").Add<EdgeLight>();
        }
        bool isNew = shelter != null && shinesAt != shelter.Place;
        if (isNew) (shinesAt, edgeSoughtAt) = (shelter!.Place, Clock.Now);
        if (shelter != null && Clock.Now >= edgeSoughtAt)
        {
            const float TimeToBuild = .2f;      // what is seen of a cover is there only when somebody has asked for it
            bool isFound = CoverEdge.Find(shelter, edge);
            (edge.Strength, shinesUntil) = (0, Clock.Now + ShineTime);
            edgeSoughtAt = isFound ? float.PositiveInfinity : Clock.Now + TimeToBuild;
        }
        if (!isWhole) seenSince = MathF.Min(seenSince, Clock.Now);
        else
        {
            if (Clock.Now > seenSince + WorthShining) shinesUntil = Clock.Now + ShineTime;
            seenSince = float.PositiveInfinity;
        }
        float goal = !isWhole ? 0 : Clock.Now < shinesUntil ? 1 : Quiet;
        edge.Strength += Math.Clamp(goal - edge.Strength, -Fades * Clock.Delta, Brightens * Clock.Delta);
    }
}
