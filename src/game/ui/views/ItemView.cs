namespace Game;

// What the views of weapons and soldiers share. A view fills the widgets that its template has.
public abstract class ItemView : Component
{
    static readonly TimeSpan updateTimeValue = TimeSpan.FromMilliseconds(500);

    [Stored] public Sprite? ground, uiImage;
    [Stored] public Label? uiName, uiLevel, points;
    [Stored] public SceneObject? experience;        // holds the next two; only what is owned has any
    [Stored] public Gauge? uiExpGage;
    [Stored] public Label? uiExpTxt;
    [Stored] public SceneObject? objSkill;
    [Stored] public Sprite? uiSkillImage;
    [Stored] public Label? uiSkillName, uiSkillDesc;
    [Stored] public SceneObject? lent;              // holds the time that is left
    [Stored] public Label? uiRemainTime;
    [Stored] public int timeLeftTextId;             // a word before that time
    [Stored] public SceneObject? Unlockobj;
    [Stored] public Label? padlockText;
    [Stored] public Label? padlockLevel;        // a small card names the level that opens it, in place of the whole condition
    [Stored] public StatRow[] uiOption = [];

    const int RequiredText = 20106;

    string itemcode = "";
    DateTime? end;
    bool isBelowTag;
    DateTime updateTime;

    public bool IsLocked => Unlockobj != null && Unlockobj.Active;

    // Shows the lock with its reason; without a reason the thing is open. True when it is locked.
    public bool ShowLock(string? reason)
    {
        Unlockobj.Show(reason != null);
        int level = reason == null ? 0 : ItemLock.LevelFor(itemcode);
        string levelText = level > 0 ? LevelText($"{level}") : "";
        padlockLevel.Show(levelText);
        padlockText.Show(level == 0 ? reason ?? "" : padlockLevel == null ? $"{levelText} {Text(RequiredText)}" : "");
        if (reason != null) uiExpTxt.Show("");      // its place is the lock's
        return reason != null;
    }

    protected static string LevelText(string level) => level == "" ? "" : $"{Text(22125)} {level}";

    public void ShowPoints(float value) => points.Show(((int)value).Written());

    public void ShowExperience(int? percent)
    {
        experience.Show(percent > 0);       // an empty bar tells nothing
        uiExpGage.ShowPercent(percent ?? 0);
        uiExpTxt.Show(percent > 0 ? percent + "%" : "");
    }

    // None for what is kept for good.
    public void ShowEnd(DateTime? date)
    {
        end = date;
        lent.Show(date != null);
        ShowTimeLeft();
    }

    // On a card both the time left and a tag lie at the top: with a tag the time stands below it.
    public void LeaveRoomForTag(bool hasTag)
    {
        const float Tag = 24;
        if (lent == null || hasTag == isBelowTag) return;
        isBelowTag = hasTag;
        lent.LocalPosition -= new System.Numerics.Vector3(0, hasTag ? Tag : -Tag, 0);
    }

    protected void ShowGround(string itemcode)
    {
        this.itemcode = itemcode;
        ground.Show(GameFactory.FindItem(itemcode) is var item && item != null && item.itemgradecolor != ""
            ? item.itemgradecolor : "Cell_0");
    }

    protected void ShowSkill(string icon, string name, string description)
    {
        objSkill.Show(icon != "");
        uiSkillImage.Show(icon);
        uiSkillName.Show(name);
        uiSkillDesc.Show(description);
    }

    void ShowTimeLeft()
    {
        if (end is not { } date || uiRemainTime == null) return;
        updateTime = Clock.Local + updateTimeValue;
        string time = Util.NowRemainDate(GameRegistry.ServerNow, date, 2, 2);
        uiRemainTime.Text = timeLeftTextId == 0 ? time : $"{Text(timeLeftTextId)} {time}";
    }

    protected override void Tick()
    {
        if (end != null && Clock.Local >= updateTime) ShowTimeLeft();
    }
}
