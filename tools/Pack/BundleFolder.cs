using System.Collections.Generic;
using Engine;

namespace Pack;

/// One folder of content on its way to becoming a bundle.
public sealed class BundleFolder(string category, string name)
{
    public string Category => category;
    public string Name => name;
    public readonly List<AssetFile> Files = [];

    /// The bundles whose assets this one's assets name: they must be loaded first.
    public readonly SortedSet<string> Needs = new(System.StringComparer.Ordinal);

    /// The unlock level whose folder holds the bundle.
    public int Unlock;

    /// The unlock level whose control files name it.
    public int Listed;
}
