/*
 * Calls a plain C# class through the cached Java object layer, as the game would call a class of
 * the phone. The constructor registers Counter under a Java name; a test then creates it by that
 * name, looks up a method or field once, and calls it through the returned cache. The tests cover
 * conversion of arguments and results, errors, allocations and references left behind. The last
 * test instead follows callbacks that another thread queues for the engine's next step.
 */
using Brevant.DesktopPhone;
using Quorix.Plugins;
using Quorix.Plugins.CachedJava;
using Tests.Engine;

namespace Tests.Game.Platform;

[Collection("engine")]
public sealed class PhoneTests : IDisposable
{
    readonly BareEngine engine = new();

    public PhoneTests()
    {
        PhoneClasses.Register();
        Phone.Register("test.Counter", typeof(Counter));
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Each member exercises one kind of argument or result. Callers use names with a small first
    /// letter, so "add" must find Add.
    /// </summary>
    public sealed class Counter(int start)
    {
        public static int Made { get; set; }
        public int Count { get; private set; } = start;

        public int Add(int number) => Count += number;

        /// <summary>
        /// A null object adds nothing to the text, because the conditional access yields null and
        /// joining null to a string appends nothing.
        /// </summary>
        public string Join(string text, bool twice, object other) =>
            (twice ? text + text : text) + ((Counter)other)?.Count;

        public object Self() => this;

        public object? Nobody() => null;

        public int[] Numbers(int[] of) => [.. of, Count];

        /// <summary>
        /// All eight bits are set, so the same result reads as 255 unsigned and -1 signed.
        /// </summary>
        public byte Low() => 255;

        public void Fail() => throw new InvalidOperationException("no more");
    }

    [Fact]
    public void Members_are_looked_up_once_and_called_with_every_kind_of_value()
    {
        using var counter = new CachedJavaObject("test.Counter", 3);
        var add = counter.CreateMethodCache<int>("add", typeof(int));
        // The same name and signature must give back the same cache object, not an equal one.
        Assert.Same(add, counter.CreateMethodCache<int>("add", typeof(int)));
        Assert.Equal(7, counter.Call(add, 4));
        // An argument left out counts as zero. Were the 4 of the previous call still in place, the
        // result would be 11.
        Assert.Equal(7, counter.Call(add));

        var join = counter.CreateMethodCache<string>("join", typeof(string), typeof(bool), typeof(PhoneObject));
        Assert.Equal("aa7", counter.Call(join, "a", true, counter));
        // The missing arguments become false and null, so the text is neither doubled nor followed
        // by a number.
        Assert.Equal("a", counter.Call(join, "a"));
        // Too many arguments and an argument of an unsupported type raise different exceptions.
        // The good call after them shows that a failed one does not spoil the cache.
        Assert.Throws<ArgumentOutOfRangeException>(() => counter.Call(join, "a", true, counter, 1));
        Assert.Throws<ArgumentException>(() => counter.Call(join, "a", true, new DateTime()));
        Assert.Equal("b7", counter.Call(join, "b", false, counter));

        using var self = counter.Call(counter.CreateMethodCache<PhoneObject>("self"));
        Assert.Equal("test.Counter", self.ClassName);
        Assert.Null(counter.Call(counter.CreateMethodCache<PhoneObject>("nobody")));
        Assert.Equal(
            [1, 2, 7],
            counter.Call(counter.CreateMethodCache<int[]>("numbers", typeof(int[])), new[] { 1, 2 })
        );
        Assert.Equal(
            (255, -1),
            (
                counter.Call(counter.CreateMethodCache<byte>("low")),
                counter.Call(counter.CreateMethodCache<sbyte>("low"))
            )
        );

        // Made is static, so a value set through this one object must also show in Counter.Made.
        var made = counter.JavaClass.CreateFieldCache<int>("made", true)!;
        made.SetField(counter, 5);
        Assert.Equal((5, 5), (made.GetField(counter), Counter.Made));
    }

    [Fact]
    public void What_is_missing_or_fails_says_so_and_leaves_nothing_behind()
    {
        using var counter = new CachedJavaObject("test.Counter", 0);
        // Without a result type a missing method gives null, whereas the typed lookup below
        // throws. Callers of the untyped form must therefore check what they get.
        Assert.Null(counter.CreateMethodCache("vanish"));
        // The message carries the JNI signature: no parameters, and Z for a boolean result.
        Assert.Equal(
            "Method Not Found:isVisible ()Z False",
            Assert.Throws<MissingMethodException>(() => counter.CreateMethodCache<bool>("isVisible")).Message
        );
        Assert.Contains(
            "test.Nothing",
            Assert.Throws<TypeLoadException>(() => new CachedJavaObject("test.Nothing")).Message
        );

        var error = Assert.Throws<CachedAndroidJavaException>(() => counter.Call(counter.CreateMethodCache("fail")!));
        Assert.Equal("no more", error.Message);
        Assert.Contains(nameof(Counter.Fail), error.StackTrace);
        // The error must no longer be pending after it has been turned into a C# exception.
        Assert.Equal(0, Phone.ExceptionOccurred());
    }

    [Fact]
    public void A_call_allocates_nothing_and_keeps_no_references()
    {
        using var counter = new CachedJavaObject("test.Counter", 0);
        var add = counter.CreateMethodCache<int>("add", typeof(int));
        var join = counter.CreateMethodCache<string>("join", typeof(string), typeof(bool), typeof(PhoneObject));
        // The number is boxed once here, since boxing it in the measured loop would itself
        // allocate.
        object one = 1;
        // These calls come before the measurement so that whatever is set up on first use is not
        // counted.
        for (var i = 0; i < 100; i++)
            counter.Call(add, one);
        counter.Call(join, "a");

        var held = PhoneReferences.Count;
        // This call passes a string and an object and returns a string, so a reference not
        // released would raise the count.
        counter.Call(join, "a", false, counter);
        Assert.Equal(held, PhoneReferences.Count);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            counter.Call(add, one);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Reports_of_the_phone_reach_the_main_thread_in_their_order()
    {
        PluginCallbackManager.Initialize();
        List<string> heard = [];
        // The other thread only queues the callbacks. It is joined before the first check, so the
        // empty list shows that none ran on it.
        var reporter = new Thread(() =>
        {
            PluginCallbackManager.AddCallback(() => heard.Add("a"));
            PluginCallbackManager.AddCallback(() =>
            {
                // A callback queued while others run waits for the next step, and the exception
                // after it must not keep "b" from running in this one.
                PluginCallbackManager.AddCallback(() => heard.Add("later"));
                throw new InvalidOperationException("one that fails holds up nobody");
            });
            PluginCallbackManager.AddCallback(() => heard.Add("b"));
        });
        reporter.Start();
        reporter.Join();
        Assert.Empty(heard);
        engine.Step();
        Assert.Equal(["a", "b"], heard);
        engine.Step();
        Assert.Equal(["a", "b", "later"], heard);
    }
}
