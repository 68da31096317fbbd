using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Desktop;

// How he turns, fires and runs: by mouse and keys, or by fingers where the game shows a touch screen's controls.
sealed partial class Driver
{
    const int PadFinger = 7, SwipeFinger = 8, TriggerFinger = 9;
    const float MouseStepsADegree = 7, PixelsADegree = 10;      // fewer than it takes: the hand closes in and never swings past
    const float LongestSwipe = 150;

    static readonly Dictionary<Key, string> padButtons = new() { [Key.W] = "Pad/Forward", [Key.A] = "Pad/Left", [Key.D] = "Pad/Right" };
    static Vector2 swiped, fireControl;

    static bool HasFingers => Device.Current.Handheld;
    static Vector2 SwipeStart => new Vector2(Screen.Width, Screen.Height) / 2;

    static void TurnView(Vector2 degrees)
    {
        if (HasFingers) Swipe(degrees * PixelsADegree);
        else Input.FeedMouse(degrees * MouseStepsADegree);
    }

    // A finger that has gone far enough begins anew. Only the first finger on the screen steers: so the trigger's is lifted with it.
    static void Swipe(Vector2 way)
    {
        if (swiped.Length() >= LongestSwipe)
        {
            Input.FeedTouch(SwipeFinger, SwipeStart + swiped, false);
            Trigger(false);
            swiped = default;
            return;
        }
        if (IsDown(SwipeFinger)) swiped += Vector2.Clamp(way, new(-LongestSwipe), new(LongestSwipe));
        Input.FeedTouch(SwipeFinger, SwipeStart + swiped, true);
    }

    static void Trigger(bool down)
    {
        if (HasFingers && down) Input.FeedTouch(SwipeFinger, SwipeStart + swiped, true);
        if (!HasFingers) Input.FeedKey(Key.MouseLeft, down);
        else if (down ? FindsFireControl() : IsDown(TriggerFinger)) Input.FeedTouch(TriggerFinger, fireControl, down);
    }

    static bool IsDown(int finger) => Input.FindTouch(finger, out var touch) && touch.Phase != TouchPhase.Ended;

    static bool FindsFireControl() => Reach("Drag/Stick", ref fireControl) == null || Reach("Finger/Fire", ref fireControl) == null;

    static IEnumerator<float> Run(Key way) => HasFingers ? TapPad(padButtons[way]) : Strike(way, RunSeconds);

    // The dead have no pad.
    static IEnumerator<float> TapPad(string path)
    {
        Vector2 at = default;
        if (Reach(path, ref at) == null)
        {
            Input.FeedTouch(PadFinger, at, true);
            yield return Tap;
            Input.FeedTouch(PadFinger, at, false);
        }
        yield return RunSeconds;
    }
}
