namespace Pictures;

/// <summary>
/// The pictures behind the story's people, by the words with which its scenes begin: `scene 駅前 evening`.
/// People stand in the lower half and talk at its end, so that what tells the place lies beside and above them.
/// </summary>
static class StoryPlaces
{
    sealed record Place(string Word, string Name, Hour[] Hours, Action<Diorama> Build);

    static readonly Place[] places =
    [
        new("駅前", "Station", [Hour.Morning, Hour.Day, Hour.Evening, Hour.Night], Outdoors.Station),
        new("夜の町", "NightTown", [Hour.Night], Outdoors.NightTown),
        new("けいじ板", "NoticeBoard", [Hour.Night], Closer.NoticeBoard),
        new("町かど", "Corner", [Hour.Day, Hour.Evening, Hour.Night], Outdoors.Corner),
        new("遠い駅", "FarStation", [Hour.Morning, Hour.Day, Hour.Evening, Hour.Night], Outdoors.FarStation),
        new("戸口", "Doorstep", [Hour.Day, Hour.Evening], Outdoors.Doorstep),
        new("楽屋口", "StageDoor", [Hour.Morning, Hour.Evening, Hour.Night], Outdoors.StageDoor),
        new("森", "Forest", [Hour.Morning, Hour.Day, Hour.Evening, Hour.Night], Outdoors.Forest),
        new("橋", "Bridge", [Hour.Day, Hour.Night], Outdoors.Bridge),
        new("川べり", "Riverside", [Hour.Day, Hour.Evening, Hour.Night], Outdoors.Riverside),
        new("石の台", "StoneTable", [Hour.Morning], Outdoors.StoneTable),
        new("郵便局", "PostOffice", [Hour.Morning, Hour.Evening, Hour.Night], Indoors.PostOffice),
        new("客席", "Seats", [Hour.Night], Indoors.Seats),
        new("満員の客席", "FullHouse", [Hour.Night], Indoors.FullHouse),
        new("みんなのステージ", "Feast", [Hour.Evening], Indoors.Feast),
        new("ステージ", "Stage", [Hour.Evening], Indoors.Stage),
        new("倉庫", "Storehouse", [Hour.Night], Indoors.Storehouse),
        new("ラジオ局", "Radio", [Hour.Day, Hour.Night], Indoors.Radio),
        new("ホーム", "Platform", [Hour.Night], Indoors.Platform),
        new("地下鉄", "Subway", [Hour.Night], Indoors.Subway),
        new("古いホール", "OldHall", [Hour.Evening, Hour.Night], Indoors.OldHall),
        // What the words of a scene are about, large above its people.
        new("さかさの切手", "TurnedStamp", [Hour.Day], Closer.Card),
        new("ハガキの山", "CardTowers", [Hour.Day], Closer.Towers),
        new("光る小箱", "ShiningBox", [Hour.Morning], Closer.Box),
        new("マダカメのトンネル", "SubwayGuest", [Hour.Night], Indoors.SubwayGuest),
        new("森の倉庫", "ForestStore", [Hour.Evening], Outdoors.ForestStore),
        new("赤信号", "RedLight", [Hour.Evening], Outdoors.RedLight),
        new("青信号", "GreenLight", [Hour.Evening], Outdoors.GreenLight),
        new("森の列", "ForestParade", [Hour.Evening], Closer.Parade),
        new("線路の列", "RailParade", [Hour.Night], Closer.RailParade),
        new("となりの戸口", "NextDoor", [Hour.Day], Outdoors.NextDoor),
        new("あいた戸口", "OpenDoor", [Hour.Evening], Outdoors.OpenDoor),
        new("空の下", "OpenSky", [Hour.Night], Outdoors.OpenSky),
        new("四角い雲", "SquareCloud", [Hour.Night], Outdoors.SquareCloud),
        new("空をふさぐ箱", "StationUnderBox", [Hour.Night], Outdoors.StationUnderBox),
        new("町より大きな箱", "TownUnderBox", [Hour.Night], Outdoors.TownUnderBox),
        new("雨の夕方", "Rain", [Hour.Evening], RainyDay.Empty),
        new("雨の楽屋口", "RainyDoor", [Hour.Evening], RainyDay.Door),
        new("ひとりの客", "LoneGuest", [Hour.Night], RainyDay.Guest),
        new("赤いかさ", "RedUmbrella", [Hour.Evening], RainyDay.Umbrella),
        // The opening's film names each of its pictures by what is in it.
        new("机の上の小さな日本", "Film01", [Hour.Day], Film.Desk),
        new("指でさわれそうな駅と町", "Film02", [Hour.Day], Film.Touch),
        new("戸口でもじもじする人", "Film03", [Hour.Day], Film.Shy),
        new("切手をはる手と、とんでいくギフト", "Film04", [Hour.Day], Film.Stamp),
        new("たなのすみの、ほこりをかぶった箱", "Film05", [Hour.Evening], Film.Dust),
        new("夕ぐれの色にそまって歩きだす箱", "Film06", [Hour.Evening], Film.Walk),
        new("むらさきのコマ、やかん、ふとんの行列", "Film07", [Hour.Evening], Film.Parade),
        new("ひかり玉が当たり、ほどける毛糸玉", "Film08", [Hour.Evening], Film.Loosen),
        new("朝の道に立つ、小さなロボットの後ろすがた", "Film09", [Hour.Morning], Film.Road),
        new("郵便局のドアが開く", "Film10", [Hour.Morning], Film.Door),
        // The comics of the lives are named in the same way.
        new("楽屋口に来たマチボウケ", "Comic01", [Hour.Night], Comics.AtTheDoor),
        new("舞台のチーズ", "Comic02", [Hour.Night], Comics.Cheese),
        new("穴からのぞくねずみ", "Comic03", [Hour.Night], Comics.Hole),
        new("ライトを持つ見はり", "Comic04", [Hour.Night], Comics.Guard),
        new("チーズをはこぶねずみ", "Comic05", [Hour.Night], Comics.Carry),
        new("ライトに当たったねずみ", "Comic06", [Hour.Night], Comics.Caught),
    ];

