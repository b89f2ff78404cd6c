using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Tables;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>The people of the town in the audience, so that no live is empty: they write what fits the moment (`audience.csv`), clap and give. A live that is seen again has the same crowd with the same comments.</summary>
sealed class Crowd(MasterData master, CsvTable audience, Playbill live)
{
    /// <summary>User levels for each colour of a comment, so that only few comments stand out.</summary>
    const int LevelsOfColor = 5;

    /// <summary>The number of successive lives in which the crowd's lines differ.</summary>
    const int Turns = 5;

    /// <summary>Least and most milliseconds between two comments, claps or gifts.</summary>
    static readonly (int, int) Comments = (3200, 9800),
        Claps = (1500, 6000),
        Gifts = (45000, 100000);

    /// <summary>What people write when all that fits the moment has been said.</summary>
    const string Meanwhile = "Meanwhile";

    /// <summary>Milliseconds into the show in which people still write about its beginning.</summary>
    const int Arriving = 12000;

    /// <summary>How many crackers go off at once.</summary>
    static readonly (int Least, int Most) Crackers = (3, 25);

    readonly Random lot = new(live.LiveId);
    readonly Random clapLot = new(live.LiveId);

    /// <summary>How often each line has been said.</summary>
    readonly Dictionary<string, int> said = [];
    int written,
        comment = Playbill.DoorsTick,
        claps = Playbill.FirstTick,
        gift = Playbill.FirstTick + Gifts.Item1;

    /// <summary>Who wrote last, and what: nobody writes twice in a row, except for lines that are his alone, and no line comes twice in a row.</summary>
    User? last;
    string lastWords = "";

    /// <summary>Names who isn't there now, since a viewer's story has him elsewhere. Somebody else writes in his place.</summary>
    public Func<string?> Missing { get; init; } = () => null;

    /// <summary>Writes, claps and gives up to that tick. Call it shortly before, since the programme may still change.</summary>
    public void Play(Guestbook guests, long until)
    {
        lock (lot)
            for (int tick; (tick = Math.Min(comment, Math.Min(claps, gift))) < Math.Min(until, live.EndTick); )
                if (tick == comment)
                {
                    Write(guests, tick, OccasionsOf(tick));
                    comment += Next(lot, Comments);
                }
                else if (tick == claps)
                {
                    guests.Clap(tick, Next(clapLot, Crackers));
                    claps += Next(clapLot, Claps);
                }
                else
                {
                    Give(guests, tick);
                    gift += Next(lot, Gifts);
                }
    }

    /// <summary>How many crackers go off in a live that takes so long, also when nobody has watched it.</summary>
    public static int CountClaps(int live, TimeSpan length)
    {
        var lot = new Random(live);
        var count = 0;
        for (var time = 0; time < length.TotalMilliseconds; time += Next(lot, Claps))
            count += Next(lot, Crackers);
        return count;
    }

    static int Next(Random lot, (int Least, int Most) range) => lot.Next(range.Least, range.Most);

    void Give(Guestbook guests, int tick)
    {
        var gifts = master.Tables.GiftItemList;
        var gift = gifts[lot.Next(gifts.Length)];
        if (gift.Id == Game.LiveShop.SmallBox)
            gift = gifts[0];
        var (giver, words) = Choose(tick, "Gift");
        guests.Gift(
            tick,
            new GiftNoticeData
            {
                ID = ++written,
                Name = giver.Name,
                UserID = giver.Id,
                Level = LevelOf(giver),
                GiftID = gift.Id.ToString(),
                Message = words,
                ProfImgURL = giver.ProfileImageUrl,
                UserNoticeType = (sbyte)gift.UserNoticeType,
            },
            GiftRecipe.WidthOf(gift.ObjectSize),
            fillsStage: GiftRecipe.FillsStage(gift)
        );
        guests.Earn(tick, giver, gift.LivePoint);
        Write(guests, tick + 3000, "GiftSeen");
    }

    /// <summary>Songs and talks have lines of their own, under their names.</summary>
    string[] OccasionsOf(int tick)
    {
        var (act, time) = live.At(tick);
        var (lastTick, last) = live.Acts().Last();
        var isLastSong = act.Song is not null && live.Acts().All(later => later.Tick <= tick || later.Act.Song is null);
        if (tick < Playbill.FirstTick + Arriving)
            return ["Begin"];
        if (tick > lastTick + last.Length / 2)
            return ["End"];
        if (act.Moods.LastOrDefault(mood => mood.At <= time).Occasion is { } own)
            return own.Split(' ');
        return act.Song is null ? [act.Name, act.Name, "Talk", "Talk", "Wave"]
            : isLastSong ? [act.Name, "Song", "Cheer", "LastSong"]
            : act.Song.Tempo < 100 ? [act.Name, "Slow", "Song"]
            : [act.Name, "Song", "Dance", "Cheer"];
    }

    /// <summary>Whoever has nothing new to say keeps silent.</summary>
    void Write(Guestbook guests, int tick, params string[] occasions)
    {
        var (who, words) = Choose(tick, occasions);
        if (said[words] > 1)
            return;
        guests.Comment(
            tick,
            new ChatData
            {
                ID = ++written,
                Name = who.Name,
                UserID = who.Id,
                Level = LevelOf(who),
                Message = words,
            }
        );
    }

    /// <summary>Some lines belong to one person, some are for one performer, while she is on the stage.</summary>
    (User Who, string Words) Choose(int tick, params string[] occasions)
    {
        var act = live.At(Math.Max(tick, Playbill.FirstTick)).Act;
        lot.Shuffle(occasions);
        string[] order = [.. occasions, Meanwhile];
        var lines = audience
            .Rows.Index()
            .Where(one => order.Contains(one.Item["On"]))
            .Where(one => one.Item["PellomaId"] == "" || act.Cast.Contains(one.Item.Number("PellomaId")))
            .Where(one => IsThere(one.Item["Name"]))
            .GroupBy(one =>
                (
                    one.Item["Text"] == lastWords,
                    said.GetValueOrDefault(one.Item["Text"]),
                    TurnOf(one.Index, one.Item["On"], act),
                    Array.IndexOf(order, one.Item["On"])
                )
            )
            .MinBy(rows => rows.Key)!
            .Select(one => one.Item)
            .ToArray();
        var line = lines[lot.Next(lines.Length)];
        lastWords = line["Text"];
        said[lastWords] = said.GetValueOrDefault(lastWords) + 1;
        last = master.Neighbours.FirstOrDefault(user => user.Name == line["Name"])
            ?? lot.GetItems(master.Neighbours.Where(user => user != last && IsThere(user.Name)).ToArray(), 1)[0];
        return (last, lastWords);

        bool IsThere(string name) => !act.Players.Contains(name) && name != Missing();
    }

    /// <summary>
    /// Whoever watches several lives reads other lines in each: even a live that uses up the lines of two turns leaves new ones for the next live.
    /// The same song is sung again soon, so its own lines have only two turns. Lines for any moment (`Meanwhile`) wait until those that fit have been said.
    /// </summary>
    int TurnOf(int line, string on, Act act) =>
        on == act.Name ? (line + live.LiveId) % 2 : (line + 2 * live.LiveId) % Turns + (on == Meanwhile ? 1 : 0);

    static int LevelOf(User user) => Math.Max(1, (user.RankGauge?.Level ?? 1) / LevelsOfColor);
}
