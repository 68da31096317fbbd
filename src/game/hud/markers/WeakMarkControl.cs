/*
 * Shows one group of weak points at a time, as marks on the display and glows on the body.
 * InitialWeakMarkControl must supply the boss and InitialValue must set bShowMark before Tick runs
 * the pulse; ChangeTransformWeakMark swaps the group. Tick counts showStartTime up to showTime,
 * then hides the group and starts ActiveWeakMark, which waits and begins the next showing.
 * LateTick separately places the marks and dims those away from the cross-hair. DisableMark ends
 * the showing until InitialValue is called again.
 */
using System.Numerics;

namespace Game;

// On a boss: marks on the HUD and glows on the body show where he is weak now. They pulse, go, and come back after a pause.
[Order(Order.Default, Order.Markers)]
public sealed class WeakMarkControl : Component
{
    const float Faint = .35f;       // those that he does not aim at: they would else hide the boss

    static readonly Vector3 offScreen = new(0, 10_000, 0);

    // A mark as it was made, and the place on the body that it follows.
    public sealed class s_WeakMarkSprite(SceneObject mark, SceneObject place)
    {
        public readonly SceneObject Mark = mark, Place = place;
        public readonly Quaternion originRot = mark.LocalRotation;
        /// <summary>
        /// Sizes are kept as made, since each pulse step scales from them; scaling the current size
        /// would compound.
        /// </summary>
        public readonly List<(Sprite Sprite, Vector2 originSize)> spr =
            mark.AllInChildren<Sprite>().ConvertAll(static sprite => (sprite, new Vector2(sprite.Width, sprite.Height)));
    }

    [Stored] public float startDelayTime = 5;
    [Stored] public bool showMarkAllTime;
    [Stored] public float showTime = 3;
    [Stored] public float repeatShowTimeGab;            // 0 or less: they never come back
    [Stored] public float maxSizeRatio = 2;
    [Stored] public Curve reduceSizeCurve = Curve.Line(0, 1, 1, .5f);
    [Stored] public float rotationAngle = 1;

    public readonly List<s_WeakMarkSprite> weakMark = [];
    public readonly List<SceneObject> weakMeshEffect = [];
    public ETraceUIType markType;
    public bool bHideMakeRange;                         // this group keeps its marks hidden
    public bool bShowMark, bShowTimeOver, bFirstShow;
    public float showStartTime;                         // seconds into this showing
    public GameCharacter? parentChar;

    public void InitialWeakMarkControl(ETraceUIType type, HitBox[] hitBoxList, GameCharacter gChar)
    {
        (markType, parentChar) = (type, gChar);
        // All glows start dark; Show lights those of the group that is taken later.
        foreach (var box in hitBoxList)
            if (box != null && box.weakMeshEffect != null) box.weakMeshEffect.Active = false;
    }

    public void InitialValue()
    {
        Util.PlaySound(Cue.WeakPoint, UISound.Trigger.Custom);
        (bShowTimeOver, bFirstShow, bShowMark, showStartTime) = (false, false, true, 0);
    }

    public void ChangeTransformWeakMark(HitBox[] hitBoxList, bool bHide)
    {
        bHideMakeRange = bHide;
        Stop(nameof(ActiveWeakMark));       // the old group's pause must not restart the new one's showing
        DropGroup();
        foreach (var box in hitBoxList)
            if (box != null && box.bWeakPoint) Take(box);
        // The first mark after InitialValue is silent and each later one sounds the alarm: a first
        // group of three sounds it twice, the next group of three three times.
        for (int i = 0; i < weakMark.Count && !bHide; i++)
            if (bFirstShow) Util.PlaySound(Cue.WeakPointAlarm, UISound.Trigger.Custom);
            else bFirstShow = true;
        Show(!bHide);
        (bShowTimeOver, showStartTime) = (false, 0);
    }

    /// <summary>
    /// The mark becomes a child of DynamicUI, not of the boss, so this component has to destroy it.
    /// Without a place to follow or a live display, the box gives no mark.
    /// </summary>
    void Take(HitBox box)
    {
        if (box.weakMeshEffect != null) weakMeshEffect.Add(box.weakMeshEffect);
        if (box.weakMarkTr == null || DynamicUI.instance == null) return;
        if (DynamicUI.instance.CreateDynamicUI(markType) is var mark && mark != null) weakMark.Add(new(mark, box.weakMarkTr));
    }

    void DropGroup()
    {
        // The glows belong to the body and are merely let go here, so they must be darkened before
        // the list forgets them.
        Show(false);
        foreach (var entry in weakMark) entry.Mark.Destroy();
        weakMark.Clear();
        weakMeshEffect.Clear();
    }

