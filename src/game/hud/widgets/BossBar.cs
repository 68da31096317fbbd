namespace Game;

// The name and health of whom the fight is about, at the top of the display: over his head they would hide him.
public sealed class BossBar : Component
{
    [Stored] public SceneObject plate;
    [Stored] public Label words;
    [Stored] public Sprite gauge;

    GameCharacter? shown;

    protected override void Created() => plate.Active = false;

    protected override void Tick()
    {
        var boss = Living();
        plate.Active = boss != null;
        if (boss == null) return;
        gauge.FillAmount = boss.CurrentStatus is { MaxHealth: > 0 } full ? boss.fHealth_s / full.MaxHealth : 0;
        if (shown == boss) return;
        shown = boss;
        words.Text = boss.Nickname;
    }

    static GameCharacter? Living()
    {
        if (GameInfo.Current is not GameInfo match || match == null) return null;
        foreach (var one in match.teamInfos[TeamInfo.TeamMonster].actorBoss)
            if (one is GameCharacter boss && boss != null && !boss.IsDead()) return boss;
        return null;
    }
}
