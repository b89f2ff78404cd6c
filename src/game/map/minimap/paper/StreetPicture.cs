using System.IO.Compression;
using Country;

namespace Brevant;

/// <summary>Streets and parks of a tile of the folding map, painted from the tiles on which the robot walks.</summary>
static class StreetPicture
{
    public const int Side = 1024;
    const int Street = 0,
        Lane = 1,
        Park = 2;

    /// <summary>Part of the files' names. Raise it when streets are painted in another way, so that old pictures are no longer used.</summary>
    const int Edition = 1;

    static string Folder => Path.Combine(GoogleMapManager.CacheFolder, "Streets");

    /// <summary>Fills `picture`, whatever it holds. The first time this takes some tenths of a second on several threads; later the picture is read from the disk.</summary>
    public static void Get(Tile tile, byte[] picture)
    {
        var file = Path.Combine(Folder, $"{Edition}_{tile.Zoom}_{tile.X}_{tile.Y}");
        if (TryRead(file, picture))
            return;
        Paint(tile, picture);
        Keep(file, picture);
    }

    static bool TryRead(string file, byte[] picture)
    {
        if (!File.Exists(file))
            return false;
        try
        {
            using var packed = new DeflateStream(File.OpenRead(file), CompressionMode.Decompress);
            packed.ReadExactly(picture, 0, Side * Side * 4);
            return true;
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            return false;
        }
    }

    /// <summary>Writes the picture to the disk, whole or not at all. If the disk is full, it is painted again each time.</summary>
    static void Keep(string file, byte[] picture)
    {
        var unfinished = $"{file}.{Guid.NewGuid():N}";
        try
        {
            Directory.CreateDirectory(Folder);
            using (var packed = new DeflateStream(File.Create(unfinished), CompressionLevel.Fastest))
                packed.Write(picture, 0, Side * Side * 4);
            File.Move(unfinished, file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            AppLog.GoogleMap.Warning($"a picture of streets isn't kept: {error.Message}");
        }
    }

    static void Paint(Tile tile, byte[] picture)
    {
        Array.Clear(picture);
        int count = 1 << 16 - tile.Zoom,
            side = Side / count;
        var threads = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(Environment.ProcessorCount / 2, 1) };
        Parallel.For(0, count * count, threads, number =>
        {
            int column = number % count,
                row = number / count;
            var map = MapData.Atlas.Make(new(tile.X * count + column, tile.Y * count + row));
            // the picture's rows run from south to north
            var brush = new Brush(picture, column * side, Side - (row + 1) * side, side, side / map.Tile.Side);
            foreach (var region in map.Regions)
                if (region.Kind is RegionKind.Park or RegionKind.Forest)
                    brush.Fill(region.Ring, Park);
            foreach (var road in map.Roads)
                if (road.Kind is RoadKind.Road or RoadKind.Arterial or RoadKind.Highway)
                    brush.Line(map.Nodes[road.From], map.Nodes[road.To], 1, Street);
                else if (road.Kind == RoadKind.Local)
                    brush.Line(map.Nodes[road.From], map.Nodes[road.To], .55f, Lane);
        });
    }

    /// <summary>Paints only within its own square of the picture, so that several brushes can work in parallel.</summary>
    readonly struct Brush(byte[] picture, int left, int low, int side, double scale)
    {
        Vector2 At(Spot spot) => new((float)(spot.X * scale), side - (float)(spot.Y * scale));

        public void Line(Spot from, Spot to, float half, int channel)
        {
            Vector2 a = At(from),
                way = At(to) - a;
            var length = Math.Max(way.LengthSquared(), 1e-6f);
            Each(
                Vector2.Min(a, a + way) - new Vector2(half + 1),
                Vector2.Max(a, a + way) + new Vector2(half + 1),
                channel,
                dot =>
                {
                    var along = Math.Clamp(Vector2.Dot(dot - a, way) / length, 0, 1);
                    return half + .5f - Vector2.Distance(dot, a + way * along);
                }
            );
        }

        /// <summary>Fills a polygon, which must be convex.</summary>
        public void Fill(Spot[] ring, int channel)
        {
            var corners = Array.ConvertAll(ring, At);
            Vector2 low = corners.Aggregate(Vector2.Min),
                high = corners.Aggregate(Vector2.Max);
            Each(low, high, channel, dot =>
            {
                var turns = 0;
                for (int i = 0, before = corners.Length - 1; i < corners.Length; before = i++)
                {
                    Vector2 edge = corners[i] - corners[before],
                        off = dot - corners[before];
                    turns += Math.Sign(edge.X * off.Y - edge.Y * off.X);
                }
                return Math.Abs(turns) == corners.Length ? 1 : 0;
            });
        }

        void Each(Vector2 from, Vector2 to, int channel, Func<Vector2, float> cover)
        {
            int right = Math.Min((int)MathF.Ceiling(to.X), side),
                top = Math.Min((int)MathF.Ceiling(to.Y), side);
            for (var y = Math.Max((int)from.Y, 0); y < top; y++)
            for (var x = Math.Max((int)from.X, 0); x < right; x++)
            {
                ref var dot = ref picture[((low + y) * Side + left + x) * 4 + channel];
                dot = Math.Max(dot, (byte)(Math.Clamp(cover(new(x + .5f, y + .5f)), 0, 1) * 255));
            }
        }
    }
}