    // A mark goes with its glow, when the part that bore that is gone.
    void Show(bool shown)
    {
        for (int i = 0; i < weakMeshEffect.Count; i++)
            if (weakMeshEffect[i] != null) weakMeshEffect[i].Active = shown;
            else if (i < weakMark.Count) weakMark[i].Mark.Destroy();
        foreach (var entry in weakMark)
            if (entry.Mark != null) entry.Mark.Active = shown;
    }

    /// <summary>
    /// The group stays in its lists, hidden. StopAll is needed because a pause still running would
    /// show it again.
    /// </summary>
    public void DisableMark()
    {
        Show(false);
        bShowMark = false;
        Util.StopSound(Cue.WeakPoint);
        StopAll();
    }

    protected override void Destroyed() => DropGroup();

    protected override void Tick()
    {
        // The clock stands still while the boss is in god mode, so a showing resumes where it
        // stopped.
        if (!bShowMark || bHideMakeRange || bShowTimeOver || parentChar == null || parentChar.bGodMode) return;
        showStartTime += Clock.Delta;
        ChangeSizeWeakMark(GetSizeValue());
        if (showStartTime < showTime) return;
        // Set before the pause starts, so that Tick does not start another one in each following
        // frame.
        bShowTimeOver = true;
        // The marks then stay in sight at the size of the last pulse step, and no pause follows.
        if (showMarkAllTime) return;
        Show(false);
        if (repeatShowTimeGab > 0) Run(ActiveWeakMark(repeatShowTimeGab));
    }

    Steps ActiveWeakMark(float waitTime)
    {
        yield return Wait.Seconds(waitTime);
        (showStartTime, bShowTimeOver) = (0, false);
        if (bHideMakeRange) yield break;
        Show(true);
        foreach (var entry in weakMark)
        {
            if (entry.Mark == null) continue;
            entry.Mark.RestartTweens();
            // Undoes what RotateMark has added, so each showing starts from the same angle.
            entry.Mark.LocalRotation = entry.originRot;
        }
    }

    // After the camera, so that the marks stay on a body that moves.
    protected override void LateTick()
    {
        var camera = DynamicUI.instance != null ? DynamicUI.instance.GetBaseCamera() : null;
        if (camera == null) return;
        // Chosen before the loop moves the marks, so it goes by the places they were given last
        // time.
        var aimedAt = NearestToCrossHair();
        foreach (var entry in weakMark)
        {
            foreach (var (sprite, _) in entry.spr)
                if (sprite != null) sprite.Alpha = entry == aimedAt ? 1 : Faint;
            if (entry.Mark == null || entry.Place == null) continue;
            var seen = camera.WorldToScreen(entry.Place.Position);
            // A mark out of view is moved far off rather than switched off, for Active belongs to
            // Show. Its length of 10,000 also keeps it from being nearest while another is in
            // view.
            entry.Mark.LocalPosition = UIUtil.IsTargetInView(seen, 0, 0) ? UIUtil.ConvertPosToUI(seen) with { Z = 0 } : offScreen;
        }
    }

    s_WeakMarkSprite? NearestToCrossHair()
    {
        s_WeakMarkSprite? nearest = null;
        // The cross-hair is taken to be at the display's origin, so a mark's distance is the
        // length of its LocalPosition.
        foreach (var entry in weakMark)
            if (entry.Mark != null && (nearest == null || entry.Mark.LocalPosition.Length() < nearest.Mark.LocalPosition.Length())) nearest = entry;
        return nearest;
    }

    /// <summary>
    /// The curve is read at the part of showTime that has passed: 1.5 of 3 seconds reads it at .5.
    /// A showTime of 0 reads its end instead of dividing by zero.
    /// </summary>
    public float GetSizeValue() => maxSizeRatio * reduceSizeCurve.At(showTime > 0 ? showStartTime / showTime : 1);

    public void ChangeSizeWeakMark(float ratio)
    {
        // Widths and heights are cut to whole pixels: 25 at a ratio of 1.5 becomes 37.
        foreach (var entry in weakMark)
            foreach (var (sprite, size) in entry.spr)
                if (sprite != null) (sprite.Width, sprite.Height) = ((int)(size.X * ratio), (int)(size.Y * ratio));
    }

    public void RotateMark()
    {
        foreach (var entry in weakMark)
            if (entry.Mark != null) entry.Mark.LocalRotation *= Rotations.About(Vector3.UnitZ, rotationAngle);
    }
}
