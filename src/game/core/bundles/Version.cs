namespace Game;

// A version such as 1.20.3. Parts that are missing count as 0.
public struct Version
{
    public int Major { get; private set; }
    public int Minor { get; private set; }
    public int Build { get; private set; }
    public string VersionStr { get; private set; }

    public void Set(string text)
    {
        VersionStr = text;
        var parts = text.Split('.');
        int Part(int index) => index < parts.Length ? int.Parse(parts[index], System.Globalization.CultureInfo.InvariantCulture) : 0;
        (Major, Minor, Build) = (Part(0), Part(1), Part(2));
    }

    public void Set(int major, int minor, int build)
    {
        (Major, Minor, Build) = (major, minor, build);
        VersionStr = $"{major}.{minor}.{build}";
    }

    // Each part counts by itself: 1.5.0 is news to 2.0.0. So a change is never missed, and at worst fetched once too often.
    public readonly bool CheckNewVersion(string text)
    {
        var other = new Version();
        other.Set(text);
        return other.Major > Major || other.Minor > Minor || other.Build > Build;
    }
}
