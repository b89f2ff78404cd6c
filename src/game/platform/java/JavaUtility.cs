/*
 * Converts values between C# and Java for the cached methods and fields. Around a call,
 * CreateJavaArgs fills the argument buffer, CheckException turns a pending Java exception into a
 * C# one, and DeleteJavaArgs frees what was created, also after a failure. Read then converts the
 * raw result to the type asked for.
 */
namespace Quorix.Plugins.CachedJava;

/// <summary>Arguments and results on their way to the phone and back, and the errors that come with them.</summary>
public static class JavaUtility
{
    public static void CreateJavaArgs(PhoneValue[] jarray, object?[] objarray)
    {
        // Emptied first because ToJava may throw halfway: the cleanup then finds zero in the later
        // slots, not references of an earlier call that were already freed.
        for (var i = 0; i < jarray.Length; i++)
            jarray[i] = default;
        for (var i = 0; i < jarray.Length; i++)
            jarray[i] = ToJava(objarray[i]);
    }

    /// <summary>Frees the references that were created for the arguments, but not the objects themselves.</summary>
    public static void DeleteJavaArgs(PhoneValue[] jarray, object?[] objarray)
    {
        for (var i = 0; i < jarray.Length; i++)
            Release(objarray[i], jarray[i]);
        // Without this a later call with fewer arguments would send the old ones again.
        Array.Clear(objarray);
    }

    /// <summary>
    /// An enum matches none of these cases and throws, so cast it to int first.
    /// </summary>
    internal static PhoneValue ToJava(object? value) =>
        value switch
        {
            null => default,
            int number => number,
            bool flag => flag,
            byte number => (int)number,
            sbyte number => (int)number,
            short number => (int)number,
            long number => number,
            float number => number,
            double number => number,
            char letter => (int)letter,
            PhoneClass javaClass => new PhoneValue { Bits = javaClass.RawClass },
            PhoneObject javaObject => new PhoneValue { Bits = javaObject.RawObject },
            CachedJavaObject wrapper => new PhoneValue { Bits = wrapper.GetJavaPtr(wrapper is CachedJavaClassObject) },
            string or Array or PhoneProxy or PhoneRunnable => new PhoneValue { Bits = Phone.NewReference(value) },
            _ => throw new ArgumentException($"JNI; Unknown argument type '{value.GetType()}'"),
        };

    internal static void Release(object? value, PhoneValue made)
    {
        // Has to list the same types as the NewReference case of ToJava. A type missing here would
        // leak its reference, and a PhoneObject added here would lose a handle it still uses.
        if (value is string or Array or PhoneProxy or PhoneRunnable)
            Phone.DeleteLocalRef(made.Reference);
    }

    // The tests of T cost nothing: each T has code of its own.
    internal static T Read<T>(PhoneValue value)
    {
        if (typeof(T) == typeof(bool))
            return (T)(object)value.Bool;
        if (typeof(T) == typeof(int))
            return (T)(object)value.Int;
        if (typeof(T) == typeof(long))
            return (T)(object)value.Bits;
        if (typeof(T) == typeof(float))
            return (T)(object)value.Float;
        if (typeof(T) == typeof(double))
            return (T)(object)value.Double;
        if (typeof(T) == typeof(byte))
            return (T)(object)(byte)value.Bits;
        if (typeof(T) == typeof(sbyte))
            return (T)(object)(sbyte)value.Bits;
        if (typeof(T) == typeof(short))
            return (T)(object)(short)value.Bits;
        if (typeof(T) == typeof(char))
            return (T)(object)(char)value.Bits;
        // Null comes back for an unsupported T too, so the exception below needs a result that
        // isn't null.
        if (value.Reference == 0)
            return default!;
        // The new object takes over the reference, while a string or array is copied out and its
        // reference deleted.
        if (typeof(T) == typeof(PhoneObject))
            return (T)(object)new PhoneObject(value.Reference);
        if (typeof(T) != typeof(string) && !typeof(T).IsArray)
            throw new ArgumentException("Unknown Return Type : " + typeof(T));
        var read = Phone.Read(value.Reference);
        Phone.DeleteLocalRef(value.Reference);
        return (T)read!;
    }

    /// <summary>Throws the exception of a method of the phone, with its own message and stack trace.</summary>
    public static void CheckException()
    {
        var exception = Phone.ExceptionOccurred();
        if (exception == 0)
            return;
        // JNI allows hardly any calls while an exception is pending, so it is cleared before
        // toString and the stack trace are fetched.
        Phone.ExceptionClear();
        using var thrown = new PhoneObject(exception);
        using var log = new PhoneClass("android.util.Log");
        throw new CachedAndroidJavaException(
            thrown.Call<string>("toString"),
            log.Call<string>("getStackTraceString", thrown)
        );
    }
}

public sealed class CachedAndroidJavaException(string message, string javaStackTrace) : Exception(message)
{
    readonly string mJavaStackTrace = javaStackTrace;

    public override string StackTrace => mJavaStackTrace + base.StackTrace;
}
