using System.Globalization;

namespace Brevant;

/// <summary>Reads the compact notation of some map links: `!4m2!3d35.6!4d139.7` is a group of two, with a number 3 and a number 4.</summary>
public sealed class GoogleMapDataParser
{
    const char Group = 'm',
        Number = 'd';

    readonly int m_Index;
    readonly char m_Kind;
    readonly string m_Text = "";
    readonly List<GoogleMapDataParser> m_Children = [];

    GoogleMapDataParser() { }

    GoogleMapDataParser(string token)
    {
        m_Index = token[0] - '0';
        m_Kind = token[1];
        m_Text = token[2..];
    }

    /// <summary>Reads the data up to the first piece that isn't in this notation.</summary>
    public static GoogleMapDataParser Parse(string data)
    {
        var root = new GoogleMapDataParser();
        var tokens = data.Split('!');
        if (tokens[0] == "")
            root.Take(new Queue<string>(tokens[1..].TakeWhile(IsToken)), int.MaxValue);
        return root;
    }

    static bool IsToken(string token) => token.Length > 1 && char.IsAsciiDigit(token[0]);

    /// <summary>A group counts all that lies in it, however deep.</summary>
    int Take(Queue<string> tokens, int count)
    {
        var taken = 0;
        while (taken < count && tokens.TryDequeue(out var token))
        {
            var child = new GoogleMapDataParser(token);
            m_Children.Add(child);
            taken++;
            if (child.m_Kind == Group && int.TryParse(child.m_Text, out var inside))
                taken += child.Take(tokens, Math.Min(inside, count - taken));
        }
        return taken;
    }

    GoogleMapDataParser? Child(int index, char kind) =>
        m_Children.Find(child => child.m_Index == index) is { } found && found.m_Kind == kind ? found : null;

    public GoogleMapDataParser? GetGroup(int index) => Child(index, Group);

    /// <summary>The number at this index. 0 when the text there isn't a number; null when there is none.</summary>
    public double? GetNumber(int index) =>
        Child(index, Number) is not { } found ? null
        : double.TryParse(found.m_Text, CultureInfo.InvariantCulture, out var value) ? value
        : 0;
}
