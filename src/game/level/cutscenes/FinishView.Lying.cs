/*
 * Looks for a better camera place once a victim lies on the ground. OfLying tries rings of places
 * round the middle of his body and prices each in metres with Cost; the cheapest wins, if it beats
 * the present view clearly enough. The body is measured from the head to the bone farthest from
 * it, and rays from its bones tell how much of it is hidden.
 */
using System.Numerics;

namespace Game;

// How somebody falls nobody knows beforehand. Once he lies the picture may change to a place from which he is seen from his side, and not
// between his soles.
public static partial class FinishView
{
    /// <summary>
    /// A view that costs 10 now is left only for one below 7.5.
    /// </summary>
    const float WorthACut = 2.5f;       // metres

    static readonly (float Away, float High)[] besideHim = [(3.7f, 1.3f), (4.2f, 1.7f), (4.8f, 1.4f), (3.5f, 2.3f), (4.6f, 2.6f), (2.7f, 3.2f), (5.5f, 3.4f)];

    // None if he is seen well enough from where the camera is.
    public static (Vector3 Place, GameCharacter? Victor)? OfLying(GameCharacter victim, Vector3 eye, GameCharacter? victor)
    {
        const int Turns = 24;
        if (victim.BodyRenderer is not Puppet figure) return null;
        // The farthest bone stands for the feet, so the middle holds however he fell.
        Vector3 head = victim.HeadPosition, feet = FarthestBone(figure, head), middle = (head + feet) / 2;
        var killer = CharacterHuman.LastKiller;
        // The killer can share the picture only if he lives and isn't the victim himself.
        if (killer == victim || killer != null && killer.IsDead()) killer = null;
        // With no upper limit the present view is priced in full, rays included.
        float least = Cost(eye, victor, float.PositiveInfinity) - WorthACut;
        (Vector3, GameCharacter?)? best = null;
        foreach (var (away, high) in besideHim)
            for (int i = 0; i < Turns; i++)
            {
                var place = middle + Vector3.Transform(Vector3.UnitZ * away, Rotations.About(Vector3.UnitY, i * 360f / Turns)) + Vector3.UnitY * high;
                if (!IsFree(middle + Vector3.UnitY * Lying, place - middle)) continue;
                // The killer lowers the cost only of places that have room for both and an open
                // view of him.
                var beside = killer != null && HasRoomForBoth(place, killer, middle) && IsOpenTo(place, killer) ? killer : null;
                if (Cost(place, beside, least) is var cost && cost < least) (best, least) = ((place, beside), cost);
            }
        return best;

        // In metres that the camera would rather be farther off.
        float Cost(Vector3 from, GameCharacter? beside, float most)
        {
            const float OfSoles = 6, OfCrown = 3, Hidden = 30, Filled = 25, OfVictor = 5;
            var way = (middle - from) with { Y = 0 };
            float along = Vector3.Dot(Vectors.Normalise(way), Vectors.Normalise((head - feet) with { Y = 0 }));     // 1: his soles are before the lens
            // The square keeps views from the side cheap: 0 from the side, 6 from the soles, 3
            // from the crown, and at 60 degrees off the soles .25 * 6 = 1.5.
            float cost = Vector3.Distance(from, middle) + along * along * (along > 0 ? OfSoles : OfCrown) - (beside != null ? OfVictor : 0);
            // The rays are spent only on places still below the limit; a dearer one is returned
            // half priced, which is enough to reject it.
            if (cost < most) cost += Hidden * HiddenOf(figure, from);
            return cost < most ? cost + Filled * Covered(from, middle) : cost;
        }
    }

    public static Vector3 MiddleOf(GameCharacter lying) =>
        lying.BodyRenderer is Puppet figure ? (lying.HeadPosition + FarthestBone(figure, lying.HeadPosition)) / 2 : lying.GetAimTarget(0);

    /// <summary>
    /// Starts from the head itself, which is also the result if there are no bones.
    /// </summary>
    static Vector3 FarthestBone(Puppet figure, Vector3 head)
    {
        var farthest = head;
        foreach (var bone in figure.Bones)
            if (Vector3.DistanceSquared(bone.Position, head) > Vector3.DistanceSquared(farthest, head)) farthest = bone.Position;
        return farthest;
    }

    public static bool IsHalfHidden(GameCharacter lying, Vector3 eye) => lying.BodyRenderer is Puppet figure && HiddenOf(figure, eye) >= .5f;

    static float HiddenOf(Puppet figure, Vector3 eye)
    {
        const int EveryBone = 4;
        const float OverBone = .1f;     // metres
        int hidden = 0, all = 0;
        // Each fourth bone is a sample: 30 bones give 8 rays, and 4 blocked ones make .5, which
        // IsHalfHidden already counts as hidden.
        for (int i = 0; i < figure.Bones.Length; i += EveryBone, all++)
        {
            var bone = figure.Bones[i].Position + Vector3.UnitY * OverBone;
            if (Physics.Ray(bone, eye - bone, out _, Vector3.Distance(eye, bone), inTheWay)) hidden++;
        }
        return hidden / (float)all;
    }
}
