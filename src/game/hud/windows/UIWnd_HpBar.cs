namespace Game;

// My health, or that of the one I watch. What was just lost stays as a tail and then drains.
public sealed class UIWnd_HpBar : UIWndBase
{
    const float TailRest = .5f, TailSpeed = .15f;

    [Stored] public Sprite[] digit = [];
    [Stored] public Sprite gauge, gageTail, rim;
    [Stored] public SceneObject warning;
    [Stored] public Panel edges;
    [Stored] public float warningPercent = Lead.BadlyHurtPercent, gaugeDelayTime = TailRest;

    float health;

    // Once a frame.
    public void SetHP(float currentHP, float fullHP)
    {
        const float Densest = .85f;         // of the rim: he still has to see what comes from the side
        QZManager.SetImageFont(digit, (int)MathF.Ceiling(Math.Max(currentHP, 0)), EImageFontSize.Health);
        gauge.FillAmount = fullHP > 0 ? currentHP / fullHP : 0;
        warning.Active = currentHP * 100 < warningPercent * fullHP;
        rim.Alpha = Densest * Lead.NearDeath(currentHP, fullHP);
        CloseInWith(currentHP);
        gageTail.Object.Active = !SpectatingHelper.IsSpectating;
        if (gageTail.Object.Active && gageTail.FillAmount != gauge.FillAmount) MoveTail();
    }

    // Red at the edges tells of a hit, and is soon gone: that little is left to him stands at the bar.
    void CloseInWith(float currentHP)
    {
        const float Lasting = 1;        // second
        edges.Alpha = currentHP < health ? 1 : Math.Max(edges.Alpha - Clock.Delta / Lasting, 0);
        health = currentHP;
    }

    void MoveTail()
    {
        gaugeDelayTime = Math.Max(gaugeDelayTime - Clock.Delta, 0);
        if (gaugeDelayTime == 0) gageTail.FillAmount -= TailSpeed * Clock.Delta;
        if (gauge.FillAmount >= gageTail.FillAmount) (gageTail.FillAmount, gaugeDelayTime) = (gauge.FillAmount, TailRest);
    }
}
