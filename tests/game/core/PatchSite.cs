using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Servers;

namespace Game.Tests;

/// A patch server whose bundles and lists a test writes down in a few lines. It remembers what was asked for.
public sealed class PatchSite : IDisposable
{
    readonly Dictionary<string, byte[]> files = [];
    readonly Dictionary<int, Dictionary<string, Dictionary<string, object>>> lists = [];
    readonly LoopbackServer server;

    public readonly List<string> Asked = [];

    /// Paths that fail, and how often.
    public readonly Dictionary<string, int> Failing = [];

    public PatchSite() => server = LoopbackServer.Start(app => app.MapGet("/Android_20190925/{**file}", Answer)).Result;

    public string Url => server.Url + "/";

    async System.Threading.Tasks.Task Answer(HttpContext context, string file)
    {
        byte[]? answer = null;
        lock (files)
        {
            Asked.Add(file);
            if (Failing.GetValueOrDefault(file) > 0) Failing[file]--;
            else answer = files.GetValueOrDefault(file) ?? (file.EndsWith(".abr") ? Encoding.UTF8.GetBytes(List(file)) : null);
        }
        if (answer != null) await context.Response.Body.WriteAsync(answer);
        else context.Response.StatusCode = 404;
    }

    string List(string file)
    {
        int level = int.Parse(file["Unlock".Length..file.IndexOf('/')]);
        var name = Path.GetFileNameWithoutExtension(file)["uqz_".Length..];
        return JsonRecord.Write(lists.GetValueOrDefault(level)?.GetValueOrDefault(name) ?? []);
    }

    /// Puts an entry into a list of an unlock level.
    public PatchSite List(int level, string name, string key, object value)
    {
        if (!lists.TryGetValue(level, out var all)) lists[level] = all = [];
        if (!all.TryGetValue(name, out var list)) all[name] = list = [];
        list[key] = value;
        return this;
    }

    /// Adds a bundle with a text, "Note", and an object and a text that are both called "Thing", after those that it needs.
    public PatchSite Add(string category, string name, int level = 0, int version = 1, int size = 10, params string[] needs)
    {
        var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create))
        {
            using (var note = new StreamWriter(zip.CreateEntry("Note.txt").Open())) note.Write($"{name} {version}");
            using (var label = new StreamWriter(zip.CreateEntry("Thing.txt").Open())) label.Write("A thing");
            using (var thing = new StreamWriter(zip.CreateEntry("Thing.xml").Open())) thing.Write("<Object />");
        }
        files[$"Unlock{level}/{category}/{name}.uqz"] = archive.ToArray();
        List(level, "versions", name, new VersionInfo { version = version, category = category, size = size, unlockindex = level });
        List(level, "modelDependencies", name, needs);
        var known = lists[level].GetValueOrDefault("dependencies")?.GetValueOrDefault(category) as string[] ?? [];
        return List(level, "dependencies", category, known.Append(name).ToArray());
    }

    /// What was asked for since the last question, lists left out.
    public string[] Bundles()
    {
        lock (files)
        {
            var bundles = Asked.Where(file => file.EndsWith(".uqz")).ToArray();
            Asked.Clear();
            return bundles;
        }
    }

    public void Dispose() => server.DisposeAsync().AsTask().Wait();
}
