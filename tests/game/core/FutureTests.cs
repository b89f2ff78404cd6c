/*
 * Checks the rules of futures: how they complete, combine, convert, are disposed of and serve as
 * the result of async methods. Each test completes its sources by hand with Success or Fail and
 * looks at the outcome on the very next line, so whatever follows from a completion must have run
 * before that call returns. What the callbacks do is written into one list, whose order is part of
 * the check.
 */
using Quorix;
using Quorix.FutureEx;

namespace Tests.Game.Core;

public class FutureTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts out empty.
    /// </summary>
    readonly List<string> heard = [];

    [Fact]
    public void The_first_completion_counts_and_is_told_in_order()
    {
        var future = new Future<int>();
        for (var i = 0; i < 3; i++)
        {
            // A for loop has one variable for all its rounds. Without this copy the three
            // callbacks would all report 3.
            var name = i;
            future.Observe((value, _) => heard.Add($"{name}:{value}"));
        }
        future.Success(1);
        future.Success(2);
        future.Fail(new Exception());
        future.Observe((value, _) => heard.Add($"late:{value}"));
        Assert.Equal(["0:1", "1:1", "2:1", "late:1"], heard);
        Assert.True(future.Succeeded);
        Assert.Null(future.Error);
    }

    [Fact]
    public void A_disposed_one_calls_nobody_and_disposes_what_it_was_made_from()
    {
        var first = new Future<int>();
        var second = new Future<int>();
        var both = Future.Combine([first, second]);
        // The chain runs from the two inputs through both to text. Disposing of text alone must
        // climb back to the inputs.
        var text = both.Concat(values => string.Join(",", values));
        text.ObserveComplete(() => heard.Add("text"));
        first.ObserveComplete(() => heard.Add("first"));
        text.Dispose();
        first.Success(1);
        Assert.True(first.Disposed && second.Disposed && both.Disposed);
        Assert.Empty(heard);
    }

    [Fact]
    public void Combined_values_stand_in_the_order_of_the_inputs()
    {
        var inputs = new[] { new Future<int>(), new Future<int>(), new Future<int>() };
        var all = Future.Combine(inputs);
        inputs[2].Success(3);
        inputs[0].Success(1);
        Assert.False(all.Completed);
        inputs[1].Success(2);
        Assert.Equal([1, 2, 3], all.Value);
        // With no inputs there is nothing to wait for, so the value is there at once.
        Assert.Empty(Future.Combine(Array.Empty<IFuture<int>>()).Value);

        var failing = new Future<int>();
        var pair = Future.Combine(failing, new Future<string>());
        failing.Fail(new FormatException());
        Assert.IsType<FormatException>(pair.Error);
    }

    [Fact]
    public void A_failed_conversion_tidies_up_the_value()
    {
        var source = new Future<int>();
        // The second delegate is given the source's value, here 7, when the conversion throws, so
        // that a value nobody will receive can be released.
        var result = source.Concat<int, int>(_ => throw new FormatException(), value => heard.Add($"tidy {value}"));
        source.Success(7);
        Assert.Equal(["tidy 7"], heard);
        Assert.IsType<FormatException>(result.Error);
    }

    [Fact]
    public void A_protected_copy_leaves_the_shared_work_alone()
    {
        var shared = new Future<int>();
        shared.Protected().Dispose();
        var copy = shared.Protected();
        shared.Success(4);
        Assert.Equal(4, copy.Value);
    }

    [Fact]
    public void Async_methods_go_on_inside_the_completion()
    {
        var source = new Future<int>();
        var doubled = Double(source);
        Assert.False(doubled.Completed);
        source.Success(4);
        Assert.Equal(8, doubled.Value);
        Assert.Equal(["after", "clean-up"], heard);

        var failing = new Future<int>();
        var failed = Double(failing);
        var error = new FormatException();
        failing.Fail(error);
        Assert.Same(error, failed.Error);
    }

    [Fact]
    public void An_abandoned_async_method_never_goes_on()
    {
        var source = new Future<int>();
        // Even the finally block stays unrun: neither "after" nor "clean-up" is heard.
        Double(source).Dispose();
        source.Success(4);
        Assert.Empty(heard);
    }

    async IFuture<int> Double(IFuture<int> source)
    {
        try
        {
            var value = await source;
            heard.Add("after");
            return value * 2;
        }
        finally
        {
            heard.Add("clean-up");
        }
    }
}
