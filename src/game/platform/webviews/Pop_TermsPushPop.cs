using System.Globalization;

namespace Game;

// Confirms that notices are allowed, and then lets the start go on.
public sealed class Pop_TermsPushPop : Component
{
    const int AllowedText = 10093;

    [Stored] public AlphaTween alpha;
    [Stored] public Label Text;
    [Stored] public float timer_sec = 2;

    public bool bisshow;      // it is there in full

    public void EnterPopup()
    {
        Text.Text = Shared.Text(AllowedText, Clock.Local.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture));
        Object.Active = true;
        alpha.Play(0, 1);
        if (Object.Get<TweenHelper>() is var tweens && tweens != null) tweens.Reset();
    }

    // It has come, or gone.
    [Handler]
    public void Fn_Alpha()
    {
        bisshow = !bisshow;
        if (bisshow)
        {
            Run(_Fn_Show());
            return;
        }
        if (Core.ScenePresenter is BaseScene scene) scene.TermsAgreed();
        Object.Active = false;
    }

    Steps _Fn_Show()
    {
        yield return Wait.Seconds(timer_sec);
        alpha.Play(1, 0);
    }

    [Handler] public void Btn_Agree() => Object.Active = false;
}
