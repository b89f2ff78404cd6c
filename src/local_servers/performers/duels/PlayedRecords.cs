using Brevant.Live;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// What was really played in a live, as its partner recorded it. Any thread adds and reads.
sealed class PlayedRecords
{
    readonly List<(long Tick, byte[] Record)> records = [];

    /// A sample, a track that comes or changes, or one that ends.
    public void Add(byte[] record)
    {
        var tick = StaticSerializer.Deserialize(record) switch
        {
            MediaTrackData data => data.Tick,
            RemoveTrackData gone => gone.Info.Tick,
            TrackInfo info => info.Tick,
            var other => throw new FormatException($"{other.GetType().Name} is no part of a live"),
        };
        lock (records)
            records.Add((tick, record));
    }

    /// Those up to that moment from the given place on, which moves along. Each reader gets copies of his own.
    public List<object> Take(ref int place, long until)
    {
        var taken = new List<object>();
        lock (records)
            for (; place < records.Count && records[place].Tick <= until; place++)
                taken.Add(StaticSerializer.Deserialize(records[place].Record));
        return taken;
    }
}
