/*
 * Decides which fields are carried, and copies them from one object to another. `CopyFields`
 * compiles a copier for a type when it first meets it. In that copier, fields for which assignment
 * isn't enough go through `Take` to `CopyOf`, which returns a twin, the same reference or a deep
 * copy, and comes back to `CopyFields` for records and structs. `Records` spans one whole copy,
 * and `EndCopy` must close it, or the next copy would be handed the records of the last. The
 * dictionaries are shared and have no lock, so calls from two threads must not overlap.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// What copies take over and templates fill: public and `m_` fields and those behind automatic properties, as long as they hold plain values, curves, assets,
/// objects, components, or `[Serializable]` records and lists of these. In a record all fields count. `[NonSerialized]` leaves a field out.
/// </summary>
internal static class Carried
{
    /// <summary>What `[NonSerialized]` sets on a field.</summary>
    const FieldAttributes NotCarried = (FieldAttributes)0x80;

    static readonly Dictionary<Type, Action<object, object>> Copiers = [];
    static readonly Dictionary<Type, Func<object>> Makers = [];
    /// <summary>
    /// From each record or list to its copy. Compared by reference, so two that are merely equal
    /// stay two, and one that is held twice stays one.
    /// </summary>
    static readonly Dictionary<object, object> Records = new(ReferenceEqualityComparer.Instance);

    /// <summary>Those of the class and its bases, bases first, down to this one.</summary>
    public static IEnumerable<FieldInfo> FieldsOf(Type type, Type? until = null)
    {
        // Stops below `until`, so that class and its own bases are left out.
        if (type.BaseType is { } parent && parent != until && parent != typeof(object) && parent != typeof(ValueType))
            foreach (var field in FieldsOf(parent, until))
                yield return field;
        foreach (
            var field in type.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
            )
        )
            if (
                (IsOpen(field) || field.Name[0] == '<' && !field.Attributes.HasFlag(NotCarried))
                && IsCarried(field.FieldType)
            )
                yield return field;
    }

    /// <summary>True when templates may fill the field.</summary>
    public static bool IsOpen(FieldInfo field) =>
        !field.Attributes.HasFlag(NotCarried)
        && (field.IsPublic || field.Name.StartsWith("m_") || IsRecord(field.DeclaringType!));

    /// <summary>
    /// Looks into lists, tuples and nullables: a `List&lt;(float, string)&gt;` is carried, a list
    /// of delegates is not.
    /// </summary>
    public static bool IsCarried(Type type)
    {
        if (IsPlain(type) || IsThing(type) || type == typeof(Curve) || type == typeof(ColorGradient))
            return true;
        if (ItemOf(type) is { } item)
            return IsCarried(item);
        if (typeof(ITuple).IsAssignableFrom(type) && type.IsValueType || Nullable.GetUnderlyingType(type) is not null)
            return type.GetGenericArguments().All(IsCarried);
        return IsRecord(type);
    }

    /// <summary>An object, a component or an asset.</summary>
    public static bool IsThing(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(Asset));

    /// <summary>What a list or array of this type holds, or null.</summary>
    public static Type? ItemOf(Type type)
    {
        if (type.IsArray)
            return type.GetElementType();
        if (!type.IsGenericType)
            return null;
        // Other generic types, such as dictionaries, give null here and so aren't carried as
        // lists.
        var kind = type.GetGenericTypeDefinition();
        return kind == typeof(List<>) || kind == typeof(IList<>) || kind == typeof(IReadOnlyList<>)
            ? type.GetGenericArguments()[0]
            : null;
    }

    /// <summary>
    /// Library types may be marked `[Serializable]` too, as `List&lt;T&gt;` is, so the namespace
    /// rules them out. A type without a namespace may be a record.
    /// </summary>
    public static bool IsRecord(Type type) =>
        type.IsDefined(typeof(SerializableAttribute), false)
        && !type.IsAssignableTo(typeof(Delegate))
        && type.Namespace?.StartsWith("System") != true;

    /// <summary>Copied by assignment alone.</summary>
    static bool IsPlain(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal))
            return true;
        // A struct is plain if its fields are, at any depth. Generic ones never count, so tuples
        // go the longer way through `CopyStruct`.
        return type.IsValueType
            && !type.IsGenericType
            && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                .All(field => field.FieldType == type || IsPlain(field.FieldType));
    }

    /// <summary>
    /// The copier is that of the source's own type, so the target must be of this type or derived
    /// from it.
    /// </summary>
    public static void CopyFields(object from, object to)
    {
        if (!Copiers.TryGetValue(from.GetType(), out var copier))
            Copiers.Add(from.GetType(), copier = Compile(from.GetType()));
        copier(from, to);
    }

    /// <summary>Forgets which records were met, after a whole copy.</summary>
    public static void EndCopy() => Records.Clear();

    /// <summary>
    /// Emits `to.field = from.field` for each carried field, with `Take` around the value where
    /// needed. Skipping visibility lets it reach private fields.
    /// </summary>
    static Action<object, object> Compile(Type type)
    {
        var method = new DynamicMethod(
            "Copy" + type.Name,
            null,
            [typeof(object), typeof(object)],
            typeof(Carried).Module,
            skipVisibility: true
        );
        var code = method.GetILGenerator();
        // `Unbox` gives the address inside the box, so a struct is filled in place and not in a
        // passing copy.
        var open = type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass;
        foreach (var field in FieldsOf(type, typeof(Component)))
        {
            // The target goes on the stack before the value, as `Stfld` expects.
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(open, type);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(open, type);
            code.Emit(OpCodes.Ldfld, field);
            if (!IsPlain(field.FieldType) && !field.FieldType.IsAssignableTo(typeof(Asset)))
                code.Emit(
                    OpCodes.Call,
                    typeof(Carried)
                        .GetMethod(nameof(Take), BindingFlags.Static | BindingFlags.NonPublic)!
                        .MakeGenericMethod(field.FieldType)
                );
            code.Emit(OpCodes.Stfld, field);
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();
    }

    /// <summary>
    /// A nullable boxes as its bare value: an `int?` of 5 reaches `CopyOf` as an `int`, and the
    /// cast wraps it again.
    /// </summary>
    static T Take<T>(T value) => value is null ? value : (T)CopyOf(value);

    static object CopyOf(object value)
    {
        switch (value)
        {
            // A reference to something with a twin moves to the twin; without one it keeps
            // pointing at the original.
            case SceneObject sceneObject:
                return sceneObject.Twin ?? sceneObject;
            case Component component:
                return component.Twin ?? component;
            // Shared between the original and the copy.
            case Asset or string or ColorGradient or Curve:
                return value;
        }
        var type = value.GetType();
        if (IsPlain(type))
            return value;
        // Structs aren't noted in `Records`, as a box has no identity worth keeping.
        if (type.IsValueType)
            return CopyStruct(value, type);
        if (Records.TryGetValue(value, out var known))
            return known;
        if (value is System.Collections.IList list)
            return CopyList(list, type);
        var copy = CreateRecord(type);
        // Noted before its fields are copied, so a record that leads back to itself finds its copy
        // and the recursion ends.
        Records.Add(value, copy);
        CopyFields(value, copy);
        return copy;
    }

    /// <summary>What isn't carried has the values of the constructor, where there is one without parameters.</summary>
    static object CreateRecord(Type type)
    {
        if (!Makers.TryGetValue(type, out var make))
        {
            // Any visibility will do. Without such a constructor none of the record's code runs,
            // and what isn't carried starts as null or 0.
            var isPlain =
                type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])
                is not null;
            Makers.Add(
                type,
                make = isPlain
                    ? () => Activator.CreateInstance(type, nonPublic: true)!
                    : () => RuntimeHelpers.GetUninitializedObject(type)
            );
        }
        return make();
    }

    static object CopyStruct(object value, Type type)
    {
        // A zeroed box, which the copier then fills in place; fields that aren't carried stay at
        // zero.
        var copy = RuntimeHelpers.GetUninitializedObject(type);
        CopyFields(value, copy);
        return copy;
    }

    static object CopyList(System.Collections.IList list, Type type)
    {
        // a list that can't grow, such as the compiler makes of `[..]`, becomes an array
        var isArray = type.IsArray || list.IsFixedSize;
        // Arrays know their element type; other fixed lists give it as their first type argument.
        // An array is made at full length and set by index, while a list starts empty and grows.
        var copy = isArray
            ? Array.CreateInstance(type.GetElementType() ?? type.GetGenericArguments()[0], list.Count)
            : (System.Collections.IList)Activator.CreateInstance(type)!;
        // Before the items, for the same reason as with records: one of them may hold this list.
        Records.Add(list, copy);
        for (var i = 0; i < list.Count; i++)
        {
            var item = list[i] is { } original ? CopyOf(original) : null;
            if (isArray)
                copy[i] = item;
            else
                copy.Add(item);
        }
        return copy;
    }
}
