using System.Globalization;
using System.Text.RegularExpressions;

namespace Tests.Game;

/// <summary>Numbers that differ a little from run to run.</summary>
static class Measures
{
    /// <summary>That much is always allowed.</summary>
    const double Least = .35;

    static readonly Regex s_Number = new(@"-?\d+(\.\d+)?");

    /// <summary>Each line that is nearly as the known one in its place is told in the known one's words.</summary>
    public static IEnumerable<string> Settle(string[] known, IEnumerable<string> measured, double share) =>
        measured.Select(
            (line, place) => place < known.Length && IsNear(known[place], line, share) ? known[place] : line
        );

    static bool IsNear(string known, string line, double share) =>
        s_Number.Replace(known, "") == s_Number.Replace(line, "")
        && Numbers(known)
            .Zip(Numbers(line))
            .All(pair => Math.Abs(pair.First - pair.Second) <= Math.Max(Least, share * Math.Abs(pair.First)));

    static IEnumerable<double> Numbers(string line) =>
        s_Number.Matches(line).Select(found => double.Parse(found.Value, CultureInfo.InvariantCulture));

    public static string Tell(float number) => number.ToString("0.0", CultureInfo.InvariantCulture);
}
