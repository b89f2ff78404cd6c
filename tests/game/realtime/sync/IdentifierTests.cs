/*
 * Pins down how an Identifier is written, hashed and ordered, because other devices must come to
 * the same results.
 */
using Quorix.Sync;

namespace Tests.Game.Realtime.Sync;

public class IdentifierTests
{
    /// <summary>
    /// The first three groups hold their bytes lowest first, so bytes 0 to 3 read 03020100; the
    /// last two groups keep the order of the bytes.
    /// </summary>
    const string Text = "03020100-0504-0706-0809-0a0b0c0d0e0f";
    static readonly byte[] Bytes = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15];

    [Fact]
    public void Text_bytes_and_hash_are_what_other_devices_expect()
    {
        var identifier = Identifier.Create(Text.ToUpperInvariant());
        Assert.Equal(Text, identifier.ToString());
        Assert.Equal(Bytes, identifier.ToByteArray());
        Assert.Equal(identifier, new Identifier(Bytes));
        // The first group, the next two joined, and bytes 10 and 15 as the highest and lowest byte
        // of a third number.
        Assert.Equal(0x03020100 ^ 0x05040706 ^ 0x0A00000F, identifier.GetHashCode());
        Assert.Throws<FormatException>(() => Identifier.Create("me"));
        Assert.Throws<FormatException>(() => Identifier.Create(null));
    }

    /// <summary>
    /// Each pair crosses a sign bit: compared as signed numbers, 7fffffff would come after
    /// 80000000.
    /// </summary>
    [Theory]
    [InlineData("7fffffff-0000-0000-0000-000000000000", "80000000-0000-0000-0000-000000000000")]
    [InlineData("00000000-7fff-ffff-0000-000000000000", "00000000-8000-0000-0000-000000000000")]
    [InlineData("00000000-0000-0000-007f-000000000000", "00000000-0000-0000-0080-000000000000")]
    public void Order_is_that_of_unsigned_numbers(string smaller, string larger)
    {
        Assert.Equal(-1, Identifier.Create(smaller).CompareTo(Identifier.Create(larger)));
        Assert.Equal(1, Identifier.Create(larger).CompareTo(Identifier.Create(smaller)));
    }
}
