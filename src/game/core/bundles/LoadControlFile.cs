/*
 * Holds the merged control files in one static array, which the properties show as typed
 * dictionaries. Each read fills a new set from Empty and puts it in place of the old one only at
 * its end, so until then callers still see the former lists. ReadWWW fetches from an address and
 * repeats what fails, while ReadFileSteam reads a folder in one go and accepts gaps.
 */
using System.IO;

namespace Game;

// Reads the lists of all unlock levels that the player is entitled to, and merges them.
public sealed class LoadControlFile : Component
{
    const float RetryDelay = 2;   // seconds

    static readonly string[] names =
    [
        "uqz_versions.abr", "uqz_contents.abr", "uqz_scriptables.abr", "uqz_shaders.abr",
        "uqz_dependencies.abr", "uqz_linkinfo.abr", "uqz_sceneinfo.abr", "uqz_modelDependencies.abr"
    ];

    static IControlFile[] files = Empty();
    static readonly bool reset = Statics.OnReset(() => files = Empty());

    public static Dictionary<string, VersionInfo> BundleVersions => All<VersionInfo>(ControlFileType.Version);
    public static Dictionary<string, List<string>> BundleContents => All<List<string>>(ControlFileType.Content);
    public static Dictionary<string, List<string>> BundleScriptables => All<List<string>>(ControlFileType.Scriptable);
    public static Dictionary<string, Dictionary<string, string>> BundleShaderNames =>
        All<Dictionary<string, string>>(ControlFileType.Shader);
    public static Dictionary<string, List<string>> BundleDependencies => All<List<string>>(ControlFileType.Dependencies);
    public static Dictionary<string, LinkInfo> BundleLinkInfo => All<LinkInfo>(ControlFileType.Link);
    public static Dictionary<string, SceneInfo> BundleSceneInfo => All<SceneInfo>(ControlFileType.Scene);
    public static Dictionary<string, List<string>> BundleModelDependencies => All<List<string>>(ControlFileType.ModelDependencies);

    /// <summary>
    /// The cast holds only while Empty has a list of the same T at this index: Link is 5, and entry
    /// 5 there holds LinkInfo.
    /// </summary>
    static Dictionary<string, T> All<T>(ControlFileType type) => (Dictionary<string, T>)files[(int)type].GetEnumerator();

    /// <summary>
    /// Dependencies alone use the joining kind: if level 0 names [a] under a key and level 1 names
    /// [b], the result is [a, b], where the other lists would keep [b].
    /// </summary>
    static IControlFile[] Empty() =>
    [
        new AssetBundleControlFile<VersionInfo>(names[0]),
        new AssetBundleControlFile<List<string>>(names[1]),
        new AssetBundleControlFile<List<string>>(names[2]),
        new AssetBundleControlFile<Dictionary<string, string>>(names[3]),
        new AssetBundleStringControlFile(names[4]),
        new AssetBundleControlFile<LinkInfo>(names[5]),
        new AssetBundleControlFile<SceneInfo>(names[6]),
        new AssetBundleControlFile<List<string>>(names[7])
    ];

    // The lists of the levels 0 to the given one. They hold together or not at all: a file that fails is asked for until it comes.
    public Steps ReadWWW(string folder, int maximumUnlockIndex)
    {
        var read = Empty();
        // A maximum of 2 reads Unlock0, Unlock1 and Unlock2 in that order, which the merging
        // relies on.
        for (int level = 0; level <= maximumUnlockIndex; level++)
        {
            string address = $"{folder}Unlock{level}/";     // a later level's lists add to those before them
            // ConvertAll calls Run for the whole set before the first wait; the next level begins
            // only when each of these has ended.
            foreach (var reading in Array.ConvertAll(read, file => Run(Read(file, address + file.GetFileName(), level))))
                yield return reading;
        }
        files = read;
    }

    // The lists of one folder.
    public Steps ReadWWW(string folder)
    {
        var read = Empty();
        foreach (var file in read) yield return Wait.For(Read(file, folder + file.GetFileName(), 0));
        files = read;
    }

    static Steps Read(IControlFile file, string address, int level)
    {
        var import = new WWWImportControlFile();
        while (true)
        {
            yield return Wait.For(import.Load(address));
            // A text that arrives but cannot be parsed is asked for again like a failed load.
            // ReadFile changes nothing when it returns false, so a repeat adds no names twice.
            if (import.Error == null && file.ReadFile(import.Text, level)) yield break;
            Log.Warn($"{address}: {import.Error ?? "no list"}");
            yield return Wait.RealSeconds(RetryDelay);
        }
    }

    // The lists of a folder on this machine; what is missing there counts as empty.
    public IControlFile[] ReadFileSteam(string folder)
    {
        var read = Empty();
        foreach (var file in read)
        {
            var import = new StreamImportControlFile();
            import.Load(Path.Combine(folder, file.GetFileName()));
            // A damaged list stays empty, and the others are still taken.
            if (import.Text != "" && !file.ReadFile(import.Text)) Log.Warn($"{file.GetFileName()} in {folder} is damaged.");
        }
        return files = read;
    }
}

/// <summary>
/// The values are indexes into the array, so a new kind needs the same position here, in names and
/// in Empty, before Count.
/// </summary>
public enum ControlFileType { Version, Content, Scriptable, Shader, Dependencies, Link, Scene, ModelDependencies, Count }
