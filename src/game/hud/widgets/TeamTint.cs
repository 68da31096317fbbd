namespace Game;

// Gives what stands for a team the colour of a friend or of an enemy, as the player sees it.
public sealed class TeamTint : Component
{
    [Stored] ETeam team;

    public static bool IsMySide(int teamID) => teamID == (GameRegistry.Current?.MyPlayer?.TeamID ?? 0);

    protected override void Activated()
    {
        var widget = Object.Get<Widget>()!;
        widget.Color = (IsMySide((int)team) ? Theme.Sky : Theme.Ember) with { A = widget.Alpha };
    }
}
