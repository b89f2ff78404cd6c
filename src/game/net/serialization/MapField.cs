using System.Reflection;
using System.Reflection.Emit;
using System.Text;
using Quorix;

namespace Tidewell.Serialization.MessagePack;

/// <summary>One field of a record, with its key as bytes.</summary>
abstract class MapField<T>(string name, bool canBeNull, IMapNamingStrategy naming)
{
    public readonly bool CanBeNull = canBeNull;
    public readonly byte[] Key = Encoding.UTF8.GetBytes(naming.OnPack(name));

    /// <summary>The key with its marker, ready to be written.</summary>
    public readonly byte[] PackedKey = Pack(naming.OnPack(name));

    /// <summary>Whether this key leads back to this field; some strategies lose capitals.</summary>
    public readonly bool KeyComesBack = naming.OnUnpack(naming.OnPack(name)) == name;

    public abstract bool IsNull(ref T record);
    public abstract void Write(ref T record, FormatWriter writer);
    public abstract void Read(ref T record, FormatReader reader);

    static byte[] Pack(string key)
    {
        var stream = new ByteStream();
        new FormatWriter(stream).Write(key);
        return stream.ToArray();
    }
}

sealed class MapField<T, TField>(FieldInfo field, SerializationContext context)
    : MapField<T>(field.Name, default(TField) is null, context.MapOptions.NamingStrategy)
{
    delegate ref TField Place(ref T record);

    readonly Place place = CreatePlace(field);
    readonly TypeHandler<TField> handler = context.TypeHandlers.Get<TField>();

    public override bool IsNull(ref T record) => place(ref record) is null;

    public override void Write(ref T record, FormatWriter writer) => handler.Write(place(ref record), writer);

    public override void Read(ref T record, FormatReader reader) =>
        place(ref record) = handler.Read(reader.ReadFormat(), reader);

    // Where the field lies in a record. Reflection's own way in boxes each value and takes twenty times as long.
    static Place CreatePlace(FieldInfo field)
    {
        var method = new DynamicMethod(
            field.Name,
            typeof(TField).MakeByRefType(),
            [typeof(T).MakeByRefType()],
            typeof(MapField<T, TField>).Module,
            true
        );
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        if (!typeof(T).IsValueType)
            code.Emit(OpCodes.Ldind_Ref);
        code.Emit(OpCodes.Ldflda, field);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Place>();
    }
}
