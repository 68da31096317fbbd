/*
 * Compares the quality with each entry's threshold in Started alone, so a later change switches
 * nothing here.
 */
namespace Game;

// Switches components of its object by the picture's quality.
public sealed class CameraOptionLOD : Component
{
    [Stored] List<PostEffectOption> OptionLODs = [];

    protected override void Started()
    {
        var quality = Options.GraphicQuality;
        // If two entries name the same type, the later decides; unnamed components stay untouched.
        foreach (var option in OptionLODs)
            foreach (var component in Object.GetAll<Component>())
                if (component.GetType().Name == option.postEffectName) component.Enabled = quality >= option.quality;
    }
}
