using System.Numerics;

namespace Game;

// What lies on the 3D view and moves with it: markers over heads, damage numbers, and the cross-hair.
public sealed partial class DynamicUI : Component
{
    public static DynamicUI? instance => Only<DynamicUI>.Live;

    [Stored] public SceneObject objWarning, objEnemyHP, objWeakMark, objDamageText;       // templates
    [Stored] public SceneObject? objIdent;

    [Stored] public SceneObject[] objOthers = [];         // of the display: their sprites, and those of their parts

    [Stored] public SceneObject[] objAdvice = [];         // lines to which also an enemy's name and the damage done to him give way

    public readonly List<DynamicHelper> Plates = [];     // those of living objects, shown or not
    readonly List<DynamicText> numbers = [];        // those that have flown serve again
    int sideOfNumber;                               // in turn, so that the older ones are out of the way
    Camera? currentCamera;

    public static Camera? MatchCamera => GameCamera.Current == null ? null : GameCamera.Current.cameraComp;

    protected override void Created()
    {
        Only<DynamicUI>.Offer(this);
        InitAims();
    }

    public SceneObject? CreateDynamicUI(ETraceUIType type)
    {
        var template = type switch
        {
            ETraceUIType.HP => objEnemyHP,
            ETraceUIType.Warning => objWarning,
            ETraceUIType.WeakPoint => objWeakMark,
            _ => null,
        };
        if (template != null) return Interface.AddChild(Object, template);
        Log.Warn("CreateUI : Wrong Type UI");
        return null;
    }

    // Whether something else of the display lies there, or its arrow or letter, which stand out of it.
    public bool IsTaken(Vector2 middle, Vector2 size)
    {
        const float Around = 16;
        size += new Vector2(2 * Around);
        foreach (var one in objOthers)
        {
            if (!one.ActiveInTree) continue;
            if (Covers(one, middle, size)) return true;
            foreach (var child in one.Children)
                if (child.Active && Covers(child, middle, size)) return true;
        }
        return false;
    }

    public bool IsAdvised(Vector2 middle, Vector2 size) => BelowAdvice(middle, size) != null;

    // The height at which something of that size leaves the line free that it would lie on; none if it lies on none.
    public float? BelowAdvice(Vector2 middle, Vector2 size)
    {
        foreach (var line in objAdvice)
            if (line.ActiveInTree && Covers(line, middle, size)) return GameUI.UiRoot!.Locate(line).Y - (line.Get<Sprite>()!.Height + size.Y) / 2;
        return null;
    }

    static bool Covers(SceneObject one, Vector2 middle, Vector2 size)
    {
        if (one.Get<Sprite>() is not Sprite ground || GameUI.UiRoot is not UIRoot root) return false;
        var (at, whole) = (root.Locate(one), new Vector2(ground.Width, ground.Height));
        var apart = Vector2.Abs(new Vector2(at.X, at.Y) + (new Vector2(.5f) - ground.Pivot.Share()) * whole - middle);
        return apart.X < (whole.X + size.X) / 2 && apart.Y < (whole.Y + size.Y) / 2;
    }

    public bool HasNumberOf(GameActor victim)
    {
        foreach (var number in numbers)
            if (number.TellsOf(victim.Object, isMine: true)) return true;
        return false;
    }

    // A shot has one number, however many of its pellets hit, and so has a burst: the newest takes the place of the one before.
    public void CreateDamageText(SceneObject victim, Vector3 worldPos, float damage, bool critical, bool weakPoint, bool bMyDamage)
    {
        if (!Object.ActiveInTree) return;
        DynamicText? number = null, before = null;
        foreach (var one in numbers)
            if (!one.bReady) number = one;
            else if (one.TellsOf(victim, bMyDamage)) before = one;
        if (before != null) number = before;
        else if (number == null) numbers.Add(number = Interface.AddChild(Object, objDamageText).Get<DynamicText>()!);
        number.SetInfoForReady(victim, worldPos, damage, critical, weakPoint, before != null ? before.Variant : sideOfNumber ^= 1, bMyDamage);
        number.KeepOff(numbers);
    }

    // Without the flag the markers go back to the camera of the match.
    public void SetCurrentCamera(Camera? camera, bool flag)
    {
        currentCamera = flag ? camera : MatchCamera;
        foreach (var marker in Object.AllInChildren<DynamicHelper>()) marker.SetCurrentCamera(currentCamera);
    }

    public Camera? GetBaseCamera() => currentCamera != null ? currentCamera : MatchCamera;
}
