/*
 * Parses text by the type that is wanted. Parse tries the types from the special to the general,
 * and the order counts: a list is a class too, and would otherwise be taken for the path of an
 * asset. Three separators nest: spaces part the numbers of one value, commas the keys of a curve
 * or gradient, semicolons the items of a list. Lists and structs call Parse again for each item or
 * field. Wrong text throws a FormatException, which the template reader reports with its place.
 */
using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Turns what a template or a data file says into a value of the type that a member takes.</summary>
internal static class WrittenValue
{
    /// <summary>`load` finds assets and other templates by path. An error says what the text isn't.</summary>
    public static object? Parse(Type type, string text, Func<Type, string, object?> load)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return text == "" ? null : Parse(inner, text, load);
        if (type == typeof(string) || type == typeof(object))
            return text;
        if (type == typeof(bool))
            return bool.TryParse(text, out var yes) ? yes : throw Not(text, "true or false");
        // Enum.TryParse also takes numbers, and several names with commas between them; capitals
        // must match.
        if (type.IsEnum)
            return Enum.TryParse(type, text, out var value)
                ? value
                : throw Not(text, "one of " + string.Join(", ", Enum.GetNames(type)));
        if (type == typeof(Color))
            return Styles.TryColor(text, out var color) ? color : throw Not(text, "a colour");
        if (type == typeof(NameId))
            return (NameId)text;
        // "0 0, 1 1 0 0" gives two keys: the first has a time and a value, the second has slopes
        // too.
        if (type == typeof(Curve))
            return new Curve([.. Items(text, ',').Select(key => CurveKey(Numbers(key)))]);
        if (type == typeof(ColorGradient))
            return new ColorGradient([.. Items(text, ',').Select(GradientKey)]);
        // "1 2; 3 4" for a list of two-part vectors gives two items. Empty text gives an empty
        // list, not null.
        if (Carried.ItemOf(type) is { } item)
            return List(type, item, [.. Items(text, ';').Select(part => Parse(item, part, load))]);
        if (type.IsPrimitive || type == typeof(decimal))
            return Number(type, text);
        // Written as Engine.Numbers because plain `Numbers` is the method below.
        if (type.IsValueType && (typeof(ITuple).IsAssignableFrom(type) || Engine.Numbers.CountIn(type) > 0))
            return Struct(type, text, load);
        // Empty text clears the member; a path at which `load` finds nothing is an error.
        if (type.IsClass || type.IsInterface)
            return text == "" ? null : load(type, text) ?? throw new FormatException($"there is no {type.Name} {text}");
        throw new FormatException($"a {type.Name} can't be written as \"{text}\"");
    }

    /// <summary>
    /// Empty text gives an empty array, so a caller that needs a certain count must check it. The
    /// invariant culture keeps the point as decimal sign on every machine.
    /// </summary>
    public static float[] Numbers(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                throw Not(text, "numbers");
        return numbers;
    }

    static FormatException Not(string text, string wanted) => new($"\"{text}\" isn't {wanted}");

    /// <summary>
    /// Empty items are dropped, so a separator at the end does no harm.
    /// </summary>
    static string[] Items(string text, char separator) =>
        text.Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    static object Number(Type type, string text)
    {
        try
        {
            // "300" for a byte overflows and "1.5" for an int has the wrong form; both end in the
            // same message below.
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw Not(text, type == typeof(float) || type == typeof(double) ? "a number" : "a whole number that fits");
        }
    }

    /// <summary>Vectors and the like, part by part; one number alone stands for all of them.</summary>
    static object Struct(Type type, string text, Func<Type, string, object?> load)
    {
        var fields = Engine.Numbers.FieldsOf(type);
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // For three fields, "2" gives 2 2 2 and "1 2 3" gives each its own, while "1 2" is
        // refused.
        if (parts.Length != 1 && parts.Length != fields.Length)
            throw Not(text, $"{fields.Length} values for a {type.Name}");
        // The value stays boxed as an object while its fields are set; with a variable of the
        // struct type, SetValue would change only a boxed copy.
        var value = RuntimeHelpers.GetUninitializedObject(type);
        for (var i = 0; i < fields.Length; i++)
            fields[i].SetValue(value, Parse(fields[i].FieldType, parts[parts.Length == 1 ? 0 : i], load));
        return value;
    }

    static object List(Type type, Type item, object?[] values)
    {
        // An array gets its full length now and is filled by index; a list starts empty and grows.
        var list = type.IsArray ? Array.CreateInstance(item, values.Length) : (IList)Records.Create(type);
        for (var i = 0; i < values.Length; i++)
            if (type.IsArray)
                list[i] = values[i];
            else
                list.Add(values[i]);
        return list;
    }

    static CurveKey CurveKey(float[] numbers) =>
        numbers.Length switch
        {
            2 => new CurveKey(numbers[0], numbers[1]),
            4 => new CurveKey(numbers[0], numbers[1], numbers[2], numbers[3]),
            _ => throw new FormatException("a key of a curve has a time and a value, and may have two slopes"),
        };

    static (float, Color) GradientKey(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != 2 || !Styles.TryColor(parts[1], out var color))
            throw Not(text, "a place and a colour");
        // The first part has no spaces and isn't empty, so Numbers returns exactly one number or
        // throws.
        return (Numbers(parts[0])[0], color);
    }
}
