using System.Numerics;

namespace Game;

// At a glance: a band of light lies on what hides my soldier while he ducks, and red pales stand towards each enemy who would see him all the same.
// The shield beside his health is whole while nobody would.
public sealed partial class GameUI
{
    const float RampartPace = 7;            // how quickly it comes and goes

    [Stored] public SceneObject objCovered, objUncovered;

    Rampart? rampart;

    void ShowShelter(CharacterHuman? me)
    {
        var shelter = me != null && Util.IsPVPModePlay() && !LooksThroughScope && lead.Shelter.IsTaken ? lead.Shelter : null;
        bool isSeen = shelter != null && shelter.SeenBy.Count > 0;
        (objCovered.Active, objUncovered.Active) = (shelter is { HasCover: true } && !isSeen, isSeen);
        if (rampart == null)
        {
            if (shelter == null) return;
            rampart = new SceneObject("Rampart").Add<Rampart>();
        }
        float step = MathF.Min(1, RampartPace * Clock.Delta);
        if (shelter != null) LayRampart(rampart, shelter);
        for (int side = 0; side < Rampart.Sides; side++)
        {
            float light = shelter != null && Joins(shelter.WallAt(side), shelter.WallAt((side + 1) % Rampart.Sides)) ? 1 : 0;
            rampart.Standing[side] += (light - rampart.Standing[side]) * step;
            rampart.Breaches[side] = MathF.Max(0, rampart.Breaches[side] - step);
        }
        if (shelter == null) return;
        foreach (var enemy in shelter.SeenBy) rampart.Breaches[Rampart.Towards(enemy.position - shelter.Place)] = 1;

        // Else one lies behind the other.
        static bool Joins(float? wall, float? next) => MathF.Abs((wall ?? float.PositiveInfinity) - (next ?? 0)) < .5f;
    }

    static void LayRampart(Rampart rampart, Shelter shelter)
    {
        const float OffTheWall = .08f, Chest = .88f;       // metres
        var middle = shelter.Place + Vector3.UnitY * Chest;
        bool isElsewhere = rampart.Middle != middle;
        rampart.Middle = middle;
        for (int side = 0; side < Rampart.Sides; side++)
            if (isElsewhere || shelter.WallAt(side) != null)        // where a wall has broken away, the band goes out in its place
                rampart.Corners[side] = middle + Rampart.Way(side) * ((shelter.WallAt(side) ?? rampart.Distance) - OffTheWall);
        if (!isElsewhere) return;
        Array.Clear(rampart.Standing);
        Array.Clear(rampart.Breaches);
    }
}
