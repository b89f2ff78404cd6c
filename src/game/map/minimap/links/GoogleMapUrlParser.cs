/*
 * Finds the coordinates in the parameters of a map link, either as a written pair or, for Google
 * links, inside the nested `data` notation.
 */
namespace Brevant;

public class GoogleMapUrlParser : MapUrlParser
{
    protected override (bool Found, double Latitude, double Longitude) OnSearchLatLong(
        Dictionary<string, string?> parameters
    )
    {
        // When either parameter exists its result is final, and `data` isn't tried.
        if (parameters.TryGetValue("q", out var pair) || parameters.TryGetValue("ll", out pair))
            return ReadPair(pair);
        if (!parameters.TryGetValue("data", out var data) || data is null)
            return default;
        // For `!4m4!3m3!8m2!3d35.6!4d139.7` the groups 4, 3 and 8 lead to 35.6 and 139.7.
        var place = GoogleMapDataParser.Parse(data).GetGroup(4)?.GetGroup(3)?.GetGroup(8);
        return place?.GetNumber(3) is { } latitude && place.GetNumber(4) is { } longitude
            ? (true, latitude, longitude)
            : default;
    }
}

public class AppleMapUrlParser : MapUrlParser
{
    protected override (bool Found, double Latitude, double Longitude) OnSearchLatLong(
        Dictionary<string, string?> parameters
    ) => parameters.TryGetValue("ll", out var pair) ? ReadPair(pair) : default;
}
