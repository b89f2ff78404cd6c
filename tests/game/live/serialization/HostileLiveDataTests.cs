/*
 * Feeds the deserializers truncated, altered and falsely announced data, and checks which errors
 * come out and how much memory is allocated on the way. The first two tests take valid bytes of
 * each record from LiveDataTypes, for both sets, and spoil them; the third uses fixed bytes with
 * the current serializer only. Allocation is counted per thread and includes what was collected
 * since, so the reading must stay on the test's own thread.
 */
using Brevant.Live;

namespace Tests.Game.Live.Serialization;

/// <summary>Live data comes from other devices: whatever they send ends in a record or in an error, soon and in little memory.</summary>
public class HostileLiveDataTests
{
    [Theory, MemberData(nameof(LiveDataTypes.Both), MemberType = typeof(LiveDataTypes))]
    internal void WhatIsCutShortGivesNoRecord(LiveDataTypes set)
    {
        foreach (var type in set.Records)
        {
            var bytes = set.Serialize(set.Filled(type));
            // Limits the work for long records: 240 bytes are cut at every fourth length, 30 bytes
            // at each one. Length 0 is among them, the full length is not.
            var step = Math.Max(1, bytes.Length / 50);
            for (var length = 0; length < bytes.Length; length += step)
                Assert.Equal(
                    "stream end.",
                    Assert.Throws<IndexOutOfRangeException>(() => set.Deserialize(bytes[..length])).Message
                );
        }
    }

    [Theory, MemberData(nameof(LiveDataTypes.Both), MemberType = typeof(LiveDataTypes))]
    internal void ChangedBytesDoNoHarm(LiveDataTypes set)
    {
        // The fixed seed makes the same changes in each run, so a failure can be repeated as long
        // as the records stay the same.
        var random = new Random(11);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var tries = 0;
        foreach (var type in set.Records)
        {
            var bytes = set.Serialize(set.Filled(type));
            for (var i = 0; i < 100; i++, tries++)
            {
                var changed = (byte[])bytes.Clone();
                for (var change = 0; change < 3; change++)
                    changed[random.Next(changed.Length)] = (byte)random.Next(256);
                Read(set, changed);
            }
        }
        // This is an average over the tries, and it includes the serializing, the copies and the
        // errors thrown.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / tries, 0, 100_000);
    }

    /// <summary>
    /// Each input stops right after a length of 7FFFFFFF or FFFFFFFF. A reader that reserved room
    /// by that number would break the limit, or fail with another error than the expected one.
    /// </summary>
    [Theory]
    // A list, an array, bytes and a text that are announced as endless.
    [InlineData("92748164DDFFFFFFFF")]
    [InlineData("92D102268104DD7FFFFFFF")]
    [InlineData("92D100C98164C67FFFFFFF")]
    [InlineData("92718165DB7FFFFFFF")]
    [InlineData("926FDF7FFFFFFF")]
    public void No_memory_is_taken_for_what_never_comes(string hex)
    {
        var bytes = Convert.FromHexString(hex);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<IndexOutOfRangeException>(() => StaticSerializer.Deserialize(bytes));
        Assert.Throws<IndexOutOfRangeException>(() => StaticSerializer.Deserialize(new Unseekable(bytes)));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2_000_000);
    }

    /// <summary>
    /// A readable record is as good as one of these five errors. Any other exception passes the
    /// filter and fails the test.
    /// </summary>
    static void Read(LiveDataTypes set, byte[] bytes)
    {
        try
        {
            set.Deserialize(bytes);
        }
        catch (Exception error)
            when (error
                    is FormatException
                        or NotSupportedException
                        or IndexOutOfRangeException
                        or KeyNotFoundException
                        or InvalidCastException
            ) { }
    }

    /// <summary>
    /// Keeps a reader from checking an announced length against the rest of the stream by seeking.
    /// </summary>
    sealed class Unseekable(byte[] bytes) : MemoryStream(bytes)
    {
        public override bool CanSeek => false;
    }
}
