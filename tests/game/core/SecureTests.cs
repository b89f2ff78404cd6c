/*
 * Checks that Secure gives back each number unchanged, also as a copied struct, and that it throws
 * when its memory was altered behind its back.
 */
using System.Runtime.InteropServices;
using Quorix;

namespace Tests.Game.Core;

public class SecureTests
{
    [Fact]
    public void Every_number_comes_back_as_it_was()
    {
        // A default struct has run no constructor, and still must read as zero.
        Assert.Equal(0, default(Secure<long>).Value);
        Assert.Equal(sbyte.MinValue, new Secure<sbyte>(sbyte.MinValue).Value);
        Assert.Equal(ulong.MaxValue, new Secure<ulong>(ulong.MaxValue).Value);
        Assert.True(float.IsNaN(new Secure<float>(float.NaN).Value));
        // -0.0 equals 0.0, so only the sign shows whether the bits survived.
        Assert.True(double.IsNegative(new Secure<double>(-0.0).Value));
        var number = new Secure<int>(5) { Value = -7 };
        var copy = number;
        number.Value = 3;
        Assert.Equal((3, -7), (number.Value, copy.Value));
    }

    [Fact]
    public void A_change_from_outside_is_found()
    {
        var number = new Secure<int>(5);
        // Flips one bit of the struct's first byte in place, past the property's setter.
        MemoryMarshal.AsBytes(MemoryMarshal.CreateSpan(ref number, 1))[0] ^= 1;
        Assert.Throws<InvalidOperationException>(() => number.Value);
    }
}
