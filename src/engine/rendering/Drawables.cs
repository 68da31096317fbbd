using System.Collections.Generic;

namespace Engine;

/// Everything that can be seen just now. Components enter and leave by themselves; the drawing layer reads.
static class Drawables
{
    public static readonly List<Camera> Cameras = [];
    public static readonly List<Renderer> Renderers = [];
    public static readonly List<Lamp> Lamps = [];
    public static readonly List<Atmosphere> Atmospheres = [];
    public static readonly List<Scenery> Sceneries = [];
    public static readonly List<Skyline> Skylines = [];
    public static readonly List<ScreenPicture> Pictures = [];

    /// What the drawing layer may take off the graphics card.
    public static readonly List<IOnCard> Gone = [];

    static readonly bool reset = Statics.OnReset(() =>
    {
        Cameras.Clear(); Renderers.Clear(); Lamps.Clear(); Atmospheres.Clear(); Sceneries.Clear(); Skylines.Clear(); Pictures.Clear();
    });

    public static void Forget(IOnCard? thing)
    {
        if (thing != null) lock (Gone) Gone.Add(thing);
    }
}
