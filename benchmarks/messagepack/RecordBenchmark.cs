/*
 * Races our MessagePackFormatter against MessagePack-CSharp on an array of 200 users with five
 * items each. The array and its serialized bytes are built once in static fields, and Run times
 * writing the one and reading the other.
 */
using MessagePack;
using Tidewell.Serialization.MessagePack;

namespace Benchmarks;

/// <summary>The serializer of records beside MessagePack-CSharp, both writing maps by name.</summary>
public static class RecordBenchmark
{
    /// <summary>
    /// The order of these three fields matters: static initializers run from top to bottom, and the
    /// bytes need both the formatter and the users.
    /// </summary>
    static readonly MessagePackFormatter Ours = new();
    static readonly User[] Users = Enumerable.Range(0, 200).Select(Create).ToArray();
    /// <summary>
    /// Both readers get these same bytes, so the rival has to understand what our formatter writes.
    /// </summary>
    static readonly byte[] Bytes = Ours.Serialize(Users);

    public static void Run()
    {
        Race.Run("records write", () => Ours.Serialize(Users), () => MessagePackSerializer.Serialize(Users), 1.5);
        Race.Run(
            "records read",
            () => Ours.Deserialize<User[]>(Bytes),
            () => MessagePackSerializer.Deserialize<User[]>(Bytes),
            1.5
        );
    }

    /// <summary>
    /// Varies the values by number, so that small and large integers, both booleans and nulls
    /// occur: every third user, starting with 0, has no comment.
    /// </summary>
    static User Create(int number) =>
        new()
        {
            UserId = number * 1000,
            Name = "プレイヤー" + number,
            Rank = number % 50,
            Comment = number % 3 == 0 ? null : "よろしくお願いします",
            Speed = number * 0.5f,
            IsFollowed = number % 2 == 0,
            Experience = number * 1_000_000L,
            Items =
            [
                .. Enumerable
                    .Range(0, 5)
                    .Select(item => new Item
                    {
                        ItemId = item * 100,
                        Count = item,
                        ExpiresAt = item * 3600.0,
                    }),
            ],
        };

    /// <summary>
    /// The argument true makes the field names the keys, so renaming a field changes the bytes.
    /// </summary>
    [Serializable, MessagePackObject(true)]
    public class User
    {
        public int UserId;
        public string? Name;
        public int Rank;
        public string? Comment;
        public float Speed;
        public bool IsFollowed;
        public long Experience;
        public Item[]? Items;
    }

    [Serializable, MessagePackObject(true)]
    public class Item
    {
        public int ItemId;
        public int Count;
        public double ExpiresAt;
    }
}
