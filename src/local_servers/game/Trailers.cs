/*
 * Announces the next live after one has ended and draws the picture for that notice. After returns
 * at most one trailer, whose path is made of the server's address, Address and the live's id.
 * Picture takes such an id, finds the live in the programme and returns its PNG, or null when the
 * programme has none. The id is all that links the two.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using Brevant.Net;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;
using SkiaSharp;
using Svg.Skia;

namespace LocalServers.Game;

/// <summary>What is announced after a live: once a day, when the next one begins, and that there is a town.</summary>
static class Trailers
{
    public const string Address = "/vq/trailers/";

    /// <summary>
    /// Keyed by the live's id and never emptied, so a picture keeps the title and hour it was first
    /// drawn with until the process ends. Requests at the same moment may draw twice, but GetOrAdd
    /// keeps one result.
    /// </summary>
    static readonly ConcurrentDictionary<int, byte[]> Drawn = [];

    public static Trailer[] After(Call call, LiveForUser live)
    {
        var today = call.Now.ToString("d", CultureInfo.InvariantCulture);
        if (call.Find<TrailerSeen>("")?.Day == today)
            return [];
        // Saved before the next live is looked up, so a day on which none follows counts as told
        // too.
        call.Save(new TrailerSeen { Day = today }, "");
        var next = Array.Find(LiveRules.Coming(call), other => other.Id != live.Id);
        return next is null
            ? []
            :
            [
                new Trailer
                {
                    Path = $"{call.Server.Address}{Address}{next.Id}.png",
                    ContentType = FlipContentType.Image,
                    ActionType = TrailerActionType.GoToMap,
                },
            ];
    }

    /// <summary>The live's poster with its hour.</summary>
    public static byte[]? Picture(GameServer server, string contentFolder, int id) =>
        server.Programme.Find(id, server.Clock.Now) is { } live
            ? Drawn.GetOrAdd(id, _ => Draw(live, new ContentFolder(contentFolder)))
            : null;

    static byte[] Draw(LiveForUser live, ContentFolder content)
    {
        var row = content.Tables.Lives.First(row => row.ThumbnailId == live.ThumbnailId);
        // The poster is embedded as base64, so the SVG refers to no outside file. The title is
        // encoded below because a bare & or < would break the XML.
        var poster = Convert.ToBase64String(PictureRecipe.Thumbnail(content, row).Read());
        using var svg = new SKSvg();
        svg.FromSvg(
            $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="576" height="576" font-family="M PLUS 1" text-anchor="middle" fill="#28264A">
              <rect width="576" height="576" fill="#FFF6E4"/>
              <text x="288" y="58" font-size="34" font-weight="800">つぎに会えるのは</text>
              <image x="48" y="100" width="480" height="270" href="data:image/png;base64,{poster}"/>
              <text x="288" y="444" font-size="34" font-weight="800">{WebUtility.HtmlEncode(live.Title)}</text>
              <text x="288" y="504" font-size="44" font-weight="900" fill="#D93A2C">{live.OnAirScheduleStartAt:H:mm}から</text>
            </svg>
            """
        );
        using var picture = new MemoryStream();
        svg.Save(picture, SKColors.Transparent);
        return picture.ToArray();
    }

    [Serializable]
    class TrailerSeen
    {
        public string Day = null!;
    }
}
