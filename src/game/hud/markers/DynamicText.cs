using System.Numerics;

namespace Game;

// A damage number, over the health of whom a hit has met: it stands where his name does else, and goes with him.
[Order(Order.Default, Order.Markers)]
public sealed class DynamicText : Component
{
    const float Speed = 400, LeaveTime = .08f, CriticalRise = .2f;       // the rise as a share of the screen's height
    const float BelowLines = 240;           // on the screen: above it is read what is to be done
    const float Flight = .06f;              // of the throw: it stays by whom it tells of
    const float Tallest = 1.9f;             // metres from a hit to the top of his head: on what is larger it stands beside the hit
    const float Least = 1, Most = 1.2f, Heavy = 250;        // how large a number is: the latter for so much damage
    const float Near = 10, Far = 24, FarSize = .65f;       // metres; whoever is small in the picture has it smaller, and as close by

    const float Reading = .9f;             // of a number's height must be free
    static readonly Vector3 besideHim = new(46, 14, 0);     // on the screen: a mate's, where mine leaves him room
    static readonly Vector3 besideHit = new(66, 12, 0);     // clear of the cross-hair's strokes, and of the eye or the knee that he aims at

    public enum DamageType { Normal, Critical, WeakPoint }

    [Stored]
    public sealed class DynamicTextSet
    {
        public DamageType dType;
        public Color cColor = Color.White, cOutlineColor = Color.Black;
        public int iSize;
        public bool bOutline;
    }

    static readonly string?[] written = new string?[2048];      // made once each: an automatic weapon hits ten times a second
    static readonly bool writtenReset = Statics.OnReset(() => Array.Clear(written));

    [Stored] public Label uiText;
    [Stored] public DynamicTextSet[] TextType = [];             // by DamageType
    [Stored] public float fOffsetHeight = 10, fDestroyTime = 1, fVariable = 10, fGravity = 10;
    [Stored] public bool bCritical;                             // all numbers rise straight, instead of being thrown
    [Stored] public Color othersColor = Color.White;            // for the hits of my team-mates: none looks like one of mine
    [Stored] public int othersSize = 15;

    public bool bReady;
    SceneObject? victim, head;
    bool isMine;
    float told;
    DamageType type;
    Vector3 vTargetPosition, onVictim;      // the latter from his own place
    float fAddTime, fAngle, fOffset, lift;

    // Of the two ways to fly.
    public int Variant { get; private set; }

    float TimeLeft => fDestroyTime - fAddTime;

    public bool TellsOf(SceneObject victim, bool isMine) => bReady && this.victim == victim && this.isMine == isMine;

    protected override void Created() => uiText.Enabled = bReady;

    // With the display it is gone: it would else fly on when that is back, maybe in the next round.
    protected override void Deactivated() => bReady = uiText.Enabled = false;

    // With a cnt of 0 it is thrown a little to the right, else to the left.
    public void SetInfoForReady(SceneObject victim, Vector3 pos, float damage, bool critical, bool weakPoint, int cnt, bool bMyDamage)
    {
        if (Camera.Main == null) return;
        bool isSameShot = TellsOf(victim, bMyDamage) && fAddTime == 0;
        told = isSameShot ? told + damage : damage;
        type = critical ? DamageType.Critical : weakPoint ? DamageType.WeakPoint : isSameShot ? type : DamageType.Normal;
        (isMine, Variant) = (bMyDamage, cnt);
        (vTargetPosition, fAddTime, fOffset, bReady, Object.Active) = (pos, 0, 0, true, true);
        (this.victim, onVictim, lift) = (victim, pos - victim.Position, 0);
        head = victim.Get<GameActor>() is var actor && actor != null && actor.HeadTip.Position.Y < pos.Y + Tallest ? actor.HeadTip : null;
        fAngle = critical ? 90 : cnt == 0 ? Chance.Effects.Range(70, 85) : Chance.Effects.Range(95, 110);
        var look = TextType[(int)type];
        (uiText.FontSize, uiText.Color) = bMyDamage ? (look.iSize, look.cColor) : (othersSize, othersColor);
        (uiText.Outline, uiText.OutlineColor) = (look.bOutline, bMyDamage ? look.cOutlineColor : Color.Black);
        uiText.Alpha = 1;
        uiText.Text = Written((int)told);
        float farness = Math.Clamp((Vector3.Distance(Camera.Main.Object.Position, pos) - Near) / (Far - Near), 0, 1);
        Object.LocalScale = new(bMyDamage ? float.Lerp(Least, Most, MathF.Sqrt(Math.Clamp(told / Heavy, 0, 1))) * float.Lerp(1, FarSize, farness) : 1);
        Put(default);
    }

