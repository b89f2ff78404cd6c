/*
 * Turns a reflected method into a compiled delegate, so that later calls need no reflection. The
 * constructor builds one expression: `Read` unpacks each argument from its `PhoneValue`, the
 * method is called, and `Write` packs the result. `Invoke` only runs that delegate, and what the
 * method throws comes out unwrapped, for `Phone.Call` to keep.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>A method of a class of the phone, prepared once: a call of it allocates nothing of its own.</summary>
sealed class PhoneMethod
{
    readonly Func<object?, PhoneValue[], PhoneValue> call;

    public PhoneMethod(MethodInfo method)
    {
        IsStatic = method.IsStatic;
        ParameterExpression target = Expression.Parameter(typeof(object)),
            values = Expression.Parameter(typeof(PhoneValue[]));
        // Parameter 0 reads `values[0]` and so on, so a shorter array throws when called, while
        // surplus values are ignored.
        var arguments = method
            .GetParameters()
            .Select(
                (parameter, place) =>
                    Read(Expression.ArrayIndex(values, Expression.Constant(place)), parameter.ParameterType)
            );
        Expression made = Expression.Call(
            IsStatic ? null : Expression.Convert(target, method.DeclaringType!),
            method,
            arguments
        );
        call = Expression.Lambda<Func<object?, PhoneValue[], PhoneValue>>(Write(made), target, values).Compile();
    }

    public bool IsStatic { get; }

    public PhoneValue Invoke(object? target, PhoneValue[] arguments) => call(target, arguments);

    /// <summary>
    /// Other primitives are cut from `Bits` without an overflow check: 300 for a byte parameter
    /// arrives as 44. Anything else is looked up by its reference and cast, which throws if the
    /// object is of another type.
    /// </summary>
    static Expression Read(Expression value, Type type) =>
        type == typeof(bool) ? Expression.Property(value, nameof(PhoneValue.Bool))
        : type == typeof(float) ? Expression.Property(value, nameof(PhoneValue.Float))
        : type == typeof(double) ? Expression.Property(value, nameof(PhoneValue.Double))
        : type.IsPrimitive ? Expression.Convert(Expression.Field(value, nameof(PhoneValue.Bits)), type)
        : Expression.Convert(
            Expression.Call(
                typeof(PhoneReferences),
                nameof(PhoneReferences.Get),
                null,
                Expression.Property(value, nameof(PhoneValue.Reference))
            ),
            type
        );

    static Expression Write(Expression result)
    {
        // The block runs the call and then yields an empty value, as the delegate must return one.
        if (result.Type == typeof(void))
            return Expression.Block(result, Expression.Default(typeof(PhoneValue)));
        if (!result.Type.IsPrimitive)
            return Expression.Call(
                typeof(PhoneMethod),
                nameof(NewReference),
                null,
                Expression.Convert(result, typeof(object))
            );
        // These go through int to reach a conversion that `PhoneValue` declares; widening keeps
        // the number, so an sbyte of -1 stays -1.
        var isSmall =
            result.Type == typeof(byte)
            || result.Type == typeof(sbyte)
            || result.Type == typeof(short)
            || result.Type == typeof(char);
        return Expression.Convert(isSmall ? Expression.Convert(result, typeof(int)) : result, typeof(PhoneValue));
    }

    /// <summary>
    /// The caller owns this new reference and must delete it.
    /// </summary>
    static PhoneValue NewReference(object? thing) => new() { Bits = PhoneReferences.Add(thing) };
}
