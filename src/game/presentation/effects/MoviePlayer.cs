namespace Game;

public static class MoviePlayer
{
    // Shows a film on the whole screen; the task ends after it.
    public static Steps Play(string path) => Movie.Show(path);
}