    /// <summary>The path of a place's picture at an hour, such as "駅前" and "evening". A place without that hour has its first one instead.</summary>
    public static string? Find(string word, string hour) =>
        Array.Find(places, place => place.Word == word) is { } place ? PathOf(place, HourOf(place, hour)) : null;

    public static IEnumerable<(string Path, Func<byte[]> Draw)> All() =>
        from place in places
        from hour in place.Hours
        select (PathOf(place, hour), (Func<byte[]>)(() => Draw(place.Build, hour)));

    /// <summary>The light at the end of drawing each picture, since rooms change it.</summary>
    public static IEnumerable<(string Path, Func<Hour> Light)> Lights() =>
        from place in places
        from hour in place.Hours
        select (
            PathOf(place, hour),
            (Func<Hour>)(
                () =>
                {
                    var diorama = new Diorama(hour) { IsDeserted = true };
                    place.Build(diorama);
                    return diorama.Hour;
                }
            )
        );

    static string PathOf(Place place, Hour hour) => $"Story/Places/{place.Name}{hour.Name}";

    /// <summary>A place without its people, for whoever adds some.</summary>
    public static Diorama Build(string word, string hour)
    {
        var place = Array.Find(places, place => place.Word == word)!;
        var diorama = new Diorama(HourOf(place, hour));
        place.Build(diorama);
        return diorama;
    }

    static Hour HourOf(Place place, string hour) =>
        Array.Find(place.Hours, known => known.Name.Equals(hour, StringComparison.OrdinalIgnoreCase)) ?? place.Hours[0];

    static byte[] Draw(Action<Diorama> build, Hour hour)
    {
        var diorama = new Diorama(hour);
        build(diorama);
        return diorama.Jpeg();
    }
}
