namespace Game;

// What the views of weapons and soldiers share. A view fills the widgets that its template has.
public abstract class ItemView : Component
{
    static readonly TimeSpan RemainPeriod = TimeSpan.FromMilliseconds(500);

    [Stored] public Sprite? ground, picture;
    [Stored] public Label? title, level, points;
    [Stored] public SceneObject? experience;        // holds the next two; only what is owned has any
    [Stored] public Gauge? expBar;
    [Stored] public Label? expPercent;
    [Stored] public SceneObject? skill;
    [Stored] public Sprite? skillIcon;
    [Stored] public Label? skillName, skillText;
    [Stored] public SceneObject? lent;              // holds the time that is left
    [Stored] public Label? timeLeft;
    [Stored] public int timeLeftTextId;             // a word before that time
    [Stored] public SceneObject? padlock;
    [Stored] public Label? padlockText;
    [Stored] public StatRow[] stats = [];

    DateTime? end;
    DateTime nextRefresh;

    public bool IsLocked => padlock != null && padlock.Active;

    // Shows the lock with its reason; without a reason the thing is open. True when it is locked.
    public bool ShowLock(string? reason)
    {
        padlock.Show(reason != null);
        padlockText.Show(reason ?? "");
        return reason != null;
    }

    public void ShowPoints(float value) => points.Show(((int)value).ToString());

    public void ShowExperience(int? percent)
    {
        experience.Show(percent != null);
        expBar.ShowPercent(percent ?? 0);
        expPercent.Show(percent == null ? "" : percent + "%");
    }

    // None for what is kept for good.
    public void ShowEnd(DateTime? date)
    {
        end = date;
        lent.Show(date != null);
        ShowTimeLeft();
    }

    protected void ShowGround(string itemcode) =>
        ground.Show(GameFactory.FindItem(itemcode) is var item && item != null && item.itemgradecolor != ""
            ? item.itemgradecolor : "Cell_0");

    protected void ShowSkill(string icon, string name, string description)
    {
        skill.Show(icon != "");
        skillIcon.Show(icon);
        skillName.Show(name);
        skillText.Show(description);
    }

    void ShowTimeLeft()
    {
        if (end is not { } date || timeLeft == null) return;
        nextRefresh = Clock.Local + RemainPeriod;
        string time = Util.NowRemainDate(GameRegistry.ServerNow, date, 2, 1);
        timeLeft.Text = timeLeftTextId == 0 ? time : $"{Text(timeLeftTextId)} {time}";
    }

    protected override void Tick()
    {
        if (end != null && Clock.Local >= nextRefresh) ShowTimeLeft();
    }
}
