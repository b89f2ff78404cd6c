using Engine;
using LocalServers.Assets.Recipes;
using LocalServers.Assets.Workshop;
using LocalServers.Game;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace LocalServers.Assets;

/// <summary>Serves bundles with their manifest, pictures of the web and films.</summary>
public sealed class AssetServer(ServerSettings settings) : ILocalServer
{
    static readonly TimeSpan SignOfLife = TimeSpan.FromSeconds(10);

    readonly Troubles troubles = new(settings.DataFolder);

    string PackedFolder => Path.Combine(settings.ContentFolder, settings.MakesContent ? ".packed" : ".packed/plain");

    WorkshopProcess? workshop;
    Packer packer = null!;

    /// <summary>What the title hands to clients, so that they find the manifest.</summary>
    public string ManifestHash { get; private set; } = "";

    /// <summary>Packs what has changed, but for sounds and pictures that take long: these are made when somebody asks for them.</summary>
    public void Pack()
    {
        packer = NewPacker();
        ManifestHash = packer.Pack();
        const int Named = 5;
        if (packer.Damaged.Count > 0)
            Console.WriteLine(
                $"Damaged content is made anew, {packer.Damaged.Count} bundles: {string.Join(", ", packer.Damaged.Take(Named))}"
            );
        workshop = new WorkshopProcess(settings, PackedFolder, packer.Later);
        workshop.Progress += static (done, all) => Tell("Making sounds and pictures", done, all);
    }

    /// <summary>Packs everything, also what takes long, with all cores.</summary>
    public void PackAll()
    {
        var packer = NewPacker();
        packer.Pack();
        packer.MakeAll();
    }

    /// <summary>Makes all missing bundles in the background, in the order in which a player meets them who is in this part of the story.</summary>
    public void MakeAhead(int storyPart) => workshop?.Begin(storyPart);

    public void Start(IEndpointRouteBuilder routes)
    {
        var bundles = Path.Combine(PackedFolder, "a");
        Serve(
            routes,
            "/vq/assets/a/",
            file => packer.Find(file) ?? Find(bundles, file),
            bundle => workshop?.Make(bundle)
        );
        Serve(routes, "/vq/assets/m/", file => Find(Path.Combine(settings.ContentFolder, "movies"), file));
        Serve(routes, "/vq/web/img/", file => Find(Path.Combine(settings.ContentFolder, "web"), file));
    }

    public void Dispose() => workshop?.Dispose();

    Packer NewPacker()
    {
        var packer = new Packer(settings.ContentFolder, PackedFolder, settings.MakesContent ? AllRecipes.List : []);
        packer.Progress += static (done, all) => Tell("Packing", done, all);
        return packer;
    }

    /// <summary>Shows the progress on one line of the terminal, and nothing where nobody sees that line grow.</summary>
    static void Tell(string what, int done, int all)
    {
        if (!Console.IsOutputRedirected)
            Console.Write($"\r{what}: {done} of {all}{(done == all ? "\n" : "")}");
    }

    void Serve(
        IEndpointRouteBuilder routes,
        string address,
        Func<string, string?> find,
        Func<string, Task?>? make = null
    ) => routes.MapGet(address + "{**file}", async (string file, HttpContext context) =>
        {
            var trouble = troubles.For(context.Request.Path);
            if (trouble?.Late > 0)
                await Task.Delay(trouble.Late, context.RequestAborted);
            if (trouble?.Status is { } status)
                return Results.StatusCode(status);
            var sent = make?.Invoke(file) is { } making ? await SendMark(making, context.Response.Body) : 0;
            if (find(file) is not { } path)
            {
                Console.WriteLine($"there is no asset {address}{file}");
                return Results.NotFound();
            }
            if (sent > 0)
            {
                await SendFrom(sent, path, context.Response.Body);
                return Results.Empty;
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

    /// <summary>Sends the first bytes of a bundle one by one while it is still being made, since clients give up after half a minute without a byte. Returns how many were sent.</summary>
    static async Task<int> SendMark(Task making, Stream body)
    {
        var sent = 0;
        for (; sent < BundleWriter.Mark.Length && await Task.WhenAny(making, Task.Delay(SignOfLife)) != making; sent++)
        {
            await body.WriteAsync(BundleWriter.Mark.Slice(sent, 1));
            await body.FlushAsync();
        }
        await making;
        return sent;
    }

    static async Task SendFrom(int offset, string path, Stream body)
    {
        await using var file = File.OpenRead(path);
        file.Position = offset;
        await file.CopyToAsync(body);
    }

    static async Task SendHalf(string path, HttpContext context)
    {
        var content = File.ReadAllBytes(path);
        context.Response.ContentLength = content.Length;
        await context.Response.Body.WriteAsync(content.AsMemory(0, content.Length / 2));
        await context.Response.Body.FlushAsync();
        context.Abort();
    }

    /// <summary>The file with its last byte changed.</summary>
    static byte[] Damaged(string path)
    {
        var content = File.ReadAllBytes(path);
        content[^1] ^= 0xFF;
        return content;
    }

    /// <summary>The path of a file in the folder; null when it isn't there, or lies outside.</summary>
    static string? Find(string folder, string file)
    {
        var path = Path.GetFullPath(Path.Combine(folder, file));
        return path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(path)
            ? path
            : null;
    }
}
