using System.Reflection;
using Quorix.SimpleEvent;

namespace Tests.Game.Core;

/// <summary>The dispatcher accepts an event that nobody handles, without an error, so forgotten and misspelt events are found here.</summary>
public class EventEndsTests
{
    static readonly Lazy<EventsOfAll> Events = new(() => new EventsOfAll());

    /// <summary>Events that are only sent, or only handled, for a reason stand below that reason in `LooseEvents.txt`.</summary>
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

    /// <summary>The dispatcher calls one method of an object for each event, and would leave out the others.</summary>
    [Fact]
    public void No_class_hears_an_event_with_two_methods() =>
        None([
            .. from type in typeof(MapManager).Assembly.GetTypes()
            from heard in type.GetMethods(Own)
                .SelectMany(method => method.GetCustomAttributes<EventHandlerAttribute>(inherit: false))
                .CountBy(mark => mark.Name!)
            where heard.Value > 1
            select $"{type.Name} hears {heard.Key} with {heard.Value} methods",
        ]);

    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static void None(string[] faults) => Assert.True(faults.Length == 0, string.Join('\n', faults));
}
