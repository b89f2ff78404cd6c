/*
 * Checks that the default DateTime survives a round trip through MessagePackFormatter both ahead
 * of UTC and behind it, by moving the whole process to another zone through TZ.
 */
using Tidewell.Serialization.MessagePack;

namespace Tests.Game.Net;

/// <summary>The process has one time zone: nothing else may run beside this.</summary>
[Collection("engine")]
public sealed class TimeZoneTests : IDisposable
{
    const string Variable = "TZ";
    /// <summary>
    /// Taken before a test moves the zone; null makes Dispose remove the variable again.
    /// </summary>
    readonly string? before = Environment.GetEnvironmentVariable(Variable);

    public void Dispose() => MoveTo(before);

    static void MoveTo(string? zone)
    {
        Environment.SetEnvironmentVariable(Variable, zone);
        // .NET keeps the local zone once it is read, so without this the new value would go
        // unnoticed.
        TimeZoneInfo.ClearCachedData();
    }

    [Theory]
    [InlineData("Asia/Tokyo")]
    [InlineData("America/New_York")]
    public void No_date_is_none_wherever_the_machine_stands(string zone)
    {
        MoveTo(zone);
        var formatter = new MessagePackFormatter();
        Assert.Equal(default, formatter.Deserialize<DateTime>(formatter.Serialize<DateTime>(default)));
    }
}
