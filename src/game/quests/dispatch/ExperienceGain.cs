namespace Game;

// Experience that runs up: a second bar grows from the end of the first, and begins anew with each level that is passed.
// Its values are levels with their progress: 5.3 is level 5 at 30 percent.
public sealed class ExperienceGain : Component
{
    const int LevelText = 22125;
    const float AddedBarY = 3;
    const float FullBar = .999f;            // the top level stands at 100 percent, and must not read as one more

    [Stored] public Gauge uiExp, uiAddExp;
    [Stored] public Label uiExpText, uiLevel;

    public float prevPct, newPct, nowPct;
    float nowPos;                           // where the added bar starts, as a share of the bar
    int currentlevel, gain, counted;

    public void Set(EExpType type, int exp, int addExp)
    {
        prevPct = nowPct = LevelValue(type, exp);
        newPct = LevelValue(type, exp + addExp);
        gain = addExp;
    }

    static float LevelValue(EExpType type, int exp) =>
        QZManager.GetLevelFromExp(type, exp) + Math.Min(QZManager.GetExpPercentFromExp(type, exp) * .01f, FullBar);

    public void Begin()
    {
        BeginLevel((int)prevPct, prevPct % 1);
        counted = -1;
        Count(0);
    }

    // share: of the whole gain, 0 to 1.
    public void Advance(float share)
    {
        nowPct = share < 1 ? prevPct + (newPct - prevPct) * share : newPct;
        if ((int)nowPct != currentlevel) BeginLevel((int)nowPct, 0);
        uiAddExp.Begin(nowPct % 1 - nowPos);
        Count((int)(share * gain));
    }

    // A level that has just been completed shows a full bar, not an empty one.
    public void End()
    {
        uiExp.Begin(newPct % 1 > 0 ? newPct % 1 : 1);
        Count(gain);
    }

    void BeginLevel(int level, float progress)
    {
        (currentlevel, nowPos) = (level, progress);
        uiLevel.Text = $"{Text(LevelText)} {level}";
        uiExp.Begin(progress);
        uiAddExp.Begin(0);
        if (uiAddExp.Bar != null) uiAddExp.Object.LocalPosition = new(uiAddExp.Bar.Width * nowPos, AddedBarY, 0);
    }

    void Count(int value)
    {
        if (value == counted) return;
        counted = value;
        uiExpText.Text = value.Written();
    }
}
