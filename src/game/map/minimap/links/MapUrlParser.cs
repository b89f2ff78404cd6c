using System.Globalization;

namespace Brevant;

/// <summary>Reads a place from a link to another map application. Each subclass knows one kind of link.</summary>
public abstract class MapUrlParser
{
    const string Data = "data=";

    public (bool Found, double Latitude, double Longitude) Parse(Uri? link)
    {
        if (link is null)
            return default;
        var parameters = link.GetQueryParams();
        AddPathData(link.AbsoluteUri, parameters);
        return OnSearchLatLong(parameters);
    }

    protected virtual (bool Found, double Latitude, double Longitude) OnSearchLatLong(
        Dictionary<string, string?> parameters
    ) => default;

    /// <summary>Some links carry their data in the path, before the question mark.</summary>
    static void AddPathData(string link, Dictionary<string, string?> parameters)
    {
        int start = link.IndexOf(Data, StringComparison.Ordinal),
            end = link.IndexOf('?');
        if (end <= 0)
            end = link.Length;
        if (start > 0 && start < end && link[start..end].Split('=') is [var name, var value])
            parameters.TryAdd(Uri.UnescapeDataString(name), value);
    }

    /// <summary>Reads a pair such as "35.6,139.7".</summary>
    protected static (bool Found, double Latitude, double Longitude) ReadPair(string? pair) =>
        pair?.Split(',') is [var first, var second]
        && double.TryParse(first, CultureInfo.InvariantCulture, out var latitude)
        && double.TryParse(second, CultureInfo.InvariantCulture, out var longitude)
            ? (true, latitude, longitude)
            : default;
}
