using System.Globalization;
using Engine;
using Figures;

namespace LocalServers.Performers;

/// An act as it is written in a table: a row a moment, with the camera, the light, and what each performer does. It begins with the name of its song.
sealed class ShowTable
{
    const int FirstPerformer = 3;

    readonly string name;
    readonly string[][] rows;
    readonly Vector2[] marks;

    public ShowTable(string file)
    {
        name = Path.GetFileNameWithoutExtension(file);
        string[][] lines = [.. File.ReadLines(file).Skip(1).Select(line => line.Split(','))];
        marks = [.. lines[0][FirstPerformer..].Select(Mark)];
        rows = lines[1..];
    }

    /// The cast in the order of the columns.
    public Act Perform(SongBook songs, int[] cast)
    {
        var song = songs.Get(name);
        var beats = song.Sheet.BeatsPerBar;
        float BeatOf(int row) =>
            row < rows.Length ? (int.Parse(rows[row][0].Split(' ')[^1]) - 1) * beats : song.Sheet.Beats.Length - 1;

        Actor Cast(int pellomaId, int column)
        {
            var evening = new Evening(pellomaId, column + 1, marks);
            for (var row = 0; row < rows.Length; row++)
                evening.Do(BeatOf(row), BeatOf(row + 1), rows[row][FirstPerformer + column].Split(':')[0], beats);
            return new Actor(pellomaId, evening, marks[column], song.BeatAt, song.MouthOf(pellomaId));
        }

        return new Act(name, song.Sheet.Title, song.Length)
        {
            Sound = song.Packets,
            Actors = [.. cast.Take(marks.Length).Select(Cast)],
            Camera = new CameraTable(
                [.. rows.Select((row, i) => ((int)(song.Sheet.Beats[(int)BeatOf(i)] * 1000), row[1]))],
                marks
            ),
        };
    }

    static Vector2 Mark(string cell) =>
        cell.Split(' ') is [var left, var forward] ? new Vector2(Number(left), Number(forward)) : default;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
