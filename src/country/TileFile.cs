/*
 * Packs a TileMap into a byte array and unpacks it again. The bytes carry no tags, so Write and
 * Read have to go through the same fields in the same order, and a change in one needs its match
 * in the other. Write numbers the names as it meets them and puts their table last; Read therefore
 * holds bare numbers until the end and only then builds what bears a name. Numbers are rounded to
 * fixed steps, so a map read back is close to the one written, not equal.
 */
using System.Text;

namespace Country;

/// <summary>Tiles as bytes, for a server, a cache or a test. Places are steps of 1/4096 of the tile's side, names are kept once.</summary>
public static class TileFile
{
    /// <summary>
    /// Has to change with the layout: Read throws for any other number, where it would otherwise
    /// misread the bytes without a sign.
    /// </summary>
    const byte Version = 2;

    public static byte[] Write(TileMap map)
    {
        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        List<string> names = [];
        // Numbers start at 1 because 0 means no name. A new name goes to the end, so the count is
        // its number: two different names get 1 and 2, and the first, met again, gets 1.
        int Name(string? name)
        {
            if (name is null)
                return 0;
            int index = names.IndexOf(name);
            if (index < 0)
                names.Add(name);
            return index < 0 ? names.Count : index + 1;
        }
        // Makes 8 steps to a unit at zoom 16 and 4 at zoom 15. A short ends at 32767 steps, so a
        // place may lie outside the tile, but less than eight sides from its corner.
        double step = 4096 / map.Tile.Side;
        void Place(Spot at)
        {
            file.Write((short)Math.Round(at.X * step));
            file.Write((short)Math.Round(at.Y * step));
        }
        // Takes parts from -1 to 1 only, as a direction of length 1 has them.
        void Way(Spot way)
        {
            file.Write((sbyte)Math.Round(way.X * 127));
            file.Write((sbyte)Math.Round(way.Y * 127));
        }
        // Too large a size stops at 255 steps. The callers choose the step: a half width times 4
        // reaches 63.75, a height times 2 reaches 127.5.
        void Small(double size) => file.Write((byte)Math.Min(255, Math.Round(size)));
        void Ring(Spot[] ring)
        {
            file.Write7BitEncodedInt(ring.Length);
            foreach (var at in ring)
                Place(at);
        }
        void Many<T>(ICollection<T> list, Action<T> write)
        {
            file.Write7BitEncodedInt(list.Count);
            foreach (var one in list)
                write(one);
        }

        file.Write(Version);
        foreach (
            int number in (int[])[map.Tile.X, map.Tile.Y, map.Tile.Zoom, Name(map.Prefecture), Name(map.Municipality)]
        )
            file.Write7BitEncodedInt(number);
        Many(map.Nodes, Place);
        Many(map.Roads, road =>
        {
            file.Write7BitEncodedInt(road.From);
            file.Write7BitEncodedInt(road.To);
            // The kind has the lower four bits, so kinds must stay below 16, the bit that marks a
            // bridge.
            file.Write((byte)((int)road.Kind | (road.Bridge ? 16 : 0)));
            file.Write7BitEncodedInt(Name(road.Name));
        });
        Many(map.Rim, road =>
        {
            Place(road.A);
            Place(road.B);
            file.Write((byte)road.Kind);
        });
        Many(map.Water, Ring);
        Many(map.Woods, Ring);
        Many(map.Regions, region =>
        {
            // The tone sits above the four bits of the kind, so only tones up to 15 come back
            // whole: kind 3 with tone 2 gives 35.
            file.Write((byte)((int)region.Kind | region.Tone << 4));
            file.Write7BitEncodedInt(Name(region.Name));
            Ring(region.Ring);
        });
        Many(map.Buildings, building =>
        {
            file.Write((byte)((int)building.Kind | building.Tone << 4));
            file.Write((byte)building.Form);
            file.Write7BitEncodedInt(Name(building.Name));
            Place(building.At);
            Way(building.Front);
            Small(building.HalfWidth * 4);
            Small(building.HalfDepth * 4);
            Small(building.Height * 2);
        });
        Many(map.Things, thing =>
        {
            file.Write((byte)thing.Kind);
            Place(thing.At);
            Way(thing.Front);
            Small(thing.Size * 4);
        });
        Many(map.Squares, square =>
        {
            file.Write7BitEncodedInt(Name(square.Name));
            Place(square.At);
            Small(square.Size * 2);
        });
        Many(map.Labels, label =>
        {
            file.Write7BitEncodedInt(Name(label.Name));
            file.Write(label.Prefecture);
            Place(label.At);
        });
        // Heights are kept in eighths as differences from the one before, with the sign folded
        // into the lowest bit, so that small steps down take as few bytes as small steps up.
        // Heights 10 and 9.5 are 80 and 76; their differences 80 and -4 become 160 and 7.
        int last = 0;
        Many(map.Heights, height =>
        {
            int now = (int)Math.Round(height * 8);
            file.Write7BitEncodedInt((now - last) << 1 ^ (now - last) >> 31);
            last = now;
        });
        // Has to follow the last call of Name, or names met later would be missing.
        Many(names, name => file.Write(name));
        file.Flush();
        return stream.ToArray();
    }

