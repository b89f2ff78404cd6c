using System.Reflection;

namespace Tidewell.Serialization.MessagePack;

/// How date-times are written. All forms are read, whatever this says.
public enum DateTimePackingFormat
{
    /// MessagePack's own timestamp.
    Extension,

    /// "2020-01-02T03:04:05.0000000Z"
    String,

    /// Seconds since 1970, with their fraction.
    Epoch,
}

public enum EnumPackingFormat
{
    Integer,
    String,
}

public sealed class DateTimeOptions
{
    public DateTimePackingFormat PackingFormat;
}

public sealed class EnumOptions
{
    public EnumPackingFormat PackingFormat;
}

public sealed class ArrayOptions
{
    /// Nil is read as an empty array or list.
    public bool NullAsEmptyOnUnpack = true;
}

public sealed class MapOptions
{
    /// Only types with the attribute become maps, and only fields of such types are written.
    public bool RequireSerializableAttribute = true;

    /// Ignores the fields behind automatic properties.
    public bool IgnoreAutoPropertyValues = true;
    public bool IgnoreNullOnPack = true;
    public bool IgnoreUnknownFieldOnUnpack = true;

    /// An empty array is read as a record with its default values.
    public bool AllowEmptyArrayOnUnpack = true;
    public IMapNamingStrategy NamingStrategy = new DefaultNamingStrategy();
    public BindingFlags FieldFlags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
}

public sealed class JsonOptions
{
    public bool PrettyPrint;
    public string IndentationString = "    ";
    public string ValueSeparator = "\n";
}
