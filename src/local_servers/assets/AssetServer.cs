using LocalServers.Assets.Recipes;
using LocalServers.Game;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace LocalServers.Assets;

/// Serves bundles with their manifest, pictures of the web and films.
public sealed class AssetServer(ServerSettings settings) : ILocalServer
{
    readonly Troubles troubles = new(settings.DataFolder);

    string PackedFolder => Path.Combine(settings.ContentFolder, settings.MakesContent ? ".packed" : ".packed/plain");

    /// What the title hands to clients.
    public string ManifestHash { get; private set; } = "";

    /// Packs what has changed, with all cores, and returns when everything is there.
    public void Pack()
    {
        var packer = new Packer(settings.ContentFolder, PackedFolder, settings.MakesContent ? AllRecipes.List : []);
        packer.Progress += static (done, all) =>
        {
            if (done == all || done % 100 == 0)
                Console.WriteLine($"packed {done} of {all} bundles");
        };
        ManifestHash = packer.Pack();
    }

    public void Start(IEndpointRouteBuilder routes)
    {
        Serve(routes, "/assets/a/", Path.Combine(PackedFolder, "a"));
        Serve(routes, "/assets/m/", Path.Combine(settings.ContentFolder, "movies"));
        Serve(routes, "/web/img/", Path.Combine(settings.ContentFolder, "web"));
    }

    public void Dispose() { }

    void Serve(IEndpointRouteBuilder routes, string address, string folder) =>
        routes.MapGet(address + "{**file}", async (string file, HttpContext context) =>
        {
            var trouble = troubles.For(context.Request.Path);
            if (trouble?.Late > 0)
                await Task.Delay(trouble.Late, context.RequestAborted);
            if (trouble?.Status is { } status)
                return Results.StatusCode(status);
            if (Find(folder, file) is not { } path)
            {
                Console.WriteLine($"there is no asset {address}{file}");
                return Results.NotFound();
            }
            if (trouble is { Cut: true })
            {
                await SendHalf(path, context);
                return Results.Empty;
            }
            return trouble is { Garbled: true }
                ? Results.Bytes(Damaged(path))
                : Results.File(path, "application/octet-stream");
        });

    static async Task SendHalf(string path, HttpContext context)
    {
        byte[] content = File.ReadAllBytes(path);
        context.Response.ContentLength = content.Length;
        await context.Response.Body.WriteAsync(content.AsMemory(0, content.Length / 2));
        await context.Response.Body.FlushAsync();
        context.Abort();
    }

    /// With its last byte turned round.
    static byte[] Damaged(string path)
    {
        byte[] content = File.ReadAllBytes(path);
        content[^1] ^= 0xFF;
        return content;
    }

    /// None when it isn't there, or lies outside of the folder.
    static string? Find(string folder, string file)
    {
        string path = Path.GetFullPath(Path.Combine(folder, file));
        return path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(path)
            ? path
            : null;
    }
}
