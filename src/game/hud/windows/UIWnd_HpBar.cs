namespace Game;

// My health, or that of the one I watch. What was just lost stays as a tail and then drains.
public sealed class UIWnd_HpBar : UIWndBase
{
    const float TailRest = .5f, TailSpeed = .15f;

    [Stored] public Sprite[] digit = [];
    [Stored] public Sprite gauge, gageTail, rim;
    [Stored] public SceneObject warning, peril;
    [Stored] public Panel edges;
    [Stored] public float warningPercent = Lead.BadlyHurtPercent, gaugeDelayTime = TailRest;

    [Stored] Color hurtBar, hurtFoot, hurtNumber;

    float health;
    Color usualBar, usualFoot;

    protected override void Created()
    {
        base.Created();
        (usualBar, usualFoot) = (gauge.Color, gauge.Foot);
    }

    // Once a frame.
    public void SetHP(float currentHP, float fullHP)
    {
        const float Densest = .85f;         // of the rim: he still has to see what comes from the side
        int shown = (int)MathF.Ceiling(Math.Max(currentHP, 0));
        QZManager.SetImageFont(digit, shown, EImageFontSize.Health);
        gauge.FillAmount = fullHP > 0 ? currentHP / fullHP : 0;
        ShowHurt(currentHP * 100 < warningPercent * fullHP);
        rim.Alpha = Densest * Lead.NearDeath(currentHP, fullHP);
        CloseInWith(currentHP);
        WarnOfDeath(currentHP > 0 && currentHP * 5 < fullHP);
        FitNumber(shown);
        gageTail.Object.Active = !SpectatingHelper.IsSpectating;
        if (gageTail.Object.Active && gageTail.FillAmount != gauge.FillAmount) MoveTail();
    }

    // Badge, bar and number turn red together.
    void ShowHurt(bool isHurt)
    {
        if (warning.Active == isHurt) return;
        warning.Active = isHurt;
        (gauge.Color, gauge.Foot) = isHurt ? (hurtBar, hurtFoot) : (usualBar, usualFoot);
        foreach (var number in digit) number.Color = isHurt ? hurtNumber : Color.White;
    }

    // Below a fifth a narrow rim beats slowly, so that he need not look at the bar, and the number is larger.
    void WarnOfDeath(bool isNear)
    {
        if (peril.Active != isNear) peril.Active = isNear;
    }

    // There is room for four digits beside the bar; longer numbers are smaller.
    void FitNumber(int number)
    {
        const float Larger = 1.25f;
        const int Room = 4;
        int digits = 1;
        for (; number >= 10; number /= 10) digits++;
        float scale = digits > Room ? (float)Room / digits : peril.Active && digits < Room ? Larger : 1;
        var home = digit[0].Object.Parent!;
        if (home.LocalScale.X != scale) home.LocalScale = new(scale);
    }

    // The broad red at the edges tells of a hit, and is soon gone.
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
