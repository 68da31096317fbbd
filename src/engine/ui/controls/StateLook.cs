using System;
using System.Numerics;

namespace Engine;

/// Shows on a widget what the mouse and fingers do to the object: by the pictures that belong to its own one ("Button_Go",
/// "Button_Go_Hover", "Button_Go_Down") or, where there are none, by a tint. Several may stand on one object, one for each part.
[Order(Order.Interface)]
public class StateLook : Component, IPressed, IHovered
{
    const float ChangeTime = .12f;

    [Stored] Widget? target;
    [Stored] Color normal = Color.White, hover = new(1.3f, 1.3f, 1.3f), pressed = Color.Hex(0xC8C8C8), disabled = Color.Hex(0x707070);
    [Stored] string off = "Button_Off";

    // What lies on the plate sinks with it when it is pressed, and goes grey when it is disabled.
    [Stored] Widget[] face = [];
    [Stored] Color faceOff = Theme.Fog;
    [Stored] float sink;

    ButtonState state;
    Color tint = Color.White, goal = Color.White;
    Dye? dye;
    Dye[] inks = [];
    string own = "", shown = "";
    float sunk;
    bool over, created;

    /// The widget that shows the state; the one on the object itself unless another is named.
    public Widget? Target => target != null ? target : Object.Get<Widget>();

    /// What is shown now.
    public ButtonState State { get => Enabled ? state : ButtonState.Disabled; set => SetState(value); }

    /// Shows a state until the next thing happens to the control.
    public void SetState(ButtonState next, bool atOnce = false)
    {
        state = next;
        Refresh(atOnce);
    }

    void Refresh(bool atOnce)
    {
        if (!created) return;
        var now = State;
        ShowOnFace(now);
        goal = ShowByPicture(now) ? Color.White
            : now switch { ButtonState.Hover => hover, ButtonState.Pressed => pressed, ButtonState.Disabled => disabled, _ => normal };
        if (atOnce || !IsOn) Show(goal);
    }

    void ShowOnFace(ButtonState state)
    {
        float depth = state switch { ButtonState.Pressed => sink, ButtonState.Disabled => sink / 2, _ => 0 };
        foreach (var ink in inks)
        {
            if (ink.Widget == null) continue;
            ink.Widget.Object.LocalPosition -= new Vector3(0, depth - sunk, 0);
            ink.Show(state == ButtonState.Disabled ? faceOff : ink.Own with { A = 1 });
        }
        sunk = depth;
    }

    bool ShowByPicture(ButtonState state)
    {
        if (Target is not Sprite plate) return false;
        if (plate.SpriteName != shown) own = plate.SpriteName;   // the plate was given another picture meanwhile
        bool known = own != "" && plate.HasSprite(own + "_Down");
        shown = !known ? own : state switch
        {
            ButtonState.Hover => own + "_Hover",
            ButtonState.Pressed => own + "_Down",
            ButtonState.Disabled => off,
            _ => own,
        };
        plate.SpriteName = shown;
        return known;
    }

    void Show(Color next)
    {
        if (tint == next) return;
        tint = next;
        if (dye == null && Target is var widget && widget != null) dye = new(widget);
        if (dye != null) dye.Show(dye.Own with { A = 1 } * tint);
    }

    public void OnPress(bool down)
    {
        if (down && !IsOn) return;
        SetState(down ? ButtonState.Pressed : over ? ButtonState.Hover : ButtonState.Normal);
    }

    public void OnHover(bool isOver)
    {
        over = isOver;
        if (state != ButtonState.Pressed) SetState(over ? ButtonState.Hover : ButtonState.Normal);
    }

    protected override void Created()
    {
        created = true;
        inks = Array.ConvertAll(Array.FindAll(face, widget => widget != null), widget => new Dye(widget));
        if (State != ButtonState.Normal || normal != Color.White) Refresh(true);
    }

    protected override void EnabledChanged() => Refresh(true);

    protected override void Deactivated()
    {
        over = false;
        if (state is ButtonState.Hover or ButtonState.Pressed) SetState(ButtonState.Normal, true);
    }

    protected override void Tick()
    {
        if (tint == goal) return;
        float step = Clock.RealDelta / ChangeTime;
        Show(new(Near(tint.R, goal.R), Near(tint.G, goal.G), Near(tint.B, goal.B), Near(tint.A, goal.A)));

        float Near(float from, float to) => from < to ? MathF.Min(to, from + step) : MathF.Max(to, from - step);
    }
}
