using System.Reflection;

namespace Tidewell.Serialization.MessagePack;

/// <summary>How date-times are written. All forms are read, whatever this says.</summary>
public enum DateTimePackingFormat
{
    /// <summary>MessagePack's own timestamp.</summary>
    Extension,

    /// <summary>"2020-01-02T03:04:05.0000000Z"</summary>
    String,

    /// <summary>Seconds since 1970, with their fraction.</summary>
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
    /// <summary>Nil is read as an empty array or list.</summary>
    public bool NullAsEmptyOnUnpack = true;
}

public sealed class MapOptions
{
    /// <summary>Only types with the attribute become maps, and only fields of such types are written.</summary>
    public bool RequireSerializableAttribute = true;

    /// <summary>Ignores the fields behind automatic properties.</summary>
    public bool IgnoreAutoPropertyValues = true;
    public bool IgnoreNullOnPack = true;
    public bool IgnoreUnknownFieldOnUnpack = true;

    /// <summary>An empty array is read as a record with its default values.</summary>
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
