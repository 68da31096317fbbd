using System.Diagnostics;
using System.Globalization;

namespace Game;

// Holds the data tables.
public sealed partial class GameFactory : Presenter
{
    const double FrameShare = 20;       // milliseconds

    [Stored] public string[] ovFactoriesName = [];   // the table assets, in the order of loading

    bool _registered;

    public event Action<string>? Loading;            // how far it is, in words

    static GameFactory() => TableReader.Install();

    // Loads all tables, as many in a frame as leave the picture moving.
    public Steps RegisterFactories()
    {
        if (_registered) yield break;
        mapNetPackageFactory.Clear();
        var resources = Core.Presenter.Get<ResourceManager>();
        if (resources == null) yield break;
        long frameBegan = 0;
        for (int i = 0; i < ovFactoriesName.Length; i++)
        {
            string name = ovFactoriesName[i];
            if (name == "") continue;
            string progress = string.Create(CultureInfo.InvariantCulture, $" ({i + 1}/{ovFactoriesName.Length})");
            Loading?.Invoke(resources.PATCH_TYPE == ResourceManager.PATCHType.Release ? progress : "- " + name + progress);
            if (Stopwatch.GetElapsedTime(frameBegan).TotalMilliseconds > FrameShare)
            {
                yield return Wait.Frame;
                frameBegan = Stopwatch.GetTimestamp();
            }
            var table = resources.Get<ovFactoryBase>("Factories", name, ResourceManager.ResourceCategory.Scripts);
            if (table != null) Register(table);
        }
        yield return Wait.Frame;
        _registered = true;
    }
}
