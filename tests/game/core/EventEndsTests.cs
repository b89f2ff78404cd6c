namespace Tests.Game.Core;

/// <summary>The dispatcher takes an event that nobody hears without a word, so a forgotten or misspelt one shows here.</summary>
public class EventEndsTests
{
    static readonly Lazy<EventsOfAll> Events = new(() => new EventsOfAll());

    /// <summary>Those that have one end for a reason stand below it in `LooseEvents.txt`.</summary>
    [Fact]
    public void Every_event_is_sent_and_heard()
    {
        var known = File.ReadAllLines(Path.Combine(EventsOfAll.Root, "tests/game/core/LooseEvents.txt"))
            .Where(line => line != "" && line[0] != '#')
            .ToHashSet();
        var loose = Events.Value.Loose().ToLookup(end => end.Event, end => end.Fault);
        None([
            .. loose.Where(ends => !known.Contains(ends.Key)).Select(ends => $"{ends.Key} is {ends.First()}"),
            .. known
                .Where(name => !loose.Contains(name))
                .Select(name => $"{name} has both its ends now, or is gone: strike it out of LooseEvents.txt"),
        ]);
    }

    [Fact]
    public void What_comes_with_an_event_is_what_its_handlers_take() => None([.. Events.Value.Misfits()]);

    static void None(string[] faults) => Assert.True(faults.Length == 0, string.Join('\n', faults));
}
