/*
 * Pins the current serializer to exact bytes in MessagePack form. Forms pairs hex with records and
 * is checked in both directions; other tests cover input that only has to be readable, input that
 * must fail and with which error, and classes that can't be written. The last one goes through the
 * general Serializer with a wrapper installed, and reads two records from one stream. Records are
 * compared by LiveDataTypes.Text.
 */
using Brevant.Live;
using Brevant.Live.Service;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Streaming;

namespace Tests.Game.Live.Serialization;

public class StaticSerializerTests
{
    /// <summary>
    /// In the first pair, 92 opens the array of two, 6F is the id 111, and 84 announces four
    /// entries: key 1 is 5, key 2 is D103E8 or 1000, key 3 is 3, and key 7 is D100C8 or 200. Whole
    /// numbers take the shortest signed form that holds them: 32768 no longer fits 16 bits, so it
    /// is written as D200008000.
    /// </summary>
    public static TheoryData<string, object> Forms =>
        new()
        {
            {
                "926F84010502D103E8030307D100C8",
                new TrackInfo
                {
                    Seq = 5,
                    Tick = 1000,
                    TrackID = 3,
                    Revision = 200,
                }
            },
            {
                "92658101926F84010102D103E803050702",
                new SyncTrackData
                {
                    Info = new TrackInfo
                    {
                        Seq = 1,
                        Tick = 1000,
                        TrackID = 5,
                        Revision = 2,
                    },
                }
            },
            { "92658101C0", new SyncTrackData() },
            { "920B8300CD3C0001CDBC000200", new HalfVector3(1, -1, 0) },
            { "920D8300CA3F80000001CA4000000002CA40400000", new SerializeVector3(1, 2, 3) },
            { "920F8400CD3C0001CD3800020003CD3C00", new HalfColor(1, 0.5f, 0, 1) },
            {
                "92D100C88400D20000800001D3000001000000000002D3000000008000000003D0DF",
                new MediaTrackData
                {
                    Seq = 32768,
                    Revision = 1L << 40,
                    Tick = 1L << 31,
                    TrackID = -33,
                }
            },
            {
                "92D100DD83000101A141020A",
                new VoteQuestionOption
                {
                    ID = 1,
                    Option = "A",
                    Result = 10,
                }
            },
            {
                "92D1026183640165D100C86603",
                new RewardItemInfo
                {
                    ItemType = 1,
                    ItemID = 200,
                    ItemAmount = 3,
                }
            },
            { "92D200030D4280", new SyncRigidbodyData() },
            {
                "92D14E288264CE0001000065BE" + string.Concat(Enumerable.Repeat("61", 30)),
                new SpriteEventData { ID = 65536, BundlePath = new string('a', 30) }
            },
            {
                "92D1025C82009192D1025D81000701C0",
                new CdnPlaylistMeta { IndexInfos = [new CdnIndexInfo { Tick = 7 }] }
            },
            {
                "92D1025B85000001C002C003040400",
                new CdnPlaylistLocation { CdnStatus = CdnStatus.Error }
            },
        };

    [Theory, MemberData(nameof(Forms))]
    public void Bytes_are_exact(string hex, object record)
    {
        // Writing is compared as hex, so another form of the same number fails here, though it
        // could still be read.
        Assert.Equal(hex, Convert.ToHexString(StaticSerializer.Serialize(record)));
        Assert.Equal(
            LiveDataTypes.Text(record),
            LiveDataTypes.Text(StaticSerializer.Deserialize(Convert.FromHexString(hex)))
        );
    }

    [Fact]
    public void Identifiers_are_texts()
    {
        var command = new SyncCommand { To = Quorix.Sync.Identifier.Create("03020100-0504-0706-0809-0a0b0c0d0e0f") };
        var hex = Convert.ToHexString(StaticSerializer.Serialize(command));
        // DA0024 announces a text of 36 characters, the length of an identifier with its hyphens.
        // The identifier that the test doesn't set is written as such a text too, not as nil.
        Assert.StartsWith("92D101F48201DA0024" + "30303030303030302D", hex);
        Assert.EndsWith("02DA0024" + Convert.ToHexString("03020100-0504-0706-0809-0a0b0c0d0e0f"u8), hex);
    }

