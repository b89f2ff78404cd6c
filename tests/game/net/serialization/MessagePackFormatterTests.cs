/*
 * Checks MessagePackFormatter, which writes objects as MessagePack by their type and reads them
 * back. The small records at the top show which members travel and when the callbacks run. Tests
 * share one formatter with default options, and those that need other options build their own
 * SerializationContext. After whole records come the exact form of single types, errors, nil, the
 * JSON view, and damaged or very deep input.
 */
using Quorix;
using Tidewell.Serialization.MessagePack;
using FormatException = Tidewell.Serialization.MessagePack.FormatException;

namespace Tests.Game.Net;

public class MessagePackFormatterTests
{
    static readonly MessagePackFormatter Plain = new();

    public enum Mood
    {
        Calm,
        Glad = 7,
    }

    [Serializable]
    public class Record
    {
        /// <summary>
        /// Not zero, so a test can tell a field that was never read from one that was read as zero.
        /// </summary>
        public int A = 1;
        public string? B;
        public Record[]? Others;
        public List<Mood>? Moods;
        public Dictionary<string, long>? Points;
        public float? Maybe;
        /// <summary>
        /// Travels although it is protected: Place comes back, while the public property Automatic
        /// doesn't.
        /// </summary>
        protected Vector3 place;

        [NonSerialized]
        public int Hidden = 5;
        public IList<int>? Unmarked = [1];
        public int Automatic { get; set; } = 3;

        public Vector3 Place
        {
            get => place;
            set => place = value;
        }
    }

    [Serializable]
    public class Derived : Record
    {
        public int UserId;

        /// <summary>
        /// Kept out of the message, so that the written object and the read one each collect only
        /// their own marks.
        /// </summary>
        [NonSerialized]
        public string Heard = "";

        [OnSerializing]
        void Before() => Heard += "<";

        [OnSerialized]
        void After() => Heard += ">";

        [OnDeserializing]
        void Making() => Heard += "(";

        /// <summary>
        /// Adds the id to prove that the fields are filled before this runs; too early a call would
        /// give 0 in place of 70.
        /// </summary>
        [OnDeserialized]
        void Made() => Heard += ")" + UserId;
    }

    [Serializable]
    public class Small
    {
        public int A = 1;
        public string? B;
    }

    /// <summary>
    /// Lacks the Serializable attribute, for which the formatter refuses it.
    /// </summary>
    public class NotMarked
    {
        public int A;
    }

    [Fact]
    public void A_record_comes_back_as_it_was()
    {
        // The values differ from the defaults, so a field that is lost shows. The list of others
        // holds a null, which must keep its place.
        var record = new Derived
        {
            A = -40_000,
            B = "語",
            Others = [new Record { A = 2 }, null!],
            Moods = [Mood.Glad, Mood.Calm],
            Points = new() { ["x"] = long.MaxValue },
            Maybe = 0.5f,
            Place = new Vector3(1, 2, 3),
            Hidden = 9,
            UserId = 70,
            Automatic = 8,
        };
        var read = Plain.Deserialize<Derived>(Plain.Serialize(record))!;

        Assert.Equal(
            (record.A, record.B, record.Maybe, record.Place, record.UserId),
            (read.A, read.B, read.Maybe, read.Place, read.UserId)
        );
        Assert.Equal((2, null), (read.Others![0].A, read.Others[1]));
        Assert.Equal(record.Moods, read.Moods);
        Assert.Equal(record.Points, read.Points);
        // The defaults of a new object, not the 9 and 8 set above: neither a NonSerialized field
        // nor an automatic property is written.
        Assert.Equal((5, 3), (read.Hidden, read.Automatic));
        Assert.Equal(("<>", "()70"), (record.Heard, read.Heard));
    }

    [Fact]
    public void Nulls_are_left_out_unless_they_are_wanted()
    {
        // A map of one pair, "A" with 1; B is null and left out. With the option off, the map has
        // two pairs and B is written as C0.
        Assert.Equal("81A14101", Hex(Plain, new Small()));
        var context = new SerializationContext();
        context.MapOptions.IgnoreNullOnPack = false;
        Assert.Equal("82A14101A142C0", Hex(new(context), new Small()));
        // An untyped stream takes what the record really is.
        var stream = new MemoryStream();
        // The type argument is object, yet the fields of Small are written.
        Plain.Serialize<object>(stream, new Small { A = 200 });
        Assert.Equal("81A141CCC8", Convert.ToHexString(stream.ToArray()));
        Assert.Throws<System.Reflection.CustomAttributeFormatException>(() => Plain.Serialize(new NotMarked()));
    }

