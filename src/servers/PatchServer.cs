using System;
using System.IO;
using System.Threading.Tasks;
using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Servers;

/// Serves the packed content: the control files of every unlock level, and the bundles.
public static class PatchServer
{
    /// The ending of the control files. Levels that bring nothing new have none on disk, and the client asks for all the same.
    const string ControlFile = ".abr";

    /// Starts the server for the content of a folder, by default the one that the build packs into.
    public static Task<LoopbackServer> Start(string? folder = null) => LoopbackServer.Start(app => Map(app, folder));

    public static void Map(WebApplication app, string? folder)
    {
        var root = Path.GetFullPath(folder ?? BuiltIn.PackedFolder) + Path.DirectorySeparatorChar;
        app.MapGet("/{release}/{**file}", context => Answer(context, root));
    }

    static async Task Answer(HttpContext context, string root)
    {
        var path = Path.GetFullPath(Path.Combine(root, (string?)context.Request.RouteValues["file"] ?? ""));
        if (path.StartsWith(root, StringComparison.Ordinal) && File.Exists(path)) await context.Response.SendFileAsync(path);
        else if (path.EndsWith(ControlFile, StringComparison.Ordinal)) await context.Response.WriteAsync("{}");
        else context.Response.StatusCode = StatusCodes.Status404NotFound;
    }
}
