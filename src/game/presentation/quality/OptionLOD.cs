namespace Game;

// Shows its object from a quality of the picture on.
public sealed class OptionLOD : Component
{
    [Stored] eGraphicQuality disableOption;

    protected override void Started() => Object.Active = Options.GraphicQuality >= disableOption;
}
