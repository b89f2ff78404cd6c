/*
 * Fixes how an EventDispatcher binds objects by their EventHandler attributes and calls them for
 * enum values. Small receivers write what they hear into the shared list heard, so the tests can
 * compare order, parameters and silence. The last test leaves the dispatcher aside and searches
 * the game's assembly for classes that break a rule it relies on.
 */
using System.Reflection;
using Quorix.SimpleEvent;

namespace Tests.Game.Core;

public class EventDispatcherTests
{
    enum Event
    {
        Plain,
        Number,
        Text,
        Maybe,
    }

    enum Other
    {
        Number,
    }

    /// <summary>
    /// xUnit creates the class anew for each test, so no binding or heard text carries over.
    /// </summary>
    readonly EventDispatcher<EventHandlerAttribute> dispatcher = new();
    readonly List<string> heard = [];

    [Fact]
    public void Handlers_hear_their_event_in_the_order_of_binding()
    {
        Receiver first = new("1", heard),
            second = new("2", heard);
        dispatcher.Bind(first);
        dispatcher.Bind(second);
        // Binding the same object again changes nothing: it isn't called twice and keeps its
        // place.
        dispatcher.Bind(first);
        dispatcher.Dispatch(Event.Number, 5);
        // A value of another enum is another event, even with the same name, so no "n6" is heard.
        dispatcher.Dispatch(Other.Number, 6);
        dispatcher.Dispatch(Event.Plain, "ignored");
        // Without a parameter, handlers that accept null get it, and their text ends after the
        // letter: "1 t" and "1 m".
        dispatcher.Dispatch((object)Event.Text);
        dispatcher.Dispatch(Event.Maybe);
        Assert.Equal(["1 n5", "2 n5", "1 plain", "2 plain", "1 t", "2 t", "1 m", "2 m"], heard);
    }

    [Fact]
    public void A_parameter_that_does_not_fit_reaches_nobody()
    {
        dispatcher.Bind(new Receiver("1", heard));
        // The parameter is cast as if unboxed: text doesn't become an int, and null can't. An
        // event that isn't an enum value is refused too.
        Assert.Throws<InvalidCastException>(() => dispatcher.Dispatch(Event.Number, "five"));
        Assert.Throws<NullReferenceException>(() => dispatcher.Dispatch(Event.Number));
        Assert.Throws<ArgumentException>(() => dispatcher.Dispatch(5, 5));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_handler_may_leave_the_parameter_out()
    {
        // Bound before and after a receiver that takes the number, so both sorts of handler have
        // to work side by side in one dispatch.
        dispatcher.Bind(new Careless(heard));
        dispatcher.Bind(new Receiver("1", heard));
        dispatcher.Bind(new Careless(heard));
        dispatcher.Dispatch(Event.Number, 5);
        Assert.Equal(["any", "1 n5", "any"], heard);
    }

    [Fact]
    public void Receivers_come_and_go_while_they_are_called()
    {
        Receiver first = new("1", heard),
            second = new("2", heard),
            late = new("3", heard);
        // During the first dispatch the second receiver is removed before its turn and hears
        // nothing, while the late one is added and has to wait for the next dispatch. The second
        // dispatch repeats both calls without further effect.
        first.OnPlain = () =>
        {
            dispatcher.Unbind(second);
            dispatcher.Bind(late);
        };
        dispatcher.Bind(first);
        dispatcher.Bind(second);
        dispatcher.Dispatch(Event.Plain);
        dispatcher.Dispatch(Event.Plain);
        Assert.Equal(["1 plain", "1 plain", "3 plain"], heard);
    }

    [Fact]
    public void Who_is_destroyed_without_unbinding_hears_nothing_and_is_forgotten()
    {
        var mortal = new Mortal("1", heard);
        dispatcher.Bind(mortal);
        // Destroyed while still bound: the dispatcher must check this itself before it calls.
        mortal.IsDestroyed = true;
        dispatcher.Dispatch(Event.Plain);
        dispatcher.Bind(new Receiver("2", heard));
        Assert.Empty(heard);
        // The dispatcher's text shows what it holds, so the name must be gone from it.
        Assert.DoesNotContain(nameof(Mortal), $"{dispatcher}");
    }

    [Fact]
    public void An_error_leaves_the_dispatcher_whole()
    {
        Receiver first = new("1", heard),
            second = new("2", heard);
        dispatcher.Bind(first);
        dispatcher.Bind(second);
        // Plain notes itself before it calls OnPlain, so the failed round still leaves one "1
        // plain". The second receiver isn't reached until the next round.
        first.OnPlain = () => throw new FormatException();
        Assert.Throws<FormatException>(() => dispatcher.Dispatch(Event.Plain));
        first.OnPlain = null;
        dispatcher.Dispatch(Event.Plain);
        dispatcher.Unbind(first);
        dispatcher.Unbind(second);
        // Nothing may stay behind from the dispatch that was broken off, once both are unbound.
        Assert.Equal(0, dispatcher.CacheCount);
        Assert.Equal(["1 plain", "1 plain", "2 plain"], heard);
    }

    [Fact]
    public void An_enum_value_is_dispatched_without_allocating()
    {
        dispatcher.Bind(new Silent());
        IDispatcher use = dispatcher;
        // The first call may allocate what is kept for later, so it is made before the
        // measurement.
        use.Dispatch(Event.Number, 1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
            use.Dispatch(Event.Number, i);
        // Even one boxed enum or int in 1,000 calls would raise this thread's count.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    class Receiver(string name, List<string> heard)
    {
        /// <summary>
        /// Runs inside the handler, which lets a test change the bindings or throw in the middle of
        /// a dispatch.
        /// </summary>
        public Action? OnPlain;

        [EventHandler(Event.Plain)]
        void Plain()
        {
            heard.Add($"{name} plain");
            OnPlain?.Invoke();
        }

        [EventHandler(Event.Number)]
        void Number(int number) => heard.Add($"{name} n{number}");

        [EventHandler(Event.Text)]
        void Text(string? text) => heard.Add($"{name} t{text}");

        [EventHandler(Event.Maybe)]
        void Maybe(int? number) => heard.Add($"{name} m{number}");
    }

    sealed class Mortal(string name, List<string> heard) : Receiver(name, heard), IDestroyable
    {
        public bool IsDestroyed { get; set; }
    }

    class Careless(List<string> heard)
    {
        [EventHandler(Event.Number)]
        void Any() => heard.Add("any");
    }

    /// <summary>
    /// Only adds up numbers, as a handler that builds text would allocate by itself.
    /// </summary>
    sealed class Silent
    {
        public int Sum;

        [EventHandler(Event.Number)]
        void Number(int number) => Sum += number;
    }

    /// <summary>The dispatcher would call only the first one.</summary>
    [Fact]
    public void No_class_has_two_handlers_for_one_event()
    {
        // Groups the marks of each type's own instance methods by event name. DeclaredOnly leaves
        // out inherited methods, so a handler in a base class doesn't count against a derived one.
        var twice =
            from type in typeof(IDispatcher).Assembly.GetTypes()
            from handlers in type.GetMethods(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
                .SelectMany(method => method.GetCustomAttributes<EventHandlerAttribute>())
                .GroupBy(mark => mark.Name)
            where handlers.Count() > 1
            select $"{type.Name}: {handlers.Key}";
        Assert.Empty(twice);
    }
}
