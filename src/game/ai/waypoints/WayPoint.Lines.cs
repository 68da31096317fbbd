using System.Numerics;

namespace Game;

// The lines on the ground that show the player where he can run. Each belongs to the point that it leads to.
public partial class WayPoint
{
    static readonly Color[] slotColors = [new(1, 0, 0), new(1, .9215686f, .0156863f), new(0, 1, 0), new(0, 0, 1)];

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
        if (indigatorLinRender != null && indigatorLinRender.Material is var material && material != null) material.Color = SlotColor(dir);
    }

    public static Color SlotColor(EWayPointLinkDir slot) => slotColors[slot == EWayPointLinkDir.None ? 0 : (int)slot];
}
