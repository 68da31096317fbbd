using System.Globalization;

namespace Game;

// A notice, such as of what the player has decided about notifications. It comes and goes by itself, also while other pop-ups open and
// close.
public sealed class POP_PushAlarm : PopUpPage
{
    const int AgreedText = 7039, RefusedText = 20407;

    [Stored] public AlphaTween alpha;
    [Stored] public Label Text;
    [Stored] public Sprite sign;
    [Stored] public float timer_sec = 2;

    public bool bisshow;      // it is there in full
    RunningTask? rest;

    // "Y" for consent.
    public override void EnterPopUp(string pushstate)
    {
        bool agreed = pushstate.Contains('Y', StringComparison.OrdinalIgnoreCase);
        Show("Sign/Mail", Util.GetStringLanguageTable(agreed ? AgreedText : RefusedText)
            + Clock.Local.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture));
    }

    // Any other text, about the connection.
    public override void EnterPopUp(int text) => Show("Sign/Signal", Util.GetStringLanguageTable(text));

    void Show(string picture, string text)
    {
        bisshow = false;
        rest?.Stop();
        (sign.SpriteName, Text.Text) = (picture, text);
        Object.Active = true;
        alpha.Play(0, 1);
        var tweens = Object.Get<TweenHelper>();
        if (tweens != null) tweens.Reset();
    }

    // The notice has come, or gone.
    [Handler]
    public void Fn_Alpha()
    {
        bisshow = !bisshow;
        if (bisshow) rest = Run(Leave());
        else Object.Active = false;
    }

    Steps Leave()
    {
        yield return Wait.Seconds(timer_sec);
        alpha.Play(1, 0);
    }

    [Handler] public void Btn_Agree() => Object.Active = false;
}