    /// <summary>
    /// In the first case the unknown key "X" holds a map with an array inside, which must be passed
    /// as a whole for B and A to be found behind it. An empty array stands for a record with no
    /// fields given, so A keeps its 1.
    /// </summary>
    [Theory]
    [InlineData("83" + "A158" + "8101920203" + "A142" + "A178" + "A141" + "05", 5, "x")]
    [InlineData("82" + "A142" + "A178" + "A141" + "05", 5, "x")]
    [InlineData("90", 1, null)]
    public void Keys_come_in_any_order_and_unknown_ones_are_passed(string hex, int a, string? b)
    {
        var read = Plain.Deserialize<Small>(Convert.FromHexString(hex))!;
        Assert.Equal((a, b), (read.A, read.B));
    }

    [Fact]
    public void Keys_follow_the_naming_strategy()
    {
        var context = new SerializationContext();
        context.MapOptions.NamingStrategy = new CamelCaseNamingStrategy();
        var camel = new MessagePackFormatter(context);
        Assert.Contains("userId", camel.AsJson(camel.Serialize(new Derived())));
        // Keys written as "UserId" are still found by a formatter that itself writes "userId".
        Assert.Equal(6, camel.Deserialize<Derived>(Plain.Serialize(new Derived { UserId = 6 }))!.UserId);

        var snake = new SnakeCaseNamingStrategy();
        Assert.Equal(("user_id", "UserId"), (snake.OnPack("UserId"), snake.OnUnpack("user_id")));
        // A run of capitals is not parted, so "UIState" becomes "uistate" and doesn't come back as
        // it was.
        Assert.Equal(("uistate", "Uistate"), (snake.OnPack("UIState"), snake.OnUnpack("uistate")));
    }

    /// <summary>
    /// Each integer takes the shortest form, and the unsigned one if it isn't negative: 200 is CC
    /// C8. Times are nanoseconds and then seconds, and the nanoseconds are never negative: half a
    /// second before 1970 is -1 second plus 500,000,000. A decimal is four integers, a TimeSpan its
    /// ticks, and a Guid keeps the byte order of .NET, with its first three groups reversed.
    /// </summary>
    public static TheoryData<string, object> Forms =>
        new()
        {
            { "CCC8", 200 },
            { "CE00010000", 65536 },
            { "FF", -1 },
            { "D0DF", -33 },
            { "D1FF7F", -129 },
            { "D2FFFF7FFF", -32769 },
            { "D3FFFFFFFF7FFFFFFF", -2147483649L },
            { "A0", "" },
            { "BF" + new string('6', 62), new string('f', 31) },
            { "D920" + new string('6', 64), new string('f', 32) },
            { "C400", Array.Empty<byte>() },
            { "07", Mood.Glad },
            { "93010203", new Vector3Int(1, 2, 3) },
            { "C40401020304", new Color32(1, 2, 3, 4) },
            { "94CA3F800000CA00000000CA00000000CA3F800000", new Color(1, 0, 0) },
            { "94010000D200000000".Replace("D200000000", "00"), 1m },
            { "C70CFF1DCD6500000000005E0BE100", new DateTime(2020, 1, 1, 0, 0, 0, 500, DateTimeKind.Utc) },
            { "C70CFF1DCD6500FFFFFFFFFFFFFFFF", new DateTime(1969, 12, 31, 23, 59, 59, 500, DateTimeKind.Utc) },
            { "CF0000000100000000", TimeSpan.FromTicks(1L << 32) },
            { "CD3042", 'あ' },
            { "C41000112233445566778899AABBCCDDEEFF", new Guid("33221100-5544-7766-8899-aabbccddeeff") },
        };

    [Theory, MemberData(nameof(Forms))]
    public void Each_type_has_one_form_and_comes_back(string hex, object value)
    {
        // The values are boxed, so the real type must be given; otherwise they would be handled as
        // object.
        Assert.Equal(hex, Convert.ToHexString(Plain.Serialize(value.GetType(), value)));
        var read = Plain.Deserialize(value.GetType(), Convert.FromHexString(hex));
        // A time may come back in local form, and comparing DateTimes ignores their kind, so it is
        // turned to UTC first.
        Assert.Equal(value, read is DateTime time ? time.ToUniversalTime() : read);
    }

    /// <summary>
    /// The form counts, not only the value: a 64-bit 1 is refused for an int, and a signed 1 for a
    /// uint. CE80000000 has an accepted form but is one more than an int can hold, so it overflows.
    /// An array with elements is no record, unlike the empty one above. Lengths larger than the
    /// input must fail before memory is reserved for them.
    /// </summary>
    [Theory]
    [InlineData(typeof(int), "CE80000000", typeof(OverflowException))]
    [InlineData(typeof(int), "D30000000000000001", typeof(FormatException))]
    [InlineData(typeof(int), "CA3F800000", typeof(FormatException))]
    [InlineData(typeof(uint), "D001", typeof(FormatException))]
    [InlineData(typeof(float), "CB7FEFFFFFFFFFFFFF", typeof(InvalidCastException))]
    [InlineData(typeof(Small), "9201A0", typeof(FormatException))]
    [InlineData(typeof(Vector3), "92CA3F800000CA3F800000", typeof(FormatException))]
    [InlineData(typeof(string), "A56162", typeof(FormatException))]
    [InlineData(typeof(byte[]), "C6000000FF01", typeof(FormatException))]
    [InlineData(typeof(byte[]), "C6FFFFFFFF01", typeof(OverflowException))]
    [InlineData(typeof(int[]), "DD7FFFFFFF01", typeof(FormatException))]
    [InlineData(typeof(object), "C1", typeof(FormatException))]
    public void What_does_not_fit_is_an_error(Type type, string hex, Type error) =>
        Assert.Throws(error, () => Plain.Deserialize(type, Convert.FromHexString(hex)));