    // One blast hits several at once: the numbers of different ones begin above each other, and fly so.
    public void KeepOff(List<DynamicText> others)
    {
        if (!bReady) return;        // no camera is on
        float line = uiText.TextSize.Y * Object.LocalScale.Y;
        for (int i = 0; i <= others.Count; i++)
        {
            lift = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1) * line;
            Put(default);
            if (!LiesOnOne(others)) return;
        }
    }

    bool LiesOnOne(List<DynamicText> others)
    {
        const float Body = .6f;         // metres
        foreach (var other in others)
        {
            if (other == this || !other.bReady || other.victim == victim || Vector3.Distance(other.vTargetPosition, vTargetPosition) < Body) continue;
            var far = (uiText.TextSize * Object.LocalScale.X + other.uiText.TextSize * other.Object.LocalScale.X) / 2;
            var apart = Vector3.Abs(other.Object.LocalPosition - Object.LocalPosition);
            if (apart.X < far.X && apart.Y < far.Y * Reading) return true;
        }
        return false;
    }

    static string Written(int number) => (uint)number < written.Length ? written[number] ??= number.ToString() : number.ToString();

    protected override void LateTick()
    {
        if (!bReady) return;
        fAddTime += Clock.Delta;
        if (TimeLeft <= 0 || Camera.Main == null)
        {
            bReady = Object.Active = false;
            return;
        }
        if (victim != null) vTargetPosition = victim.Position + onVictim;
        Put(bCritical ? Risen() : Thrown());
        uiText.Alpha = MathF.Min(TimeLeft / LeaveTime, 1);       // of one size until it is gone
    }

    Vector3 Risen()
    {
        float fTargetHeight = Screen.Height * CriticalRise;
        fOffset += (fTargetHeight - fOffset) * Math.Min(fAddTime / TimeLeft, 1);
        return new(0, fOffset, 0);
    }

    Vector3 Thrown()
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(fAngle));
        return new(Speed * fAddTime * cos, Speed * fAddTime * sin - fVariable * fGravity / 2 * fAddTime * fAddTime, 0);
    }

    void Put(Vector3 flown)
    {
        var seen = Camera.Main!.WorldToScreen(head != null ? head.Position : vTargetPosition);
        uiText.Enabled = UIUtil.IsTargetInView(seen, 0, 0);
        var beside = !isMine ? besideHim : head == null ? besideHit : Vector3.UnitY * fOffsetHeight;
        Object.LocalPosition = WithinScreen(UIUtil.ConvertPosToUI(seen) + beside + Vector3.UnitY * lift + flown * Flight);
    }

    Vector3 WithinScreen(Vector3 place)
    {
        if (GameUI.UiRoot is not UIRoot root) return place;
        var free = (new Vector2(root.manualWidth, root.manualHeight) - uiText.TextSize) / 2;
        var within = place with { X = Math.Clamp(place.X, -free.X, free.X), Y = Math.Clamp(place.Y, -free.Y, BelowLines - uiText.TextSize.Y / 2) };
        return DynamicUI.instance is var hud && hud != null
            && hud.BelowAdvice(new(within.X, within.Y), uiText.TextSize * Object.LocalScale.X) is { } lower ? within with { Y = lower } : within;
    }
}
