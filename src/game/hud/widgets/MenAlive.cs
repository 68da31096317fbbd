namespace Game;

// As many soldiers as a side has, those lit that still live: in a round nobody comes back.
public sealed class MenAlive : Component
{
    const float Fallen = .3f;       // of the light

    [Stored] ETeam team;
    [Stored] Sprite[] marks = [];       // those next to the score stay lit longest

    (int All, int Living) shown = (-1, -1);

    protected override void Tick()
    {
        var now = Count();
        if (now == shown) return;
        shown = now;
        var colour = TeamTint.IsMySide((int)team) ? Theme.Sky : Theme.Ember;
        for (int i = 0; i < marks.Length; i++)
        {
            marks[i].Object.Active = i < now.All;
            marks[i].Color = i < now.Living ? colour : Theme.Mist with { A = Fallen };
        }
    }

    (int All, int Living) Count()
    {
        var (all, living) = (0, 0);
        foreach (var player in Registry.BattleRoom.Players)
        {
            if (player.TeamID != (int)team) continue;
            all++;
            if (player.GameCharacter != null && !player.GameCharacter.IsDead()) living++;
        }
        return (all, living);
    }
}
