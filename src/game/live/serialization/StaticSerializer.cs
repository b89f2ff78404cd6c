namespace Brevant.Live;

/// <summary>
/// Writes all live data as MessagePack and reads it back: an array of the type's id and a map from keys to values, nil for none.
/// Its code is written at compile time from the marks `LiveData` and `Key`. May be called from any thread.
///
/// It throws a `KeyNotFoundException` for a class or id that isn't live data, an `InvalidCastException` for a record in a field of another class,
/// a `FormatException` for a value of the wrong kind and an `IndexOutOfRangeException` for bytes that end early.
/// </summary>
public static partial class StaticSerializer;
