using System.Numerics;

namespace Game;

// The nearest box that heals, while he is hurt and nobody shoots at him: the first of two runs to it may seem to lead elsewhere.
public sealed partial class GameUI
{
    [Stored] public SceneObject objAid;

    void MarkAid(CharacterHuman? me)
    {
        const float Size = 30, AboveBox = .8f;      // on the screen; metres
        bool mayHeal = me != null && Lead.IsHurt(me) && !SeesFoe && !uiAttackerDirMark.IsUnderFire && !LooksThroughScope && !IsBombBurning;
        var box = mayHeal && !(objWayMark.Active && marksBox) ? NearestAid(me!) : null;
        var (at, toEdge) = (Vector3.Zero, (Quaternion?)null);
        objAid.Active = box != null && UIUtil.PlaceMarker(Camera.Main!, box.position + Vector3.UnitY * AboveBox, Size, out at, out toEdge);
        if (!objAid.Active) return;
        objAid.LocalPosition = ClearOfSigns(at);
        SceneObject below = objAid.Find("Below")!, edge = objAid.Find("Edge")!;
        (below.Active, edge.Active) = (toEdge == null, toEdge != null);
        if (toEdge != null) edge.LocalRotation = toEdge.Value;
    }

    static GameItemBox? NearestAid(CharacterHuman me)
    {
        const float Nearby = 25;        // metres
        GameItemBox? nearest = null;
        float least = Nearby;
        foreach (var box in GameItemBox.Lying)
            if (box.Heals && Vector3.Distance(box.position, me.position) is var away && away < least) (nearest, least) = (box, away);
        return nearest;
    }
}
