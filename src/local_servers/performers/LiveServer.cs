using Brevant.Net;
using LocalServers.Assets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quorix.Pelloma;
using Quorix.Pelloma.Streaming;

namespace LocalServers.Performers;

/// Gives lives to their viewers: as files at `/live`.
public sealed class LiveServer(ServerSettings settings) : ILocalServer
{
    const string Address = "/live/";

    readonly Lock gate = new();
    readonly Dictionary<int, LiveFiles> lives = [];
    readonly Lazy<SongBook> songs = new(() => new SongBook(new ContentFolder(settings.ContentFolder)));

    public void Start(IEndpointRouteBuilder routes)
    {
        Brevant.Live.StaticSerializerWrapper.Init();
        routes.MapGet(Address + "{live:int}/master", (int live) => Send(_ => Master(live), live));
        routes.MapGet(Address + "{live:int}/playlist", (int live) => Send(files => files.Archive(), live));
        routes.MapGet(Address + "{live:int}/playlist_meta.bytes", (int live) => Send(files => files.Meta(), live));
        routes.MapGet(Address + "{live:int}/{seq:int}.bytes", (int live, int seq) =>
            Files(live).Segment(seq) is { } segment ? Results.Bytes(segment) : Results.NotFound()
        );
    }

    public void Dispose() { }

    /// What opens the recording of a live.
    public CdnResource Archive(int live, string serverUrl) =>
        new()
        {
            BaseUrl = serverUrl + Address,
            MasterPlaylistPath = $"{live}/master",
            CdnCredentials = [],
        };

    IResult Send(Func<LiveFiles, object> answer, int live) => Results.Bytes(Serializer.Serialize(answer(Files(live))));

    static CdnMasterPlaylist Master(int live) =>
        new()
        {
            Locations =
            [
                new CdnPlaylistLocation
                {
                    Location = live.ToString(),
                    Filename = "playlist",
                    Duration = LiveFiles.SegmentLength,
                },
            ],
        };

    LiveFiles Files(int live)
    {
        lock (gate)
        {
            if (!lives.TryGetValue(live, out var files))
                lives.Add(live, files = new LiveFiles(new Playbill(live, [Dance("ToyBox", 1, 2, 3)])));
            return files;
        }
    }

    Act Dance(string song, params int[] cast) =>
        new ShowTable(Path.Combine(settings.ContentFolder, "shows", $"{song}.csv")).Perform(songs.Value, cast);
}
