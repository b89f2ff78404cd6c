/*
 * Builds the member that reads and writes one property or field. For a class, Create closes the
 * generic ValueMember over owner and value type, and typed delegates then do the work; fields get
 * small emitted methods so that they fit the same path as properties. For a struct, StructValue
 * uses plain reflection on the box. Numbers can be passed as a span of floats, which spares boxing
 * the value.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A property or field of a class.</summary>
internal static class ValueMember
{
    /// <summary>
    /// The setter may be private; a property with none gives a member that throws when written.
    /// </summary>
    public static Member Of(Type owner, PropertyInfo property) =>
        owner.IsValueType
            ? new StructValue(property.PropertyType, property.GetValue, property.CanWrite ? property.SetValue : null)
            : Create(property.DeclaringType!, property.PropertyType, property.GetMethod!, property.SetMethod);

    public static Member Of(Type owner, FieldInfo field) =>
        owner.IsValueType
            ? new StructValue(field.FieldType, field.GetValue, field.SetValue)
            : Create(field.DeclaringType!, field.FieldType, Getter(field), Setter(field));

    /// <summary>
    /// The types are known only at run time, hence reflection here. The owner is the declaring
    /// type, so objects of derived types fit the delegates too.
    /// </summary>
    static Member Create(Type owner, Type value, MethodInfo get, MethodInfo? set) =>
        (Member)Activator.CreateInstance(typeof(ValueMember<,>).MakeGenericType(owner, value), get, set)!;

    /// <summary>
    /// Emits the equivalent of `owner =&gt; owner.field`; skipping visibility lets it reach private
    /// fields.
    /// </summary>
    static DynamicMethod Getter(FieldInfo field)
    {
        var method = new DynamicMethod(
            field.Name,
            field.FieldType,
            [field.DeclaringType!],
            field.Module,
            skipVisibility: true
        );
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Ldfld, field);
        code.Emit(OpCodes.Ret);
        return method;
    }

    static DynamicMethod Setter(FieldInfo field)
    {
        var method = new DynamicMethod(
            field.Name,
            null,
            [field.DeclaringType!, field.FieldType],
            field.Module,
            skipVisibility: true
        );
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Ldarg_1);
        code.Emit(OpCodes.Stfld, field);
        code.Emit(OpCodes.Ret);
        return method;
    }

    /// <summary>A value of a struct, which is handled in its box.</summary>
    sealed class StructValue(Type type, Func<object, object?> get, Action<object, object?>? set) : Member(type)
    {
        public override object? Read(object owner) => get(owner);

        /// <summary>
        /// Changes the box it is given. The caller must write that box back to where the struct
        /// came from, as MemberPath does.
        /// </summary>
        public override void Write(object owner, object? value) =>
            (set ?? throw new InvalidOperationException("it can only be read"))(owner, value);
    }
}

internal sealed class ValueMember<TOwner, TValue>(MethodInfo get, MethodInfo? set) : Member(typeof(TValue))
    where TOwner : class
{
    /// <summary>
    /// Counted once for each pair of owner and value type; 0 means the value can't be set from
    /// floats.
    /// </summary>
    static readonly int NumberCount = Numbers.CountIn(typeof(TValue));

    readonly Func<TOwner, TValue> get = get.CreateDelegate<Func<TOwner, TValue>>();
    readonly Action<TOwner, TValue>? set = set?.CreateDelegate<Action<TOwner, TValue>>();

    public override int Parts => NumberCount;

    public override object? Read(object owner) => get((TOwner)owner);

    /// <summary>
    /// The cast unboxes, so the value must have the very type of the member: a boxed int for a
    /// float throws.
    /// </summary>
    public override void Write(object owner, object? value) => Set(owner, (TValue)value!);

    public override void Write(object owner, ReadOnlySpan<float> parts)
    {
        // Guards the reinterpretation below, which would otherwise read past the span. The test
        // for 0 is needed because an empty span would match a type without numbers.
        if (parts.Length != NumberCount || NumberCount == 0)
            throw new ArgumentException(
                $"a value of type {typeof(TValue).Name} has {NumberCount} numbers, not {parts.Length}"
            );
        // Only bool and int need converting; 2.5 rounds to the even 2. Whatever else gets here
        // consists of floats alone, as Numbers.CountIn demands, so the span can be read as the
        // value itself.
        if (typeof(TValue) == typeof(bool))
            Set(owner, Reinterpret(parts[0] >= 0.5f));
        else if (typeof(TValue) == typeof(int))
            Set(owner, Reinterpret((int)MathF.Round(parts[0])));
        else
            Set(owner, Unsafe.As<float, TValue>(ref MemoryMarshal.GetReference(parts)));
    }

    public override void Read(object owner, Span<float> parts)
    {
        // The local copy is what gets viewed as floats; the span must have room for all of them.
        var value = get((TOwner)owner);
        if (typeof(TValue) == typeof(bool))
            parts[0] = Unsafe.As<TValue, bool>(ref value) ? 1 : 0;
        else if (typeof(TValue) == typeof(int))
            parts[0] = Unsafe.As<TValue, int>(ref value);
        else
            MemoryMarshal.CreateReadOnlySpan(ref Unsafe.As<TValue, float>(ref value), NumberCount).CopyTo(parts);
    }

    void Set(object owner, TValue value) =>
        (set ?? throw new InvalidOperationException($"a value of {typeof(TOwner).Name} can only be read"))(
            (TOwner)owner,
            value
        );

    /// <summary>
    /// Changes only the static type, not the bits, so T and TValue must be the same type at run
    /// time.
    /// </summary>
    static TValue Reinterpret<T>(T value) => Unsafe.As<T, TValue>(ref value);
}
