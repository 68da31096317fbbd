namespace Game;

// Gives what stands for a team the colour of a friend or of an enemy, as the player sees it.
public sealed class TeamTint : Component
{
    const float Dusk = .4f;         // at the foot of a plate that has one

    [Stored] ETeam team;

    public static bool IsMySide(int teamID) => teamID == (GameRegistry.Current?.MyPlayer?.TeamID ?? 0);

    protected override void Activated()
    {
        var widget = Object.Get<Widget>()!;
        widget.Color = (IsMySide((int)team) ? Theme.Sky : Theme.Ember) with { A = widget.Alpha };
        if (widget is Sprite { Foot.A: > 0 } plate) plate.Foot = Color.Mix(plate.Color, Theme.Night, Dusk);
    }
}