    /// <summary>
    /// In the first case key 7 is the unsigned byte C8 or 200, the unknown key 4 holds an array
    /// with a map in it that has to be skipped whole, key 3 is a 5 in eight bytes, and key 1 is 5.
    /// Key 2 doesn't come, so it stays 0.
    /// </summary>
    [Theory]
    // Keys in any order, unknown ones with all that is in them, and other forms of the same numbers.
    [InlineData("926F8407CCC80492A16182018002C003D300000000000000050105", "TrackInfo(1: 5, 2: 0, 3: 5, 7: 200)")]
    // A number that isn't a member of the enumeration reads as 0, also in a gap between members.
    [InlineData(
        "92D100DF816903",
        "VoteQuestionTrackInfo(1: 0, 2: 0, 3: 0, 7: 0, 100: 0, 101: 0, 102: 0, 103: null, 104: null, 105: Voting, 106: 0, 107: 0)"
    )]
    [InlineData("92778164FF", "LiveTrackInfo(1: 0, 2: 0, 3: 0, 7: 0, 100: None, 101: False, 102: 0)")]
    // Bytes after the record are left alone.
    [InlineData("9277816406C1", "LiveTrackInfo(1: 0, 2: 0, 3: 0, 7: 0, 100: End, 101: False, 102: 0)")]
    // When a key comes twice, the later value counts; but nil doesn't remove a record.
    [InlineData("92658201926F8001C0", "SyncTrackData(1: TrackInfo(1: 0, 2: 0, 3: 0, 7: 0))")]
    [InlineData("C0", "null")]
    public void Other_writers_are_understood(string hex, string text) =>
        Assert.Equal(text, LiveDataTypes.Text(StaticSerializer.Deserialize(Convert.FromHexString(hex))));

    /// <summary>
    /// An id that no class has gives KeyNotFoundException, at the top as well as in a field. A
    /// known record of a class that the field can't hold gives InvalidCastException, and a value of
    /// the wrong kind FormatException.
    /// </summary>
    [Theory]
    [InlineData("92658101926580", typeof(InvalidCastException))]
    [InlineData("9265810192D103E980", typeof(KeyNotFoundException))]
    [InlineData("927380", typeof(KeyNotFoundException))]
    [InlineData("926F8102A161", typeof(FormatException), "type:FixString")]
    [InlineData("92D100848164C3", typeof(FormatException), "type:True")]
    [InlineData("92D1007E8200030105", typeof(FormatException), "type:PositiveInt")]
    [InlineData("92748164A3616263", typeof(FormatException), "type:FixString")]
    [InlineData("92D101F48101C0", typeof(FormatException))]
    [InlineData("926F8104D40000", typeof(NotSupportedException), "FormatType:FixExt1")]
    [InlineData("936F8000", typeof(FormatException))]
    [InlineData("05", typeof(FormatException), "type:PositiveInt")]
    [InlineData("", typeof(IndexOutOfRangeException), "stream end.")]
    public void What_is_wrong_is_said(string hex, Type error, string? message = null)
    {
        // The type must match exactly; a derived exception fails the test. Where no message is
        // given, only the type counts.
        var thrown = Assert.Throws(error, () => StaticSerializer.Deserialize(Convert.FromHexString(hex)));
        if (message is not null)
            Assert.Equal(message, thrown.Message);
    }

    [Fact]
    public void Only_marked_classes_are_written()
    {
        Assert.Throws<ArgumentNullException>(() => StaticSerializer.Serialize(null!));
        Assert.Throws<KeyNotFoundException>(() => StaticSerializer.Serialize(new object()));
        // The parent's mark doesn't serve for a derived class, not even inside a field declared as
        // the parent.
        Assert.Throws<KeyNotFoundException>(() =>
            StaticSerializer.Serialize(new SyncTrackData { Info = new Unmarked() })
        );
    }

    class Unmarked : TrackInfo;

    [Fact]
    public void Records_follow_one_another_in_a_stream()
    {
        // The calls to Serializer below go through this wrapper, so it has to be installed first.
        Serializer.Install<StaticSerializerWrapper>();
        var stream = new MemoryStream();
        Serializer.Serialize(stream, new RewardItemInfo { ItemID = 1 });
        Serializer.Serialize(stream, new SyncRigidbodyData());
        // The sizes add up to the stream's length, so nothing is written between or after the
        // records.
        Assert.Equal(
            stream.Length,
            Serializer.GetSerializedSize(new RewardItemInfo { ItemID = 1 })
                + Serializer.GetSerializedSize(new SyncRigidbodyData())
        );
        stream.Position = 0;
        // Reading must stop right at the end of the first record, or the second would begin in the
        // wrong place.
        Assert.Equal(1, Assert.IsType<RewardItemInfo>(Serializer.Deserialize(stream)).ItemID);
        Assert.IsType<SyncRigidbodyData>(Serializer.Deserialize(stream));
    }
}
