using System.Numerics;

namespace Game;

// Whether my soldier is covered where he ducks. Beside his health lies a dial, up being where he looks: an arc for the side that his cover shuts, and a
// point toward each enemy who would see him all the same, which breaks the shield in its middle. The edge that hides him shines when he arrives there.
public sealed partial class GameUI
{
    const float ShineTime = 1.1f, Quiet = .16f;         // seconds; how bright it stays
    const float Brightens = 7, Fades = 2.2f;            // a second
    const float WorthShining = 1.5f;                    // seconds that he was seen: whoever steps past a gap changes nothing

    [Stored] public SceneObject objCovered, objUncovered;
    [Stored] public SceneObject objCoverArc;
    [Stored] public SceneObject[] objSeers = [];

    Rampart? rampart;
    Vector3 shinesAt;
    float shinesUntil, seenSince = float.PositiveInfinity;

    void ShowShelter(CharacterHuman? me)
    {
        var shelter = me != null && Util.IsPVPModePlay() && !LooksThroughScope && lead.Shelter.IsTaken ? lead.Shelter : null;
        bool isSeen = shelter != null && shelter.SeenBy.Count > 0, isWhole = shelter is { HasCover: true } && !isSeen;
        (objCovered.Active, objUncovered.Active) = (isWhole, isSeen);
        TurnDial(me, shelter);
        Shine(shelter, isWhole);
    }

    void TurnDial(CharacterHuman? me, Shelter? shelter)
    {
        var (from, count) = shelter == null ? default : ShutSides(shelter);
        objCoverArc.Active = count > 0;
        if (count > 0)
        {
            objCoverArc.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Angle(me!, Rampart.Way(from + count)));      // it is filled clockwise
            objCoverArc.Get<Sprite>()!.FillAmount = (float)count / Rampart.Sides;
        }
        for (int i = 0; i < objSeers.Length; i++)
        {
            bool isThere = shelter != null && i < shelter.SeenBy.Count;
            objSeers[i].Active = isThere;
            if (isThere) objSeers[i].LocalRotation = Bearing(me!, shelter!.SeenBy[i]);
        }
    }

    // The most that lie beside each other.
    static (int From, int Count) ShutSides(Shelter shelter)
    {
        (int from, int most, int count) = (0, 0, 0);
        for (int side = 0; side < 2 * Rampart.Sides && most < Rampart.Sides; side++)        // twice round: they may lie across the first
        {
            count = shelter.WallAt(side % Rampart.Sides) != null ? count + 1 : 0;
            if (count > most) (from, most) = (side + 1 - count, count);
        }
        return (from, most);
    }

    void Shine(Shelter? shelter, bool isWhole)
    {
        if (rampart == null)
        {
            if (shelter == null) return;
            rampart = new SceneObject("Rampart").Add<Rampart>();
        }
        bool isNew = shelter != null && shinesAt != shelter.Place;
        if (isNew)
        {
            CoverEdge.Find(shelter!, rampart);
            (shinesAt, rampart.Strength) = (shelter!.Place, 0);
        }
        if (!isWhole) seenSince = MathF.Min(seenSince, Clock.Now);
        else
        {
            if (isNew || Clock.Now > seenSince + WorthShining) shinesUntil = Clock.Now + ShineTime;
            seenSince = float.PositiveInfinity;
        }
        float goal = !isWhole ? 0 : Clock.Now < shinesUntil ? 1 : Quiet;
        rampart.Strength += Math.Clamp(goal - rampart.Strength, -Fades * Clock.Delta, Brightens * Clock.Delta);
    }
}
