using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>What always stands beside the streets, outside the towns too: post boxes, shops and heliports; and the signs with the day's news.</summary>
static class Roadside
{
    /// <summary>Their rows in the table of facilities.</summary>
    public const int PostOffice = 3,
        Store = 1;

    /// <summary>Units from which a heliport is seen.</summary>
    const double Reach = 1700;

    /// <summary>None as long as the player would find them shut.</summary>
    public static Post[] PostBoxes(Call call, Spot at)
    {
        var office = Array.Find(call.Master.Tables.Facilities, shop => shop.FacilityId == PostOffice)!;
        if (Story.Part(call).Episode.EpisodeNum < office.UnlockValue)
            return [];
        return
        [
            .. from lying in Surroundings.BesideDoors(call, Surroundings.PostBoxes, at)
            select Surroundings.Put(
                new Post
                {
                    PostId = IdOf(lying),
                    Name = "ポスト",
                    LocationSourceType = LocationSourceType.Post,
                    FacilityId = PostOffice,
                },
                lying
            ),
        ];
    }

    public static ConvenienceStore[] Stores(Call call, Spot at) =>
        [
            .. Surroundings
                .Stores.Around(at, call.Now)
                .Select(lying =>
                    Surroundings.Put(
                        new ConvenienceStore
                        {
                            Id = IdOf(lying),
                            Name = "あかり屋",
                            LocationSourceType = LocationSourceType.ConvenienceStore,
                            FacilityId = Store,
                            Rotate = ToStreet(lying.At),
                        },
                        lying
                    )
                ),
        ];

    public static Heliport[] Heliports(Call call, Spot at) =>
        Array.FindAll(call.Master.Tables.Heliports, heliport => (PlaceOf(heliport) - at).Length < Reach);

    public static Spot HeliportNear(Call call, Spot at) =>
        call.Master.Tables.Heliports.Select(PlaceOf).MinBy(place => (place - at).Length);

    static Spot PlaceOf(Heliport heliport) => heliport.LatLng.ToSpot();

    /// <summary>Each sign tells something else; who has read one finds it gone.</summary>
    public static InformationSpot[] News(Call call, Spot at, Taken taken)
    {
        var all = NewsRules.Published(call);
        return
        [
            .. from lying in Surroundings.BesideDoors(call, Surroundings.News, at)
            where !taken.Has(lying)
            let news = all[lying.Dice.Next(all.Length)]
            select Surroundings.Put(
                new InformationSpot
                {
                    UniqueId = lying.Id,
                    NewsId = news.Id,
                    AssetId = news.Id,
                    Name = "お知らせ",
                    LocationSourceType = LocationSourceType.InformationSpot,
                    EndAt = lying.Until,
                },
                lying
            ),
        ];
    }

    static int IdOf(Lying lying) => (int)(lying.Luck >> 1);

    /// <summary>Degrees in which a house's front looks at the street.</summary>
    static float ToStreet(Spot at)
    {
        var map = Land.TileAt(at);
        var inTile = at - map.Tile.Corner;
        var way = map.NearestStreet(inTile) is { } street ? street.At - inTile : new Spot(0, 1);
        return (float)double.RadiansToDegrees(Math.Atan2(way.X, -way.Y));
    }
}
