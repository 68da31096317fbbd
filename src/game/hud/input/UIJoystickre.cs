using System.Numerics;

namespace Game;

// The fire stick of the drag layout: the finger that holds it fires, and turns the view as it moves. The input reads only the flags.
public sealed class UIJoystickre : Component, IPressed, IClicked
{
    const int Free = -10;

    public static bool isPressed;
    public static bool isPressed_re;            // tapped, without the scope
    public static bool isPressed_Normal;        // the same with a sniper rifle
    public static bool isPressed_zoomMode;
    public static bool isDisabled;              // let go
    public static bool ForceThrowCheck;         // a skill waits for the fire control

    static readonly bool reset = Statics.OnReset(ClearFlags);

    [Stored] public Sprite joystickSprite;      // the knob
    [Stored] public bool isNormalize;           // it moves within a circle, not a square
    [Stored] public bool isKeyboardEmulation = true;

    public Vector2 position;                    // of the knob, -1 to 1
    int touchId = Free;
    bool isInitialized, lastKeyboardInput;
    Vector2 innerPosition, centerPosition;      // on the screen
    float radius;

    public static bool SetDisabled { set => isDisabled = value; }

    static bool IsZoomed => GameCamera.Current != null && GameCamera.Current.IsSniperZoom;

    // Whatever was held when the last match ended must not fire in the next.
    public static void ClearFlags() =>
        isPressed = isPressed_re = isPressed_Normal = isPressed_zoomMode = isDisabled = ForceThrowCheck = false;

    protected override void Activated() => isDisabled = isPressed_re = isPressed_zoomMode = false;

    public void Initialize()
    {
        centerPosition = UIRoot.WorldToScreen(Object, Object.Position);
        radius = Object.Get<Widget>()!.Height / 2 * UIRoot.Of(Object)!.Scale;
        isInitialized = true;
    }

    public void OnPress(bool pressed)
    {
        if (!isInitialized) Initialize();
        if (pressed) Take(Pointing.TouchId);
        else Release(Pointing.TouchId);
    }

    void Take(int finger)
    {
        touchId = finger;
        if (!Input.FindTouch(finger, out var touch))
        {
            Log.Error("터치인덱스가 없는값이 들어왔습니다. " + finger);
            Release(finger);
            return;
        }
        MoveKnob(touch.Position);
        (isDisabled, isPressed) = (false, true);
    }

    void Release(int finger)
    {
        if (finger == touchId)
        {
            (touchId, isPressed) = (Free, false);
            ClearPosition();
        }
        isPressed_re = isPressed_Normal = isPressed_zoomMode = false;
    }

    public void OnClick()
    {
        isPressed_zoomMode = IsZoomed;
        isPressed_re = !isPressed_zoomMode;
        isPressed_Normal = isPressed_re && CharacterHuman.WeaponTypeStateGet == EWeaponType.Sniper;
    }

    protected override void Tick()
    {
        isPressed_zoomMode = IsZoomed;
        if (isPressed_zoomMode) isPressed_re = isPressed_Normal = false;
        if (isKeyboardEmulation && !Device.Current.Handheld) EmulateKeyboard();
        if (touchId == Free) return;
        if (Input.FindTouch(touchId, out var touch)) MoveKnob(touch.Position);
        else
        {
            Log.Error("터치가 없는값이 들어왔습니다. " + touchId);
            Release(touchId);
        }
    }

    // The keys move the knob, but never fire.
    public void EmulateKeyboard()
    {
        if (!isInitialized) Initialize();
        bool any = Input.Held(Key.W) || Input.Held(Key.A) || Input.Held(Key.S) || Input.Held(Key.D);
        if (any) MoveKnob(centerPosition + new Vector2(Way(Key.A, Key.D), Way(Key.S, Key.W)) * radius);
        else if (lastKeyboardInput) ClearPosition();
        lastKeyboardInput = any;

        static int Way(Key less, Key more) => (Input.Held(more) ? 1 : 0) - (Input.Held(less) ? 1 : 0);
    }

    public void ClearPosition()
    {
        MoveKnob(centerPosition);
        isDisabled = true;
    }

    void MoveKnob(Vector2 onScreen)
    {
        innerPosition = onScreen;
        ApplyMovement();
    }

    public void ApplyMovement()
    {
        var way = innerPosition - centerPosition;
        if (!isNormalize) way = Vector2.Clamp(way, new(-radius), new(radius));
        else if (way.Length() > radius) way = Vector2.Normalize(way) * radius;
        (position, innerPosition) = (way / radius, centerPosition + way);
        if (UIRoot.Of(Object) is UIRoot root) joystickSprite.Object.Position = root.ScreenToWorld(innerPosition);
    }
}
