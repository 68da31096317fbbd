using System.Numerics;

namespace Game;

// The box that helps him and that a run from here takes, with that run's key: else he would only hope to cross it. Who is hurt is also shown the
// one to which several runs lead him, without a key: none takes it yet.
public sealed partial class GameUI
{
    [Stored] public SceneObject objAid;

    GameItemBox? boxAtHand;
    int? boxKey;
    float nextSearch;

    void MarkAid(CharacterHuman? me)
    {
        const float Size = 30, AboveBox = .8f, Pace = .2f;      // on the screen; metres; seconds
        if (me == null || me.IsMoving() || LooksThroughScope || IsBombBurning) (boxAtHand, nextSearch) = (null, 0);
        else if (Clock.Now >= nextSearch)
        {
            nextSearch = Clock.Now + Pace;
            if (Util.IsTrainingModePlay()) FindLessonsBox(me);
            else FindBoxAtHand(me);
        }
        bool isTold = !Util.IsMultiPlay() || KnowsTheGame || Next is Todo.FetchAid or Todo.RunTowardsAid or Todo.FetchHelp;
        var box = boxAtHand != null && isTold && !(objWayMark.Active && seenWay.MarksBox) ? boxAtHand : null;
        var (at, toEdge) = (Vector3.Zero, (Quaternion?)null);
        objAid.Active = box != null && UIUtil.PlaceMarker(Camera.Main!, box.position + Vector3.UnitY * AboveBox, Size, out at, out toEdge);
        if (!objAid.Active) return;
        objAid.LocalPosition = ClearOfSigns(at);
        SceneObject below = objAid.Find("Below")!, edge = objAid.Find("Edge")!;
        (below.Active, edge.Active) = (toEdge == null, toEdge != null);
        if (toEdge != null) edge.LocalRotation = toEdge.Value;
        (objAid.Find("Sign")!.Active, objAid.Find("Help")!.Active) = (box!.Heals, !box.Heals);
        objAid.Find("Key")!.Active = boxKey != null;
        if (boxKey is { } key) objAid.Find("Key/Label")!.Get<Label>()!.Text = controller.KeyOf(key);
    }

    // The tutorial speaks of green boxes wherever he looks just then.
    void FindLessonsBox(CharacterHuman me)
    {
        (boxAtHand, float least) = (null, float.PositiveInfinity);
        foreach (var box in GameItemBox.Lying)
            if (Lead.IsHurt(me) && Vector3.Distance(box.position, me.position) is var away && away < least) (boxAtHand, least) = (box, away);
        boxKey = boxAtHand != null ? me.SlotTowards(boxAtHand.position) : null;
    }

    // The green box that he has been shown with that key: its run takes it, whoever has come into sight of it since the last look.
    public GameItemBox? BoxOnKey(int key)
    {
        var box = lead.Slot == key ? lead.BoxOnWay : null;
        if (box == null && boxKey == key && objAid.Active) box = boxAtHand;
        return box != null && box.Heals ? box : null;
    }

    void FindBoxAtHand(CharacterHuman me)
    {
        bool isHurt = Lead.IsHurt(me), isCalm = !SeesFoe && !uiAttackerDirMark.IsUnderFire;
        bool isLed = isCalm && lead.Aim == Lead.Aims.Box && lead.Box != null && lead.Slot != null;
        (GameItemBox, int?)? found = isLed ? (lead.Box!, lead.RunsToBox == 1 ? lead.Slot : null)
            : isHurt ? lead.BoxWithinOneRun(me, heals: true) : null;
        if (found == null && isCalm) found = lead.BoxWithinOneRun(me, heals: false);
        (boxAtHand, boxKey) = found ?? default;
    }
}