    public static TileMap Read(byte[] bytes)
    {
        // names come last, so places for them are filled in afterwards
        using var file = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        if (file.ReadByte() != Version)
            throw new InvalidDataException("The tile is of another version.");
        int Number() => file.Read7BitEncodedInt();
        double step = 8;
        // Arguments and tuple parts are evaluated from left to right, so here and below their
        // order is the order of the bytes.
        Spot Place() => new(file.ReadInt16() / step, file.ReadInt16() / step);
        Spot[] Ring() => Many(Place);
        T[] Many<T>(Func<T> read)
        {
            var list = new T[Number()];
            for (int i = 0; i < list.Length; i++)
                list[i] = read();
            return list;
        }

        var map = new TileMap(new(Number(), Number(), Number()));
        // Has to be set before the first place is read, for Place uses the value of the moment,
        // and the side is known only from the zoom.
        step = 4096 / map.Tile.Side;
        int prefecture = Number(),
            municipality = Number();
        map.Nodes.AddRange(Many(Place));
        var roads = Many(() => (From: Number(), To: Number(), Kind: file.ReadByte(), Name: Number()));
        map.Rim.AddRange(Many(() => (Place(), Place(), (RoadKind)file.ReadByte())));
        map.Water.AddRange(Many(Ring));
        map.Woods.AddRange(Many(Ring));
        var regions = Many(() => (Kind: file.ReadByte(), Name: Number(), Ring: Ring()));
        Spot Way() => new(file.ReadSByte() / 127.0, file.ReadSByte() / 127.0);
        var buildings = Many(() =>
            (
                Kind: file.ReadByte(),
                Form: (Form)file.ReadByte(),
                Name: Number(),
                At: Place(),
                Front: Way(),
                Width: file.ReadByte(),
                Depth: file.ReadByte(),
                Height: file.ReadByte()
            )
        );
        map.Things.AddRange(Many(() => new Thing((ThingKind)file.ReadByte(), Place(), Way(), file.ReadByte() / 4.0)));
        var squares = Many(() => (Name: Number(), At: Place(), Size: file.ReadByte() / 2.0));
        var labels = Many(() => (Name: Number(), Prefecture: file.ReadBoolean(), At: Place()));
        int last = 0;
        map.Heights = Many(() =>
        {
            int step = Number();
            // Unfolds the sign: 7 gives 3 ^ -1, which is -4, and takes last from 80 to 76, or 9.5.
            // The sum stays in whole eighths, so no error builds up.
            return (last += step >> 1 ^ -(step & 1)) / 8f;
        });
        string[] names = Many(file.ReadString);

        string? Name(int index) => index == 0 ? null : names[index - 1];
        (map.Prefecture, map.Municipality) = (Name(prefecture)!, Name(municipality)!);
        map.Roads.AddRange(
            roads.Select(road => new Road(
                road.From,
                road.To,
                (RoadKind)(road.Kind & 15),
                Name(road.Name),
                road.Kind > 15
            ))
        );
        map.Regions.AddRange(
            regions.Select(region => new Region(
                (RegionKind)(region.Kind & 15),
                region.Ring,
                (byte)(region.Kind >> 4),
                Name(region.Name)
            ))
        );
        map.Squares.AddRange(squares.Select(one => new Square(Name(one.Name)!, one.At, one.Size)));
        map.Labels.AddRange(labels.Select(label => new Label(Name(label.Name)!, label.At, label.Prefecture)));
        map.Buildings.AddRange(
            buildings.Select(one => new Building(
                (BuildingKind)(one.Kind & 15),
                one.Form,
                one.At,
                one.Front,
                one.Width / 4.0,
                one.Depth / 4.0,
                one.Height / 2.0,
                (byte)(one.Kind >> 4),
                Name(one.Name)
            ))
        );
        return map;
    }
}
