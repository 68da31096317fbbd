namespace Engine;

/// A film. This program has no moving pictures: a template "Movies/NAME" with a Sequence stands for the film of that name,
/// and a film without one is over at once.
public sealed class Movie : Component
{
    /// The film's name; the ending of a film file is left out.
    [Stored("film")] public string Film = "";

    SceneObject? shown;

    /// Once asked for, at once.
    public bool Prepared { get; private set; }

    /// The picture for widgets that would show it; a title sequence brings its own.
    public Texture? Output => null;

    public bool Playing => shown != null && shown.Get<Sequence>() is var sequence && sequence != null && sequence.Playing;

    public void Prepare() => Prepared = true;

    public void Play()
    {
        Stop();
        Prepare();
        int dot = Film.LastIndexOf('.');
        var template = Assets.Get<SceneObject>("Movies/" + (dot < 0 ? Film : Film[..dot]));
        if (template == null) return;
        shown = Scene.Create(template);
        if (shown.Get<Sequence>() is var sequence && sequence != null) sequence.Play();
    }

    public void Stop()
    {
        shown.Destroy();
        shown = null;
    }

    protected override void Tick() { if (shown != null && !Playing) Stop(); }
    protected override void Destroyed() => Stop();

    /// Shows a film from beginning to end. The task ends with the second frame that ends after it.
    public static Steps Show(string film)
    {
        var movie = new SceneObject("Movie").Add<Movie>();
        try
        {
            movie.Film = film;
            movie.Play();
            while (movie != null && movie.Playing) yield return Wait.Frame;
        }
        finally { if (movie != null) movie.Object.Destroy(); }
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
    }
}
