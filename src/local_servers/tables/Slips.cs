using System.Collections.Concurrent;

namespace LocalServers.Tables;

/// What somebody wrote wrongly in the content. A game goes on without the row, act or story: the terminal tells which it is, and what belongs there.
static class Slips
{
    static readonly ConcurrentDictionary<string, string> Known = [];

    /// False in a program beside the servers, which have told already.
    public static bool AreTold { get; set; } = true;

    public static bool IsLeftOut(string place) => Known.ContainsKey(place);

    /// Reads tables, and reads them again without each row that can't be read.
    public static T LeaveOutRows<T>(Func<T> read)
    {
        HashSet<string> tried = [];
        while (true)
            try
            {
                return read();
            }
            catch (Exception error) when (Find(error) is { } slip && tried.Add(slip.Place))
            {
                LeaveOut(slip.Place, slip.What);
            }
    }

    /// Writes once for each place what is wrong there.
    public static void LeaveOut(string place, string what)
    {
        if (Known.TryAdd(place, what) && AreTold)
            Console.Error.WriteLine($"{place}: {what.TrimEnd('.')}. It is left out until somebody mends it.");
    }

    /// Where several threads read, it lies among the errors of all.
    static SlipException? Find(Exception error) =>
        error as SlipException
        ?? (error as AggregateException)?.Flatten().InnerExceptions.OfType<SlipException>().FirstOrDefault();
}

sealed class SlipException(string place, string what) : FormatException($"{place}: {what}")
{
    public string Place => place;
    public string What => what;
}
