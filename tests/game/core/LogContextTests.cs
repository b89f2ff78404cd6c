/*
 * Checks which log contexts get to write a message, and how the line reads. A child context and
 * its parent each write into a list of their own, so a test can count what stayed below and what
 * climbed.
 */
using Quorix.Logging;

namespace Tests.Game.Core;

public class LogContextTests
{
    /// <summary>
    /// The message is an Error. A child at Fatal doesn't write it, and under Mixed the parent then
    /// gets nothing either, while All passes it on all the same. Single keeps it in the child.
    /// </summary>
    [Theory]
    [InlineData(LogLevel.All, LogForwardMode.Mixed, 1, 1)]
    [InlineData(LogLevel.Fatal, LogForwardMode.Mixed, 0, 0)]
    [InlineData(LogLevel.Fatal, LogForwardMode.All, 0, 1)]
    [InlineData(LogLevel.All, LogForwardMode.Single, 1, 0)]
    public void A_message_climbs_as_the_context_says(LogLevel level, LogForwardMode mode, int own, int parents)
    {
        var (mine, above) = (new Lines(), new Lines());
        var parent = new LogContext(null, "", LogLevel.Debug, LogForwardMode.Mixed);
        parent.AddHandler(new LogHandler(new PlainTextLogFormatter(), above));
        var child = parent.CreateContext("state", mode);
        child.Level = level;
        child.AddHandler(new LogHandler(new PlainTextLogFormatter(), mine));

        child.Error("{0} of {1}", 1, "two");

        Assert.Equal((own, parents), (mine.Count, above.Count));
        Assert.All(mine.Concat(above), line => Assert.Equal("[Error:state] 1 of two", line));
    }

    [Fact]
    public void A_text_without_arguments_stands_as_it_is()
    {
        var lines = new Lines();
        var root = new LogContext(null, "", LogLevel.All, LogForwardMode.Mixed);
        root.AddHandler(new LogHandler(new PlainTextLogFormatter(), lines));
        // Had this gone through string.Format with no arguments, the placeholder would have thrown
        // a FormatException.
        root.Fatal("{0}");
        Assert.Equal(["[Fatal] {0}"], lines);
    }

    sealed class Lines : List<string>, ILogWriter
    {
        public void Write(LogLevel level, string log) => Add(log);
    }
}
