/*
 * Plays the opening film and then hands over to BeginScene. The film ends by itself in Play or by
 * a press in IntroUpdate, and both ways go through OnCompleteIntro. Tick heeds presses only once
 * PlayIntro_Movie has raised bPlayIntro.
 */
namespace Game;

// Plays the first film. A press ends it.
public sealed partial class Intro : Component
{
    public static readonly string INTRO_CI_FILENAME = "intro_landscape.mp4", INTRO_CI_NOSOUND_FILENAME = "intro_landscape_nosound.mp4";

    public static Intro? instance => Only<Intro>.Live;

    public bool bPlayIntro;

    protected override void Created()
    {
        Only<Intro>.Offer(this);
    }

    public void PlayIntro_Movie()
    {
        bPlayIntro = true;
        Run(Play());
    }

    Steps Play()
    {
        var sounds = Core.Presenter.Get<SoundManager>();
        // Either mute alone is enough for the film without sound.
        bool silent = sounds != null && (sounds._EffectMute || sounds._BGMMute);
        yield return Wait.For(MoviePlayer.Play(silent ? INTRO_CI_NOSOUND_FILENAME : INTRO_CI_FILENAME));
        OnCompleteIntro();
    }

    public void OnCompleteIntro()
    {
        if (Core.ScenePresenter is BeginScene start) start.OnComplete_PlayIntro();
    }

    protected override void Tick()
    {
        // The flag is tested first, so TakeBack is not called before the film has started.
        if (bPlayIntro && AnythingPressed()) IntroUpdate();
    }

    static bool AnythingPressed() =>
        Input.Down(Key.MouseLeft) || Input.Down(Key.Space) || Input.Down(Key.Enter) || Input.TakeBack() || Input.Touches.Length > 0;

    // Cuts the film short.
    public void IntroUpdate()
    {
        // Stops Play before it reaches its own OnCompleteIntro, or the scene would be told twice.
        StopAll();
        bPlayIntro = false;
        OnCompleteIntro();
    }
}
