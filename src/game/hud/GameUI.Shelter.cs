using System.Numerics;

namespace Game;

// At a glance: a band of light lies on what hides my soldier while he ducks, and red pales stand towards each enemy who would see him all the same.
// The shield beside his health is whole while nobody would.
public sealed partial class GameUI
{
    const float RampartPace = 7, FaintEnd = .45f;        // how quickly it comes and goes; how much light its ends have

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
            float light = !Stands(side) ? 0 : !Stands(side - 1) || !Stands(side + 1) ? FaintEnd : 1;
            rampart.Standing[side] += (light - rampart.Standing[side]) * step;
            rampart.Breaches[side] = MathF.Max(0, rampart.Breaches[side] - step);
        }
        if (shelter == null) return;
        foreach (var enemy in shelter.SeenBy) rampart.Breaches[Rampart.Towards(enemy.position - shelter.Place)] = 1;

        bool Stands(int side) => shelter != null && Joins(WallAt(side), WallAt(side + 1));
        float? WallAt(int corner) => shelter!.WallAt((corner + Rampart.Sides) % Rampart.Sides);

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
