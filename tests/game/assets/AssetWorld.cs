/*
 * Runs a local asset server with files of a test's choosing, together with the engine that loads
 * from it. Callers write files and then call Serve, which packs them and sets Url and
 * ManifestHash; files written later need another Serve. Step, Until and Finish drive the engine
 * while requests run. One temporary folder holds the content and the list of troubles.
 */
using System.Net;
using System.Text;
using Brevant;
using Brevant.DesktopPhone;
using LocalServers;
using LocalServers.Assets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.Logging;

namespace Tests.Game.Assets;

/// <summary>An asset server with content of its own, and the engine to load it into.</summary>
public sealed class AssetWorld : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("assets-test").FullName;
    readonly Tests.Engine.BareEngine engine = new();
    WebApplication? web;

    public AssetWorld() => PhoneClasses.Register();

    public string Url { get; private set; } = "";
    public string ManifestHash { get; private set; } = "";
    /// <summary>
    /// Lies in the engine's data folder, so it outlasts another Serve.
    /// </summary>
    public string CacheFolder => Path.Combine(engine.DataFolder, "cache", "AssetBundle");

    public AssetWorld Write(string file, string text) => Write(file, Encoding.UTF8.GetBytes(text));

    public AssetWorld Write(string file, byte[] content)
    {
        var path = Path.Combine(folder, "content", "bundles", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, content);
        return this;
    }

    /// <summary>
    /// The seed makes the noise repeatable. Base64 makes the text longer than size: 200000 bytes
    /// become 266668 letters.
    /// </summary>
    public AssetWorld Write(string file, int size, int seed)
    {
        var noise = new byte[size];
        new Random(seed).NextBytes(noise);
        return Write(file, Convert.ToBase64String(noise));
    }

    /// <summary>Lets requests fail as a list in `troubles.json` does.</summary>
    public void Trouble(string requests) =>
        File.WriteAllText(Path.Combine(folder, "troubles.json"), $$"""{ "requests": [{{requests}}] }""");

    public AssetWorld Serve()
    {
        web?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // Port 0 lets the system pick a free one, so Url can be read only after the start.
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        web = builder.Build();
        var server = new AssetServer(
            new ServerSettings
            {
                DataFolder = folder,
                ContentFolder = Path.Combine(folder, "content"),
                MakesContent = false,
            }
        );
        server.Pack();
        server.Start(web);
        // Started on the thread pool, so its continuations don't need the thread that is blocked
        // here.
        Task.Run(() => web.StartAsync()).GetAwaiter().GetResult();
        Url = web.Urls.Single();
        ManifestHash = server.ManifestHash;
        GameProgram.UseServer(Url);
        return this;
    }

    public void Step(int frames = 1) => engine.Step(frames);

    public void Until(Func<bool> condition) => engine.StepUntil(condition);

    /// <summary>
    /// Returns after a failure too, so the caller has to check the outcome.
    /// </summary>
    public T Finish<T>(T loading)
        where T : Quorix.IFuture
    {
        Until(() => loading.Completed);
        return loading;
    }

    public void Dispose()
    {
        // The engine goes first, then the server it talks to, and last the folder that the server
        // reads.
        engine.Dispose();
        web?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Directory.Delete(folder, recursive: true);
    }
}
