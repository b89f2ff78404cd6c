/*
 * Works out by reflection which fields of T are serialized, in which order, and which methods are
 * called around it. The constructor does all the work: it checks T, filters the fields, creates a
 * MapField for each and collects the marked methods. Fields and FieldsByName hold the same
 * MapField objects, one for going through them in order, the other for lookup by C# name.
 */
using System.Reflection;
using Quorix;

namespace Tidewell.Serialization.MessagePack;

/// <summary>The fields of a record in their order, and its callbacks.</summary>
sealed class MapDefinition<T>
{
    const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    /// <summary>
    /// Accepted as field types without carrying SerializableAttribute themselves.
    /// </summary>
    static readonly HashSet<Type> EngineValues =
    [
        typeof(Color),
        typeof(Color32),
        typeof(Vector2),
        typeof(Vector3),
        typeof(Vector4),
        typeof(Quaternion),
        typeof(Vector2Int),
        typeof(Vector3Int),
    ];

    public readonly MapField<T>[] Fields;
    public readonly Dictionary<string, MapField<T>> FieldsByName = [];
    public readonly MethodInfo[] OnSerializing,
        OnSerialized,
        OnDeserializing,
        OnDeserialized;

    public MapDefinition(SerializationContext context)
    {
        var options = context.MapOptions;
        if (!IsSerializable(options, typeof(T)))
            throw new CustomAttributeFormatException(
                $"{typeof(T).FullName} does not have System.SerializableAttribute defined"
            );

        // Keyed by name, since a derived class can hide a field with `new`. The later one then
        // replaces the earlier but keeps its position, so each name occurs once.
        var fields = new OrderedDictionary<string, FieldInfo>();
        foreach (var field in typeof(T).GetFields(options.FieldFlags))
            if (IsFieldSerializable(options, field))
                fields[field.Name] = field;
        // The field's type is known only at run time, so the generic MapField is closed by
        // reflection. Its constructor asks the context for the handler of that type.
        foreach (var (name, field) in fields)
            FieldsByName[name] =
                (MapField<T>)
                    Activator.CreateInstance(
                        typeof(MapField<,>).MakeGenericType(typeof(T), field.FieldType),
                        field,
                        context
                    )!;
        Fields = [.. fields.Keys.Select(name => FieldsByName[name])];

        // Finds private methods too, as AnyInstance includes NonPublic.
        MethodInfo[] Marked<TMark>() =>
            [.. typeof(T).GetMethods(AnyInstance).Where(method => method.IsDefined(typeof(TMark), true))];
        OnSerializing = Marked<OnSerializingAttribute>();
        OnSerialized = Marked<OnSerializedAttribute>();
        OnDeserializing = Marked<OnDeserializingAttribute>();
        OnDeserialized = Marked<OnDeserializedAttribute>();
    }

    static bool IsFieldSerializable(MapOptions options, FieldInfo field)
    {
        // Comes first, so the mark excludes a field whatever the options say, as with
        // m_IsNewUnlockQuest in UserQuest.
        if (field.IsDefined(typeof(NonSerializedAttribute), true))
            return false;
        // C# names the backing field of an auto-property with a leading '<', which no field
        // declared in source can have.
        if (options.IgnoreAutoPropertyValues && field.Name.StartsWith('<'))
            return false;
        // A field of an unsuitable type is left out silently, while an unsuitable T makes the
        // constructor throw.
        return IsSerializable(options, field.FieldType);
    }

    /// <summary>
    /// For an array, the element type isn't examined here. The attribute must be on the type
    /// itself; one on a base class doesn't count.
    /// </summary>
    static bool IsSerializable(MapOptions options, Type type) =>
        !options.RequireSerializableAttribute
        || type.IsEnum
        || type.IsArray
        || EngineValues.Contains(type)
        || type.IsDefined(typeof(SerializableAttribute), false);
}
