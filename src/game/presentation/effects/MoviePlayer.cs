namespace Game;

public static class MoviePlayer
{
    public enum ControlMode { Full, Minimal, CancelOnInput, Hidden }
    public enum ScalingMode { None, AspectFit, AspectFill, Fill }

    // Shows a film on the whole screen; the task ends after it. Our films are sequences in the screen's own shape and have no controls,
    // so they look the same in every mode.
    public static Steps Play(string path, ControlMode control = ControlMode.Hidden, ScalingMode scaling = ScalingMode.AspectFit) =>
        Movie.Show(path);
}
