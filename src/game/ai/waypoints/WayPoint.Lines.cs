using System.Numerics;

namespace Game;

// The lines on the ground that show the player where he can run. Each belongs to the point that it leads to.
public partial class WayPoint
{
    // Yellow, violet, green and blue, in the shades of the interface. Red is an enemy's.
    static readonly Color[] slotColors = [Color.Hex(0xFFD166), Color.Hex(0xC9A7FF), Color.Hex(0x7EE0A0), Color.Hex(0x6CB8FF)];

    public const float Alike = .6f;         // how much their arrows stand out,
    const float Leading = 2;                // and that of the way which he is told to run

    EWayPointLinkDir shownSlot;
    bool leads;             // then it has the colour of the mark that stands over the place

    public bool bIndigator;
    public Ribbon? indigatorLinRender;

    public void CallDrawIndigatorOnOffToLink(bool bFlag, int pvp_CheckTeamID_UseWaypoint)
    {
        foreach (var link in LinkForward) Draw(link, Ahead);
        for (var direction = Left; direction <= Back; direction++) Draw(Link(direction), direction);

        void Draw(WayPoint? link, EWayPointLinkDir direction)
        {
            if (link != null) link.DrawIndigator(bFlag, position, Axis(direction, forward), pvp_CheckTeamID_UseWaypoint);
        }
    }

    public virtual void DrawIndigator(bool bFlag, Vector3 endPosition, Vector3 forward, int pvp_CheckTeamID_UseWaypoint)
    {
        if (indigatorLinRender == null || bFlag && !IsOpenTo(pvp_CheckTeamID_UseWaypoint)) return;
        if (bFlag) LayLine(indigatorLinRender, endPosition, forward);
        indigatorLinRender.Enabled = bFlag;
    }

    protected virtual void LayLine(Ribbon line, Vector3 end, Vector3 direction)
    {
        (line.StartWidth, line.EndWidth) = (.02f * Vector3.Distance(position, end), .01f);
        line.SetPoints([position, end]);
    }

    public void SetColorIndigatorToLink(EWayPointLinkDir baseDir)
    {
        if (baseDir == EWayPointLinkDir.None) return;
        for (var slot = Ahead; slot <= Back; slot++)
        {
            var direction = slotsByView[(int)baseDir][(int)slot];
            ReadOnlySpan<WayPoint?> links = direction == Ahead ? LinkForward : [Link(direction)];
            foreach (var link in links)
                if (link != null) link.SetColorIndigator(slot);
        }
    }

    public virtual void SetColorIndigator(EWayPointLinkDir dir)
    {
        shownSlot = dir;
        PaintLine();
    }

    void PaintLine()
    {
        if (indigatorLinRender != null && indigatorLinRender.Material is var material && material != null) material.Color = leads ? Theme.Signal : SlotColor(shownSlot);
    }

    // Of the lines that start where the player stands, that to `leader` alone is there and shines: he is told to run it. None leads: all are alike.
    public void ShowLead(WayPoint? leader) => ShowLead(leader, true, Leading);

    // One line alone, as strong as that; nobody tells him to run it.
    public void ShowLead(WayPoint? leader, float emphasis) => ShowLead(leader, false, emphasis);

    void ShowLead(WayPoint? leader, bool isTold, float emphasis)
    {
        foreach (var link in LinkForward) Mark(link);
        for (var direction = Left; direction <= Back; direction++) Mark(Link(direction));

        void Mark(WayPoint? link)
        {
            if (link == null || link.indigatorLinRender == null) return;
            link.indigatorLinRender.Emphasis = leader == null ? Alike : link == leader ? emphasis : 0;
            bool isLeader = isTold && link == leader;
            if (link.leads == isLeader) return;
            link.leads = isLeader;
            link.PaintLine();
        }
    }

    public static Color SlotColor(EWayPointLinkDir slot) => slotColors[slot == EWayPointLinkDir.None ? 0 : (int)slot];
}