    [Fact]
    public void An_error_shows_the_message()
    {
        var error = Assert.Throws<FormatException>(() =>
            Plain.Deserialize<Small>(Convert.FromHexString("82A141C3A142A178"))
        );
        // The wrong byte C3 has index 3; the position is the one behind it.
        Assert.Equal(
            "Tidewell.Serialization.MessagePack.IntHandler: Undefined Format 0xC3 at position 4",
            error.Message
        );
        // Source holds the whole message as JSON, with the value that didn't fit in its place.
        Assert.Equal("""{"A":true,"B":"x"}""", error.Source);
    }

    [Fact]
    public void Nil_is_read_as_the_empty_value()
    {
        // Nil gives zero for a number and an empty collection for arrays and dictionaries, but
        // null for a string. Input of no bytes gives null for a record.
        Assert.Equal(0, Plain.Deserialize<int>([0xC0]));
        Assert.Empty(Plain.Deserialize<int[]>([0xC0])!);
        Assert.Empty(Plain.Deserialize<Dictionary<string, int>>([0xC0])!);
        Assert.Null(Plain.Deserialize<string>([0xC0]));
        Assert.Null(Plain.Deserialize<Small>([]));
    }

    [Fact]
    public void Json_is_for_people()
    {
        var bytes = Plain.Serialize(
            new Dictionary<object, object>
            {
                ["a"] = 1,
                [2] = new List<object> { "x\"y", new byte[] { 1, 255 }, 1.5, null! },
            }
        );
        // A number as key has no quotes, bytes are shown in hex, and a quote inside a text stays
        // as it is, so the result is for reading and not for parsing.
        Assert.Equal("""{"a":1,2:["x"y",[0x01,0xFF],1.5,null]}""", Plain.AsJson(bytes));
        var context = new SerializationContext();
        context.JsonOptions.PrettyPrint = true;
        Assert.Equal(
            "{\n    \"b\": [\n        1,\n        2\n    ],\n    \"c\": []\n}",
            new MessagePackFormatter(context).AsJson(Convert.FromHexString("82A162920102A16390"))
        );
        // The array promises two values and has one; Source keeps the text made up to that point.
        Assert.Equal("[1,", Assert.Throws<FormatException>(() => Plain.AsJson([0x92, 1])).Source);
    }

    [Fact]
    public void Any_input_ends_in_bounded_time_and_memory()
    {
        // A fixed seed, so that a failure can be repeated.
        var chance = new Random(2);
        var valid = Plain.Serialize(
            new Derived
            {
                Others = [new Record(), new Record()],
                Points = new() { ["x"] = 5 },
                Moods = [Mood.Glad],
                B = "text",
            }
        );
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var run = 0; run < 20_000; run++)
        {
            // The slice is a copy, so the valid message stays whole for the next run. Even runs
            // fill it with noise, while odd ones change one byte, which gets further into the
            // reading code.
            var bytes = valid[..chance.Next(1, valid.Length + 1)];
            if (run % 2 == 0)
                chance.NextBytes(bytes);
            else
                bytes[chance.Next(bytes.Length)] = (byte)chance.Next(256);
            try
            {
                // Every third run reads without a type, where the bytes alone decide what is made.
                // Other exceptions are accepted, but the three kinds named below fail the test.
                if (run % 3 == 0)
                    Plain.Deserialize<object>(bytes);
                else
                    Plain.Deserialize<Derived>(bytes);
            }
            catch (Exception error)
                when (error is not (OutOfMemoryException or NullReferenceException or AccessViolationException)) { }
        }
        // On average 20,000 bytes for each run, so a false length may not reserve what it claims.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20_000 * 20_000L);

        // Deeper than the stack.
        var deep = Enumerable.Repeat((byte)0x91, 1_000_000).ToArray();
        // A stack overflow can't be caught and would end the test process, so both ways of reading
        // must stop at some depth with an error.
        Assert.Throws<FormatException>(() => Plain.Deserialize<object>(deep));
        Assert.Throws<FormatException>(() => Plain.AsJson(deep));
    }

    static string Hex<T>(MessagePackFormatter formatter, T value) => Convert.ToHexString(formatter.Serialize(value));
}
