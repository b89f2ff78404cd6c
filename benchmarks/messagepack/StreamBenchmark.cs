/*
 * Races MsgPackWriter and MsgPackReader against the writer and reader of MessagePack-CSharp, value
 * by value and without record classes. Each side writes 1000 arrays of nine values into a static
 * buffer of its own, and its reader then goes through what the last write left there. Writing
 * therefore has to be raced before reading.
 */
using System.Buffers;
using MessagePack;
using Quorix;
using Quorix.Net;

namespace Benchmarks;

/// <summary>The stream writer and reader beside MessagePack-CSharp: the same values, as a live record holds them.</summary>
static class StreamBenchmark
{
    const int Records = 1000;
    static readonly string[] Names = ["ライブ", "avatar", "a somewhat longer text that a viewer wrote", ""];
    static readonly ByteStream Output = new();
    /// <summary>
    /// Starts at 1 MiB, far more than the 1000 records of at most about 75 bytes need, so it
    /// doesn't grow while being timed.
    /// </summary>
    static readonly ArrayBufferWriter<byte> RivalOutput = new(1 << 20);
    /// <summary>
    /// Takes in every value read except nil, so that no result goes unused.
    /// </summary>
    static long sum;

    public static void Run()
    {
        Race.Run("stream write", Write, RivalWrite, 1.25);
        Race.Run("stream read", Read, RivalRead, 1.25);
    }

    static void Write()
    {
        // Each run starts over, or the records of earlier runs would pile up in the stream.
        Output.SetLength(0);
        var writer = new MsgPackWriter(Output);
        for (var i = 0; i < Records; i++)
        {
            // The header promises nine values, so exactly nine writes have to follow, in the order
            // in which Read takes them.
            writer.WriteArraySize(9);
            writer.Write(i);
            writer.Write(i * 1000);
            writer.Write(-i);
            writer.Write((uint)i);
            writer.Write(i * 0.5f);
            writer.Write(i * 0.25);
            writer.Write(i % 2 == 0);
            writer.Write(Names[i % 4]);
            writer.WriteNil();
        }
    }

    static void RivalWrite()
    {
        RivalOutput.Clear();
        var writer = new MessagePackWriter(RivalOutput);
        for (var i = 0; i < Records; i++)
        {
            writer.WriteArrayHeader(9);
            writer.Write(i);
            writer.Write(i * 1000);
            writer.Write(-i);
            writer.Write((uint)i);
            writer.Write(i * 0.5f);
            writer.Write(i * 0.25);
            writer.Write(i % 2 == 0);
            writer.Write(Names[i % 4]);
            writer.WriteNil();
        }
        // The writer holds back its last bytes until it is flushed; without this the buffer would
        // end too early for RivalRead.
        writer.Flush();
    }

    /// <summary>
    /// Every value takes two calls: Read moves to the next one, and the typed method then fetches
    /// it. Record 2 adds 2 + 2000 - 2 + 2 for its integers, then 1, 0, 1 and the text length 42,
    /// together 2046.
    /// </summary>
    static void Read()
    {
        Output.Position = 0;
        var reader = new MsgPackReader(Output);
        for (var i = 0; i < Records; i++)
        {
            reader.Read();
            for (var number = 0; number < 4; number++)
            {
                reader.Read();
                sum += reader.ReadInteger();
            }
            reader.Read();
            sum += (long)reader.ReadFloat();
            reader.Read();
            sum += (long)reader.ReadDouble();
            reader.Read();
            sum += reader.ReadBoolean() ? 1 : 0;
            reader.Read();
            sum += reader.ReadString()!.Length;
            // Steps over the nil, so that the next pass begins at an array header.
            reader.Read();
        }
    }

    static void RivalRead()
    {
        var reader = new MessagePackReader(RivalOutput.WrittenMemory);
        for (var i = 0; i < Records; i++)
        {
            reader.ReadArrayHeader();
            // ReadInt64 accepts each of the four integers, whether it was written signed or
            // unsigned.
            for (var number = 0; number < 4; number++)
                sum += reader.ReadInt64();
            sum += (long)reader.ReadSingle();
            sum += (long)reader.ReadDouble();
            sum += reader.ReadBoolean() ? 1 : 0;
            sum += reader.ReadString()!.Length;
            reader.ReadNil();
        }
    }
}
