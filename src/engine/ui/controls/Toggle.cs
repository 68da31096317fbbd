using System;

namespace Engine;

/// Something that is on or off. Of a radio group one alone is on.
public class Toggle : Component, IClicked
{
    const float SlideTime = .12f;

    /// Happens at every change, by a press or by code, for the one that goes off as for the one that goes on.
    [Stored("change")] public Signal Change = new();

    /// Happens with every press, after the change.
    [Stored("click")] public Signal Click = new();

    /// It is one of a group with its neighbours below the same parent.
    [Stored("radio")] public bool Radio;

    /// The group may be without one that is on.
    [Stored("allowNone")] public bool AllowNone;

    /// It looks changed at once, without a slide.
    [Stored("instant")] public bool Instant;

    [Stored] bool value, notifyAtStart;
    [Stored] SceneObject? group;
    [Stored] SceneObject[] shownWhenOn = [], shownWhenOff = [];
    [Stored] Widget[] fadesIn = [], fadesOut = [];
    [Stored] Widget[] ink = [];
    [Stored] Color inkOn = Theme.Paper, inkOff = Theme.Mist;
    [Stored] SceneObject? knob;
    [Stored] float travel;

    Dye[] dyes = [];
    float share = -1;
    bool created;

    /// The one whose change is being told; code that plays events by itself may set it, and puts the old one back.
    public static Toggle? Notifying;
    static readonly bool reset = Statics.OnReset(() => Notifying = null);

    /// The object whose toggles make up the radio group, if any.
    public SceneObject? Group { get => group != null ? group : Radio ? Object.Parent : null; set => group = value; }

    /// Whether it is on. Within a group that needs one, the last that is on cannot be switched off.
    public bool Value
    {
        get => value;
        set
        {
            if (value == this.value) return;
            var home = Group;
            if (home == null)
            {
                this.value = value;
                Tell();
                return;
            }
            if (!value) { if (AllowNone) { this.value = false; Tell(); } return; }

            var others = Rented<Toggle>.Take();
            home.AllInChildren(others, true);
            others.RemoveAll(other => other == this || !other.value || other.Group != home);
            this.value = true;
            foreach (var other in others) other.value = false;   // all stand right before the first is told
            foreach (var other in others) if (!other.value) other.Tell();
            Rented<Toggle>.Return(others);
            if (this.value) Tell();
        }
    }

    void Tell()
    {
        var before = Notifying;
        Notifying = this;
        SwitchObjects();
        if (Instant || !created || !IsOn) Look(value ? 1 : 0);
        Change.Fire(this, value);
        Notifying = before;
    }

    /// Shows and hides the objects that go with the toggle, as its value wants it.
    public void SwitchObjects()
    {
        foreach (var o in shownWhenOn) if (o != null) o.Active = value;
        foreach (var o in shownWhenOff) if (o != null) o.Active = !value;
    }

    public void OnClick()
    {
        if (!IsOn) return;
        Value = !value;
        Click.Fire(this, value);
    }

    protected override void Created()
    {
        created = true;
        dyes = Array.ConvertAll(ink, static widget => new Dye(widget));
        SwitchObjects();
        Look(value ? 1 : 0);
    }

    protected override void Started()
    {
        if (notifyAtStart) Tell();
    }

    protected override void Deactivated() => Look(value ? 1 : 0);

    protected override void Tick()
    {
        float goal = value ? 1 : 0;
        if (share == goal) return;
        float step = Clock.RealDelta / SlideTime;
        Look(share < goal ? MathF.Min(goal, share + step) : MathF.Max(goal, share - step));
    }

    void Look(float next)
    {
        if (share == next || !created) return;
        float moved = next - (share < 0 ? .5f : share);   // the knob is drawn in the middle
        share = next;
        foreach (var widget in fadesIn) widget.Alpha = share;
        foreach (var widget in fadesOut) widget.Alpha = 1 - share;
        if (knob != null) knob.LocalPosition += new System.Numerics.Vector3(moved * travel, 0, 0);
        foreach (var dye in dyes) dye.Show(Color.Mix(inkOff, inkOn, share));
    }
}
