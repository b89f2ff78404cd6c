using Brevant.Live;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>What was really played in a live, as its partner recorded it. Any thread adds and reads.</summary>
sealed class PlayedRecords
{
    readonly List<(long Tick, byte[] Record)> records = [];
    readonly Dictionary<int, TrackInfo> present = [];

    /// <summary>Adds a sample, a track that comes or changes, or one that ends.</summary>
    public void Add(byte[] record)
    {
        lock (records)
            records.Add((Note(StaticSerializer.Deserialize(record)), record));
    }

    /// <summary>The records in the order in which they were added.</summary>
    public byte[][] All
    {
        get
        {
            lock (records)
                return [.. records.Select(one => one.Record)];
        }
    }

    /// <summary>Whoever recorded is gone: what he left on the stage goes too.</summary>
    public void Clear(long tick)
    {
        lock (records)
            foreach (var info in present.Values.ToArray())
            {
                info.Tick = tick;
                Add(StaticSerializer.Serialize(new RemoveTrackData { Info = info }));
            }
    }

    long Note(object record)
    {
        switch (record)
        {
            case MediaTrackData data:
                return data.Tick;
            case RemoveTrackData gone:
                present.Remove(gone.Info.TrackID);
                return gone.Info.Tick;
            case TrackInfo info:
                present[info.TrackID] = info;
                return info.Tick;
            default:
                throw new FormatException($"{record.GetType().Name} is no part of a live");
        }
    }

    /// <summary>Those up to that moment from the given place on, which moves along. Each reader gets copies of his own.</summary>
    public List<(long Tick, object Record)> Take(ref int place, long until)
    {
        var taken = new List<(long, object)>();
        lock (records)
            for (; place < records.Count && records[place].Tick <= until; place++)
                taken.Add((records[place].Tick, StaticSerializer.Deserialize(records[place].Record)));
        return taken;
    }
}
